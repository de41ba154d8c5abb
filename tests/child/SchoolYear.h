#pragma once

#include "sample/lessons/Lesson.h"
#include "tests/child/Leftovers.h"
#include "tests/child/Playground.h"

namespace Journeys {

// One child plays every lesson in the teaching order, from the hub, in one run of the app. Whatever goes wrong is
// thrown.
class SchoolYear {
 public:
  static constexpr double MostGrowth = 0.1;  // of the memory, from one year's end to the next

  SchoolYear(Playground& playground, std::ostream& diary);  // starts the app and goes to the hub
  void Play(int years);

 private:
  void PlayOnce();
  void PlayLesson(const Sample::Lesson& lesson, const Sample::Lesson& next);
  void ForgetLesson();

  Playground& _playground;
  std::ostream& _diary;
  const std::vector<Sample::Lesson>& _lessons;
  std::optional<Leftovers> _leftovers;
};

}  // namespace Journeys
