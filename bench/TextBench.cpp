/*
 * Measures text in three ways: layout alone, a still page drawn again, and a title whose size
 * changes with each frame. The first never steps the game but asks the label for its boxes, while
 * the others step and draw whole frames.
 */
#include <benchmark/benchmark.h>

#include "host/Host.h"
#include "host/drawing/Easel.h"
#include "host/drawing/Stage.h"
#include "host/frame/Game.h"
#include "host/text/Label.h"
#include "host/ui/Canvas.h"

namespace Host {
namespace {

constexpr Duration Frame{1.0 / 60};

Ref<Label> ShowLabel(std::string text) {
  auto canvas = SceneObject::Create("Canvas");
  canvas->Add<Canvas>();
  auto label = SceneObject::Create("Label", canvas)->Add<Label>();
  label->SetText(std::move(text));
  return label;
}

std::string Page() {
  std::string page;
  // Without its tags a sentence has 24 characters, the last space included, so 20 of them make
  // 480.
  for (int i = 0; i < 20; ++i) page += "The <b>cat</b> sat on the mat. ";
  return page;
}

void LayoutOf500NewCharacters(benchmark::State& state) {
  Game game;
  auto label = ShowLabel(Page());
  for (auto _ : state) {
    // The slant changes each time, so the boxes asked for next belong to a look other than the
    // last one.
    label->SetItalic(!label->IsItalic());
    benchmark::DoNotOptimize(&label->Boxes());
  }
}
BENCHMARK(LayoutOf500NewCharacters);

void StillPictureOf500Characters(benchmark::State& state) {
  Game game;
  Easel easel;
  ShowLabel(Page());
  for (auto _ : state) {
    game.Step(Frame);
    easel.Show(The<Stage>().Compose());
  }
}
BENCHMARK(StillPictureOf500Characters);

void PictureOfAPulsingTitle(benchmark::State& state) {
  Game game;
  Easel easel;
  auto label = ShowLabel("What shall we read?");
  for (auto _ : state) {
    // Swings between 1 and 2. It follows the frame number, which moves on with Step, and takes
    // about 63 frames for a swing.
    label->Owner().SetLocalScale(Vector3(1.5f + 0.5f * std::sin(The<Frames>().Number() * 0.1f)));
    game.Step(Frame);
    easel.Show(The<Stage>().Compose());
  }
}
BENCHMARK(PictureOfAPulsingTitle);

}  // namespace
}  // namespace Host
