/*
 * Tests the idle breaks on a spawned animator, from loading their data to the parameters they set.
 * The fixture spawns the object and finds its animator before the constructor's body loads the
 * data, as member initializers run first. The tests then step time in fixed frames and watch for
 * the trigger.
 */
#include "host/animators/Animator.h"
#include "host/assets/Resources.h"
#include "host/frame/Chance.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/testing/GameKitTest.h"

using namespace Host;
using namespace Ombrel;

namespace {

class RandomAnimationTest : public Ombrel::Testing::GameKitTest {
 protected:
  RandomAnimationTest() {
    AddContent("Breaks.asset.json", R"({"type": "Ombrel.Keldra.Reading.Shared.V1.Utilities.RandomAnimBehaviorData",
      "_animationStateName": "Idle", "_minIterationCount": 2, "_maxIterationCount": 4, "_randomAnimParameters": [
        {"_weight": 3, "_triggerName": "Break", "_intName": "Kind", "_intValue": 1},
        {"_weight": 1, "_triggerName": "Break", "_intName": "Kind", "_intValue": 2},
        {"_weight": 0, "_triggerName": "Break", "_intName": "Kind", "_intValue": 3}]})");
    Breaks = The<Resources>().Load<RandomAnimBehaviorData>("Breaks");
  }
  std::vector<Shared<IRandomAnimationController>> Create(IRandomizedAnimationFactory::Data data) {
    Get<IRandomizedAnimationFactory>()->Setup(data);
    return Get<IRandomizedAnimationFactory>()->Create(Tile, "Body");
  }
  // A loop counts after three such frames, whatever is left over. 0: no break within ten loops.
  int LoopsUntilBreak() {
    for (int loops = 1; loops <= 10; ++loops) {
      for (int frame = 0; frame < 3; ++frame) Step(1, 0.33s);
      if (!Body->Bool("Break")) continue;
      // The chart has no transition that uses up the trigger, so it would still be set at the next
      // call.
      Body->ResetTrigger("Break");
      return loops;
    }
    return 0;
  }

  Ref<SceneObject> Tile = Spawn(R"({"children": [{"name": "Body", "components": [{"type": "Host.Animator", "chart": {
    "parameters": {"Break": "Trigger", "Kind": 0}, "states": {
      "Idle": {"length": 0.9, "loop": true, "behaviours": [
        {"type": "Ombrel.Keldra.Reading.Shared.V1.Animation.AnimatorStateMachine", "_stateName": "Idle"}]},
      "Nap": {"behaviours": [
        {"type": "Ombrel.Keldra.Reading.Shared.V1.Animation.AnimatorStateMachine", "_stateName": "idle"}]}}}}]}]})");
  Ref<Animator> Body = Find<Animator>("Body");
  Shared<RandomAnimBehaviorData> Breaks;
};

TEST_F(RandomAnimationTest, EachPairOfAStateAndDataOfItsNameGetsAController) {
  EXPECT_EQ(Create({}).size(), 0u);
  // The state Nap adds none, because its behaviour is named idle in lower case.
  EXPECT_EQ(Create({Breaks, Breaks}).size(), 2u);
  // The data from the last setup is still in place, so the empty result comes from the missing
  // path.
  EXPECT_TRUE(Get<IRandomizedAnimationFactory>()->Create(Tile, "Nowhere").empty());
}

TEST_F(RandomAnimationTest, BreaksComeAfterTheirLoopsAndAsOftenAsTheirWeights) {
  auto idle = Create({Breaks}).at(0);
  EXPECT_EQ(LoopsUntilBreak(), 0);

  idle->SetIsEnabled(true);
  std::multiset<int> kinds;
  // Eight breaks go through the list twice. Each pass holds kind 1 three times and kind 2 once;
  // kind 3 has no weight and stays out.
  for (int i = 0; i < 8; ++i) {
    EXPECT_EQ(LoopsUntilBreak(), 2);
    kinds.insert(Body->Int("Kind"));
  }
  EXPECT_EQ(kinds, (std::multiset{1, 1, 1, 1, 1, 1, 2, 2}));

  Tile->SetActive(false);
  Tile->SetActive(true);
  // If being shown added a second subscription, each loop would count double and the break would
  // come after one.
  EXPECT_EQ(LoopsUntilBreak(), 2);
  idle->SetIsEnabled(false);
  EXPECT_EQ(LoopsUntilBreak(), 0);
}

TEST_F(RandomAnimationTest, ARandomGoalReachesBothOfItsBounds) {
  // Set before the controller is made, because its first goal is drawn when it gets ready.
  Breaks->IsRandomIterationCount = true;
  auto idle = Create({Breaks}).at(0);
  idle->SetIsEnabled(true);
  std::set<int> gaps;
  for (int i = 0; i < 20; ++i) gaps.insert(LoopsUntilBreak());
  EXPECT_EQ(gaps, (std::set{2, 3, 4}));
}

}  // namespace
