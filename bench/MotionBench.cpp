/*
 * Measures a frame in which tweens, animators and timelines all play at once. The charts and
 * timelines are read from JSON as authored assets are, once each, and shared by all their players.
 * Everything repeats, so that the load stays the same however many frames are run.
 */
#include <benchmark/benchmark.h>

#include "host/animators/Animator.h"
#include "host/assets/AssetFormat.h"
#include "host/frame/Game.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/tweens/Tweens.h"

namespace Host {
namespace {

// Each key is a time, a value and, if it has one, an easing. Two of the tracks name "Head", so
// they need a child of that name, which Figure makes.
constexpr auto Keys = R"({"Head:position": [[0, [0, 0, 0]], [0.5, [0, 1, 0], "OutQuad"], [1, [0, 0, 0], "InQuad"]],
                          "Head:rotation": [[0, -10], [0.5, 10, "InOutSine"], [1, -10, "InOutSine"]],
                          "scale": [[0, 1], [0.5, 1.2, "OutBack"], [1, 1]]})";

template <class T>
Shared<T> Authored(const std::string& text) {
  return Read<Shared<T>>(ParseJson(text), AuthoredRules());
}

Ref<SceneObject> Figure() {
  auto figure = SceneObject::Create("Figure");
  SceneObject::Create("Head", figure);
  return figure;
}

// Under 2 ms.
void FrameOf1000Tweens200Animators50Timelines(benchmark::State& state) {
  Game game;
  // Format turns doubled braces into single ones and puts the keys in place of {0}. Nothing here
  // raises "Tap", so only the transitions without a condition are left, from "Up" to "Down" and
  // back.
  auto chart = Authored<AnimatorChart>(Format(R"({{"parameters": {{"Tap": "Trigger"}}, "states": {{
      "Up": {{"keys": {0}, "transitions": [{{"to": "Up", "when": "Tap"}}, {{"to": "Down", "fade": 0.2}}]}},
      "Down": {{"keys": {0}, "transitions": [{{"to": "Up"}}]}}}}}})",
                                              Keys));
  auto timeline = Authored<Timeline>(Format(R"({{"tracks": [{{"keys": {0}}}, {{"markers": [[0, "Begin"], [1, "End"]]}},
      {{"type": "Host.ActivationTrack", "target": "Head", "clips": [{{"start": 0.2}}]}}]}})",
                                            Keys));

  // Without an end, or the tweens would be over after a second and later frames would cost less.
  for (int i = 0; i < 1000; ++i) Tweens::Move(Figure(), {1, 2, 3}, 1s).BackAndForth(Tween::Endless);
  for (int i = 0; i < 200; ++i) Figure()->Add<Animator>()->SetChart(chart);
  for (int i = 0; i < 50; ++i)
    Figure()->Add<TimelinePlayer>([&](TimelinePlayer& player) {
      player.SetTimeline(timeline);
      player.AtEnd = AtEnd::Loop;
    });
  for (auto _ : state) game.Step(Duration(1.0 / 60));
}
BENCHMARK(FrameOf1000Tweens200Animators50Timelines);

}  // namespace
}  // namespace Host
