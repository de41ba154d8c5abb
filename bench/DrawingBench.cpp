// What a screen of 1280 x 800 with 40 pictures on round cards costs without a graphics card.
#include <benchmark/benchmark.h>

#include "content/BuiltInContent.h"
#include "host/Host.h"
#include "host/assets/Resources.h"
#include "host/drawing/Easel.h"
#include "host/drawing/Stage.h"
#include "host/frame/Game.h"
#include "host/scene/Scenes.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"

using namespace Host;

namespace {

using Cards = std::vector<Ref<SceneObject>>;

// Builds a canvas with a background and 40 cards, each with a picture on top, and gives the cards
// so that they can be moved.
Cards OpenScreenOfCards() {
  The<Resources>().AddFolders(Ombrel::BuiltInContent());
  auto screen = SceneObject::Create("Screen");
  screen->Add<Canvas>();
  screen->Add<Image>()->SetFields({{"sprite", "meadow_land"}});
  Cards cards;
  for (int i = 0; i < 40; ++i) {
    auto card = cards.emplace_back(SceneObject::Create("Card", screen));
    // Eight columns and five rows, 155 apart, with 19 between cards of 136. The places run from
    // -542 to 543 across and from -310 to 310 down the rows, so the grid lies around the middle.
    card->Add<RectTransform>()->SetFields({{"size", {136, 136}}, {"position", {i % 8 * 155 - 542, i / 8 * 155 - 310}}});
    card->Add<Image>()->SetFields({{"radius", 24}, {"shadow", 10}, {"color", "#FFF9EC"}});
    SceneObject::Create("Picture", card)
        ->Add<Image>()
        ->SetFields({{"sprite", i % 2 ? "meadow_sun" : "voxling_sprout"}});
  }
  return cards;
}

// Moves the first `moving` cards before each frame, then steps the game and shows what the stage
// composes. `moving` may be at most 40, the number of cards.
void Drawing(benchmark::State& state, int moving, void (*move)(SceneObject& card, float swing)) {
  Game game;
  auto cards = OpenScreenOfCards();
  Easel easel;
  float time = 0;
  for (auto _ : state) {
    // A swing takes about 31 frames, as 2 pi / 0.2 is 31.4.
    time += 0.2f;
    for (int i = 0; i < moving; ++i) move(*cards[i], std::sin(time));
    game.Step(16ms);
    easel.Show(The<Stage>().Compose());
  }
}

// Adds to the present place, unlike the two below, which set theirs anew. The steps of a whole
// swing nearly cancel out, so a card strays by about 30 at most.
void Slide(SceneObject& card, float swing) { card.SetLocalPosition(card.LocalPosition() + Vector3(3 * swing, 0, 0)); }
void Swell(SceneObject& card, float swing) { card.SetLocalScale(Vector3(1 + 0.1f * swing)); }
void Turn(SceneObject& card, float swing) { card.SetLocalAngles({0, 0, 10 * swing}); }

void OverAllThreads(benchmark::internal::Benchmark* run) {
  // The work is spread over threads, so the processor time is taken of the whole process and the
  // real time decides how long to run.
  run->MeasureProcessCPUTime()->UseRealTime()->Unit(benchmark::kMillisecond);
}

// With no card moving, Slide is never called.
BENCHMARK_CAPTURE(Drawing, AtRest, 0, Slide)->Apply(OverAllThreads);
BENCHMARK_CAPTURE(Drawing, OneTurning, 1, Turn)->Apply(OverAllThreads);
BENCHMARK_CAPTURE(Drawing, AllSliding, 40, Slide)->Apply(OverAllThreads);
BENCHMARK_CAPTURE(Drawing, AllSwelling, 40, Swell)->Apply(OverAllThreads);
BENCHMARK_CAPTURE(Drawing, AllTurning, 40, Turn)->Apply(OverAllThreads);

}  // namespace
