/*
 * Moves a bee around a tile whose body is the anchor, and reads the face's local position after
 * each step. The face rests at (0, 0, -1), so x and y show the shift directly.
 */
#include "legacy/framework/json/IJsonService.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::IsAt;

namespace {

class LookAtTest : public Ombrel::Testing::GameKitTest {
 protected:
  LookAtTest() {
    auto settings = Get<JsonServices::V1::Interfaces::IJsonService>()->Deserialize<LookAtViewData>(R"({
      "anim_path": "Body", "face_path": "Body/Face", "face_anchor": "Body", "max_local_face_distance": 0.1,
      "max_global_face_distance": 2, "blend_time": 0.2, "delay_time": 0.5, "face_offset": {"x": 0, "y": 0, "z": 0}})");
    Get<ILookAtTargetFactory>()->Setup(Make<LookAtTargetModel>(settings));
    Viewer = Get<ILookAtTargetFactory>()->Create(Tile);
    Viewer->Init(Tile);
    // The target is set before AddViewer, which takes a viewer only if it has one.
    Viewer->SetTargetTransform(Bee);
    Viewer->SetIsEnabled(true);
    Get<ILookAtService>()->AddViewer(Viewer);
  }
  Vector3 FaceWithBeeAt(Vector3 position, int frames = 1) {
    Bee->SetPosition(position);
    Step(frames);
    return Find("Face")->LocalPosition();
  }

  Ref<SceneObject> Bee = Spawn("{}");
  Ref<SceneObject> Tile = Spawn(R"({"children": [{"name": "Body",
    "components": [{"type": "Host.Animator", "chart": {
      "parameters": {"IsLooking": false, "LookLeftValue": 0.0, "LookUpValue": 0.0}, "states": {"Idle": {}}}}],
    "children": [{"name": "Face", "position": [0, 0, -1]}]}]})");
  Shared<ILookAtTargetController> Viewer;
};

TEST_F(LookAtTest, AFaceFollowsItsTargetAfterTheDelay) {
  // These 29 frames end within the delay of 0.5 s.
  EXPECT_THAT(FaceWithBeeAt({1, 0, 0}, 29), IsAt(0, 0, -1));
  // UpdateFace adds the whole time since the switching on in each frame, so two passes carry its
  // clock beyond delay and blend, 0.7 s together. The bee is at half of the full distance 2, hence
  // half of 0.1.
  EXPECT_THAT(FaceWithBeeAt({1, 0, 0}, 5), IsAt(0.05, 0, -1));
  EXPECT_THAT(FaceWithBeeAt({-3, 0, 0}), IsAt(-0.1, 0, -1));
  EXPECT_THAT(FaceWithBeeAt({0, 0, 0}), IsAt(0, 0, -1));
  // A reach of 0.1 is cut to a tenth downwards and grows by half upwards.
  EXPECT_THAT(FaceWithBeeAt({0, -9, 0}), IsAt(0, -0.01, -1));
  EXPECT_THAT(FaceWithBeeAt({0, 9, 0}), IsAt(0, 0.15, -1));

  auto animator = Find<Animator>("Body");
  EXPECT_TRUE(animator->Bool("IsLooking"));
  EXPECT_FLOAT_EQ(animator->Float("LookUpValue"), 1.5f);
  Viewer->SetIsEnabled(false);
  EXPECT_THAT(FaceWithBeeAt({3, 0, 0}), IsAt(0, 0.15, -1));
  EXPECT_FALSE(animator->Bool("IsLooking"));
  EXPECT_EQ(animator->Float("LookUpValue"), 0);
}

TEST_F(LookAtTest, AFaceRestsWhilePausedOrHiddenAndOutlivesItsTarget) {
  // The delay runs out while the bee is still on the anchor, so it cannot be what holds the face
  // back below.
  StepFor(1s);
  Get<ILookAtService>()->SetIsPaused(true);
  EXPECT_THAT(FaceWithBeeAt({3, 0, 0}), IsAt(0, 0, -1));
  Get<ILookAtService>()->SetIsPaused(false);
  Tile->SetActive(false);
  EXPECT_THAT(FaceWithBeeAt({3, 0, 0}), IsAt(0, 0, -1));
  Tile->SetActive(true);
  // One frame is enough, so neither the pause nor the hiding has begun the delay anew.
  EXPECT_THAT(FaceWithBeeAt({3, 0, 0}), IsAt(0.1, 0, -1));

  Bee->Destroy();
  Step(2);
  // A Ref does not keep the controller alive, so it ends up empty only if nobody else holds on to
  // the viewer once the tile is gone.
  Ref viewer = *std::exchange(Viewer, nullptr);
  Tile->Destroy();
  Step(2);
  EXPECT_FALSE(viewer);
}

}  // namespace
