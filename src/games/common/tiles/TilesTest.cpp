/*
 * Checks the finger following and the idle breaks on one spawned piece, stepping time by hand and
 * counting 60 frames as a second.
 */
#include "games/common/tiles/FollowFinger.h"
#include "games/common/tiles/IdleBreaks.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;
using Ombrel::Testing::IsAt;

namespace {

class TilesTest : public Ombrel::Testing::GameKitTest {
 protected:
  Injected<IGameRoutineService> Routines = Get<IGameRoutineService>();
  // No transition uses IdleBreak, so once set it stays set until something resets it, and the test
  // can read it.
  Ref<SceneObject> Piece = Spawn(R"({"children": [{"name": "Text"}], "components": [{"type": "Host.Animator", "chart": {
    "parameters": {"IdleBreak": "Trigger", "Busy": false},
    "states": {"Rest": {"tags": ["Idle"]}, "Busy": {"transitions": [{"to": "Rest", "when": "!Busy"}]}},
    "anyState": [{"to": "Busy", "when": "Busy"}]}}]})");
};

TEST_F(TilesTest, APieceIsPickedUpOnlyWhereItWasGrabbedAndFloatsAfterItsTargetWhereItIsDropped) {
  // The offset lies one below the target, so a target at y 1 puts the piece at y 0.
  auto follow = Make<FollowFinger>(Routines, Piece, 15, Vector3(0, -1, 0));
  follow->Grab({100, 100});
  EXPECT_FALSE(follow->TryPickUp({101, 100}));
  EXPECT_TRUE(follow->TryPickUp({100, 100}));

  follow->Target = {4, 1, 0};
  StepFor(2s);
  EXPECT_THAT(Piece->Position(), IsAt(4, 0, 0));
  follow->Target = {8, 1, 0};
  Step(1);
  // One frame at rate 15 covers 15 / 60, a quarter of the way: 4 + 0.25 * 4 = 5.
  EXPECT_THAT(Piece->Position(), IsAt(5, 0, 0));

  follow->Drop();
  EXPECT_THAT(Piece->Position(), IsAt(8, 0, 0));
  follow->Target = {0, 1, 0};
  StepFor(1s);
  EXPECT_THAT(Piece->Position(), IsAt(8, 0, 0));
}

TEST_F(TilesTest, IdleBreaksComeEverySixToEightSecondsOfUnbrokenRest) {
  auto animator = Piece->Get<Animator>();
  auto breaks = Make<IdleBreaks>(Routines, animator, IdleBreaks::Setup{.RoutineTag = "breaks"});
  breaks->Start();
  for (int i = 0; i < 2; ++i) {
    // Accepts 5.95 to 8.05 s, the range of the waits with three frames to spare at either end.
    EXPECT_NEAR(StepUntil([&] { return animator->Bool("IdleBreak"); }) / 60.0, 7, 1.05);
    animator->ResetTrigger("IdleBreak");
  }

  animator->SetBool("Busy", true);
  StepFor(9s);
  animator->SetBool("Busy", false);
  // The wait begins afresh with the new rest, and 5.9 s falls just short of the shortest one.
  StepFor(5.9s);
  EXPECT_FALSE(animator->Bool("IdleBreak"));

  breaks->Stop();
  StepFor(9s);
  EXPECT_FALSE(animator->Bool("IdleBreak"));
}

}  // namespace
