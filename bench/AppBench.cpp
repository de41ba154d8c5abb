// The whole app: in a window of 1280 x 800 on a virtual display, and stepped without one.
#include <benchmark/benchmark.h>

#include <fstream>
#include <thread>

#include "bench/Process.h"
#include "packer/AllTypes.h"
#include "tests/child/Child.h"

using namespace Host;
using namespace Journeys;

namespace {

using Clock = std::chrono::steady_clock;

void WaitUntil(const std::function<bool()>& condition) {
  for (auto end = Clock::now() + 120s; !condition(); std::this_thread::sleep_for(2ms))
    if (Clock::now() > end) throw InvalidOperationException("What the benchmark waits for does not happen");
}

// A platform, an empty data folder and a black display, for the real program.
class Desk {
 public:
  Desk() {
    WaitUntil([&] { return Files::Read(_numberFile).ends_with('\n'); });
    setenv("DISPLAY", Format(":{0}", Trim(Files::Read(_numberFile))).c_str(), /*replace=*/true);
    setenv("SDL_VIDEODRIVER", "x11", /*replace=*/true);
    setenv("SDL_AUDIODRIVER", "dummy", /*replace=*/true);  // sound is mixed, though nobody hears it
  }

  Process StartApp(const std::string& link = "") {
    return Process(
        {PROGRAMS "/lumora", "--data", _playground.DataFolder(), "--content", _playground.OverlayFolder(), link});
  }

  // The display's file ends with its last pixel: blue, green, red and a spare byte.
  bool ShowsGrassInTheCorner() const {
    std::ifstream screen(_folder / "Xvfb_screen0", std::ios::binary);
    screen.seekg(-4, std::ios::end);
    int blue = screen.get(), green = screen.get();
    return green > blue;
  }

  const Sample::Platform& Platform() const { return _playground.Platform; }

 private:
  Playground _playground;
  Files::Path _folder = _playground.DataFolder().parent_path(), _numberFile = _folder / "display";
  Process _display{{"Xvfb", "-displayfd", "1", "-screen", "0", "1280x800x24", "-fbdir", _folder}, _numberFile};
};

void FirstPicture(benchmark::State& state) {
  for (auto _ : state) {
    Desk desk;
    auto start = Clock::now();
    auto app = desk.StartApp();
    WaitUntil([&] { return desk.ShowsGrassInTheCorner(); });
    state.SetIterationTime(Duration(Clock::now() - start).count());
  }
}

void IdleHub(benchmark::State& state) {
  constexpr Duration Welcome = 12s, Watched = 20s;
  Desk desk;
  auto app = desk.StartApp("lumora://open?provider=classlink&code=student-code");
  WaitUntil([&] { return !desk.Platform().Requests("/Hub/Get/").empty(); });
  std::this_thread::sleep_for(Welcome);
  auto before = app.ProcessorTime();
  for (auto _ : state) std::this_thread::sleep_for(Watched);
  state.counters["percent_of_a_core"] = 100 * (app.ProcessorTime() - before) / Watched;
  state.counters["peak_MiB"] = app.PeakMebibytes();
}

// Of every screen in turn. The sample platform and the child are in that process too.
void PeakMemory(benchmark::State& state) {
  Desk desk;
  double peak = 0;
  for (auto _ : state) {
    Process journey({PROGRAMS "/lumora-journey", "--window", "sample"});
    WaitUntil([&] {
      peak = std::max(peak, journey.PeakMebibytes());
      return !journey.IsRunning();
    });
    if (!journey.HasSucceeded()) state.SkipWithError("The journey failed");
  }
  state.counters["peak_MiB"] = peak;
}

void SteppedJourney(benchmark::State& state) {
  RegisterAllTypes();
  auto script = LoadScript("sample");
  Duration played{};
  for (auto _ : state) {
    Playground playground;
    Child(playground).Play(script);
    played += playground.Time();
  }
  state.counters["seconds_played"] = benchmark::Counter(played.count(), benchmark::Counter::kIsRate);
}

BENCHMARK(FirstPicture)->Name("App/FirstPicture")->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK(IdleHub)->Name("App/IdleHub")->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK(PeakMemory)->Name("App/PeakMemory")->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK(SteppedJourney)->Name("App/SteppedJourney")->UseRealTime()->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace
