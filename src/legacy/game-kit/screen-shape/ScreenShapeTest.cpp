/*
 * Checks the screen shape handlers against real screen sizes: the camera's angle over a range of
 * ratios, then a canvas with bars and a safe zone that goes from a wide screen back to 16:9. The
 * canvas test has to step after each update, since bars and panel follow in a routine.
 */
#include "content/ActivityContent.h"
#include "host/testing/HostTest.h"
#include "host/window/Screen.h"
#include "legacy/game-kit/screen-shape/AspectRatioHandlers.h"

using namespace Host;
using Ombrel::Keldra::Reading::AspectRatio::FromMath::CanvasAspectRatioHandler;

namespace {

using ScreenShapeTest = Host::Testing::HostTest;

TEST_F(ScreenShapeTest, AWiderScreenNarrowsTheFieldOfView) {
  // 1280x1024 is narrower than 4:3 and stays at 19. 1280x800 is 0.6 of the way to 16:9, so 19 -
  // 0.6 * 4.5 = 16.3. 1775x1000 is 177.5 percent, which rounds to 178 and counts as fully wide.
  const std::pair<PixelSize, float> cases[] = {{{1280, 1024}, 19},   {{2048, 1536}, 19},    {{1500, 1000}, 17.3125f},
                                               {{1280, 800}, 16.3f}, {{1775, 1000}, 14.5f}, {{2340, 1080}, 14.5f}};
  for (auto [size, fieldOfView] : cases) {
    The<Screen>().SetSize(size);
    auto camera = Spawn(R"({"components": [{"type": "Host.Camera"},
      {"type": "Ombrel.Keldra.Reading.AspectRatio.AspectRatioHandler", "_camera": ""}]})");
    EXPECT_NEAR(camera->Get<Camera>()->Lens.FieldOfView, fieldOfView, 0.001) << size.x;
  }
}

TEST_F(ScreenShapeTest, ACanvasGetsBarsAndASafeZoneOnlyBeyondSixteenToNine) {
  Ombrel::AddSharedContent({"legacy/letterbox"});
  The<Screen>().SetSize({2400, 1080});
  auto canvas = Spawn(R"({"components": [{"type": "Host.Canvas", "referenceSize": [1024, 768]},
      {"type": "Ombrel.Keldra.Reading.AspectRatio.FromMath.CanvasAspectRatioHandler", "_useLetterbox": true,
       "_leftLetterboxObjectTemplate": "LeftLetterbox", "_rightLetterboxObjectTemplate": "RightLetterbox"}],
    "children": [{"name": "Panel", "components": [{"type": "Host.RectTransform", "anchor": "left"},
      {"type": "Ombrel.Keldra.Reading.AspectRatio.FromMath.SafeZoneAspectRatioHandler"}]}]})");
  // Gives left edge, width and height in canvas units. At 2400x1080 the scale is 1080 / 576 =
  // 1.875.
  auto areaOf = [&](int child) {
    auto pixels = canvas->Child(child)->Get<RectTransform>()->PixelBounds(nullptr);
    return glm::ivec3(glm::round(Vector3(pixels.Min.x, pixels.Size) / canvas->Get<Canvas>()->ScaleFactor()));
  };
  Step();
  // Each bar is moved to the front of the children when it is shown, so the right one, shown last,
  // is child 0 and the panel becomes child 2.
  EXPECT_EQ(areaOf(0), glm::ivec3(1152, 128, 576));
  EXPECT_EQ(areaOf(1), glm::ivec3(0, 128, 576));
  // The panel keeps 1280 - 2 * 65 = 1150.
  EXPECT_EQ(areaOf(2), glm::ivec3(65, 1150, 576));

  The<Screen>().SetSize({1920, 1080});
  canvas->Get<CanvasAspectRatioHandler>()->UpdateScreen();
  Step();
  EXPECT_EQ(canvas->Get<Canvas>()->ReferenceSize(), Vector2(1024, 768));
  // The bars are hidden but still exist, so the panel is still child 2.
  EXPECT_FALSE(canvas->Child(0)->IsActive() || canvas->Child(1)->IsActive());
  EXPECT_EQ(areaOf(2), glm::ivec3(0, 1024, 576));
}

}  // namespace
