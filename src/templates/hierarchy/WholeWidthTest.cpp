/*
 * Checks that an orthographic and a perspective camera see the same area at four screen sizes,
 * wide and high.
 */
#include "templates/hierarchy/WholeWidth.h"

#include "host/testing/HostTest.h"
#include "host/window/Screen.h"

namespace {

using namespace Host;
using WholeWidthTest = Host::Testing::HostTest;

TEST_F(WholeWidthTest, BothProjectionsSeeAsMuchOfTheSidesOnAHighScreenAsOnA4To3One) {
  const std::pair<PixelSize, Vector2> views[] = {
      {{1600, 800}, {16, 8}}, {{1024, 768}, {10.67f, 8}}, {{768, 1024}, {10.64f, 14.19f}}, {{1280, 800}, {12.8f, 8}}};
  // Both lenses see a height of 8 at distance 20: twice 4, and 2 * 20 * tan(11.31°).
  for (auto lens : {R"({"orthographic": true, "halfHeight": 4})", R"({"fieldOfView": 22.62})"}) {
    auto camera = Spawn(Format(R"({{"components": [{{"type": "Host.Camera", "lens": {0}}},
                                                   {{"type": "Ombrel.Templates.WholeWidth"}}]}})",
                               lens))
                      ->Get<Camera>();
    // One camera goes through all sizes, so the last also shows that the high screen before it
    // left no trace.
    for (auto [screen, seen] : views) {
      The<Screen>().SetSize(screen);
      EXPECT_LT(glm::distance(camera->WorldSizeAt(20), seen), 0.02f) << lens << " at " << screen.x << " x " << screen.y;
    }
  }
}

}  // namespace
