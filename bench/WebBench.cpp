/*
 * Measures how much 200 downloads from a local test server hold up the frames they run beside.
 * Each frame tops up the open requests, steps the game and then sleeps for the rest of its
 * sixtieth of a second. Both the clock's time and this thread's own work are noted, as the first
 * also grows when other programs get in between.
 */
#include <benchmark/benchmark.h>

#include <ctime>
#include <thread>

#include "host/frame/Game.h"
#include "host/storage/Entropy.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"

namespace Host {
namespace {

using Clock = std::chrono::steady_clock;
constexpr Duration Frame{1.0 / 60};

// Unlike the clock's, this time doesn't pass while other programs have the processor.
Duration WorkOfThisThread() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
}

// The longest frame takes at most 4 ms.
void DownloadsOf100kB8AtATime(benchmark::State& state) {
  constexpr int Count = 200;
  constexpr std::size_t AtATime = 8;
  Testing::TestServer server;
  auto url = server.Serve("/file", {std::string(100'000, 'x')});
  auto folder = std::filesystem::temp_directory_path() / ("lumora-bench-" + Entropy::HexDigits(8));
  Game game;
  std::vector<Shared<WebRequest>> requests;
  std::vector<double> frames;
  Duration mostWork{};
  for (auto _ : state) {
    // Goes on after the last request is sent until none is open. The list stays full afterwards,
    // so a second iteration would find nothing to do, hence the single one.
    while (requests.size() < Count || The<Web>().OpenCount() > 0) {
      auto start = Clock::now();
      auto workBefore = WorkOfThisThread();
      while (requests.size() < Count && The<Web>().OpenCount() < AtATime)
        requests.emplace_back(WebRequest::Download(url, folder / std::to_string(requests.size())))->Send();
      game.Step(Frame);
      frames.push_back(Duration(Clock::now() - start) / 1ms);
      mostWork = std::max(mostWork, WorkOfThisThread() - workBefore);
      // The sleep comes after both measurements and so isn't part of them. A frame that took too
      // long is followed by the next at once.
      std::this_thread::sleep_until(start + Frame);
    }
  }
  if (!std::all_of(requests.begin(), requests.end(), [](auto& request) { return request->Succeeded(); }))
    state.SkipWithError("A download failed");
  std::sort(frames.begin(), frames.end());
  state.counters["frames"] = static_cast<double>(frames.size());
  // For an even number of frames this is the upper of the two in the middle.
  state.counters["median_ms"] = frames[frames.size() / 2];
  state.counters["longest_ms"] = frames.back();
  state.counters["most_work_ms"] = mostWork / 1ms;
  std::filesystem::remove_all(folder);
}
BENCHMARK(DownloadsOf100kB8AtATime)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Host
