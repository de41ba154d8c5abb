/*
 * Checks the reading activity client and its reward bar against a served web, a set clock and
 * stored preferences. A test sets up answers or refusals, makes calls through the fixture's
 * helpers, steps the host on and then compares the posts, error reports and log with what it
 * expects. Many expectations count posts exactly, so an extra retry or report fails them as surely
 * as a missing one. The order of steps matters where something is recorded or answered between two
 * attempts.
 */
#include "legacy/web/activities/ReadingActivityService.h"

#include "host/frame/WallClock.h"
#include "host/storage/Preferences.h"
#include "host/web/Web.h"
#include "legacy/web/activities/ActivityCompletedEventArgs.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::Keldra::Reading::Activities::Payloads;

namespace Ombrel::Keldra::Reading::Activities {
namespace {

// An event with a word of its own, so that a post shows which events it took along. TappedWord
// goes out as "tapped_word".
struct Tap : Object, virtual Analytics::Interfaces::IAnalyticsEvent {
  static void Describe(Description<Tap>& d) { d.Field("Time", &Tap::At).Field("TappedWord", &Tap::Word); }
  explicit Tap(std::string word) : Word(word) {}
  std::int64_t Time() const override { return At; }
  void SetTime(std::int64_t value) override { At = value; }
  std::string TriggerType() const override { return "Tap"; }

  std::int64_t At = 0;
  std::string Word;
};

// Serves both as the game data of a start's answer and as the scoring of an end request, with
// "round_count" as its JSON name.
struct Rounds {
  static void Describe(Description<Rounds>& d) { d.Field("RoundCount", &Rounds::RoundCount); }
  int RoundCount = 0;
};

// Start, End and Cancel hand back promises that may still be pending, so a test can act between
// two attempts before it settles them.
struct ReadingActivityServiceTest : Ombrel::Testing::LegacyWebTest {
  auto Start(std::string id = "4711") {
    return Service->StartActivity<ReadingActivityStartResponse<Rounds>>(Make<ReadingActivityStartRequest>(id));
  }
  auto End() {
    return Service->EndActivity<ReadingActivityEndResponse>(Make<ReadingActivityEndRequest<Rounds>>(Rounds{2}));
  }
  auto Cancel() { return Service->CancelActivity<ReadingActivityEndResponse>(Make<ReadingActivityEndRequest<>>()); }
  void Record(std::string word) { Service->AddAnalyticsEvent(Make<Tap>(word)); }
  // For each post, the words of its events in one text.
  Lines WordsSentTo(const std::string& endpointKey) {
    Lines posts;
    for (auto& argument : Arguments(endpointKey)) {
      // Added before the events are read, so a post without events gives an empty text and the
      // list still counts every post.
      auto& words = posts.emplace_back();
      for (auto& event : argument["$learning_analytics"]["payload"]) words += Read<std::string>(event["tapped_word"]);
    }
    return posts;
  }

  Injected<IReadingActivityService> Service = Get<IReadingActivityService>();
};

TEST_F(ReadingActivityServiceTest, AStartThatFailsTwiceIsReportedTwiceAndSucceedsAtThePlatformsPace) {
  Answer("Resource/Enumerate/init", R"({"retry": {"delay": 0.1, "limit": 3},
    "api_endpoints": {"user_start_activity": "/Start", "event_error": "/Error"}})");
  auto retry = Settled(Get<ApiServices::IApiService>()->ResourceEnumerate("default", nullptr))
                   ->Payload.As<ApiServices::ReadingResourceEnumeratePayload>()
                   ->Retry;
  // The init answer does not set up the helper by itself here: its delay of 0.1 and limit of 3 are
  // handed over.
  Get<IApiRetryRequestHelper>()->Setup(retry["delay"], retry["limit"]);
  EXPECT_THAT(TakeLog(), Contains("Retry values setup.  _timeoutDuraton = 0.1. _maxAttempts = 3"));

  Web.Serve("/api/Start", {"Bad Gateway", 502});
  auto start = Start();
  // Two reports mean that two attempts have failed. The good answer is served after that, so the
  // third attempt is the one that succeeds.
  StepUntil([&] { return Posts("Error").size() == 2; }, 0.2s);
  Answer("Start", R"({"activity_id": "play-1", "game_data": {"round_count": 5},
    "activity_data": {"id": "4711", "hub_icon": "Game", "image": "box.png"}})");
  auto play = Settled(start);

  EXPECT_EQ(std::tuple(play->ActivityInstanceId(), play->GameData.RoundCount), std::tuple("play-1", 5));
  EXPECT_EQ(play->ActivityInfo().As<ActivityDataPayload>()->ActivityType, ActivityType::Game);
  // The activity data has no "round_count", so the field keeps its default, while the 5 above
  // comes from the game data.
  EXPECT_EQ(play->GetActivityData<Rounds>().RoundCount, 0);
  EXPECT_EQ(JsonText(Arguments("Start").at(2)),
            R"({"activity_id":"4711","bi_analytics":{"track_cookie":"cookie","mobile_app_version":"v10",)"
            R"("curriculum_id":"4711","page_detail":"reading keldra member::activities::games::4711"}})");
  EXPECT_EQ(JsonText(Arguments("Error").at(1)),
            R"({"error_log":{"severity":"ERROR","message":"Start Activity attempt 2 out of 3 failed.  )"
            R"(Exception = Failed to Deserialize. Retrying.","request_token":"","code":"","tags":null}})");
  // One init, three starts and two error reports make six.
  EXPECT_THAT(Web.Requests(), SizeIs(6));
  for (auto& post : Web.Requests()) {
    EXPECT_EQ(post.Form.Find("device_id"), "tablet-1");
    EXPECT_THAT(
        std::vector(post.Headers.begin(), post.Headers.end()),
        IsSupersetOf({Pair("User-Agent", "test agent"), Pair("keldra-client-version", "1.2"),
                      Pair("keldra-client-application", "keldra_reading"), Pair("keldra-client-platform", "android")}));
  }
}

TEST_F(ReadingActivityServiceTest, TheLastFailureIsReportedAndFailsTheCallWhileFailedReportsAreDropped) {
  // A limit of 1 allows one retry, so the cancel is sent twice: the first failure is reported as
  // attempt 1 out of 1, the second as the final one.
  Get<IApiRetryRequestHelper>()->Setup(2.5f, 1);
  Refuse("user_cancel_activity");
  Refuse("event_error");
  int requested = 0;
  Service->ActivityCancelRequested().Add([&](auto, auto) { ++requested; });

  EXPECT_THAT(FailureOf(Cancel()), StartsWith("ApiRequestFailedException"));
  // Four times the delay of 2.5 seconds, so that a further attempt or a repeated report would show
  // up in the counts below.
  StepFor(10s);
  EXPECT_EQ(requested, 2);
  EXPECT_THAT(ErrorReports(), ElementsAre(StartsWith("ERROR: Activity Cacnel attempt 1 out of 1 failed."),
                                          "ERROR: Activity Cancel failed. Exception: {0}"));
  // Two entries, one for the retry and one for the final failure: the refused reports add none.
  EXPECT_THAT(Logger->Take(), ElementsAre(_, StartsWith("Fatal: Activity Cancel failed. Exception: Ombrel.")));

  Get<IApiRetryRequestHelper>()->Setup(1, -1);
  auto start = Start();
  start->RequestCancel();
  // No step lies between the cancel and this check, so the promise has to fail at once.
  EXPECT_TRUE(start->Error().Is<PromiseCanceledException>());
}

TEST_F(ReadingActivityServiceTest, AnEndCarriesTheScoringAndTheEventsThatAreQueuedAtEachAttempt) {
  Get<Analytics::AnalyticsService>()->SetDefaultAnalyticsKeys(
      Make<Analytics::Payloads::AnalyticsPayload>("LUMORA", "lum_research", "tablet-1", "a.org", "www.a.org", "en-US"));
  // Must be missing from the posts below, because the start empties the queue.
  Record("before the start");
  Settled(Start());
  // Gives the "time":5000 of both the payload and the event in the expected JSON.
  The<WallClock>().Set(WallClock::Moment(5000ms));
  Record("cat");
  Refuse("user_end_activity");
  auto end = End();
  Step(2);
  // The first attempt has gone out with "cat" alone and was refused; this joins the queue before
  // the retry.
  Record("dog");
  Answer("user_end_activity", R"({"adaptive_scoring": {"stars_earned": 2}, "forced_play": {"9": {"name": "Next"}},
    "completed": true, "experience_points": 50, "rewards": [{}]})");
  auto result = Settled(end);

  EXPECT_EQ(JsonText(Arguments("user_end_activity").at(0)),
            R"({"$learning_analytics":{"time":5000,"app_name":"LUMORA","application":"lum_research",)"
            R"("device_id":"tablet-1","domain":"a.org","hostname":"www.a.org","language":"en-US",)"
            R"("packet_type":"tracking","payload":[{"time":5000,"tapped_word":"cat"}],"user_session_id":null},)"
            R"("bi_analytics":{"track_cookie":"cookie","mobile_app_version":"v10","curriculum_id":"4711",)"
            R"("page_detail":"reading keldra member::activities::games::4711"},"adaptive_scoring":{"round_count":2}})");
  EXPECT_THAT(WordsSentTo("user_end_activity"), ElementsAre("cat", "catdog"));
  EXPECT_EQ(result->AdaptiveScoringResults->StarsEarned, 2);
  EXPECT_EQ(result->ForcedPlayActivityInfo.at("9")->Name(), "Next");
  // The answer says completed and 50 points, yet the response reports neither.
  EXPECT_FALSE(result->Completed() || result->ExperiencePoints());
}

TEST_F(ReadingActivityServiceTest, AnEndIsAcceptedWithAnEmptyListForItsPayload) {
  // The payload is a list where the other answers have an object. The single post below shows that
  // this is not taken for a failure and sent again.
  Answer("user_end_activity", "[]");
  EXPECT_TRUE(Settled(End()));
  EXPECT_THAT(Posts("user_end_activity"), SizeIs(1));
}

TEST_F(ReadingActivityServiceTest, AnEndEmptiesTheQueueUnlessItEndsATutorialOrFollowsACancel) {
  Record("a");
  Settled(Service->StartFTUE<ReadingActivityStartResponse<>>(Make<ReadingActivityStartRequest>("1")));
  Settled(Service->EndFTUE<ReadingActivityEndResponse>(Make<ReadingActivityEndRequest<>>()));
  // The flush sends nothing and leaves "a" queued, so the next end still carries it.
  EXPECT_EQ(Service->FlushAnalyticsEvents(Analytics::Payloads::AnalyticsEventType::Game)->State(),
            PromiseState::Pending);
  Settled(End());
  Record("b");
  Settled(Cancel());
  Record("c");
  // The first end after the cancel keeps "c", the second sends it again and clears it, and the
  // third has nothing left.
  for (int i = 0; i < 3; ++i) Settled(End());

  EXPECT_THAT(WordsSentTo("user_cancel_activity"), ElementsAre("b"));
  // The first, empty text is the tutorial's end, which goes out without the queue although "a" is
  // in it.
  EXPECT_THAT(WordsSentTo("user_end_activity"), ElementsAre("", "a", "c", "c", ""));
}

TEST_F(ReadingActivityServiceTest, AReportNamesTheLastRequestTokenThatAnyAnswerHad) {
  // The rows build on each other: an answer without a usable token has to leave the one from an
  // earlier row. In the second row the token stands beside a payload, which hides it.
  for (auto [answer, token] :
       std::vector<std::pair<std::string, std::string>>{{R"({"payload": {"request_token": "one"}})", "one"},
                                                        {R"({"payload": {}, "request_token": "outside"})", "one"},
                                                        {R"({"request_token": "two"})", "two"},
                                                        {R"({"payload": "request_token"})", "two"},
                                                        {R"(["request_token"])", "two"},
                                                        {"<p>request_token", "two"}}) {
    // Any call would do to leave a body as the last answer; the report then takes its token from
    // there.
    Web.Serve("/api/user_login", {answer});
    Settled(Get<ApiServices::IApiService>()->Request(ApiServices::ApiRequest::Post("user_login")));
    Settled(Service->ReportError(ErrorSeverity::WARNING, "Odd"));
    EXPECT_EQ(Arguments("event_error").back()["error_log"]["request_token"], token) << answer;
  }
  EXPECT_THAT(ErrorReports(), Each("WARNING: Odd"));
}

TEST_F(ReadingActivityServiceTest, CallsThatAreUnderWayWhenTheLegacySideHasGoneEndQuietly) {
  // Two calls are caught in different states: this start has been refused and could be tried
  // again, while the end below is still without its answer.
  Refuse("user_start_activity");
  Start();
  Step(2);
  Web.Serve("/api/user_end_activity", {.Fault = Server::Fault::Silence});
  End();
  // Without this wait the container might be disposed before the end has been posted, and the late
  // answer would go untested.
  PollUntil([&] { return !Posts("user_end_activity").empty(); });

  Container->Dispose();
  OpenScene(R"({"objects": []})");
  Step();
  // Lets the held answer come in after the container and the scene have gone.
  Web.Release();
  The<Host::Web>().WaitsForTransfers = true;
  StepFor(20s);
  // A second post would mean that a retry had outlived the legacy side.
  EXPECT_THAT(Posts("user_start_activity"), SizeIs(1));
  EXPECT_THAT(Posts("user_end_activity"), SizeIs(1));
}

TEST_F(ReadingActivityServiceTest, OnlyAPlayThatWasStartedHereFillsTheRewardBar) {
  auto bar = Get<IProgressBarService>();
  // Time that passes before any start must not count, so the cancel leaves the bar at 0 and has no
  // page detail to name.
  StepFor(9s);
  Settled(Cancel());
  EXPECT_EQ(bar->GetCurrentProgressPercent(), 0);
  EXPECT_EQ(Arguments("user_cancel_activity").at(0)["bi_analytics"]["page_detail"], "");

  Start();
  StepFor(9s);
  End();
  // Nine of 900 seconds are 0.01. The tolerance leaves room for the length of a step.
  EXPECT_NEAR(bar->GetCurrentProgressPercent(), 0.01, 0.0001);
}

TEST_F(ReadingActivityServiceTest, TheRewardBarCountsWhatFitsAndEmptiesOnAnotherDayOnceClaimed) {
  using namespace std::chrono;
  // The clock is given a time two hours earlier together with an offset of two hours, so the local
  // time is exactly what the caller asks for.
  auto setLocalTime = [](auto sinceNewYear) { The<WallClock>().Set(sys_days(2024y / 1 / 1) + sinceNewYear - 2h, 2h); };
  auto bar = Get<IProgressBarService>();
  bar->AddPlayTime(450);
  EXPECT_FALSE(bar->DidUserEarnReward());
  bar->ClearAddTime();
  bar->AddPlayTime(600);
  // 450 seconds had filled half, so of the 600 just 450 fit: the bar is full and 0.5 was added
  // since the clearing.
  EXPECT_EQ(std::pair(bar->GetCurrentProgressPercent(), bar->GetProgressPercentAdded()), std::pair(1.f, 0.5f));

  setLocalTime(23h + 58min);
  // The bar is full but unclaimed, and an unclaimed bar is not emptied whatever the day.
  EXPECT_FALSE(bar->UpdateProgressBar());
  EXPECT_TRUE(bar->DidUserEarnReward());
  // The start of 2024 is 638396640000000000, and 86280 seconds at ten million ticks each add
  // 862800000000.
  EXPECT_EQ(The<Preferences>().Text("LUMHubProgressBarTime1234567890"), "638397502800000000");
  bar->ClaimReward();
  EXPECT_FALSE(bar->DidUserEarnReward() || bar->UpdateProgressBar());

  // Three minutes later, but on the next local day, which is what counts.
  setLocalTime(24h + 1min);
  EXPECT_TRUE(bar->UpdateProgressBar());
  // The emptied bar keeps its added 0.5, which the reset further down has to clear.
  EXPECT_EQ(std::pair(bar->GetCurrentProgressPercent(), bar->GetProgressPercentAdded()), std::pair(0.f, 0.5f));

  bar->MarkTutorialSeen();
  EXPECT_TRUE(bar->HasSeenTutorial());
  bar->ResetProgressBarForFTUEDone();
  EXPECT_FALSE(bar->HasSeenTutorial() || bar->GetProgressPercentAdded());
}

}  // namespace
}  // namespace Ombrel::Keldra::Reading::Activities
