/*
 * Registers the host's types and the lessons' benchmarks, then lets the library read the command
 * line and run what it selects.
 */
#include <benchmark/benchmark.h>

#include "host/Types.h"

void RegisterActivityBenchmarks();

int main(int argc, char** argv) {
  RegisterHostTypes();
  RegisterActivityBenchmarks();
  benchmark::SetDefaultTimeUnit(benchmark::kMicrosecond);
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
