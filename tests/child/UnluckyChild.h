#pragma once

#include "tests/child/Visit.h"

namespace Journeys {

// Plays a lesson of which one request or download goes wrong, however often it is tried. The child must come to the hub
// all the same, through the lesson or past a message, and find the lesson there once all is well again.
class UnluckyChild {
 public:
  static const std::map<std::string, Sample::Mishap> Mishaps;

  // The paths of all that the lesson asks for, up to the hub after it. One word of the bank stands for all.
  static std::vector<std::string> RequestsOf(const Sample::Lesson& lesson);

  UnluckyChild(Playground& playground, Child& child, const Sample::Lesson& lesson)
      : _playground(playground), _child(child), _lesson(lesson) {}

  // The path may lack its end. Throws with both and what went wrong.
  void Play(const std::string& mishap, const std::string& path);

 private:
  void PlayOnce(const std::string& path);
  bool Follow(const Script& script);
  bool GoOn(const Step& step);
  bool GoHome();
  void Leave();
  void ExpectOnlyConsequences(const std::string& path, bool wasInterrupted);
  void PlayAgain();

  Playground& _playground;
  Child& _child;
  const Sample::Lesson& _lesson;
  std::optional<Step> _lastTap;
  bool _wantsToLeave = false, _hasLeftOut = false;  // a step, since its last touch
};

}  // namespace Journeys
