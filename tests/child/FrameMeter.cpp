#include "tests/child/FrameMeter.h"

#include <sys/resource.h>

#include <chrono>
#include <ctime>

#include "host/drawing/Stage.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;

static double Milliseconds(clockid_t clock) {
  timespec time;
  clock_gettime(clock, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

static double OwnTimeOf(const std::function<void()>& work) {
  double before = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
  work();
  return Milliseconds(CLOCK_THREAD_CPUTIME_ID) - before;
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
  using Clock = std::chrono::steady_clock;
  const auto end = Clock::now() + _playground.Frame();
  double all = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  std::optional<DrawList> list;
  double own = OwnTimeOf([&] {
    frame();
    _easel.Show(list.emplace(The<Stage>().Compose()));
  });
  // What is drawn in the background has as long as for a child, whose screen shows it in a frame of its own.
  while (_easel.Await(end - Clock::now())) own = std::max(own, OwnTimeOf([&] { _easel.Show(*list); }));
  all = Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - all;

  bool isLoading = Sight::IsLoading();
  _hasSeenLoading |= isLoading;
  if (_frames.empty()) _untilFirstPicture += all;
  if (!_hasSeenLoading || isLoading || _hasEnded()) return;
  _frames.push_back(own);
  _allThreads += all;
}

Json FrameMeter::Figures() const {
  auto frames = _frames;
  std::ranges::sort(frames);
  return {{"median_ms", frames.at(frames.size() / 2)},
          {"p95_ms", frames.at(frames.size() * 95 / 100)},
          {"worst_ms", frames.back()},
          {"mean_of_all_threads_ms", _allThreads / frames.size()},
          {"first_picture_ms", _untilFirstPicture},
          {"peak_MiB", PeakMebibytes()}};
}

}  // namespace Journeys
