/*
 * Checks that what a canvas draws and what pointers hit agree, by probing the same pixels with
 * SeenAt and HitAt. The tests share one small scene, whose screen and reference size are both 200
 * by 100, so a canvas unit is one pixel until a test resizes something.
 */
#include "host/ui/Canvas.h"

#include "host/drawing/Stage.h"
#include "host/pointers/Pointers.h"
#include "host/scene/ParentListener.h"
#include "host/testing/HostTest.h"
#include "host/ui/CanvasGroup.h"
#include "host/ui/CanvasListener.h"
#include "host/ui/CanvasRaycaster.h"
#include "host/ui/Image.h"
#include "host/ui/Mask.h"
#include "host/window/Screen.h"

namespace Host {
namespace {

struct CanvasTest : Testing::HostTest {
  // Window covers x from 60 to 140 and y from 10 to 90. Red would reach from 20 to 180, but
  // Window's mask cuts it to 60 to 140. Blue covers 90 to 110 by 40 to 60, in front of both.
  CanvasTest() {
    The<Screen>().SetSize({200, 100});
    OpenScene(R"({"objects": [
      {"name": "Eye", "position": [3, 4, -20], "rotation": [10, 20, 0], "components": [{"type": "Host.Camera"}]},
      {"name": "Canvas",
       "components": [{"type": "Host.Canvas", "referenceSize": [200, 100], "camera": "/Eye"}, {"type": "Host.CanvasRaycaster"}],
       "children": [
         {"name": "Ground", "components": [{"type": "Host.Image", "color": "#000"}]},
         {"name": "Window",
          "components": [{"type": "Host.RectTransform", "size": [80, 80]}, {"type": "Host.Mask"}, {"type": "Host.CanvasGroup"}],
          "children": [{"name": "Red", "components": [{"type": "Host.RectTransform", "size": [160, 60]},
                                                      {"type": "Host.Image", "color": "#F00"}]}]},
         {"name": "Blue", "components": [{"type": "Host.RectTransform", "size": [20, 20]}, {"type": "Host.Image", "color": "#00F"}]}]}]})");
  }
  Lines HitAt(float x, float y) {
    Lines names;
    for (auto& hit : The<Pointers>().HitsAt({x, y})) names.push_back(hit.Target->Name());
    return names;
  }
  // Each channel as none, about half or all: "#F80".
  std::string SeenAt(int x, int y) {
    auto color = The<Stage>().Snapshot().At(x, y);
    auto digit = [](float part) { return part < 0.2f ? '0' : part < 0.8f ? '8' : 'F'; };
    return {'#', digit(color.R), digit(color.G), digit(color.B)};
  }
};

TEST_F(CanvasTest, ScalesToFitTheScreen) {
  auto canvas = Find<Canvas>("Canvas");
  The<Screen>().SetSize({800, 200});
  // The width has grown 4 times and the height 2 times. The scale follows the height here, so 800
  // by 200 pixels become 400 by 100 units, and Blue's 20 units become 40 pixels around (400, 100).
  EXPECT_EQ(Find<RectTransform>("Ground")->Size(), Vector2(400, 100));
  EXPECT_EQ(Find<RectTransform>("Blue")->PixelBounds(nullptr), (Rect{{380, 80}, {40, 40}}));
  // A match of 0 follows the width: 800 / 200 is a scale of 4, which leaves 200 by 50 units.
  canvas->SetMatch(0);
  EXPECT_EQ(canvas->Rectangle().Size(), Vector2(200, 50));
  // Without a reference size there is nothing to scale to, and a unit is a pixel.
  canvas->SetReferenceSize({0, 0});
  EXPECT_EQ(canvas->Rectangle().Size(), Vector2(800, 200));

  // Canvases are fitted again in the layout phase, so a fit that changes nothing must not touch a
  // transform, or idle frames would count as movement.
  auto version = Transform::SceneVersion();
  Step(3);
  EXPECT_EQ(Transform::SceneVersion(), version);
}

TEST_F(CanvasTest, IsSeenAndTouchedAlikeInEveryMode) {
  for (auto mode : {CanvasMode::Overlay, CanvasMode::Camera, CanvasMode::World}) {
    Find<Canvas>("Canvas")->SetMode(mode);
    // This moves the camera in the first pass alone. By the world pass it is already here, so the
    // canvas still fills the view that camera mode fitted it to.
    Find("Eye")->SetPosition({-7, 1, 2});
    Step();
    // The three points lie within Blue, beside Blue but inside the mask, and at 145 outside the
    // mask, where Red is neither drawn nor hit.
    EXPECT_EQ(HitAt(100, 50), (Lines{"Blue", "Red", "Ground"}));
    EXPECT_EQ(SeenAt(100, 50), "#00F");
    EXPECT_EQ(HitAt(135, 50), (Lines{"Red", "Ground"}));
    EXPECT_EQ(SeenAt(135, 50), "#F00");
    EXPECT_EQ(HitAt(145, 50), Lines{"Ground"});
    EXPECT_EQ(SeenAt(145, 50), "#000");
  }
}

TEST_F(CanvasTest, InTheWorldItStaysBehindWhenTheCameraTurnsAway) {
  // Camera mode puts the canvas before the eye, and world mode then leaves it there.
  Find<Canvas>("Canvas")->SetMode(CanvasMode::Camera);
  Find<Canvas>("Canvas")->SetMode(CanvasMode::World);
  // Yaw goes from 20 to 200 and pitch from 10 to -10, which is the opposite direction.
  Find("Eye")->SetLocalAngles({-10, 200, 0});
  Step();
  EXPECT_EQ(HitAt(100, 50), Lines{});
  EXPECT_EQ(SeenAt(100, 50), "#000");
}

TEST_F(CanvasTest, GroupsMasksAndSwitchesHoldAtOnce) {
  auto group = Find<CanvasGroup>("Window");
  group->SetAlpha(0.5f);
  // Without the mask Red reaches x = 145, and at half opacity over black it reads as 8.
  Find<Mask>("Window")->Destroy();
  Step();
  EXPECT_EQ(SeenAt(145, 50), "#800");
  // A graphic faded to nothing still catches pointers, so Red stays among the hits. Blue drops out
  // by its own switch.
  group->SetAlpha(0);
  Find<Image>("Blue")->SetCatchesPointers(false);
  EXPECT_EQ(HitAt(100, 50), (Lines{"Red", "Ground"}));
  group->SetCatchesPointers(false);
  EXPECT_EQ(HitAt(100, 50), Lines{"Ground"});
  Find<CanvasRaycaster>("Canvas")->SetEnabled(false);
  EXPECT_EQ(HitAt(100, 50), Lines{});
}

struct Neighbour : Component, ICanvasListener, IParentListener {
  void OnCanvasChanged() override { Log::Info("canvas"); }
  void OnCanvasGroupChanged() override { Log::Info("group"); }
  void OnParentChanging() override { Log::Info("leaves {0}", Owner().Parent()->Name()); }
  void OnParentChanged(Keep) override { Log::Info("joins {0}", Owner().Parent()->Name()); }
};

TEST_F(CanvasTest, AComponentHearsWhatChangesAboveIt) {
  Find("Blue")->Add<Neighbour>();
  auto group = Find<CanvasGroup>("Window");
  // Blue is still beside Window, not below it, so it hears nothing of this.
  group->SetInteractable(false);
  Find("Blue")->SetParent(Find("Window"));
  group->SetCatchesPointers(false);
  Find<Canvas>("Canvas")->SetEnabled(false);
  EXPECT_EQ(TakeLog(), (Lines{"leaves Canvas", "joins Window", "group", "canvas"}));
}

TEST_F(CanvasTest, ANestedCanvasHasItsOwnRaycasterAndMayHaveItsOwnOrder) {
  // Red now belongs to the nested canvas, so the outer raycaster passes it over.
  auto nested = Find("Red")->Add<Canvas>();
  EXPECT_EQ(HitAt(100, 50), (Lines{"Blue", "Ground"}));
  Find("Red")->Add<CanvasRaycaster>();
  EXPECT_EQ(HitAt(100, 50), (Lines{"Blue", "Red", "Ground"}));
  // An order of its own lifts Red over Blue and also out of Window's mask, as x = 145 shows.
  nested->SetSortingOrder(1);
  EXPECT_EQ(HitAt(100, 50), (Lines{"Red", "Blue", "Ground"}));
  EXPECT_EQ(SeenAt(100, 50), "#F00");
  EXPECT_EQ(SeenAt(145, 50), "#F00");
  nested->SetEnabled(false);
  EXPECT_EQ(SeenAt(100, 50), "#00F");

  auto outer = Find<Canvas>("Canvas");
  EXPECT_EQ(&nested->Root(), outer.Get());
  // The nested canvas must become its own root at once, with no frame in between.
  outer->Destroy();
  EXPECT_EQ(&nested->Root(), nested.Get());
}

// A radius of 20 puts the corner's centre at (80, 30): (63, 13) is 24 away and outside, (68, 18)
// is 17 away and inside. Fully round, the radius is 40 around (100, 50), and (68, 18) falls
// outside. A quarter filled from the right starts at x = 120. Filling 0.3 around goes 108 degrees
// clockwise from the top, which takes in (130, 45) at about 99 but not (130, 30) at about 124.
TEST_F(CanvasTest, ImagesAreRoundOutlinedShadedAndFilled) {
  struct Case {
    const char* Fields;
    PixelSize At;
    const char* Seen;
  };
  // The image reaches from (60, 10) to (140, 90).
  const Case cases[]{
      {R"({"radius": 20})", {63, 13}, "#000"},
      {R"({"radius": 20})", {68, 18}, "#FFF"},
      {R"({"round": true})", {68, 18}, "#000"},
      {R"({"radius": 20, "outline": 4, "outlineColor": "#0F0"})", {61, 50}, "#0F0"},
      {R"({"shadow": 10, "shadowOffset": [20, 0], "shadowColor": "#0F0"})", {160, 50}, "#080"},
      {R"({"fill": 0.25, "fillFrom": "Right"})", {115, 50}, "#000"},
      {R"({"fill": 0.25, "fillFrom": "Right"})", {125, 50}, "#FFF"},
      {R"({"fill": 0.3, "fillFrom": "Around"})", {130, 45}, "#FFF"},
      {R"({"fill": 0.3, "fillFrom": "Around"})", {130, 30}, "#000"},
  };
  Find("Red")->SetActive(false);
  Find("Window")->Get<Mask>()->SetEnabled(false);
  for (auto& each : cases) {
    auto image = Find("Window")->Add<Image>();
    image->SetFields(ParseJson(each.Fields));
    EXPECT_EQ(SeenAt(each.At.x, each.At.y), each.Seen) << each.Fields;
    // The image must be gone before the next case adds its own to the same object.
    image->DestroyNow();
  }

  auto blue = Find<Image>("Blue");
  // The picture is four times as wide as high, so in Blue's 20 by 20 it becomes 20 by 5. The pixel
  // 6 above the middle is within the rectangle but stays empty.
  blue->SetSprite(Make<Sprite>(Make<Texture>(Bitmap({40, 10}, Color::White()))));
  blue->SetKeepsAspect(true);
  EXPECT_EQ(SeenAt(100, 50), "#00F");
  EXPECT_EQ(SeenAt(100, 56), "#000");
}

TEST_F(CanvasTest, ARoundShapeHasNoSeamsBetweenPixelsOrTurned) {
  auto blue = Find<Image>("Blue");
  blue->SetRadius(25);
  // Odd sizes put the edges halfway between pixels. The pixels looked at reach into the rounded
  // corners but stay inside the shape, also when it is turned by 4 degrees.
  blue->Rectangle().SetSize({121, 81});
  for (float angle : {0.0f, 4.0f}) {
    blue->Owner().SetLocalAngles({0, 0, angle});
    auto picture = The<Stage>().Snapshot();
    for (int x = 55; x < 145; ++x)
      for (int y = 20; y < 80; ++y) ASSERT_GT(picture.At(x, y).B, 0.98f) << x << ", " << y << " at " << angle;
  }
}

TEST_F(CanvasTest, APictureFileIsSlicedInAnImageAndCroppedInARawOne) {
  AddContent("Frame.svg", R"(<svg viewBox="0 0 30 30" data-border="10"><path d="M0 0H30V30H0z" fill="#0F0"/>
                               <path d="M10 10H20V20H10z" fill="#FF0"/><path d="M0 0H10V10H0z" fill="#F0F"/></svg>)");
  Find("Window")->SetActive(false);
  Find("Blue")->SetActive(false);
  auto ground = Find<Image>("Ground");
  ground->SetFields(ParseJson(R"({"sprite": "Frame", "color": "#FFF"})"));
  // The borders keep their 10 units while the middle stretches. From the top left these are
  // corner, top edge and middle, then middle and right edge near the bottom right.
  EXPECT_EQ(SeenAt(7, 93) + SeenAt(13, 93) + SeenAt(13, 87) + SeenAt(187, 13) + SeenAt(193, 13),
            "#F0F#0F0#FF0#FF0#0F0");

  // The uv takes the upper left quarter, 15 by 15 of the picture's 30 units, and spreads it over
  // the canvas. The colours therefore meet at x = 133 and y = 33.
  Spawn(R"({"components": [{"type": "Host.RawImage", "texture": "Frame", "uv": [0, 0.5, 0.5, 0.5]}]})", Find("Canvas"));
  EXPECT_EQ(SeenAt(120, 45) + SeenAt(150, 45) + SeenAt(150, 20), "#F0F#0F0#FF0");
}

}  // namespace
}  // namespace Host
