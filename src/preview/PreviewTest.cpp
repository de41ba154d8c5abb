#include "preview/Preview.h"

#include "host/assets/Resources.h"
#include "host/looks/Bitmap.h"
#include "host/testing/HostTest.h"
#include "preview/Scenery.h"

namespace Ombrel {
namespace {

using namespace Host;
using PreviewTest = Host::Testing::HostTest;

TEST_F(PreviewTest, ATemplateMovesWithoutItsCodeAndGetsACamera) {
  AddContent("Dot.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100">
                             <rect width="100" height="100" fill="#F00"/></svg>)");
  AddContent("Hopper.template.json", R"({
    "components": [{"type": "Ombrel.Demo.Hopper", "_sound": "NotHere"}, {"type": "Host.Animator", "chart": {
      "parameters": {"Hop": "Trigger"}, "anyState": [{"to": "Up", "when": "Hop"}],
      "states": {"Rest": {"behaviours": [{"type": "Ombrel.Demo.Yawn"}]},
                 "Up": {"keys": {"Body:position.y": [[0, 0], [0.2, 2]]}}}}}],
    "children": [{"name": "Body", "components": [{"type": "Host.SpriteRenderer", "sprite": "Dot"}]}]})");
  The<Resources>().Add(SceneryOf(*The<Resources>().Catalogues().back(), Folder() / "scenery"));

  Preview preview(Folder(), [&] { Step(); });
  preview.Add("Hopper");
  preview.Do(Split("picture before trigger . Hop run 0.5 picture after", ' '));

  auto isRed = [&](int picture, int y) {
    return Bitmap::Decode(Files::Read(preview.Pictures.at(picture))).At(640, y) == Color(1, 0, 0, 1);
  };
  EXPECT_TRUE(isRed(0, 400));
  EXPECT_FALSE(isRed(1, 400));
  EXPECT_TRUE(isRed(1, 600));
  EXPECT_THROW(preview.Do({"trigger", "Nobody", "Hop"}), KeyNotFoundException);
}

}  // namespace
}  // namespace Ombrel
