/*
 * Tests what renderers share and what they keep to themselves: materials between two renderers,
 * the bounds of a sprite from a sheet, and lighting from one scene to the next.
 */
#include "host/assets/Resources.h"
#include "host/looks/Lighting.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"
#include "host/testing/HostTest.h"

namespace Host::Testing {
namespace {

using RendererTest = HostTest;

TEST_F(RendererTest, AnOwnMaterialChangesOneRendererAndTheSharedOneAllOthers) {
  AddContent("Paint.material.json", R"({"colors": {"base": "#F00"}, "numbers": {"glow": 1}})");
  constexpr auto tile = R"({"components": [{"type": "Host.MeshRenderer", "materials": ["Paint", "Paint"]}]})";
  auto first = Spawn(tile)->Get<Renderer>(), second = Spawn(tile)->Get<Renderer>();

  first->OwnMaterial()->SetMainColor(Color::Black());
  second->SharedMaterial()->SetNumber("glow", 2);

  EXPECT_EQ(first->OwnMaterial()->ColorOf("base"), Color::Black());
  EXPECT_EQ(first->OwnMaterial()->NumberOf("glow"), 1);
  // Slot 1 still holds the shared material and sees the glow of 2, while the copy in slot 0 was
  // made before that and keeps 1.
  EXPECT_EQ(first->SharedMaterial(1)->NumberOf("glow"), 2);
  EXPECT_EQ(second->SharedMaterial()->MainColor(), (Color{1, 0, 0, 1}));
  first->SetMaterial(second->SharedMaterial());
  EXPECT_NE(first->OwnMaterial(), second->SharedMaterial());
}

TEST_F(RendererTest, ASpriteOfASheetHasItsBoundsAlsoWhileHidden) {
  // Lengths in em give no size in pixels, so the view box's 400 x 200 counts.
  AddContent("Page.svg", R"(<svg width="1em" height="1em" viewBox="0 0 400 200"/>)");
  AddContent("Toys.sheet.json",
             R"({"sprites": {"ball": {"texture": "Page", "region": [200, 0, 200, 100], "pivot": [0, 0]}}})");
  auto ball = Spawn(R"({"active": false, "components": [{"type": "Host.SpriteRenderer", "sprite": "Toys[ball]"}]})");
  ball->SetPosition({10, 0, 0});
  ball->SetLocalScale({-2, 1, 1});

  // The region of 200 x 100 pixels is 2 x 1 units at 100 pixels per unit. The scale of -2 mirrors
  // it to x from 0 to -4, and the position moves that to 6 to 10.
  EXPECT_EQ(ball->Get<Renderer>()->WorldBounds(), Bounds::Between({6, 0, 0}, {10, 1, 0}));
  EXPECT_EQ(ball->Get<SpriteRenderer>()->Sprite->Uv(), (Rect{{0.5f, 0}, {0.5f, 0.5f}}));
  EXPECT_FALSE(The<Resources>().Load<Sprite>("Toys[kite]"));
}

TEST_F(RendererTest, LightingGoesWithItsScene) {
  OpenScene(R"({"objects": []})");
  Lighting::OfOpenScene()->AmbientIntensity = 3;
  EXPECT_EQ(Lighting::OfOpenScene()->AmbientIntensity, 3);
  OpenScene(R"({"objects": []})");
  EXPECT_EQ(Lighting::OfOpenScene()->AmbientIntensity, 1);
}

}  // namespace
}  // namespace Host::Testing
