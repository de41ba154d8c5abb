#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "app/analytics/IVideoAnalyticsService.h"
#include "app/testing/ConnectedTest.h"
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::Shell {
namespace {

using namespace Host;
using testing::ElementsAre, testing::StartsWith;

struct AnalyticsServicesTest : Ombrel::Testing::ConnectedTest {
  // The data of each event that `send` causes, with every instance id as "#" and the number of its first sight.
  Lines Sent(const std::function<void()>& send) {
    Step();
    Platform.ForgetRequests();
    send();
    Step();
    Lines sent;
    for (auto& request : Platform.Requests("/Event/Log/")) {
      auto& event = request.Arguments["events"][0];
      for (auto& value : event["data"])
        if (value.is_string() && value.get<std::string>().size() == 36)
          value = Format("#{0}", _ids.try_emplace(value, _ids.size() + 1).first->second);
      sent.push_back(event["type"].get<std::string>() + " " + Replace(JsonText(event["data"]), "\"", "'"));
    }
    return sent;
  }
  Lines Kept() {
    Lines types;
    for (auto& event : _activity->GetActivityData()->ScoringEvents) types.push_back(event.Type);
    return types;
  }

  Injected<IKeldraActivityAnalyticsService> _activity = Get<IKeldraActivityAnalyticsService>();
  Injected<IVideoAnalyticsService> _video = Get<IVideoAnalyticsService>();
  std::map<std::string, std::size_t> _ids;
};

TEST_F(AnalyticsServicesTest, AnActivityIsToldStepByStepAndItsScoresAreKept) {
  const std::string round = "'activity_instance_id':'#1','round_instance_id':'#2','round_index':3";
  const std::string question = round + ",'question_instance_id':'#3','question_index':4";
  const std::string asked = ",'question_name':'q','question_type':'pick'",
                    answers = ",'target':'cat','distractors':['hat']}";
  const std::pair<std::function<void()>, std::string> story[] = {
      {[&] { _activity->DispatchActivityStartAnalyticsEvent("c1", "practice", "7", "8", {}, "", nullptr); },
       "activity.start "
       "{'activity_id':'c1','mode':'practice','activity_instance_id':'#1','module_id':'7','node_id':'8','lesson_id':'',"
       "'launch_context':'recommendation_list','adaptive_process_data':{},'client_application':'app','adaptive_version'"
       ":'map'}"},
      {[&] { _activity->DispatchRoundStartAnalyticsEvent(3, "review", "r"); },
       "activity.round.start {'activity_id':'c1'," + round + ",'round_name':'r','round_type':'review'}"},
      {[&] { _activity->DispatchQuestionStartAnalyticsEvent(4, "q", "pick", "easy", "cat", {"hat"}); },
       "activity.question.start {'activity_id':'c1'," + question + asked + ",'mode':'easy'" + answers},
      {[&] { _activity->DispatchHintAnalyticsEvent(1, "glow"); },
       "activity.hint {'activity_id':'c1','mode':'easy'," + question + ",'hint_type':'glow','hint_index':1}"},
      {[&] { _activity->DispatchFeedbackAnalyticsEvent(2, "hint"); },
       "activity.feedback {'activity_id':'c1','mode':'easy'," + question +
           ",'feedback_type':'hint','feedback_index':2}"},
      {[&] { _activity->DispatchQuestionEndAnalyticsEvent(); },
       "activity.question.complete {'activity_id':'c1','mode':'easy'," + question + asked + answers},
      {[&] { _activity->DispatchActivityScoringAnalyticsEvent(2, 1, "cat", 5); },
       "activity.scoring {'activity_id':'c1','mode':'practice'," + round +
           ",'round_name':'r','question_instance_id':'#4','question_index':0,"
           "'scoring_info':{'attempt_index':2,'score':1,'content_value':'cat','hints':5}}"},
      {[&] { _activity->DispatchRoundEndAnalyticsEvent(); },
       "activity.round.complete {'activity_id':'c1'," + round + ",'question_instance_id':'#4','question_index':0}"},
      {[&] { _activity->DispatchActivityCompleteAnalyticsEvent(); },
       "activity.complete {'activity_id':'c1','activity_instance_id':'#1','forced_result':''}"},
      {[&] { _activity->DispatchActivityCancelAnalyticsEvent("playerQuit"); },
       "activity.cancel "
       "{'activity_id':'c1','activity_instance_id':'#1','round_index':0,'question_index':0,'cancel_reason':'playerQuit'"
       "}"},
  };
  _activity->InitActivityData("c1", "map", "app");
  for (auto& [send, expected] : story) EXPECT_THAT(Sent(send), ElementsAre(expected));
  EXPECT_THAT(Kept(), ElementsAre("activity.start", "activity.scoring", "activity.complete"));
  EXPECT_TRUE(_activity->GetActivityData()->WasCanceled);
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre());
}

TEST_F(AnalyticsServicesTest, CallsOutOfOrderWarnAndGoOn) {
  EXPECT_THAT(Sent([&] { _activity->DispatchRoundEndAnalyticsEvent(); }),
              ElementsAre("activity.round.complete "
                          "{'activity_id':'','activity_instance_id':'#1','round_instance_id':'#2','round_index':0,"
                          "'question_instance_id':null,'question_index':0}"));
  _activity->DispatchActivityStartAnalyticsEvent("other", "", "", "", {}, "", nullptr);
  EXPECT_THAT(TakeLog(LogLevel::Warning),
              ElementsAre(StartsWith("Start Activity was never called"), StartsWith("Start Round was never called"),
                          StartsWith("Activity ID for event does not match")));

  _activity->InitActivityData("video", "", "");
  EXPECT_THAT(
      Sent([&] { _activity->DispatchActivityCompleteAnalyticsEvent(); }),
      ElementsAre("activity.complete {'activity_id':'video','activity_instance_id':'#3','forced_result':'PASS'}"));
  EXPECT_THAT(Kept(), ElementsAre("activity.complete"));
}

TEST_F(AnalyticsServicesTest, AVideoEndsOnceWithTheIdsOfThatMoment) {
  _activity->InitActivityData("c1", "", "");
  _activity->DispatchRoundStartAnalyticsEvent(0, "", "");
  _activity->DispatchQuestionStartAnalyticsEvent(0, "", "", "", "", {});
  const std::string ids = "{'activity_id':'c1','activity_instance_id':'#1','round_instance_id':'#2',";
  EXPECT_THAT(Sent([&] { _video->DispatchVideoStartAnalyticsEvent("v", "Cats", "url", 9); }),
              ElementsAre("video.start " + ids +
                          "'question_instance_id':'#3','video_instance_id':'#4','video_id':'v','video_name':'Cats',"
                          "'video_url':'url','video_duration':9}"));
  _activity->DispatchQuestionEndAnalyticsEvent();
  EXPECT_THAT(Sent([&] { _video->DispatchVideoCancelEvent(5, "player_skip"); }),
              ElementsAre("video.cancel " + ids +
                          "'video_instance_id':'#4','video_position':5,'cancel_reason':'player_skip'}"));
  EXPECT_THAT(Sent([&] { _video->DispatchVideoCompleteEvent(); }), ElementsAre());
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("Video Start event was never sent!"));
}

TEST_F(AnalyticsServicesTest, EventsNameTheAccountAndTheChildOfTheMoment) {
  auto userOfAnEvent = [&] {
    Sent([&] { Get<IKeldraApplicationAnalyticsService>()->DispatchApplicationStudentPPGateEvent("mia", 3, false); });
    auto context = Platform.Requests().at(0).Arguments["events"][0]["client_context"];
    EXPECT_EQ(context["member_id"], Session()->Id());
    return context["user_id"];
  };
  BeginSession("mia");
  EXPECT_EQ(userOfAnEvent(), "mia");
  BeginSession();
  EXPECT_EQ(userOfAnEvent(), "");
  EXPECT_EQ(JsonText(Events("user.authenticate").at(0)), R"({"user_id":"mia","password_selected":3,"success":false})");
}

}  // namespace
}  // namespace Ombrel::Shell
