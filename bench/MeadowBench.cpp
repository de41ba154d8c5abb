// What the meadow with four Voxlings and four tiles costs at 1280 x 800 without a graphics card. Frames come 60 times
// a second, as in a window. "Time" is what a frame takes, "CPU" what all threads spend on it, also in the background.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <thread>

#include "content/ActivityContent.h"
#include "host/Host.h"
#include "host/assets/Resources.h"
#include "host/drawing/Easel.h"
#include "host/drawing/Stage.h"
#include "host/frame/Game.h"
#include "host/looks/Figure.h"
#include "host/text/WorldLabel.h"
#include "preview/Scenery.h"

using namespace Host;

namespace {

using Clock = std::chrono::steady_clock;

constexpr Duration Frame(1.0 / 60);
constexpr int FramesThereAndBack = 360;

Ref<SceneObject> Add(const std::string& key, Ref<SceneObject> parent = nullptr) {
  return The<Resources>().Load<Template>(key)->Copy(parent);
}

// Gives the camera, which hangs from a crane in the middle.
Ref<SceneObject> OpenMeadow() {
  Ombrel::AddSharedContent({"meadow", "voxlings", "tiles"});
  auto folder = std::filesystem::temp_directory_path() / Format("lumora-meadow-{0}", getpid());
  The<Resources>().Add(Ombrel::SceneryOf(*The<Resources>().Catalogues().back(), folder));
  Add("Meadow");
  for (int i = 0; i < 4; ++i) {
    Add("Voxling")->SetPosition({i * 1.9f - 3, -1.7f, 0});
    auto tile = Add("LetterTile");
    tile->SetPosition({i * 1.4f - 2.2f, -3.8f, -0.2f});
    tile->GetBelow<Figure>()->IsFacing = true;
    for (auto& label : tile->GetAllBelow<WorldLabel>()) label->SetText(std::string(1, "frog"[i]));
  }
  std::filesystem::remove_all(folder);
  return Add("StageCamera", SceneObject::Create("Crane"));
}

// The camera goes by `way` and comes back.
void DrawingTheMeadow(benchmark::State& state, float tilt, Vector3 way) {
  Game game;
  auto camera = OpenMeadow();
  camera->Parent()->SetLocalAngles({tilt, 0, 0});
  const Vector3 home = camera->LocalPosition();
  Easel easel;
  auto show = [&] {
    auto begin = Clock::now();
    game.Step(Frame);
    easel.Show(The<Stage>().Compose());
    return Duration(Clock::now() - begin);
  };
  state.counters["first ms"] = show() / 1ms;

  Duration worst{};
  float turn = 0;
  for (auto _ : state) {
    turn += 360.f / FramesThereAndBack;
    camera->SetLocalPosition(home + way * (1 - std::cos(glm::radians(turn))) / 2.f);
    Duration taken = show();
    worst = std::max(worst, taken);
    state.SetIterationTime(taken.count());
    std::this_thread::sleep_for(Frame - taken);
  }
  state.counters["worst ms"] = worst / 1ms;
}

void InRealTime(benchmark::internal::Benchmark* run) {
  run->Iterations(FramesThereAndBack)->MeasureProcessCPUTime()->UseManualTime()->Unit(benchmark::kMillisecond);
}

BENCHMARK_CAPTURE(DrawingTheMeadow, Bobbing, 0, {0, 0, 0})->Apply(InRealTime);
BENCHMARK_CAPTURE(DrawingTheMeadow, Sideways, 0, {-5, 0, 0})->Apply(InRealTime);
BENCHMARK_CAPTURE(DrawingTheMeadow, TiltedSideways, 25, {-5, 0, 0})->Apply(InRealTime);
BENCHMARK_CAPTURE(DrawingTheMeadow, Zooming, 0, {-3, -0.6f, 6})->Apply(InRealTime);

}  // namespace
