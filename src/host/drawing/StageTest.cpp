/*
 * Builds small scenes and checks the colors of single pixels in the composed picture: order and
 * figures, cameras and overlays, materials and masks, outlines, trails and targets. Each test
 * starts from one camera over a grey background and adds what it needs. Places count from the
 * lower left, so (100, 50) is just right of and above the middle. Most expected colors can be
 * worked out by hand from the tints and opacities.
 */
#include "host/drawing/Stage.h"

#include "host/drawing/Easel.h"
#include "host/looks/Figure.h"
#include "host/looks/LineRenderer.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/window/Screen.h"

namespace Host::Testing {
namespace {

// The screen is 200 by 100 pixels, and the camera shows a unit as one of them, with (0, 0) in the middle.
class StageTest : public HostTest {
 protected:
  StageTest() {
    The<Screen>().SetSize({200, 100});
    AddContent("White.svg", R"(<svg width="2000" height="2000"><path d="M0 0H2000V2000H0Z" fill="#fff"/></svg>)");
    AddContent(
        "Halves.svg",
        R"(<svg viewBox="0 0 2 2"><path d="M0 0H2V2H0Z" fill="#00f"/><path d="M0 0H1V2H0Z" fill="#f00"/></svg>)");
    AddContent("Round.svg",
               R"(<svg width="8" height="8" data-border="3"><rect width="8" height="8" rx="3" fill="#fff"/></svg>)");
    camera = Spawn(R"({"position": [0, 0, -100], "components": [{"type": "Host.Camera", "background": "#888",
        "layers": ["Default"], "lens": {"orthographic": true, "halfHeight": 50}}]})")
                 ->Get<Camera>();
  }

  // The checks count on 20 units across, so at the origin it covers 90 to 110 by 40 to 60.
  Ref<SpriteRenderer> AddSquare(const std::string& color, Vector3 position = {}) {
    auto square =
        Spawn(R"({"components": [{"type": "Host.SpriteRenderer", "sprite": "White", "color": ")" + color + "\"}]}");
    square->SetPosition(position);
    return square->Get<SpriteRenderer>();
  }

  Ref<Camera> camera;
};

TEST_F(StageTest, TheHigherOrderIsOnTopThenTheNearerThenTheLater) {
  auto red = AddSquare("#F00"), blue = AddSquare("#00F");
  EXPECT_EQ(ColorAt(100, 50), "#0000FF");
  // Now blue comes first in the hierarchy and red is painted over it.
  blue->Owner().SetSiblingIndex(0);
  EXPECT_EQ(ColorAt(100, 50), "#FF0000");
  // The camera stands at -100 and looks towards greater z, so a smaller z is nearer.
  blue->Owner().SetPosition({0, 0, -1});
  EXPECT_EQ(ColorAt(100, 50), "#0000FF");
  red->SortingOrder = 1;
  EXPECT_EQ(ColorAt(100, 50), "#FF0000");
  red->SetEnabled(false);
  blue->Owner().SetPosition({0, 0, -101});
  EXPECT_EQ(ColorAt(100, 50), "#888888") << "one is off, the other behind the camera";
}

TEST_F(StageTest, TheGroundLiesBehindEverythingInTheLowerHalf) {
  camera->Ground = Color{0, 1, 0, 1};
  AddSquare("#F00", {-80, -40, 0});
  // Row 50 is the lowest of the sky and row 49 the highest of the ground; the square around (20,
  // 10) covers the latter.
  EXPECT_EQ(ColorAt(100, 50) + ColorAt(100, 49) + ColorAt(20, 10), "#888888#00FF00#FF0000");
}

TEST_F(StageTest, AFigureIsSortedAndFadedAsOneThing) {
  auto figure = SceneObject::Create("Figure")->Add<Figure>();
  // The body covers 90 to 110 and the mouth 100 to 120, so both lie at 105 and only the body at
  // 95. Blue, at depth 1, falls between the two parts but behind the figure itself, which is at 0.
  auto body = AddSquare("#F00", {0, 0, -5}), mouth = AddSquare("#0F0", {10, 0, 5});
  for (auto& part : {body, mouth}) part->Owner().SetParent(figure->Owner());
  auto other = AddSquare("#00F", {0, 0, 1});
  EXPECT_EQ(ColorAt(105, 50), "#00FF00") << "the later part, although it lies behind everything";
  body->SortingOrder = 1;
  EXPECT_EQ(ColorAt(105, 50), "#FF0000");
  other->Owner().SetPosition({0, 0, -1});
  EXPECT_EQ(ColorAt(105, 50), "#0000FF") << "a part's order counts only within its figure";

  figure->SortingOrder = 1;
  figure->Opacity = 0.8f;
  body->Owner().Add<Figure>()->Opacity = 0.5f;
  // The body's opacity is 0.5 * 0.8 = 0.4, so red gives 0.4 * 255 = 102, which is 66, and the blue
  // behind it 0.6 * 255 = 153, which is 99.
  EXPECT_EQ(ColorAt(95, 50), "#660099");
  figure->SetEnabled(false);
  body->SetEnabled(false);
  // The mouth is opaque again and sorted by its own depth of 5, behind blue at -1.
  EXPECT_EQ(ColorAt(115, 50) + ColorAt(105, 50), "#00FF00#0000FF") << "switched off, it leaves its parts alone";
}

TEST_F(StageTest, AFacingFigureKeepsOnlyItsTurnAboutZAndIsPaintedAsABox) {
  auto figure = Spawn(R"({"rotation": [20, 160, 0], "components": [{"type": "Host.Figure", "facing": true}],
      "children": [{"position": [30, 0, 0], "components": [
        {"type": "Host.SpriteRenderer", "sprite": "Halves", "size": [20, 20]}]}]})");
  camera->Owner().SetPosition({30, 40, -80});
  camera->Owner().LookAt({0, 0, 0});
  // Although figure and camera are both turned, the child stands 30 to the right of the middle,
  // from 120 to 140, with its red half on the left.
  EXPECT_EQ(ColorAt(121, 59) + ColorAt(138, 41), "#FF0000#0000FF");
  EXPECT_TRUE(The<Stage>().Compose().Marks().back().Upright);
  figure->SetLocalAngles({0, 180, 90});
  // A quarter turn takes the child above the middle, from 70 to 90, and its left half to the
  // bottom.
  EXPECT_EQ(ColorAt(100, 72) + ColorAt(100, 88), "#FF0000#0000FF");
}

TEST_F(StageTest, WhatHasOneSideIsHiddenFromBehindButNotInAMirror) {
  for (auto component : {R"("type": "Host.SpriteRenderer", "sprite": "White")",
                         R"("type": "Host.WorldLabel", "text": "b", "fontSize": 40)"}) {
    auto card = Spawn(Format(R"({{"components": [{{{0}, "twoSided": false}}]}})", component));
    auto isSeen = [&](float turn, float scale) {
      card->SetLocalAngles({0, turn, 0});
      card->SetLocalScale({scale, 1, 1});
      // The black ground of the screen and the camera's background are two marks; a third comes
      // from the card.
      return The<Stage>().Compose().Marks().size() > 2;
    };
    EXPECT_TRUE(isSeen(0, 1) && isSeen(70, 1) && isSeen(0, -1)) << component;
    // A negative scale mirrors the card but does not turn it, so it is seen from the front and
    // hidden from behind as before.
    EXPECT_FALSE(isSeen(110, 1) || isSeen(180, 1) || isSeen(180, -1)) << component;
    card->Destroy();
  }
}

TEST_F(StageTest, AnOverlayDrawsItsLayersOnTopWhileItIsInTheStack) {
  Layer::Define({"Front"});
  AddSquare("#F00")->SortingOrder = 5;
  AddSquare("#0F0", {0, 0, 50})->Owner().SetLayer(*Layer::Named("Front"));
  auto overlay =
      Spawn(R"({"components": [{"type": "Host.Camera", "overlay": true, "layers": ["Front"]}]})")->Get<Camera>();
  // Outside the stack the overlay is not drawn, and the main camera does not show its layer.
  EXPECT_EQ(ColorAt(100, 50), "#FF0000");
  camera->AddOverlay(overlay);
  // Order 5 does not help red, since sorting ends with each camera's view.
  EXPECT_EQ(ColorAt(100, 50), "#00FF00");
  // An overlay paints no background of its own, so the grey beneath remains.
  EXPECT_EQ(ColorAt(5, 5), "#888888");
  overlay->Owner().Destroy();
  EXPECT_EQ(ColorAt(100, 50), "#FF0000");
}

TEST_F(StageTest, ASlicedDrawingKeepsItsCornersRoundAndSharp) {
  Spawn(R"({"components": [{"type": "Host.SpriteRenderer", "size": [180, 80],
      "sprite": {"texture": "Round", "border": [3, 3, 3, 3], "pixelsPerUnit": 0.1}}]})");
  auto picture = TakePicture();
  // The picture begins at (10, 10), and a border of 3 pixels at 0.1 per unit is 30 units, so the
  // arc's middle is (40, 40). From the middle of pixel 17 that is 22.5 * 1.414 = 31.8 away, from
  // that of pixel 20 only 27.6.
  EXPECT_EQ(ColorAt(picture, 17, 17), "#888888") << "just outside the arc of radius 30";
  EXPECT_EQ(ColorAt(picture, 20, 20), "#FFFFFF");
  for (int x = 40; x < 160; ++x) ASSERT_EQ(ColorAt(picture, x, 10) + ColorAt(picture, x, 9), "#FFFFFF#888888") << x;
}

TEST_F(StageTest, ATurnedPictureHasASoftOutlineAndNoSeam) {
  AddSquare("#00000080")->Owner().SetLocalAngles({0, 0, 20});
  auto picture = TakePicture();
  // The row crosses the seam between the two triangles. Black at 80 halves the grey 88 to 44;
  // painted twice it would be about 22, and a gap would show 88.
  for (int x = 93; x < 107; ++x) EXPECT_EQ(ColorAt(picture, x, 50), "#444444") << x;
  std::set<std::string> shades;
  for (int y = 45; y < 55; ++y) shades.insert(ColorAt(picture, 110, y));
  // The side leans through this column, so its pixels are covered to different degrees. A hard
  // edge would give two shades at most.
  EXPECT_GT(shades.size(), 3u);
}

// A sprite and a quad, each 80 across, obey their material alike.
class SurfaceTest : public StageTest, public testing::WithParamInterface<const char*> {
 protected:
  // The surface covers 60 to 140 by 10 to 90. The material returned is the surface's own, so a
  // test can go on changing it.
  Shared<Material> Show(std::string_view material) {
    auto surface =
        Spawn(Format(R"({{"scale": 80, "components": [{{{0}, "materials": [{1}]}}]}})", GetParam(), material));
    return surface->Get<Renderer>()->OwnMaterial();
  }
};

INSTANTIATE_TEST_SUITE_P(SpriteAndQuad, SurfaceTest,
                         testing::Values(R"("type": "Host.SpriteRenderer", "sprite": "White", "size": [1, 1])",
                                         R"("type": "Host.MeshRenderer")"));

TEST_P(SurfaceTest, AMaterialsTextureRepeatsAndFadesIntoItsSecond) {
  auto material = Show(R"({"fadeBy": "night", "maps": {"day": {"texture": "Halves"}, "dark": {"texture": "White"}}})");
  EXPECT_EQ(ColorAt(70, 50) + ColorAt(130, 50), "#FF0000#0000FF");
  EXPECT_TRUE(The<Stage>().Compose().Marks().back().Upright);
  material->MainMap().Offset.x = 0.5f;
  // At 70 the place in the texture is 10 / 80 = 0.125; half a texture further it is 0.625, in the
  // blue half. At 130 it passes 1 and starts over in the red.
  EXPECT_EQ(ColorAt(70, 50) + ColorAt(130, 50), "#0000FF#FF0000");
  material->SetNumber("night", 0.4f);
  // Four tenths of white over blue: 0.4 * 255 = 102, which is 66, for red and green, while blue
  // stays full.
  EXPECT_EQ(ColorAt(70, 50), "#6666FF");
}

TEST_P(SurfaceTest, AMaterialAddsItsLightWhereAMaskRevealsIt) {
  auto material = Show(R"({"blending": "Additive", "colors": {"c": "#400"}})");
  // Adds up to 88 + 44 = CC in red; the other channels stay.
  EXPECT_EQ(ColorAt(70, 50) + ColorAt(100, 50), "#CC8888#CC8888");
  material->Masking = Masking::Revealed;
  AddSquare("#FFF")->OwnMaterial()->Masking = Masking::Reveals;
  // The white square is now a mask from 90 to 110, so it reveals the light at 100 but not at 70.
  EXPECT_EQ(ColorAt(70, 50) + ColorAt(100, 50), "#888888#CC8888");
}

TEST_F(StageTest, EveryShapeShowsItsFrontAndABoxItsBackWhenTurned) {
  auto mesh = Spawn(R"({"scale": 40, "components": [{"type": "Host.MeshRenderer",
      "materials": [{"colors": {"c": "#F00"}}, {"colors": {"c": "#00F"}}]}]})")
                  ->Get<MeshRenderer>();
  for (auto shape : {"Quad", "Disc", "Ball", "Box"}) {
    mesh->SetFields({{"shape", shape}});
    EXPECT_EQ(ColorAt(104, 53), "#FF0000") << shape;
  }
  // The box was the last shape set. Its back takes the second material.
  mesh->Owner().SetLocalAngles({0, 180, 0});
  EXPECT_EQ(ColorAt(104, 53), "#0000FF");
}

TEST_F(StageTest, ATrailRevealsAMaskedMeshAndBakedItStaysInPlace) {
  Spawn(R"({"scale": 80, "components": [{"type": "Host.MeshRenderer",
      "materials": [{"masking": "Revealed", "colors": {"c": "#F00"}}]}]})");
  auto brush = Spawn(R"({"position": [-90, 0, 0], "components": [{"type": "Host.TrailRenderer", "startWidth": 20,
      "endWidth": 20, "materials": [{"masking": "Reveals"}]}]})");
  Step();
  brush->SetPosition({0, 0, 0});
  Step();
  auto painted = TakePicture();
  // The trail runs to x = 100 with a half width of 10. Pixel 107 is still inside its round end,
  // while (109, 59) lies 13.4 from the end point and is outside.
  EXPECT_EQ(ColorAt(painted, 80, 50) + ColorAt(painted, 107, 50), "#FF0000#FF0000");
  // At 30 there is a trail but no mesh, at (80, 70) a mesh but no trail; neither shows anything.
  EXPECT_EQ(ColorAt(painted, 30, 50) + ColorAt(painted, 80, 70) + ColorAt(painted, 109, 59), "#888888#888888#888888");

  auto trail = brush->Get<LineRenderer>();
  auto baked = SceneObject::Create("Baked")->Add<MeshRenderer>();
  baked->SetMesh(trail->Bake());
  baked->SetMaterial(trail->SharedMaterial());
  brush->Destroy();
  // The baked mesh hangs on a new object, so it must hold the places that the trail had in the
  // world.
  EXPECT_TRUE(TakePicture().Pixels == painted.Pixels);
}

TEST_F(StageTest, ASwitchedOffCameraDrawsIntoItsTargetOnDemand) {
  AddSquare("#FF000080");
  camera->SetEnabled(false);
  camera->Background = {};
  camera->Target = Make<Texture>(Bitmap({32, 32}));
  The<Stage>().Render(*camera);
  // The target is 32 pixels for 100 units, so (16, 16) lies in the square and (2, 2) about 42
  // units from the middle. Red reads as 1 because the opacity is divided out.
  EXPECT_NEAR(camera->Target->PixelAt(16, 16).R, 1, 0.02);
  EXPECT_NEAR(camera->Target->PixelAt(16, 16).A, 0.5, 0.02);
  EXPECT_EQ(camera->Target->PixelAt(2, 2).A, 0);
}

TEST_F(StageTest, OnlyWhatChangedIsPaintedAndTheResultIsTheWholePicture) {
  auto mover = AddSquare("#F00", {-60, 0, 0}), film = AddSquare("#FFF", {60, 0, 0});
  film->Sprite = Make<Sprite>(Make<Texture>(Bitmap({4, 4}, Color::Black())));
  film->Size = {30, 30};
  Easel easel(Redrawing::AtOnce);
  auto show = [&] { return easel.Show(The<Stage>().Compose()); };
  show();
  EXPECT_THAT(show(), testing::IsEmpty());

  mover->Owner().SetPosition({-50, 5, 0});
  auto changes = show();
  ASSERT_EQ(changes.size(), 1u);
  // The mover stays left of 60 and the film begins at 145, so the film must not be painted again.
  EXPECT_LT(changes[0].Max.x, 100);

  film->Sprite->Texture->SetPixels(Bitmap({4, 4}, {0, 1, 0, 1}));
  mover->Owner().SetLocalScale(Vector3(0.7f));
  int pictures = 0;
  while (!show().empty()) ASSERT_LT(++pictures, 10);
  EXPECT_EQ(ColorAt(easel.Picture(), 160, 50), "#00FF00");
  // An easel that repaints pieces must end with the same pixels as a picture taken separately.
  EXPECT_TRUE(easel.Picture().Pixels == TakePicture().Pixels);
}

}  // namespace
}  // namespace Host::Testing
