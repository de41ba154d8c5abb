/*
 * Runs the space host through its service in a scripted round, with time moved on by steps.
 * `Place` starts the round and waits until the host has been initialized; `React` waits for a
 * whole reaction and returns the animator state it ended in. The tests cover the order of
 * reactions, the timing of breaks, cleanup in the middle of a reaction and rounds without a prop.
 */
#include "content/ActivityContent.h"
#include "host/animators/Animator.h"
#include "host/testing/Pictures.h"
#include "templates/props/ReactiveGamePropService.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Ombrel::Templates;
using namespace testing;
using enum ReactiveGamePropFeedbackEvent;

struct SpaceHost : Ombrel::Testing::TemplateTest {
  SpaceHost() { Ombrel::AddSharedContent({"space-host"}); }

  void Place(const char* prop = R"({"AddressableKey": "SpaceHost"})") {
    Json round = Round("ScriptedRound");
    round["ReactiveGameProp"] = ParseJson(prop);
    Play({round});
    // Drops what was heard before the prop came, so that a test finds the greeting first.
    Ear.Take();
    Props = OfScene<IReactiveGamePropService>();
    Await(Props->CreateGamePropForCurrentRound(Shown<Ombrel::Testing::ScriptedRound>()->Owner().Find("Host")));
  }

  std::string State() { return Find<Animator>("SpaceHost(Clone)")->State().Name(); }
  std::string React(ReactiveGamePropFeedbackEvent event) {
    Await(Props->PlayReactionToFeedbackEvent(event));
    return State();
  }

  Shared<IReactiveGamePropService> Props;
};

TEST_F(SpaceHost, ItGreetsAndGoesRoundItsReactionsEachOfWhichEndsJustBeforeItsClip) {
  Place();
  EXPECT_THAT(Ear.Take(), ElementsAre("TemplatesCharacters_Space_Host_Intro_Sfx"));
  Host::Testing::SavePicture("SpaceHost");

  Lines right{React(CorrectAnswer), React(CorrectAnswer), React(CorrectAnswer)};
  EXPECT_NEAR(Find<Animator>("SpaceHost(Clone)")->State().Progress, 0.96, 0.025);
  EXPECT_THAT(right, UnorderedElementsAre("CA1", "CA2", "CA3"));
  EXPECT_THAT(Ear.Take(), ElementsAre("SpaceHost_Rocket")) << "once, in the state that has it";
  EXPECT_THAT(React(WrongAnswer), StartsWith("WA"));
  // Right and wrong answers have separate cycles, so the wrong one between does not shift this:
  // the fourth right answer repeats the first.
  EXPECT_EQ(React(CorrectAnswer), right[0]);

  TakeLog();
  EXPECT_TRUE(Props->PlayReactionToFeedbackEvent(Idle).IsDone());
  EXPECT_THAT(TakeLog(), ElementsAre("Unknown ReactiveGamePropFeedbackEvent detected: Idle"));
}

TEST_F(SpaceHost, ItTakesABreakAfterEveryFifteenQuietSeconds) {
  Place();
  // 10 s pass, too few for a break; the reaction then ends that timer, and a new one starts at its
  // completion.
  Step(100, 0.1s);
  React(WrongAnswer);

  Lines breaks;
  for (int i = 0; i < 3; ++i) {
    // The first wait is 14.6 s, then 15.2 s with six more steps. The break comes at about 15 s, so
    // 0.2 s of the next wait have gone by then: 14.8 s is still idle, and four steps make 15.2 s
    // again.
    Step(146, 0.1s);
    EXPECT_EQ(State(), "Idle");
    Step(i ? 4 : 6, 0.1s);
    breaks.push_back(State());
  }
  EXPECT_THAT(breaks, UnorderedElementsAre("IdleBreak1", "IdleBreak2", "IdleBreak3"));
}

TEST_F(SpaceHost, CleanedUpItReleasesWhoWaitsAndDoesNothingMore) {
  Place();
  // Not awaited, so the cleanup comes while the reaction is still waiting.
  auto reaction = Props->PlayReactionToFeedbackEvent(CorrectAnswer);
  StepFor(0.1s);
  Props->CleanUpGamePropForCurrentRound();
  Step(2);
  EXPECT_TRUE(reaction.IsDone());
  EXPECT_FALSE(The<Scenes>().Find("SpaceHost(Clone)"));

  Props->CleanUpGamePropForCurrentRound();
  EXPECT_TRUE(Props->PlayReactionToFeedbackEvent(WrongAnswer).IsDone());
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(SpaceHost, ARoundWithoutAPropOnlyWarns) {
  // A null fails the first check; an empty object passes it but leaves the key empty. The second
  // warning comes from the reaction.
  for (auto [prop, warning] : {std::pair("null", "Jtoken is null"), std::pair("{}", "key is null or empty")}) {
    Place(prop);
    Await(Props->PlayReactionToFeedbackEvent(CorrectAnswer));
    EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre(HasSubstr(warning), HasSubstr("reactive game prop is null")));
  }
}

}  // namespace
