#include "tests/child/SchoolYear.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

#include "tests/child/Visit.h"

namespace Journeys {

using namespace Host;
using Sample::Lesson;

// Without what the allocator only keeps for later.
static double MebibytesInUse() {
  malloc_trim(0);
  double size = 0, residentPages = 0;
  std::ifstream("/proc/self/statm") >> size >> residentPages;
  return residentPages * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

SchoolYear::SchoolYear(Playground& playground, std::ostream& diary)
    : _playground(playground), _diary(diary), _lessons(Sample::Lessons::OfProject().All()) {
  Child(playground).Play("lesson " + _lessons.front().Name);
  _leftovers.emplace();
}

void SchoolYear::Play(int years) {
  double before = 0;
  for (int year = 1; year <= years; ++year) {
    PlayOnce();
    double memory = MebibytesInUse();
    _diary << Format("Year {0}: {1} lessons, {2:.0f} MiB at its end\n", year, _lessons.size(), memory) << std::flush;
    if (year > 1 && memory > before * (1 + MostGrowth)) throw InvalidOperationException("The memory keeps growing");
    before = memory;
  }
}

// It ends at the hub of its beginning.
void SchoolYear::PlayOnce() {
  for (std::size_t i = 0; i < _lessons.size(); ++i) {
    try {
      PlayLesson(_lessons[i], _lessons[(i + 1) % _lessons.size()]);
    } catch (const std::exception& error) {
      throw InvalidOperationException(Format("in {0}: {1}", _lessons[i].Name, error.what()));
    }
    ForgetLesson();
  }
  _leftovers->ThrowUnlessGoneSoon(_playground);
}

void SchoolYear::PlayLesson(const Lesson& lesson, const Lesson& next) {
  Child child(_playground);
  child.Play("tap Box1");
  _playground.Platform.Offer({next.Name});
  child.Play(Visit::JourneyOf(lesson));
  child.WaitUntil([&] { return Visit::EndsReported(_playground, lesson) > 0; }, "the end reaching the platform");
  child.Play("hub");
  _playground.ThrowIfTroubled();
  if (int ends = Visit::EndsReported(_playground, lesson); ends != 1)
    throw InvalidOperationException(Format("its end was reported {0} times", ends));
}

// The next journey must not find its steps done, and these notes are not the app's memory.
void SchoolYear::ForgetLesson() {
  _playground.Platform.ForgetRequests();
  _playground.LogLines = {};
  _playground.Heard = {};
}

}  // namespace Journeys
