/*
 * Checks the idle prompts and the traffic around the end of a game against services taken from the
 * test container. The inactivity tests drive a simulated clock in quarter seconds and compare
 * lines of text that each prompt writes when it is given. The activity tests feed in JSON answers
 * and compare the arguments sent out, or the outcome that the transition service makes of an
 * answer.
 */
#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/activity/GameActivityService.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/lifecycle/ReadingTransitionService.h"
#include "legacy/sdk/testing/LegacyGameTest.h"
#include "legacy/util/update/EngineUpdateService.h"

using namespace Host;
using namespace Ombrel;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

class Inactivity : public Ombrel::Testing::LegacyGameTest {
 protected:
  // The update service must be bootstrapped before the inactivity service is resolved, as that one
  // gets its frames from it.
  Inactivity() {
    Container->Bootstrap<Keldra::Reading::Utilities::EngineUpdateServiceBootstrap>();
    Container->Bind<IInactivityService>().AsSingleton();
    _idle = Get<IInactivityService>();
  }

  // The line is written before the action runs, so it shows the level and the idle time as the
  // prompt itself sees them, even if the action then resets the timer.
  void AddPrompt(Duration gap, bool repeats, std::function<IPromise<>()> action = Promise<>::Resolved) {
    _idle->AddPrompt(gap, repeats, [=, this] {
      _given.push_back(Format("at {0}: level {1} after {2}", _now, _idle->InactivityLevel(), _idle->InactivityTimer()));
      return action();
    });
  }
  // Four steps make a second. The clock moves before the step, so a prompt due in that step
  // reports the time at its end, and 0.25 adds up without rounding error. Taking the lines also
  // empties the list for the next call.
  Lines GivenWithin(int seconds) {
    for (int i = 0; i < seconds * 4; ++i) {
      _now += 0.25;
      Step(1, 0.25s);
    }
    return std::exchange(_given, {});
  }

  Injected<IInactivityService> _idle;
  Lines _given;
  double _now = 0;
};

// The first prompt stays pending on its speech until the test resolves it, while the others are
// over at once.
TEST_F(Inactivity, PromptsFollowEachOtherAndTimeStandsStillInAPromptOrAPause) {
  auto speech = Make<Promise<>>();
  AddPrompt(10s, false, [&] { return speech; });
  AddPrompt(20s, false);
  AddPrompt(30s, true);
  // Restarting must replace the subscription to updates. If 300 of them piled up, one step of 0.25
  // seconds would count as 75.
  for (int frame = 0; frame < 300; ++frame) _idle->RestartTimer();  // as in a drag

  // Time stops at 10 because the speech is pending, so the 20 second gap has not begun by 15.
  EXPECT_THAT(GivenWithin(15), ElementsAre("at 10: level 1 after 10000"));
  speech->Resolve();
  GivenWithin(5);
  _idle->PauseTimer(true);
  EXPECT_THAT(GivenWithin(100), IsEmpty());
  _idle->PauseTimer(false);
  // Idle time runs from 15 to 20 and again from 120, after the pause, so the 20 second gap is full
  // at 135. The last prompt repeats every 30 seconds and stays at level 3, while its idle total
  // grows from 60000 to 90000.
  EXPECT_THAT(GivenWithin(80),
              ElementsAre("at 135: level 2 after 30000", "at 165: level 3 after 60000", "at 195: level 3 after 90000"));
}

// Running out of prompts stops the timer but leaves the last prompt's promise pending; only the
// explicit cancel makes it fail.
TEST_F(Inactivity, TheLastPromptMayFinishUnlessTheTimerIsCancelled) {
  auto speech = Make<Promise<>>();
  speech->CancelRequested.Add([&](auto&&...) { speech->Fail(PromiseCanceledException()); });
  AddPrompt(1s, false, [&] { return speech; });
  _idle->RestartTimer();
  EXPECT_EQ(GivenWithin(5).size(), 1u);
  EXPECT_EQ(speech->State(), PromiseState::Pending);

  _idle->CancelTimer();
  EXPECT_EQ(speech->State(), PromiseState::Failed);
  // Unpausing does not revive a cancelled timer, since no next prompt is left to count towards.
  _idle->PauseTimer(false);
  EXPECT_THAT(GivenWithin(5), IsEmpty());
}

// The second prompt restarts the timer at 3, which brings the first back at 4 and the second at 6.
// There it cancels, so the repeating third prompt never gets its turn.
TEST_F(Inactivity, APromptMayRestartOrCancelTheTimer) {
  int times = 0;
  AddPrompt(1s, false);
  AddPrompt(2s, false, [&] {
    ++times == 1 ? _idle->RestartTimer() : _idle->CancelTimer();
    return Promise<>::Resolved();
  });
  AddPrompt(1s, true);
  _idle->RestartTimer();
  EXPECT_THAT(GivenWithin(20), ElementsAre("at 1: level 1 after 1000", "at 3: level 2 after 3000",
                                           "at 4: level 1 after 1000", "at 6: level 2 after 3000"));
}

// The gap is checked before the callback, so one bad call logs both messages. Only the missing
// callback is reported as an error, and restarting with no prompts does nothing.
TEST_F(Inactivity, APromptWithoutAnActionIsRefusedAndOneWithoutAGapWarns) {
  _idle->AddPrompt(10ms, true, {});
  _idle->RestartTimer();
  GivenWithin(1);
  EXPECT_THAT(Logger->Take(), ElementsAre(HasSubstr("with a gap of 0.01"), HasSubstr("with a null callback")));
  EXPECT_EQ(ErrorReports().size(), 1u);
}

class GameActivity : public Ombrel::Testing::LegacyGameTest {
 protected:
  auto JsonService() { return Get<JsonServices::V1::Interfaces::IJsonService>(); }
};

// A missing object, a missing id and an empty id all count as not forced.
TEST_F(GameActivity, OnlyANamedNextActivityIsForced) {
  for (auto [json, isForced] : {std::pair("{}", false),
                                {R"({"forced_play": {}})", false},
                                {R"({"forced_play": {"NEXT": ""}})", false},
                                {R"({"forced_play": {"NEXT": "40975"}})", true}})
    EXPECT_EQ(JsonService()->Deserialize<GameDataPayload>(json)->ShouldForcePlay(), isForced) << json;
}

// The pretest starts with activity id 5, which the service replaces with the game's 77. Its own
// pretest id is written once, in place of the base's empty one, whereas the simple score writes
// null there and an empty list of rounds.
TEST_F(GameActivity, ScoringGoesOutUnderTheGamesOwnId) {
  auto service = Make<IGameActivityService>(Get<IReadingActivityService>());
  service->Initialize(*CreateGame(R"({"gameFormat": "Generic"})"));
  Answer("user_end_activity", "{}");
  Answer("user_cancel_activity", "{}");

  auto pretest = Make<PretestAdaptiveScoringDataPayload<int>>(std::vector{1, 0}, 12);
  pretest->ActivityId = "5";
  Settled(service->End(pretest));
  Settled(service->Cancel(Make<AdaptiveSimpleScorePayload>(GameEndType::Cancel, true)));

  EXPECT_EQ(JsonText(Arguments("user_end_activity").at(0)["adaptive_scoring"]),
            R"({"activity_id":"77","user_assessment_pretest_id":"12","rounds":[1,0]})");
  EXPECT_EQ(JsonText(Arguments("user_cancel_activity").at(0)["adaptive_scoring"]),
            R"({"score":"CANCEL","activity_id":"77","user_assessment_pretest_id":null,"rounds":[]})");
  EXPECT_EQ(AdaptiveSimpleScorePayload(GameEndType::Complete, false).Score, "FAIL");
  // A passing flag does not help a game that ended in an exception.
  EXPECT_EQ(AdaptiveSimpleScorePayload(GameEndType::Exception, true).Score, "FAIL");
}

// Each end begins as a cancel, yet the answer turns the outcome into a complete one.
TEST_F(GameActivity, AnAnsweredEndIsCompleteAndForcesItsFirstActivityOnListeners) {
  auto transitions = Make<IReadingTransitionService>();
  auto start = Make<ReadingActivityStartResponse<>>();
  auto end = [&](std::string_view answer) {
    transitions->GameEndBegin(std::make_shared<GameEndedEventArgs>(GameEndType::Cancel), false);
    EXPECT_FALSE(transitions->HasGameFinishedEnding());
    auto outcome = transitions->GameEndComplete(start, JsonService()->Deserialize<ReadingActivityEndResponse>(answer));
    EXPECT_TRUE(transitions->HasGameFinishedEnding());
    EXPECT_EQ(outcome->Value()->EndType, GameEndType::Complete);
    return outcome->Value();
  };
  constexpr auto scored = R"({"adaptive_scoring": {"stars_earned": 2}, "forced_play": {"9": {}, "3": {}}})";

  EXPECT_TRUE(transitions->HasGameFinishedEnding());
  // The first id in the answer's own order counts, so 9 wins over 3.
  EXPECT_EQ(end(scored)->ForcedCid, "9");
  // Without a listener for the end, the id is in the outcome but nothing is being forced.
  EXPECT_FALSE(transitions->IsForcingCID());
  transitions->OnGameEndComplete.Add([](auto, bool) {});
  EXPECT_THAT(end(scored)->ToString(), HasSubstr("StarsEarned = 2"));
  EXPECT_TRUE(transitions->IsForcingCID());
  // An answer that is null or has no scoring gives the empty start payload and clears the forcing
  // left by the previous end.
  for (auto unscored : {"null", R"({"forced_play": {"9": {}}})"}) {
    EXPECT_EQ(end(unscored)->StartPayload, ReadingActivityStartResponse<>::Empty());
    EXPECT_FALSE(transitions->IsForcingCID());
  }
}

}  // namespace
