#include "tests/child/RestlessChild.h"

#include "host/assets/Bundle.h"
#include "host/pointers/Pointers.h"
#include "host/window/Screen.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;

constexpr Duration WildTime = 30s, BetweenGlances = 1s, LongestThought = 30s;
constexpr Duration LongestWayOut = 90s, LongestLesson = 600s;
constexpr int Fingers = 3;
constexpr float DeedsASecond = 6;  // of each finger

RestlessChild::RestlessChild(Playground& playground, Child& child, const Sample::Lesson& lesson, int seed)
    : _playground(playground),
      _child(child),
      _lesson(lesson),
      _seed(seed),
      _menu(lesson),
      _chance(Bundle::Checksum(lesson.Name) + seed) {}

void RestlessChild::Play() {
  try {
    _visit.emplace(_playground, _child, _lesson);
    _visit->Open();
    FollowJourney();
    if (!HasEnded()) DoMischief();
    GoHome();
    _visit->Return();
    ExpectOneEnd();
  } catch (const std::exception& error) {
    throw Exception(Format("The restless child, seed {0}:{1}\n{2}\nTo repeat it: tools/journey --restless {0} {3}",
                           _seed, _story, error.what(), _lesson.Name));
  }
}

void RestlessChild::FollowJourney() {
  auto journey = Visit::JourneyOf(_lesson);
  auto isAfterTheEnd = [](const Step& step) { return step.Verb == Verb::Hub || step.Text.starts_with(Visit::EndPath); };
  int steps = Draw(std::max<int>(1, std::ranges::find_if(journey, isAfterTheEnd) - journey.begin())), done = 0;
  for (; done < steps && !HasEnded(); ++done) _visit->Follow({journey[done]});
  The<Pointers>().Lose(0);  // the journey may be in the middle of a drag
  Dawdle(1.5s);
  Note(done ? Format("followed the journey to step {0}, {1}", done, journey[done - 1].Line()) : "tapped the box");
}

void RestlessChild::DoMischief() {
  switch (_seed % Mischiefs) {
    case 1:
      return TouchWildly();
    case 2:
      return AnswerQuitMenu(_menu.No);
    case 3:
      Note("went to the background and came back");
      _playground.GoToBackground(10s);
      return Dawdle(5s);
    default:
      return AnswerQuitMenu(_menu.Yes);
  }
}

void RestlessChild::TouchWildly() {
  Note("touched wildly");
  std::optional<Vector2> fingers[Fingers];
  for (auto end = _playground.Time() + WildTime; _playground.Time() < end && !HasEnded();) {
    std::vector<Vector2> targets;
    for (auto& listener : Sight::Listeners())
      if (auto middle = Sight::Middle(*listener)) targets.push_back(*middle);
    int inUse = 1 + Draw(Fingers);
    for (auto glance = _playground.Time() + BetweenGlances; _playground.Time() < glance; _playground.Step())
      for (int id = 0; id < Fingers; ++id)
        if (id < inUse || fingers[id]) MoveFinger(id, fingers[id], targets);
  }
  for (int id = 0; id < Fingers; ++id)
    if (fingers[id]) The<Pointers>().Release(id, *fingers[id]);
  _playground.Step();
}

void RestlessChild::MoveFinger(int id, std::optional<Vector2>& pressedAt, const std::vector<Vector2>& targets) {
  if (DrawPart() >= DeedsASecond * _playground.Frame().count()) return;
  bool isAimed = !targets.empty() && Draw(3) > 0;
  auto place = isAimed ? targets[Draw(std::ssize(targets))] : Vector2{DrawPart(), DrawPart()} * The<Screen>().Size();
  if (!pressedAt)
    The<Pointers>().Press(id, *(pressedAt = place));
  else if (Draw(2))
    The<Pointers>().Move(id, *(pressedAt = place));
  else
    The<Pointers>().Release(id, *std::exchange(pressedAt, std::nullopt));
}

// The menu may not open at once: an activity ignores its button while it gives feedback, or leaves.
void RestlessChild::AnswerQuitMenu(const std::string& answer) {
  if (_menu.Open.empty()) return TouchWildly();
  Note("went to the quit menu for " + answer);
  auto isOpen = [&] {
    if (HasEnded() || Sight::Touchable(answer)) return true;
    if (TryTapping(_menu.Open)) _playground.Pass(1s);
    return false;
  };
  _child.WaitUntil(isOpen, "opening the quit menu");
  Dawdle(answer == _menu.No ? LongestThought : 3s);
  bool hasAnswered = TryTapping({answer});
  if (hasAnswered && answer == _menu.Yes) _child.WaitUntil([&] { return HasEnded(); }, "leaving by " + answer);
  Dawdle(5s);
}

// It leaves a lesson that is forced on it after this one too.
void RestlessChild::GoHome() {
  Note("looked for the way to the hub");
  auto ways = _menu.Open;
  if (!ways.empty()) ways.insert(ways.begin(), _menu.Yes);
  auto isHome = [&] {
    if (_child.Try({Verb::Hub})) return true;
    if (TryTapping(ways) || TryTapping(_menu.GoOn)) _playground.Pass(1s);
    return false;
  };
  _child.WaitUntil(isHome, "the way to the hub", ways.empty() ? LongestLesson : LongestWayOut);
}

bool RestlessChild::TryTapping(const std::vector<std::string>& names) {
  return std::ranges::any_of(names, [&](auto& name) { return _child.Try({Verb::Tap, name}); });
}

void RestlessChild::ExpectOneEnd() {
  if (int ends = _visit->EndsReported(); ends != 1) throw Exception(Format("The platform has heard {0} ends", ends));
  int told = 0;
  for (auto type : {"activity.complete", "activity.cancel"})
    for (auto& event : _child.Reported.Events(type)) told += event.value("activity_id", Json()) == _lesson.Id;
  if (told > 1) throw Exception(Format("The analytics tell of {0} completions and cancellations", told));
}

void RestlessChild::Note(const std::string& deed) {
  auto line = Format("at {0:.1f} s it {1}", _playground.Time().count(), deed);
  if (_child.Diary) *_child.Diary << "* " + line + "\n" << std::flush;
  _story += "\n  " + line;
}

void RestlessChild::Dawdle(Duration longest) { _playground.Pass(longest * DrawPart()); }

}  // namespace Journeys
