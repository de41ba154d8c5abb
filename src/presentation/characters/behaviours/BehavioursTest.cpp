/*
 * Checks the behaviours as content uses them, by name in a chart, with a listener on the same
 * object as witness. SpawnDancer builds a two-state figure around a test's behaviours; frames are
 * then stepped, and the listener's records or the animator's state and parameters are compared.
 * Chance is scripted where a certain draw matters, so the order in which the behaviours draw
 * counts too.
 */
#include "host/animators/Animator.h"
#include "host/frame/Chance.h"
#include "host/testing/HostTest.h"

namespace Ombrel::KeldraAnimationBehaviours {
namespace {

using namespace Host;
using testing::DoubleNear, testing::ElementsAre, testing::HasSubstr, testing::Pointwise;

// Remembers when it was called, and with what.
struct Listener final : Component {
  static void Describe(Description<Listener>& d) {
    d.Name("BehaviourListener").Method("Ping", &Listener::Ping).Method("Take", &Listener::Take);
  }
  void Ping() { Times.push_back(The<Frames>().Time().count()); }
  void Take(float value) { Values.push_back(value); }

  std::vector<double> Times;
  std::vector<float> Values;
};

struct BehavioursTest : Host::Testing::HostTest {
  BehavioursTest() { TypeRegistry::Add<Listener>(); }

  // A listening figure whose first state, "Dance", loops every 2 s and has these behaviours, named without namespace.
  Ref<Animator> SpawnDancer(const std::string& behaviours, Ref<SceneObject> parent = nullptr, bool areOnGroup = false) {
    // Rest lies outside the group, so playing it also leaves Party. Step begins at -1, a value
    // that no test writes, which tells an untouched parameter from one set to 0.
    Json chart = ParseJson(R"({
      "parameters": {"Go": "Trigger", "Stop": "Trigger", "IsHappy": false, "Step": -1}, "groups": {"Party": []},
      "states": {"Dance": {"length": 2, "loop": true, "group": "Party"}, "Rest": {"length": 4, "loop": true}}})");
    Json list = ParseJson("[" + behaviours + "]");
    for (auto& each : list) each["type"] = "Ombrel.KeldraAnimationBehaviours." + each["type"].get<std::string>();
    (areOnGroup ? chart["groups"]["Party"] : chart["states"]["Dance"]["behaviours"]) = list;
    Json components{{{"type", "Host.Animator"}, {"chart", chart}}, {{"type", "BehaviourListener"}}};
    return Spawn(JsonText({{"components", components}}), parent)->Get<Animator>();
  }

  void Revisit(const Ref<Animator>& dancer) {
    // A step after each change lets the animator go through that entry before the next one.
    for (auto state : {"Rest", "Dance"}) {
      dancer->Play(state);
      Step();
    }
  }
};

TEST_F(BehavioursTest, ActsAtTheMomentsThatItLists) {
  // It dances for 7 s, rests until 8 s and dances again until 10.5 s.
  const std::pair<std::string, std::vector<double>> cases[] = {
      {R"("m_upwards": false)", {0, 8}},
      {R"("m_states": ["OnStateExit"])", {7}},
      {R"("m_states": ["OnStateLoop"])", {2, 4, 6, 10}},
      {R"("m_states": ["OnStateEnd"])", {2, 10}},
      // The first round's end only draws the count; coming back counts as a round.
      {R"("m_states": ["OnStateIterations"], "m_stateIterations": {"m_min": 2, "m_max": 2})", {6, 10}},
      {R"("m_states": ["OnStatePosition"], "m_stateTriggerPosition": {"m_values": [{"m_value": 0}, {"m_value": 0.75}]})",
       {0, 1.5, 2, 3.5, 4, 5.5, 6, 8, 9.5, 10}},
      {R"("m_states": ["OnStatePosition"], "m_stateTriggerPosition": {"m_mode": "Time", "m_values": [{"m_value": 1.2}]})",
       {1.2, 3.2, 5.2, 9.2}},
      {R"("m_states": ["OnStateMachineEnter", "OnStateMachineExit"])", {0, 7, 8}}};
  for (auto& [fields, times] : cases) {
    // The expected times count from 0 in each case, so the clock has to start over.
    Restart();
    // Group moments need the behaviour on the group instead of the state; the field text itself
    // tells which.
    auto dancer = SpawnDancer(R"({"type": "SendMessageBehaviour", "m_methodName": "Ping", )" + fields + "}", nullptr,
                              fields.find("Machine") != fields.npos);
    StepFor(7s);
    dancer->Play("Rest");
    StepFor(1s);
    dancer->Play("Dance");
    StepFor(2.5s);
    // The second dance starts at 8 s, so its marks are 8 plus those of a first round: 0.75 of 2 s
    // is 1.5 s, hence 9.5.
    EXPECT_THAT(dancer->Owner().Get<Listener>()->Times, Pointwise(DoubleNear(0.05), times)) << fields;
  }
}

TEST_F(BehavioursTest, PositionsPassedTogetherFireInSuccessiveFrames) {
  auto dancer = SpawnDancer(R"({"type": "SendMessageBehaviour", "m_methodName": "Ping", "m_states": ["OnStatePosition"],
    "m_stateTriggerPosition": {"m_values": [{"m_value": 0.02}, {"m_value": 0.04}]}})");
  Step(4, 0.1s);
  // The first frame reaches 0.1 s, which is 0.05 of the round and past both positions. One fires
  // then and the other in the next frame; the last two frames add nothing.
  EXPECT_THAT(dancer->Owner().Get<Listener>()->Times, Pointwise(DoubleNear(0.001), {0.1, 0.2}));
}

TEST_F(BehavioursTest, SetsParametersAndCallsMethods) {
  auto stage = Spawn(R"({"components": [{"type": "BehaviourListener"}]})");
  auto dancer = SpawnDancer(R"(
    {"type": "SetBoolBehaviour", "m_name": "IsHappy"},
    {"type": "SetIntBehaviour", "m_name": "Step", "m_value": 4},
    {"type": "SetTriggerBehaviour", "m_name": "Go"},
    {"type": "SendMessageFloatBehaviour", "m_methodName": "Take", "m_value": 1},
    {"type": "SendMessageFloatBehaviour", "m_methodName": "Take", "m_value": 2, "m_upwards": true},
    {"type": "EngineEventBehaviour", "m_event": [{"target": "..", "method": "Take", "argument": 3}]},
    {"type": "SendMessageBehaviour", "m_methodName": "Optional", "m_options": "DontRequireReceiver"},
    {"type": "SendMessageBehaviour", "m_methodName": "Required"})",
                            stage);
  Step();

  EXPECT_TRUE(dancer->Bool("IsHappy") && dancer->Bool("Go"));
  EXPECT_EQ(dancer->Int("Step"), 4);
  // The 1 stays with the dancer, the 2 goes upwards to the stage as well, and the 3 is sent to
  // "..", the stage, alone.
  EXPECT_THAT(dancer->Owner().Get<Listener>()->Values, ElementsAre(1, 2));
  EXPECT_THAT(stage->Get<Listener>()->Values, ElementsAre(2, 3));
  // The listeners have neither method, but the call that requires no receiver stays silent.
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("\"Required\"")));
}

TEST_F(BehavioursTest, ChoosesByWeightAndNothingOfAnEmptyList) {
  auto dancer = SpawnDancer(R"(
    {"type": "RandomWeightedIntegersBehaviour", "m_intName": "Step", "m_states": ["OnStateUpdate"],
     "m_ints": [{"m_value": 10}, {"m_value": 20}, {"m_value": 30, "m_weight": 2}]},
    {"type": "RandomWeightedIntegersBehaviour", "m_intName": "Step", "m_triggerName": "Go", "m_ints": []},
    {"type": "RandomWeightedTriggersBehaviour", "m_triggers": []})");
  // The shares are 1, 1 and 2 of 4, so the borders lie at 0.25 and 0.5, and a draw on a border
  // belongs to the number after it. A draw of 1.0 lies past the last share and falls back to the
  // first number.
  for (auto [draw, chosen] : {std::pair{0.0, 10}, {0.25, 20}, {0.5, 30}, {0.99, 30}, {1.0, 10}}) {
    The<Chance>().Script({draw});
    Step();
    EXPECT_EQ(dancer->Int("Step"), chosen) << draw;
  }
  EXPECT_FALSE(dancer->Bool("Go"));
}

TEST_F(BehavioursTest, DrawsASpeedOnceAndAPlaceAtEveryVisit) {
  auto dancer = SpawnDancer(R"({"type": "AnimatorSpeedBehaviour"},
                               {"type": "RandomPlayPositionBehaviour", "m_firstTimeOnly": false})");
  // Used in this order: the speed, the place of the first visit, the place of the second. A speed
  // drawn again at the second visit would take the 0.25.
  The<Chance>().Script({1.02, 0.5, 0.25});
  Step(3);
  EXPECT_NEAR(dancer->State().Progress, 0.5, 0.05);

  Revisit(dancer);
  EXPECT_NEAR(dancer->State().Progress, 0.25, 0.05);
  EXPECT_FLOAT_EQ(dancer->Speed, 1.02f);
}

TEST_F(BehavioursTest, KeepsTheActiveAnimatorsOfAnAncestorInStep) {
  // At speed 2 the leader has danced 1 s of its 2 after half a second, a progress of 0.5. Exact
  // puts the follower 1 s into Rest, which is 0.25 of 4 s; Normalized copies the 0.5.
  for (auto [mode, progress] : {std::pair{"Exact", 0.25f}, {"Normalized", 0.5f}}) {
    auto troupe = Spawn("{}");
    auto follower = SpawnDancer("", troupe), sleeper = SpawnDancer("", troupe);
    sleeper->Owner().SetActive(false);
    // Level 9 goes beyond the dancer's one ancestor, so the search has to settle for the troupe.
    // Doubled braces come out of Format as single ones.
    auto leader = SpawnDancer(Format(R"(
      {{"type": "RandomWeightedTriggersBehaviour", "m_triggers": [{{"m_name": "Stop"}}]}},
      {{"type": "SyncAnimatorsBehaviour", "m_stateName": "Rest", "m_states": ["OnStateUpdate"], "m_syncTimeMode": "{0}",
        "m_findChildrenOfAncestor": true, "m_ancestorLevel": 9}},
      {{"type": "AnimatorSpeedBehaviour", "m_range": {{"m_min": 2, "m_max": 2}}}},
      {{"type": "RandomWeightedIntegersBehaviour", "m_intName": "Step", "m_triggerName": "Go"}})",
                                     mode),
                              troupe);
    StepFor(0.5s);

    EXPECT_EQ(leader->State().Name(), "Dance");
    EXPECT_EQ(follower->State().Name(), "Rest");
    EXPECT_NEAR(follower->State().Progress, progress, 0.03);
    EXPECT_EQ(follower->Speed, 2);
    // 0 instead of the initial -1 shows that the leader's choice reached the follower.
    EXPECT_EQ(follower->Int("Step"), 0);
    EXPECT_TRUE(follower->Bool("Go"));
    EXPECT_EQ(sleeper->Speed, 1);

    EXPECT_FALSE(follower->Bool("Stop"));  // chosen before the sync behaviour had heard of the entry
    Revisit(leader);
    EXPECT_TRUE(follower->Bool("Stop"));
  }
}

}  // namespace
}  // namespace Ombrel::KeldraAnimationBehaviours
