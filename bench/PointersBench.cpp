#include <benchmark/benchmark.h>

#include "host/cameras/Camera.h"
#include "host/frame/Game.h"
#include "host/physics/BoxCollider.h"
#include "host/physics/BoxCollider2D.h"
#include "host/physics/ColliderRaycaster.h"
#include "host/physics/ColliderRaycaster2D.h"
#include "host/pointers/Pointers.h"
#include "host/ui/Canvas.h"
#include "host/ui/CanvasRaycaster.h"
#include "host/ui/Image.h"
#include "host/ui/RectTransform.h"

namespace Host {
namespace {

// Spreads 1,000 rectangles, 500 boxes and 500 flat boxes over the screen, so that some of each lie in its middle.
std::vector<Ref<SceneObject>> FillScreen() {
  auto camera = SceneObject::Create("Camera");
  camera->SetPosition({0, 0, -10});
  camera->Add<Camera>()->Lens = {.IsOrthographic = true, .HalfHeight = 400};
  camera->Add<ColliderRaycaster>();
  camera->Add<ColliderRaycaster2D>();
  auto canvas = SceneObject::Create("Canvas");
  canvas->Add<CanvasRaycaster>();

  std::vector<Ref<SceneObject>> all;
  for (int i = 0; i < 1000; ++i) {
    Vector2 place = Vector2(i % 40 - 20, i / 40 - 12) * 30.0f;
    auto picture = SceneObject::Create("Picture", canvas), thing = SceneObject::Create("Thing");
    picture->Add<Image>();
    picture->Get<RectTransform>()->SetSizeDelta({20, 20});
    picture->Get<RectTransform>()->SetAnchoredPosition(place);
    thing->SetPosition({place, 0});
    i % 2 ? thing->Add<BoxCollider>()->SetSize({70, 20, 1}) : thing->Add<BoxCollider2D>()->SetSize({20, 20});
    all.insert(all.end(), {picture, thing});
  }
  return all;
}

// Under 0.1 ms, with none or two of them moved before each test, as in a drag.
void HitTestAmong2000(benchmark::State& state) {
  Game game;
  auto all = FillScreen();
  float side = 1;
  for (auto _ : state) {
    side = -side;
    for (int i = 0; i < state.range(); ++i) all[i]->SetLocalPosition(all[i]->LocalPosition() + Vector3(side, 0, 0));
    if (The<Pointers>().HitsAt({640, 400}).size() != 4) state.SkipWithError("A picture and three things lie there");
  }
}
BENCHMARK(HitTestAmong2000)->ArgName("moved")->Arg(0)->Arg(2);

}  // namespace
}  // namespace Host
