/*
 * Tests the wiggle of a piece and the animator behaviours that pick by weight. The wiggle tests
 * step frames and compare angles and the state of the promise. The behaviour tests spawn an
 * animator from JSON with a single looping state of one second, then watch its parameters. Random
 * draws are scripted where the outcome depends on them.
 */
#include "host/animators/Animator.h"
#include "legacy/game-kit/animation/GameAnimationUtilities.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;
using Ombrel::Testing::IsAt;

namespace {

using WiggleTest = Ombrel::Testing::GameKitTest;

TEST_F(WiggleTest, APieceRollsUntilThePromiseSettlesAndThenEasesBack) {
  auto tile = Spawn(R"({"rotation": [10, 20, 30]})");
  auto wiggle = GameAnimationUtilities::Wiggle(tile, *Get<IGameRoutineService>());
  // Ten frames are a sixth of a second, which at 3 swings a second is half a swing, or 5 degrees.
  // A single frame is worth 0.5 degrees, so the tolerance of 0.6 allows for one frame more or
  // less.
  for (float roll : {-5, 0, 5, 0, -5}) {
    Step(10);
    // The remainder brings an angle such as 355 back to -5.
    EXPECT_NEAR(std::remainder(tile->LocalAngles().z, 360), roll, 0.6);
    EXPECT_NEAR(tile->LocalAngles().y, 20, 0.01);
  }
  // Failing ends the wiggle just as resolving does, and 0.3 seconds leave room for the 0.25 of
  // easing back.
  wiggle->Fail(Exception());
  StepFor(0.3s);
  EXPECT_THAT(tile->LocalAngles(), IsAt(10, 20, 30));
}

TEST_F(WiggleTest, ATimedOneEndsOnceAndOutlivesItsPiece) {
  auto tile = Spawn("{}");
  auto timed = GameAnimationUtilities::Wiggle(tile, *Get<IGameRoutineService>(), 2s, 1);
  // This one is settled before its time is up, so its timer must find it settled and leave it
  // alone.
  GameAnimationUtilities::Wiggle(tile, *Get<IGameRoutineService>(), 1s, 1)->Resolve();
  tile->Destroy();
  EXPECT_NEAR(StepUntil([&] { return timed->State() == Promises::V1::Core::PromiseState::Resolved; }), 120, 1);
}

class RandomWeightedTest : public Ombrel::Testing::GameKitTest {
 protected:
  Ref<Animator> WithBehaviour(const std::string& kind, const std::string& fields) {
    return Spawn(R"({"components": [{"type": "Host.Animator", "chart": {
      "parameters": {"Pick": -1.0, "Blink": "Trigger", "Yawn": "Trigger"},
      "states": {"Idle": {"loop": true, "length": 1, "behaviours": [
        {"type": "Ombrel.Keldra.Reading.Shared.V1.Animations.RandomWeighted)" +
                 kind + "Behaviour\", " + fields + "}]}}}}]}")
        ->Get<Animator>();
  }
};

TEST_F(RandomWeightedTest, ANumberIsPickedByWeightUnderNewAndOldNames) {
  for (auto fields :
       {R"("_states": ["OnStateUpdate"], "_intName": "Pick", "_convertToFloats": true, "_triggerName": "Yawn",
                         "_ints": [{"_value": 7}, {"_weight": 3, "_value": 9}])",
        R"("m_states": ["OnStateUpdate"], "m_intName": "Pick", "m_convertToFloats": true,
                         "m_triggerName": "Yawn", "m_ints": [{"value": 7}, {"weight": 3, "value": 9}])"}) {
    auto animator = WithBehaviour("Integer", fields);
    // The weights are 1, by default, and 3. The first entry therefore owns the draws below 0.25,
    // and 0.25 itself already belongs to the second. A draw of exactly 1 comes out as the first
    // entry.
    for (auto [draw, pick] : {std::pair{0.24, 7}, {0.25, 9}, {1, 7}}) {
      The<Chance>().Script({draw});
      Step();
      EXPECT_EQ(animator->Float("Pick"), pick);
    }
    EXPECT_TRUE(animator->Bool("Yawn"));
    // The old animator acts in every update and would otherwise use up draws meant for the next
    // one.
    animator->Owner().DestroyNow();
  }
}

TEST_F(RandomWeightedTest, ATriggerComesAtTheChosenMoments) {
  for (auto [moments, tenths] : std::initializer_list<std::pair<std::string, std::vector<int>>>{
           {R"("_states": ["OnStateEnd"])", {10}},
           {R"("_states": ["OnStateIterations"], "_iterations": {"_min": 1, "_max": 1})", {20, 30}},
           {R"("_states": ["OnStatePosition"], "_triggerPosition": {"_values": [{"_value": 0.7}]})", {7, 17, 27}},
           {R"("_states": ["OnStatePosition"],
               "m_triggerPosition": {"m_mode": "Time", "m_values": [{"m_value": 0}, {"m_value": 0.5}]})",
            {0, 5, 10, 20, 30}}}) {
    auto animator = WithBehaviour("Trigger", moments + R"(, "_triggers": [{"_name": "Blink"}])");
    std::vector<int> blinks;
    for (int frame = 1; frame < 200; ++frame) {
      Step();
      // Six frames are a tenth of a second, so frame 42 is noted as 7. The trigger is reset each
      // frame so that every setting of it counts once.
      if (animator->Bool("Blink")) blinks.push_back(frame / 6);
      animator->ResetTrigger("Blink");
    }
    EXPECT_EQ(blinks, tenths) << moments;
  }
}

}  // namespace
