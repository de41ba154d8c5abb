// Games turn their figures about y and look down on them. The cut-outs must bear that.
#include "host/drawing/Cutting.h"
#include "host/drawing/Stage.h"
#include "host/testing/Pictures.h"
#include "host/text/WorldLabel.h"
#include "reading-kit/testing/ReadingKitTest.h"

namespace Ombrel::Reading::Pieces {

namespace {

using namespace Host;
using testing::ElementsAre, testing::IsEmpty;

// Compares the turning sense of the triangle on the picture with that in the texture: opposite
// signs make the product negative, which means mirrored.
bool IsMirrored(const Mark& mark) {
  if (mark.Upright) return false;
  auto &a = mark.Triangles[0], &b = mark.Triangles[1], &c = mark.Triangles[2];
  return Cutting::Turn(a.Position, b.Position, c.Position) * Cutting::Turn(a.Uv, b.Uv, c.Uv) < 0;
}

// The camera looks down by 25 degrees on a Voxling and two tiles that walk a circle.
struct InTheMeadowTest : Ombrel::Testing::ReadingKitTest {
  InTheMeadowTest() {
    AddSharedContent({"meadow"});
    OpenScene(R"({"objects": [
      {"name": "Meadow", "template": "Meadow"},
      {"name": "Crane", "rotation": [25, 0, 0], "children": [{"template": "StageCamera"}]},
      {"name": "Voxling", "template": "Voxling"},
      {"name": "Facing", "template": "LetterTile", "components": [{"type": "Host.Figure", "facing": true}]},
      {"name": "Turning", "template": "LetterTile"}]})");
    for (auto tile : {"Facing", "Turning"})
      for (auto& label : Find(tile)->GetAllBelow<WorldLabel>()) label->SetText("b");
  }

  // The walkers stand a third of the circle apart: WalkTo(10) turns the Voxling to 10 degrees,
  // Facing to 130 and Turning to 250. Each is turned before it is placed, because its place, 2.2
  // from the centre, follows from the Right() that the turn gives.
  void WalkTo(float degrees) {
    for (auto walker : {"Voxling", "Facing", "Turning"}) {
      Find(walker)->SetLocalAngles({0, degrees, 0});
      Find(walker)->SetPosition(Vector3(0, -2.6f, 0) - 2.2f * Find(walker)->Right());
      degrees += 120;
    }
    Step();
  }
};

TEST_F(InTheMeadowTest, AFaceStaysWholeAndNoLetterIsMirroredAllTheWayRound) {
  // Twelve places from 10 to 340 degrees; with this start no walker is ever turned by exactly 90
  // or 270.
  for (int degrees = 10; degrees < 360; degrees += 30) {
    WalkTo(degrees);
    auto list = The<Stage>().Compose();
    std::vector<std::string> uprightParts;
    int letters = 0;
    for (auto& mark : list.Marks()) {
      if (!mark.Texture) continue;
      if (mark.Upright) uprightParts.push_back(mark.Texture->Name());
      // A texture that comes from no file counts as a letter; the two tiles must show two in all.
      if (mark.Texture->IsFromFile()) continue;
      ++letters;
      EXPECT_FALSE(IsMirrored(mark)) << degrees;
    }
    EXPECT_EQ(letters, 2) << degrees;

    auto body = std::ranges::find(uprightParts, "VoxBody");
    // Without a VoxBody the difference is 0, so this also keeps the copy of five names below from
    // running past the end.
    ASSERT_GE(uprightParts.end() - body, 5) << degrees;
    // The face is whole if its parts follow the body in this order, with no other upright mark
    // between them.
    EXPECT_THAT(std::vector(body, body + 5), ElementsAre("VoxBody", "VoxShine", "EyesOpen", "VoxBeetleTrim", "MouthX"));
    EXPECT_EQ(std::ranges::count(uprightParts, "MeadowGround"), 1) << "the land has turned with the camera";
  }
  WalkTo(280);
  Host::Testing::SavePicture("TiltedMeadow");
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::Reading::Pieces
