#include <benchmark/benchmark.h>

#include "host/Types.h"

int main(int argc, char** argv) {
  RegisterHostTypes();
  benchmark::SetDefaultTimeUnit(benchmark::kMicrosecond);
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
