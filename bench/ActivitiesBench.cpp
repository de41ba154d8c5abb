// Each lesson's journey at 1280 x 800 with every frame painted, in a process of its own.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <thread>

#include "bench/Process.h"
#include "sample/lessons/Lessons.h"

using namespace Host;

namespace {

void Measure(benchmark::State& state, const std::string& lesson) {
  // The process id in the name keeps two runs at the same time from writing to one file.
  auto output = std::filesystem::temp_directory_path() / Format("lumora-bench-{0}.json", getpid());
  for (auto _ : state) {
    // Starting the journey empties the file again, so after the loop it holds the figures of the
    // last run.
    Process journey({PROGRAMS "/lumora-journey", "--measure", "--quiet", lesson}, output);
    while (journey.IsRunning()) std::this_thread::sleep_for(20ms);
    // HasSucceeded looks only at the status that IsRunning has stored, so the wait must come
    // first.
    if (!journey.HasSucceeded()) state.SkipWithError("The journey failed");
  }
  auto figures = ParseJson(Files::Read(output));
  // Each number in the JSON becomes a counter of its own name.
  for (auto& [name, figure] : figures.items()) state.counters[name] = figure.get<double>();
  Files::Delete(output);
}

}  // namespace

void RegisterActivityBenchmarks() {
  for (auto& lesson : Sample::Lessons::OfProject().All()) {
    auto name = Format("Activities/{0}/{1}", lesson.Activity(), lesson.Name);
    benchmark::RegisterBenchmark(name.c_str(), Measure, lesson.Name)->Iterations(1)->Unit(benchmark::kSecond);
  }
}
