#include <benchmark/benchmark.h>

#include <thread>

#include "host/frame/Game.h"
#include "host/storage/Entropy.h"
#include "host/testing/TestServer.h"
#include "host/web/Web.h"

namespace Host {
namespace {

using Clock = std::chrono::steady_clock;
constexpr Duration Frame{1.0 / 60};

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
  for (auto _ : state) {
    while (requests.size() < Count || The<Web>().OpenCount() > 0) {
      auto start = Clock::now();
      while (requests.size() < Count && The<Web>().OpenCount() < AtATime)
        requests.emplace_back(WebRequest::Download(url, folder / std::to_string(requests.size())))->Send();
      game.Step(Frame);
      frames.push_back(Duration(Clock::now() - start) / 1ms);
      std::this_thread::sleep_until(start + Frame);
    }
  }
  if (!std::all_of(requests.begin(), requests.end(), [](auto& request) { return request->Succeeded(); }))
    state.SkipWithError("A download failed");
  std::sort(frames.begin(), frames.end());
  state.counters["frames"] = static_cast<double>(frames.size());
  state.counters["median_ms"] = frames[frames.size() / 2];
  state.counters["longest_ms"] = frames.back();
  std::filesystem::remove_all(folder);
}
BENCHMARK(DownloadsOf100kB8AtATime)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Host
