/*
 * Measures what the frame loop, the copying of objects and the waiting of tasks cost when there
 * are many of them. Each benchmark fills a fresh Game before its timed loop, which then does
 * little but step frames or copy. Idler, a component whose update does nothing, stands in for real
 * ones, so that the engine's own share is what shows.
 */
#include <benchmark/benchmark.h>

#include "host/Host.h"
#include "host/frame/Game.h"

namespace Host {
namespace {

constexpr int Crowd = 10'000;
constexpr Duration Frame{1.0 / 60};

struct Callee {
  virtual ~Callee() = default;
  virtual void Call() {}
};

// The yardstick of the others.
void BareLoopOf10000VirtualCalls(benchmark::State& state) {
  std::vector<std::unique_ptr<Callee>> callees;
  for (int i = 0; i < Crowd; ++i) callees.push_back(std::make_unique<Callee>());
  // Keeps the compiler from using what it knows of the objects to drop the calls.
  benchmark::DoNotOptimize(callees);
  for (auto _ : state)
    for (auto& each : callees) each->Call();
}
BENCHMARK(BareLoopOf10000VirtualCalls);

struct Idler : Component {
  static void Describe(Description<Idler>& d) {
    d.Field("name", &Idler::Name).Field("speed", &Idler::Speed).Field("boss", &Idler::Boss);
  }
  void OnUpdate() override {}
  std::string Name = "idler";
  float Speed = 1;
  Ref<SceneObject> Boss;
};

// At most 3 times the bare loop.
void FrameOf10000Updates(benchmark::State& state) {
  Game game;
  for (int i = 0; i < Crowd; ++i) SceneObject::Create("")->Add<Idler>();
  for (auto _ : state) game.Step(Frame);
}
BENCHMARK(FrameOf10000Updates);

// At most 1 ms.
void CopyOf100ObjectsWith3Components(benchmark::State& state) {
  Game game;
  auto original = SceneObject::Create("Top");
  for (int i = 0; i < 100; ++i) {
    // The top object is itself the first of the 100, so 99 parts hang below it.
    auto part = i ? SceneObject::Create("Part", original) : original;
    for (int each = 0; each < 3; ++each) part->Add<Idler>()->Boss = original;
  }
  for (auto _ : state) {
    auto copy = original->Copy();
    // The copy goes outside the measured time, and before the next one is made, so that the scene
    // doesn't grow from run to run.
    state.PauseTiming();
    copy->Destroy();
    game.Step(Frame);
    state.ResumeTiming();
  }
}
BENCHMARK(CopyOf100ObjectsWith3Components);

Task<> Sleep() { co_await Delay(10'000h); }
Task<> Poll() {
  co_await Until([] { return false; });
}

// Under 1 ms.
void FrameOf10000WaitingTasks(benchmark::State& state) {
  Game game;
  // Half of them wait for a time and half for a condition. Neither comes during the run, so each
  // frame meets all 10,000.
  for (int i = 0; i < Crowd; ++i) (i % 2 ? Sleep() : Poll()).Forget();
  for (auto _ : state) game.Step(Frame);
}
BENCHMARK(FrameOf10000WaitingTasks);

}  // namespace
}  // namespace Host
