#include "shell/parent-gate/MultiplicationParentGate.h"

#include <set>

#include "app/testing/AppTest.h"
#include "host/frame/Chance.h"
#include "host/testing/Finger.h"
#include "host/window/Screen.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Shell;

struct ParentGate : Ombrel::Testing::AppTest {
  Ref<IParentGate> MakeGate() {
    return Load<Template>(ParentGateConstants::ParentGateAddressableKey)->Copy()->Get<IParentGate>();
  }

  void AskSevenTimesEight() {
    Outcomes.clear();
    The<Chance>().Script({7, 8});
    Gate->Present([this](bool isCorrect) { Outcomes.push_back(isCorrect); });
    Step();
  }

  bool IsShown() { return Find("GateBackground")->IsActive(); }

  Ref<IParentGate> Gate = MakeGate();
  Finger Hand{*this};
  std::vector<bool> Outcomes;
};

TEST_F(ParentGate, TheFirstAnswerEndsItAndOnlyTheProductOpensIt) {
  const std::pair<const char*, bool> cases[] = {{"56", true}, {" 56 ", true}, {"+56", true}, {"65", false},
                                                {"", false},  {"56x", false}, {"-56", false}};
  for (auto [typed, opens] : cases) {
    EXPECT_FALSE(IsShown());
    AskSevenTimesEight();
    EXPECT_TRUE(Find<InputField>("GateAnswer")->HasFocus());
    Hand.Type(Find("GateAnswer"), typed);
    Hand.PressKey(Key::Return);
    Step(2);
    EXPECT_EQ(Outcomes, std::vector{opens}) << typed;
  }
}

TEST_F(ParentGate, ATapOutsideCancelsItButOneOnTheCardDoesNot) {
  AskSevenTimesEight();
  for (auto place : {"GateFirstNumber", "GateContinue"}) {
    Hand.Tap(Find(place));
    EXPECT_TRUE(IsShown() && Find<InputField>("GateAnswer")->HasFocus()) << place;
  }
  The<Keyboard>().Type("56");
  Hand.PressKey(Key::Escape);
  Step(2);
  EXPECT_EQ(Outcomes, std::vector{false});

  for (bool hasBegunToType : {false, true}) {
    AskSevenTimesEight();
    if (hasBegunToType) Hand.Type(Find("GateAnswer"), "5");
    Hand.Tap(Vector2(20, 20));
    Step(2);
    EXPECT_EQ(Outcomes, std::vector{false});
    EXPECT_FALSE(IsShown());
  }
}

TEST_F(ParentGate, LeavingTheFieldGivesTheAnswerWhereverTheFingerLands) {
  for (auto place : {Find<RectTransform>("GateContinue")->PixelBounds(nullptr).Center(), Vector2(20, 20)}) {
    AskSevenTimesEight();
    Hand.Type(Find("GateAnswer"), "56");
    Hand.Tap(place);
    Step(2);
    EXPECT_EQ(Outcomes, std::vector{true});
  }
}

TEST_F(ParentGate, ItsFactorsRunFromTwoToNine) {
  std::set<std::string> first, second;
  for (int i = 0; i < 100; ++i) {
    auto outcome = Gate->Present();
    first.insert(Find<Label>("GateFirstNumber")->Text());
    second.insert(Find<Label>("GateSecondNumber")->Text());
    Find<Button>("GateBackground")->Click();
    EXPECT_FALSE(Await(outcome));
  }
  EXPECT_THAT(first, testing::ElementsAre("2", "3", "4", "5", "6", "7", "8", "9"));
  EXPECT_EQ(second, first);
}

TEST_F(ParentGate, OnAnUprightScreenItSitsHigher) {
  EXPECT_EQ(Find<RectTransform>("GateCard")->AnchorMin(), Vector2(0.5f, 0.5f));

  OpenScene(R"({"objects": []})");
  The<Screen>().SetOrientation(Orientation::Portrait);
  MakeGate();
  EXPECT_EQ(Find<RectTransform>("GateCard")->AnchorMin(), Vector2(0.5f, 0.65f));
}

}  // namespace
