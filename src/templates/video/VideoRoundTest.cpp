/*
 * Plays whole activities with a video round, its film coming from a test server, and checks what
 * the child sees and what gets reported. The cases cover a video between two questions, a skip
 * close to the end, a video that waits for a tap, addresses that fail and an activity left during
 * loading. They share a fixture that registers Riddle, a question whose answers the tests give
 * themselves.
 */
#include "app/analytics/ScoringUtils.h"
#include "host/testing/TestServer.h"
#include "host/testing/TestVideo.h"
#include "host/ui/Button.h"
#include "host/video/VideoSource.h"
#include "templates/activity/IActivityController.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;

// A question that the test answers, with the feedback that its settings author.
struct Riddle final : RoundController<> {
  // The name has to match the type in the template and the RoundControllerType of Question.
  static void Describe(Description<Riddle>& d) { d.Name("Riddle").Bases<RoundController>(); }

  // A wrong answer asks for a retry; whether there is another try is decided outside Riddle.
  void Answer(bool isCorrect) { isCorrect ? InvokeNextRoundEvent() : InvokeRetryCurrentRoundEvent(); }

  Task<> OnInit() override { return {}; }
  Task<> OnStartRound() override { return {}; }
  Task<> OnRetryRound() override {
    ++Retries;
    co_return;
  }
  Task<> OnEndRound() override { return {}; }
  Task<> OnDeinit() override { return {}; }

  int Retries = 0;
};

struct VideoRound : Ombrel::Testing::TemplateTest {
  VideoRound() {
    TypeRegistry::Add<Riddle>();
    AddContent("Riddle.template.json", R"({"components": [{"type": "Riddle"}]})");
  }

  static Json Video(const std::string& address, const char* settings = R"({"PlayOnRoundStart": true})") {
    Json round = Round("ReadingVideoPlayer", "FullScreenVideoPlayerWidget", settings);
    // The address isn't part of the settings argument; it goes into the first widget's entry.
    round["Widgets"][0]["Video"] = address;
    return round;
  }
  void WaitForReports(const char* type, std::size_t count = 1) {
    StepUntil([&] { return Reports(type).size() == count; });
  }

  // Declared ahead of Intro, whose initializer needs the server.
  TestServer Server;
  const std::string Intro = Server.Serve("/films/intro.mp4", {.Body = Files::Read(TestVideo())});
  const Json Question = ParseJson(R"({"RoundControllerType": "Riddle", "Widgets": [], "WrongAnswerFeedback": [
    {"WAFContainer": [{"dataArray": [{"waf": [{"WAFType": "GlobalVO"}, {"WAFType": "GlobalVO"}]}]}]}]})");
};

TEST_F(VideoRound, BetweenTwoQuestionsItIsWatchedButNeitherCountedNorScored) {
  Play({Question, Video(Intro), Question});
  // Three rounds but two active icons: the video has none.
  EXPECT_EQ(
      std::ranges::count_if(Find("RoundTracker/Bar/Icons")->Children(), [](auto& icon) { return icon->IsActive(); }),
      2);
  auto first = Shown<Riddle>();
  first->Answer(false);
  StepUntil([&] { return first->Retries == 1; });
  // The second wrong answer isn't retried; the activity goes on to the video.
  first->Answer(false);
  WaitForReports("video.start");
  // The second start belongs to the last question, since the video round reports none.
  WaitForReports("activity.round.start", 2);
  EXPECT_FALSE(The<Scenes>().Find<VideoSource>(Inactive::Included));
  WaitForTurn();
  Shown<Riddle>()->Answer(true);
  WaitForTheEnd();

  auto start = Reports("video.start").at(0);
  EXPECT_EQ(start["video_id"], "intro");
  EXPECT_EQ(start["video_url"], Intro);
  EXPECT_THAT(Reports("video.complete"), SizeIs(1));
  // Index 1, though the question is third in the list.
  EXPECT_EQ(Reports("activity.round.start").at(1)["round_index"], 1);
  // Two wrong answers and a right one; the video adds no score.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0), Pair(0, 1)));

  auto kept = Get<Ombrel::Shell::IKeldraActivityAnalyticsService>()->GetActivityData();
  Lines endReport;
  for (auto& event : kept->ScoringEvents) endReport.push_back(event.Type);
  EXPECT_THAT(endReport, ElementsAre("activity.start", "activity.scoring", "activity.scoring", "activity.scoring",
                                     "activity.complete"));
  EXPECT_EQ(Ombrel::ActivityRemoteLoader::Loader::Utils::ScoringUtils::CalculateStars(*kept), 1);
}

TEST_F(VideoRound, SkippedJustBeforeItsEndItIsOverOnlyOnce) {
  Json settings = Settings({Video(Intro, R"({"PlayOnRoundStart": true, "HasSkipButton": true})")});
  settings["ActivityTransitionDefinitions"] = ThemeTransitions();
  Open(JsonText(settings));
  WaitForReports("video.start");
  StepFor(3.5s);
  Child.Tap(Find("VideoSkip"));
  // StopListening switches the player off at once, so a second tap has nothing to hit.
  EXPECT_FALSE(IsUsable(Find("VideoSkip")));
  WaitForTheEnd();

  EXPECT_EQ(Ends, 1);
  EXPECT_EQ(Reports("video.cancel").at(0)["cancel_reason"], "player_skip");
  // The completion handler was removed by the skip, so a film that plays on to its end reports
  // nothing.
  EXPECT_THAT(Reports("video.complete"), IsEmpty());
}

TEST_F(VideoRound, OneThatDoesNotPlayByItselfWaitsForATapAndIsNotReported) {
  Play({Video(Intro, R"({"CanTapToPause": true})")});
  StepFor(5s);
  EXPECT_EQ(Shown<VideoSource>()->Time(), 0s);
  Child.Tap(Find("VideoPlay"));
  WaitForTheEnd();

  // A start made by tapping doesn't pass through the report in OnStartRound, yet the completion is
  // still dispatched, and that logs the error expected below.
  EXPECT_THAT(ReportTypes(), Not(Contains(StartsWith("video."))));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Video Start event was never sent!"));
}

TEST_F(VideoRound, AnAddressThatFailsCancelsTheActivityAndStartsNothing) {
  // An empty address, and one for which the server has no film.
  std::pair<std::string, const char*> cases[] = {{"", "null or empty video url"},
                                                 {Server.Url("/lost.mp4"), "There was an issue with the video url"}};
  for (auto& [address, error] : cases) {
    Open(JsonText(Settings({Video(address, R"({"PlayOnRoundStart": true, "HasSkipButton": true})")})));
    WaitForTheEnd();
    StepFor(0.5s);
    EXPECT_EQ(Cancels, 1);
    EXPECT_THAT(Reports("video.start"), IsEmpty());
    EXPECT_FALSE(IsUsable(Find("VideoSkip")));
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr(error)));
  }
}

TEST_F(VideoRound, LeftWhileItsAddressIsCheckedItEndsQuietly) {
  Open(JsonText(Settings({Video(Intro)})));
  StepUntil([&] { return Shown<VideoSource>() != nullptr; });
  Await(OfScene<IActivityController>()->CancelActivity());
  // Leaves time for a late answer about the address, which must bring neither a start nor a second
  // cancel.
  StepFor(0.5s);
  EXPECT_EQ(Cancels, 1);
  EXPECT_THAT(Reports("video.start"), IsEmpty());
}

}  // namespace
