/*
 * Tests the animated texture controller on a small face with a renderer, a cell object and a
 * layout object. The tests move the cell object's scale, step frames and read the offset from the
 * renderer's material, or compare what was logged.
 */
#include "legacy/game-kit/animated-textures/AnimatedTexture.h"

#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class AnimatedTextureTest : public Ombrel::Testing::GameKitTest {
 protected:
  void RunWith(const std::optional<AnimatedTextureSetupData>& data) {
    Get<IAnimatedTextureFactory>()->Create(Face, data)->Run();
  }
  Material::Map& Sheet() { return Find<Renderer>("Eyes")->SharedMaterial()->MainMap(); }
  Vector2 OffsetAfterAFrameAt(float column, float row) {
    Find("Cell")->SetLocalScale({column, row, 1});
    Step();
    return Sheet().Offset;
  }

  Ref<SceneObject> Face = Spawn(R"({"children": [{"name": "Cell", "scale": 0}, {"name": "Layout", "scale": [4.5, 2, 1]},
    {"name": "Eyes", "components": [{"type": "Host.MeshRenderer", "materials": [{}]}]}]})");
};

TEST_F(AnimatedTextureTest, ACellShowsOnceItsNumberIsSteady) {
  // Taken before Run, since the renderer has a material of its own afterwards. The last check
  // shows that the shared one kept its scale.
  auto shared = Find<Renderer>("Eyes")->SharedMaterial();
  RunWith(AnimatedTextureSetupData{{{"Eyes", "Cell", "Layout"}}});
  EXPECT_EQ(Sheet().Scale, Vector2(0.25, 0.5));
  EXPECT_EQ(OffsetAfterAFrameAt(3, 1), Vector2(0, 0));
  EXPECT_EQ(OffsetAfterAFrameAt(3, 1), Vector2(0.75, 0.5));
  // The column moved by 0.5 and keeps 3, while the row moved by only 0.1 and 0.9 rounds to 1. In
  // the next frame the column rests at 2.5, which rounds to the even 2, so 2 / 4 gives 0.5.
  EXPECT_EQ(OffsetAfterAFrameAt(2.5, 0.9), Vector2(0.75, 0.5));
  EXPECT_EQ(OffsetAfterAFrameAt(2.5, 0), Vector2(0.5, 0.5));
  EXPECT_EQ(shared->MainMap().Scale, Vector2(1));
}

TEST_F(AnimatedTextureTest, WhatIsMissingIsNamedAndNothingMoves) {
  RunWith(AnimatedTextureSetupData{{{"Eyes", "Cell", "Layout"}, {"Eyes", "Cell", "Nowhere"}}});
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: Failed to Initialize the locLayout object of: Eyes",
                                          HasSubstr("without valid children")));
  // Two messages come because Setup refuses the missing data and Run refuses to start without it.
  RunWith(std::nullopt);
  EXPECT_THAT(Logger->Take(),
              ElementsAre(HasSubstr("a valid Transform and SetupData"), HasSubstr("without SetupData")));

  // Two frames at the same scale would be enough for a running controller to show the cell.
  OffsetAfterAFrameAt(1, 1);
  EXPECT_EQ(OffsetAfterAFrameAt(1, 1), Vector2(0));
}

}  // namespace
