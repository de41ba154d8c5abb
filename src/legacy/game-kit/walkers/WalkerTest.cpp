/*
 * Tests walkers frame by frame on a spawned frog, from planning a single hop to walks that are
 * stopped, paused, hidden or destroyed. The fixture's style has fixed numbers and no variance, so
 * places and times can be worked out by hand: a hop covers 2, rises 1 and lasts 0.1 + 0.5 + 0.1
 * seconds. StartFor begins a walk, and NextLanding and FramesToArrive run frames until a state is
 * reached. Completions counts over the whole test.
 */
#include "legacy/game-kit/walkers/Walker.h"

#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Keldra::Reading::PathFinding::StepInfo;
using Ombrel::Testing::IsAt;
using testing::ElementsAre;

namespace {

class WalkerTest : public Ombrel::Testing::GameKitTest {
 protected:
  WalkerTest() {
    Style->StepDistance = 2;
    Style->JumpHeight = 1;
    Style->AirDuration = 0.5;
    Style->GroundedDelays = {0.1, 0.1};
    Style->BoolParameter = "IsInAir";
    // The tops differ so that the height at 0.5 tells which curve was picked.
    for (float top : {1.f, 2.f, 3.f}) Style->JumpCurves.push_back(Curve({{0, 0}, {0.5, top}, {1, 0}}));
    Get<IWalkerFactory>()->SetupNormalStyles({Style});

    // Without a style of its own the walker draws from the normal styles, so these are set up
    // first. The offset of 0.25 puts the feet at y = 0.
    Walker = Get<IWalkerFactory>()->Create(Frog, Make<WalkerModel>(0.25, nullptr, "Body"));
    Walker->WalkCompleted.Add([this](auto, auto) { ++Completions; });
  }
  void StartFor(Vector3 target) {
    Walker->TargetPosition = target;
    // Passing true would remove the listener that counts completions.
    Walker->Start(false);
  }
  Vector3 NextLanding() {
    // Waits for the flight first; the walker may still be in the PostJump of the hop before, which
    // would end the second wait at once.
    StepUntil([&] { return Walker->WalkState() == WalkState::InJump; });
    StepUntil([&] { return Walker->WalkState() == WalkState::PostJump; });
    return Walker->View()->Position();
  }
  int FramesToArrive() {
    return StepUntil([&] { return !Walker->IsWalking(); });
  }

  Shared<WalkStyle> Style = Make<WalkStyle>();
  Ref<SceneObject> Frog = Spawn(R"({"position": [0, 0.25, 0], "children": [{"name": "Body", "components": [
    {"type": "Host.Animator", "chart": {"parameters": {"IsInAir": false}, "states": {"Sit": {}}}}]}]})");
  Shared<IWalkerController> Walker;
  int Completions = 0;
};

TEST_F(WalkerTest, AWalkerHopsToItsTargetTurnedHalfwayAndThenFacesFront) {
  Lines states;
  Walker->StateUpdated.Add([&](auto, auto args) { states.emplace_back(NameOf(args.WalkState)); });
  StartFor({3, 0, 0});
  StepFor(0.35s);
  // 0.1 seconds on the ground and 0.25 of 0.5 in the air make half the flight: feet at 1, origin
  // at 1.25.
  EXPECT_NEAR(Frog->Position().y, 1.25, 0.1);
  EXPECT_TRUE(Find<Animator>("Body")->Bool("IsInAir"));
  EXPECT_THAT(NextLanding(), IsAt(2, 0, 0));
  // The way to +x is -90 degrees, halved to -45, which reads as 315.
  EXPECT_NEAR(Frog->Angles().y, 315, 0.01);

  FramesToArrive();
  EXPECT_THAT(Frog->Position(), IsAt(3, 0.25, 0));
  EXPECT_THAT(Frog->Angles(), IsAt(0, 0, 0));
  EXPECT_FALSE(Find<Animator>("Body")->Bool("IsInAir"));
  EXPECT_THAT(states, ElementsAre("PreJump", "InJump", "PostJump", "PreJump", "InJump", "PostJump", "WalkCompleted"));

  // The hop length of 2 is no longer than this, so one hop goes all the way.
  Style->MinCutoffDistance = 2;
  StartFor({50, 0, 0});
  EXPECT_THAT(NextLanding(), IsAt(50, 0, 0));
}

TEST_F(WalkerTest, AHopsWayDecidesItsHeadingHeightAndCurve) {
  struct Case {
    Vector3 End;
    float Heading, Height, CurveTop;
  };
  // The fourth way is 1.414 long, so its height is 1.414 / 2. The last two are 2 long and rise or
  // fall by 1.2, past the threshold of 0.5, which picks the second and the third curve.
  for (auto [end, heading, height, curveTop] : {Case{{0, 0, -2}, 0, 1, 1},
                                                {{0, 0, 2}, 0, 1, 1},
                                                {{-1, 0, 0}, 45, 0.5, 1},
                                                {{1, 0, 1}, 337.5, 0.707, 1},
                                                {{0, 0, 0}, 0, 0, 1},
                                                {{-1.6, 1.2, 0}, 45, 1, 2},
                                                {{1.6, -1.2, 0}, 315, 1, 3}}) {
    StepInfo step(Vector3(0), end, 2, *Style, false, false);
    EXPECT_THAT(Vector3(ToEuler(step.TargetRotation).y, step.MaxJumpHeight, step.JumpCurve.At(0.5)),
                IsAt(heading, height, curveTop));
  }
}

TEST_F(WalkerTest, SafeHopsLandOnWhatIsInTheWayButNotOnTheWalkerItself) {
  Spawn(R"({"position": [0, -1.5, 0], "components": [{"type": "Host.BoxCollider", "size": [20, 1, 20]}]})");
  Spawn(R"({"position": [2, 0, 0], "components": [{"type": "Host.BoxCollider", "size": [1, 1.4, 1]}]})");
  Walker->ShouldUsePhysicsSafeTarget = true;
  StartFor({3.5, 0, 0});
  // The hop's end (2, 0, 0) lies inside the second box; it is lifted to y = 1 and dropped onto the
  // top at 0.7. The next end is clear of that box and drops to the floor's top at -1.
  EXPECT_THAT(NextLanding(), IsAt(2, 0.7, 0));
  EXPECT_THAT(NextLanding(), IsAt(3.5, -1, 0));

  // This box belongs to the frog and lies between the new target and the floor, so the ray has to
  // pass through it.
  Spawn(R"({"components": [{"type": "Host.BoxCollider", "size": [1, 0.4, 1]}]})", Frog);
  StartFor({3.6, 0, 0});
  EXPECT_THAT(NextLanding(), IsAt(3.6, -1, 0));
}

TEST_F(WalkerTest, AWalkIsAsFastAndCompletesOnceHoweverOftenItWasStoppedOrHidden) {
  StartFor({1, 0, 0});
  int frames = FramesToArrive();
  for (int i = 0; i < 3; ++i) {
    // Each start replans from where the last stop left the frog and registers it again, which must
    // not list it twice.
    StartFor({0, 0, 0});
    StepFor(0.2s);
    Walker->Stop();
  }
  auto stoppedAt = Frog->Position();
  StepFor(1s);
  EXPECT_EQ(Frog->Position(), stoppedAt);

  StartFor({0, 0, 0});
  // One hop is enough from here, and its duration does not depend on its length. A walker listed
  // twice would need fewer frames.
  EXPECT_EQ(FramesToArrive(), frames);
  Frog->SetActive(false);
  // Enabling the object must not bring back a finished walk, which would count a third completion.
  Frog->SetActive(true);
  StepFor(1s);
  EXPECT_EQ(Completions, 2);
}

TEST_F(WalkerTest, AHopGoesOnAfterAPauseOrAfterItsWalkerWasHidden) {
  StartFor({2, 0, 0});
  StepFor(0.3s);
  auto midAir = Frog->Position();
  Get<IWalkerUpdateService>()->SetIsPaused(true);
  EXPECT_EQ(Find<Animator>("Body")->Speed, 0);
  StepFor(1s);
  Get<IWalkerUpdateService>()->SetIsPaused(false);
  // No frame passes between the end of the pause and the hiding, so the position can be compared
  // exactly.
  Frog->SetActive(false);
  StepFor(1s);
  EXPECT_EQ(Frog->Position(), midAir);

  Frog->SetActive(true);
  EXPECT_THAT(NextLanding(), IsAt(2, 0, 0));
  EXPECT_EQ(Find<Animator>("Body")->Speed, 1);
  // Destroyed after landing but before the rest is over, so the walk never completes.
  Frog->Destroy();
  StepFor(1s);
  EXPECT_EQ(Completions, 0);
}

}  // namespace
