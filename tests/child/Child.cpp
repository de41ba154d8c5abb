#include "tests/child/Child.h"

#include <fmt/ranges.h>

#include "host/device/DeepLinks.h"
#include "host/drawing/Stage.h"
#include "host/pointers/ScriptedFinger.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;

void Child::Play(const Script& script) {
  for (auto& step : script) {
    if (Diary) *Diary << "> " + step.Line() + "\n" << std::flush;
    WaitUntil([&] { return Try(step); }, step.Line());
  }
}

void Child::WaitUntil(const std::function<bool()>& condition, const std::string& purpose) {
  for (Duration end = _playground.Time() + Patience; !condition(); Wait(BetweenLooks)) {
    if (_playground.Time() < end) continue;
    throw InvalidOperationException(Format("The child gave up on: {0}\nIt sees: {1}\nIt has heard: {2}\nErrors: {3}",
                                           purpose, Sight::Texts(), _playground.Heard, _playground.Errors));
  }
}

bool Child::Try(const Step& step) {
  switch (step.Verb) {
    case Verb::Start:
      _playground.Start(step.Text);
      return true;
    case Verb::Link:
      return DeepLinks::HandOver(step.Text);
    case Verb::Tap:
    case Verb::Drag:
    case Verb::Type:
      return TryTouching(step);
    case Verb::See:
      return Sight::Shows(step.Text);
    case Verb::Hear:
      return HasHeard(step.Text);
    case Verb::Report:
      return HasReported(step);
    case Verb::Wait:
      Wait(Duration(ParseNumber<double>(step.Text).value()));
      return true;
    case Verb::Picture:
      return TryPicture(step.Text);
  }
}

bool Child::TryTouching(const Step& step) {
  auto target = Sight::Touchable(step.Verb == Verb::Tap ? step.Text : step.FirstWord());
  auto goal = step.Verb == Verb::Drag ? Sight::Touchable(step.AfterFirstWord()) : target;
  if (!target || !goal) return false;

  _playground.Heard.clear();
  auto finger = Make<ScriptedFinger>();
  if (step.Verb == Verb::Tap) Await(finger->Tap(target));
  if (step.Verb == Verb::Drag) Await(finger->Drag(target, goal));
  if (step.Verb == Verb::Type) Await(finger->Type(target, step.AfterFirstWord()));
  return true;
}

bool Child::TryPicture(const std::string& name) {
  if (Sight::IsLoading()) return false;
  if (!PictureFolder.empty()) The<Stage>().Snapshot().SavePng(PictureFolder / (name + ".png"));
  return true;
}

bool Child::HasHeard(const std::string& clip) {
  auto& heard = _playground.Heard;
  auto found = std::find(heard.begin(), heard.end(), clip);
  if (found == heard.end()) return false;
  heard.erase(heard.begin(), found + 1);
  return true;
}

bool Child::HasReported(const Step& step) {
  auto wanted = ParseJson(step.AfterFirstWord());
  return step.Text.starts_with('/') ? Reported.TickRequest(step.FirstWord(), wanted)
                                    : Reported.TickEvent(step.FirstWord(), wanted);
}

void Child::Wait(Duration time) {
  for (Duration end = _playground.Time() + time - Frames::Slack; _playground.Time() < end;) _playground.Step();
}

// The tap that makes the app quit has no frame after it to end in.
void Child::Await(const Task<>& task) {
  while (!task.IsDone() && _playground.IsRunning()) _playground.Step();
  if (task.IsDone()) task.Result();
}

}  // namespace Journeys
