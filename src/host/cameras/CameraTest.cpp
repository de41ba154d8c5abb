/*
 * Tests cameras in small scenes that are built from JSON. They compare the conversions with each
 * other and with pixels worked out by hand, then check view sizes, the order of drawing and the
 * rig's blending over time.
 */
#include "host/cameras/CameraRig.h"
#include "host/cameras/Cameras.h"
#include "host/testing/HostTest.h"
#include "host/window/Screen.h"

namespace Host::Testing {
namespace {

using CameraTest = HostTest;

// Leaves room for expected values that are rounded to two decimals.
MATCHER_P(IsNear, other, "") { return glm::distance(arg, other) < 0.02f; }

// The scale of 3 must not change any result, as a camera's pose leaves it out.
TEST_F(CameraTest, PointsRaysAndDrawingAgreeInBothProjectionsRightAfterAMove) {
  auto camera =
      Spawn(R"({"scale": 3, "components": [{"type": "Host.Camera", "lens": {"fieldOfView": 90}}]})")->Get<Camera>();
  camera->Owner().SetPosition({1, 2, 3});
  camera->Owner().SetLocalAngles({0, 90, 0});
  const Vector3 point(11, 4, 2);  // 10 ahead, 2 up, 1 to the right

  // In a view of 1280 x 800, 90 degrees show 20 units of height at depth 10, so a unit is 40
  // pixels and the point is at 640 + 40, 400 + 80. The orthographic view is 10 units high, so a
  // unit is 80 pixels: 640 + 80, 400 + 160.
  for (auto [isOrthographic, pixel] : {std::pair{false, Vector2(680, 480)}, {true, Vector2(720, 560)}}) {
    camera->Lens.IsOrthographic = isOrthographic;
    EXPECT_THAT(camera->WorldToScreen(point), IsNear(Vector3(pixel, 10)));
    EXPECT_THAT(camera->ScreenToWorld({pixel, 10}), IsNear(point));
    Ray ray = camera->RayThrough(pixel);
    // Works with a plain distance because the ray's direction has length 1.
    EXPECT_THAT(ray.At(glm::distance(ray.Origin, point)), IsNear(point));
    Vector4 drawn = camera->Projection() * Vector4(point, 1);
    EXPECT_THAT(Vector2(drawn) / drawn.w, IsNear(pixel));
  }
}

TEST_F(CameraTest, AHighScreenShowsAsMuchOfTheSidesAsA4To3One) {
  const std::pair<PixelSize, Vector2> views[] = {
      {{1600, 800}, {16, 8}}, {{1024, 768}, {10.67f, 8}}, {{768, 1024}, {10.67f, 14.22f}}, {{1280, 800}, {12.8f, 8}}};
  // Both lenses must give the same sizes: half of 22.62 degrees has a tangent of 0.2, which at
  // depth 20 is a half height of 4.
  for (auto lens : {R"({"orthographic": true, "halfHeight": 4})", R"({"fieldOfView": 22.62})"}) {
    auto camera = Spawn(Format(R"({{"components": [{{"type": "Host.Camera", "lens": {0}}}]}})", lens))->Get<Camera>();
    for (auto [screen, seen] : views) {
      The<Screen>().SetSize(screen);
      EXPECT_THAT(camera->WorldSizeAt(20), IsNear(seen)) << lens << " at " << screen.x << " x " << screen.y;
    }
  }
}

TEST_F(CameraTest, BaseCamerasAreDrawnByOrderEachWithItsRunningOverlays) {
  OpenScene(R"({"objects": [
      {"name": "A", "components": [{"type": "Host.Camera", "overlay": true}]},
      {"name": "B", "components": [{"type": "Host.Camera", "overlay": true}]},
      {"name": "Top", "components": [{"type": "Host.Camera", "order": 1}]},
      {"name": "Main", "components": [{"type": "Host.Camera", "stack": ["/A", "/B"]}]}]})");
  auto drawn = [] {
    std::string names;
    for (auto& camera : The<Cameras>().OnScreen()) names += camera->Owner().Name();
    return names;
  };
  EXPECT_EQ(drawn(), "MainABTop");
  // A is in the stack already, so this moves it behind B.
  The<Cameras>().Main()->AddOverlay(Find<Camera>("A"));
  EXPECT_EQ(drawn(), "MainBATop");
  Find("B")->SetActive(false);
  EXPECT_EQ(drawn(), "MainATop");
  // A still runs, but without a base camera that has it in its stack it isn't drawn.
  Find("Main")->Destroy();
  EXPECT_EQ(drawn(), "Top");
}

TEST_F(CameraTest, TheRigBlendsToTheHighestPriorityInTheTimeSetAtTheSwitch) {
  OpenScene(R"({"objects": [
      {"name": "Eye", "components": [{"type": "Host.CameraRig", "blendTime": 1}]},
      {"name": "Wide", "position": [2, 0, 0], "components": [{"type": "Host.VirtualCamera"}]},
      {"name": "Close", "position": [10, 0, 0],
       "components": [{"type": "Host.VirtualCamera", "priority": 0, "lens": {"halfHeight": 1}}]}]})");
  Step();
  // The first leader is taken at once, without a blend. Wide leads, as its default priority is
  // above the 0 of Close.
  EXPECT_EQ(Find("Eye")->Position().x, 2);

  Find<VirtualCamera>("Close")->Priority = 20;
  Step();
  // Set after the blend began, so it must not stretch it.
  Find<CameraRig>("Eye")->BlendTime = 5s;
  Step(29);
  // 30 steps since the switch are half of the blend: (2 + 10) / 2 = 6, and the half height is (5 +
  // 1) / 2 = 3.
  EXPECT_NEAR(Find("Eye")->Position().x, 6, 0.01);
  EXPECT_NEAR(Find<Camera>("Eye")->Lens.HalfHeight, 3, 0.01);
  Step(30);
  EXPECT_EQ(Find("Eye")->Position().x, 10);
  EXPECT_FALSE(Find<CameraRig>("Eye")->IsBlending());
}

}  // namespace
}  // namespace Host::Testing
