#include "tests/child/Child.h"

#include <fmt/ranges.h>

#include "host/device/DeepLinks.h"
#include "host/drawing/Stage.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;

constexpr auto PupilsLink = "lumora://open?provider=classlink&code=student-code";

static Duration SecondsIn(const Step& step) {
  if (auto seconds = ParseNumber<double>(step.Text)) return Duration(*seconds);
  throw FormatException(Format("\"{0}\" lacks its seconds", step.Line()));
}

static bool CanReach(const std::string& text) {
  auto places = SplitOutsideQuotes(text, " above ");
  return places.size() == 1 ? Sight::Grip(text).has_value() : Sight::IsAbove(places.front(), places.back());
}

void Child::Play(const Script& script) {
  for (auto& step : script) {
    if (Diary) *Diary << "> " + step.Line() + "\n" << std::flush;
    AtPlace(step.Place, [&] { WaitUntil([&] { return Try(step); }, step.Line()); });
  }
}

void Child::WaitUntil(const std::function<bool()>& condition, const std::string& purpose, Duration patience) {
  for (Duration end = _playground.Time() + patience; !condition(); _playground.Pass(BetweenLooks)) {
    if (_playground.Time() < end) continue;
    throw InvalidOperationException(
        Format("The child gave up on: {0}\nErrors: {1}\nWarnings: {2}\nIt sees: {3}\nIt has heard: {4}", purpose,
               _playground.Errors, _playground.Warnings, Sight::Texts(), _playground.Heard));
  }
}

bool Child::Try(const Step& step) {
  switch (step.Verb) {
    case Verb::Start:
      _playground.Start(step.Text);
      return true;
    case Verb::Link:
      return DeepLinks::HandOver(step.Text);
    case Verb::Lesson:
      BeginAtTheHub(Split(step.Text, ' '));
      return true;
    case Verb::Background:
      _playground.GoToBackground(SecondsIn(step));
      return true;
    case Verb::Turn:
      _playground.Turn();
      return true;
    case Verb::Hub:
      return TryReachingTheHub();
    case Verb::Reach:
      return CanReach(step.Text);
    case Verb::See:
      return Sight::Shows(step.Text);
    case Verb::Hear:
      return HasHeard(step.Text);
    case Verb::Report:
      return HasReported(step);
    case Verb::Score:
      return Reports::HasScored(ParseJson(step.Text));
    case Verb::Wait:
      _playground.Pass(SecondsIn(step));
      return true;
    case Verb::Picture:
      return TryPicture(step.Text);
    case Verb::Which:
      return std::ranges::any_of(step.Ways, [this](auto& way) { return TryWay(way); });
    default:
      return _hand.Try(step);
  }
}

void Child::BeginAtTheHub(const std::vector<std::string>& lessons) {
  _playground.Platform.Offer(lessons);
  _playground.Start(PupilsLink);
  WaitUntil(Sight::IsAtTheHub, "the first hub");
}

bool Child::TryWay(const Script& way) {
  if (way.empty() || !Try(way.front())) return false;
  Play(Script(way.begin() + 1, way.end()));
  return true;
}

bool Child::TryReachingTheHub() {
  _hand.Try({Verb::Tap, "WrapUpContinue"});
  return Sight::IsAtTheHub();
}

bool Child::TryPicture(const std::string& name) {
  if (Sight::IsLoading()) return false;
  TakePicture(name);
  return true;
}

void Child::TakePicture(const std::string& name) {
  if (PictureFolder.empty()) return;
  auto file = PictureFolder / (name + ".png");
  for (int number = 2; std::ranges::count(Pictures, file); ++number)
    file = PictureFolder / Format("{0}-{1}.png", name, number);
  The<Stage>().Snapshot().SavePng(Pictures.emplace_back(file));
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

}  // namespace Journeys
