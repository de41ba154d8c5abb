/*
 * Measures hit tests and still frames on a canvas with a grid of 2,000 images. Each benchmark
 * builds the same grid and steps one frame before its loop, so the first layout isn't timed. The
 * loops then differ in what changes between two rounds: nothing, or the place of one object
 * outside the canvas.
 */
#include <benchmark/benchmark.h>

#include "host/Host.h"
#include "host/frame/Game.h"
#include "host/pointers/Pointers.h"
#include "host/ui/CanvasRaycaster.h"
#include "host/ui/GridLayout.h"
#include "host/ui/Image.h"

namespace Host {
namespace {

constexpr Duration Frame{1.0 / 60};

void ShowGridOf2000Images(Game& game) {
  auto canvas = SceneObject::Create("Canvas");
  canvas->Add<CanvasRaycaster>();
  canvas->Add<GridLayout>()->SetCellSize({20, 20});
  for (int i = 0; i < 2000; ++i) SceneObject::Create("", canvas)->Add<Image>();
  game.Step(Frame);
}

// Under 0.1 ms.
void HitTestAmong2000Rectangles(benchmark::State& state) {
  Game game;
  ShowGridOf2000Images(game);
  for (auto _ : state) benchmark::DoNotOptimize(The<Pointers>().HitsAt({505, 505}));
}
BENCHMARK(HitTestAmong2000Rectangles);

void HitTestAmong2000RectanglesAfterAMove(benchmark::State& state) {
  Game game;
  ShowGridOf2000Images(game);
  auto mover = SceneObject::Create("Mover");
  for (auto _ : state) {
    // Taking the place from 1 flips it, as from 0 to 1 and back, so the object moves each time
    // without wandering off.
    mover->SetLocalPosition(Vector3(1) - mover->LocalPosition());
    benchmark::DoNotOptimize(The<Pointers>().HitsAt({505, 505}));
  }
}
BENCHMARK(HitTestAmong2000RectanglesAfterAMove);

void StillFrameOf2000LaidOutRectangles(benchmark::State& state) {
  Game game;
  ShowGridOf2000Images(game);
  for (auto _ : state) game.Step(Frame);
}
BENCHMARK(StillFrameOf2000LaidOutRectangles);

}  // namespace
}  // namespace Host
