#include "tests/child/FrameMeter.h"

#include <sys/resource.h>

#include <ctime>

#include "host/drawing/Stage.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;

// The platform's threads don't count.
static double Milliseconds() {
  timespec time;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

static double PeakMebibytes() {
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  return usage.ru_maxrss / 1024.0;
}

FrameMeter::FrameMeter(Playground& playground, std::function<bool()> hasEnded)
    : _playground(playground), _hasEnded(std::move(hasEnded)) {
  _easel.Show(The<Stage>().Compose());
  _playground.AroundFrame = [this](auto& frame) { Measure(frame); };
}

void FrameMeter::Measure(const std::function<void()>& frame) {
  double begin = Milliseconds();
  frame();
  _easel.Show(The<Stage>().Compose());
  double taken = Milliseconds() - begin;

  bool isLoading = Sight::IsLoading();
  _hasSeenLoading |= isLoading;
  if (_frames.empty()) _untilFirstPicture += taken;
  if (_hasSeenLoading && !isLoading && !_hasEnded()) _frames.push_back(taken);
}

Json FrameMeter::Figures() const {
  auto frames = _frames;
  std::ranges::sort(frames);
  return {{"median_ms", frames.at(frames.size() / 2)},
          {"p95_ms", frames.at(frames.size() * 95 / 100)},
          {"worst_ms", frames.back()},
          {"first_picture_ms", _untilFirstPicture},
          {"peak_MiB", PeakMebibytes()}};
}

}  // namespace Journeys
