#pragma once

#include <random>

#include "tests/child/QuitMenu.h"
#include "tests/child/Visit.h"

namespace Journeys {

// Follows a lesson's journey to some moment, does something else, and then wants to get back to the hub. The same
// seed does the same; any four in a row do each kind of mischief once.
class RestlessChild {
 public:
  static constexpr int Mischiefs = 4;

  RestlessChild(Playground& playground, Child& child, const Sample::Lesson& lesson, int seed);

  void Play();  // throws with the seed, what it did and what went wrong

 private:
  void FollowJourney();
  void DoMischief();
  void TouchWildly();
  void MoveFinger(int id, std::optional<Host::Vector2>& pressedAt, const std::vector<Host::Vector2>& targets);
  void AnswerQuitMenu(const std::string& answer);
  void GoHome();
  bool TryTapping(const std::vector<std::string>& names);
  void ExpectOneEnd();

  bool HasEnded() const { return _visit->EndsReported() > 0; }
  void Note(const std::string& deed);
  void Dawdle(Host::Duration longest);
  int Draw(int count) { return static_cast<int>(_chance() % count); }
  float DrawPart() { return Draw(1000) / 1000.0f; }

  Playground& _playground;
  Child& _child;
  const Sample::Lesson& _lesson;
  int _seed;
  QuitMenu _menu;
  std::mt19937 _chance;  // its own: the app's draws stay those of the journey
  std::optional<Visit> _visit;
  std::string _story;
};

}  // namespace Journeys
