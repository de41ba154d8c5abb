#include "backend/analytics/AnalyticsClient.h"

#include "backend/analytics/DefaultEventDispatcher.h"
#include "backend/analytics/SystemEventSubscriber.h"
#include "backend/analytics/events/ActivityEvents.h"
#include "backend/analytics/events/SystemEvents.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "host/device/Device.h"
#include "host/frame/Application.h"
#include "host/frame/WallClock.h"
#include "host/testing/HostTest.h"
#include "host/testing/TestServer.h"
#include "host/window/Screen.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::Core::Analytics::Events::Keldra::Activity;

namespace Ombrel::Core::Analytics::Client {
namespace {

struct AnalyticsClientTest : Testing::HostTest {
  AnalyticsClientTest() {
    Server.Serve("/Event/Log/", {R"({"success": "TRUE", "payload": {}})"});
    auto client = Make<ServiceClient::ServiceClient>();
    client->SetHandler("default", Make<ServiceClient::OmbrelApiRequestHandler>(Server.Url()));
    Analytics = Make<AnalyticsClient>(Make<Dispatcher::DefaultEventDispatcher>(client, "/Event/Log/", "default"));
  }
  // What reaches the server in the next frame.
  std::vector<Json> TakePosts() {
    Step();
    std::vector<Json> posts;
    for (auto all = Server.Requests(); _taken < all.size(); ++_taken)
      posts.push_back(ParseJson(all[_taken].Form.Find("arguments").value()));
    return posts;
  }
  Json TakeEvent() { return TakePosts().at(0).at("events").at(0); }

  Testing::TestServer Server;
  Shared<AnalyticsClient> Analytics;
  std::size_t _taken = 0;
};

TEST_F(AnalyticsClientTest, PostsAnEventWithItsSession) {
  Analytics->Start("m1", std::nullopt);
  Analytics->SetContextValue("ClassRoom", 7);
  Analytics->LogEvent(ActivityPageStartEvent{.Id = "cat", .PageNumber = 3});

  auto device = The<Host::Device>().Id();
  Json context{{"session_id", *Analytics->SessionInfoProvider().SessionId()},
               {"device_id", device},
               {"member_id", "m1"},
               {"user_id", nullptr},
               {"ClassRoom", 7}};
  Json event{{"type", "activity.page.start"},
             {"data", {{"activity_id", "cat"}, {"activity_instance_id", nullptr}, {"page_number", 3}}},
             {"client_context", context},
             {"timestamp", The<WallClock>().UnixMilliseconds()}};
  Json post{{"source", "org.example.lumora"},
            {"source_version", "1.0.0"},
            {"device_id", device},
            {"events", Json::array({event})}};
  EXPECT_EQ(JsonText(TakePosts().at(0)), JsonText(post));
}

TEST_F(AnalyticsClientTest, LogsOnlyWithinASessionAndEachStartIsANewOne) {
  auto log = [&] { Analytics->LogEvent(ActivityPageEndEvent()); };
  auto& session = Analytics->SessionInfoProvider();
  EXPECT_THAT(log, ThrowsMessage<TrackerNotStartedException>("Must call Start() method first."));

  Analytics->Start("", "");
  auto first = session.SessionId();
  Analytics->SetUserInfo("m1", "u1");
  EXPECT_EQ(session.SessionId(), first);
  Analytics->Start("m2", "u2");
  EXPECT_NE(session.SessionId(), first);

  Analytics->Stop();
  EXPECT_EQ(session.UserId(), "u2");
  EXPECT_THROW(log(), TrackerNotStartedException);
  EXPECT_THAT(TakePosts(), IsEmpty());
}

TEST_F(AnalyticsClientTest, RecordsWriteTheirPartsAndPassDocumentsThrough) {
  Analytics->Start("", "");
  Analytics->LogEvent(ActivityScoringEvent());
  EXPECT_EQ(JsonText(TakeEvent()["data"]["scoring_info"]),
            R"({"attempt_index":0,"score":0,"content_value":null,"hints":0})");

  auto document = ParseJson(R"({"ZigZag": {"b": [1], "a": null}})");
  Analytics->LogEvent(ActivityStartEvent{.AdaptiveProcessData = document});
  EXPECT_EQ(TakeEvent()["data"]["adaptive_process_data"], document);
}

TEST_F(AnalyticsClientTest, AListenerSeesTheRecordFirstAndCanPreventItsPost) {
  Analytics->Dispatcher()->OnEventLogRequest().Add([](auto, auto args) {
    if (args->Request.Events.at(0).Data.template As<ActivityPageEndEvent>()) throw Exception("Not this one");
  });
  Lines answers;
  auto send = [&](auto record) {
    Analytics->Dispatcher()->Send(
        record, Analytics->SessionInfoProvider(), [&] { answers.push_back("success"); },
        [&] { answers.push_back("failure"); });
  };
  send(ActivityPageEndEvent());
  send(ActivityPageStartEvent());

  EXPECT_THAT(answers, ElementsAre("failure", "success"));
  EXPECT_THAT(TakePosts(), SizeIs(1));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Not this one")));
}

TEST_F(AnalyticsClientTest, AClashingContextOrAMissingPartLosesTheEventWithALogLine) {
  Analytics->Start("m1", "u1");
  Analytics->SetContextValue("user_id", "u1");
  Analytics->LogEvent(ActivityPageStartEvent());
  EXPECT_EQ(TakeEvent()["client_context"].size(), 4u);

  Analytics->LogEvent(Events::Generic::System::SystemLaunchEvent());
  Analytics->SetUserInfo("m1", "u2");
  Analytics->LogEvent(ActivityPageStartEvent());
  EXPECT_THAT(TakePosts(), IsEmpty());
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("app_info"), HasSubstr("user_id")));
}

TEST_F(AnalyticsClientTest, TheSubscriberLogsTheAppsLifeUntilItGoes) {
  Lines types;
  Analytics->Dispatcher()->OnEventLogRequest().Add(
      [&](auto, auto args) { types.push_back(args->Request.Events[0].Type); });
  Analytics->Start("", "");
  auto subscriber = Make<Events::SystemEventSubscriber>(Analytics);
  Step();
  auto launch = TakeEvent()["data"];
  EXPECT_EQ(launch["app_info"]["app_name"], "Lumora");
  EXPECT_EQ(launch["device_info"]["resolution"], "1280 x 800 @ 60Hz");
  EXPECT_THAT(launch["geo_info"], AllOf(SizeIs(12), Each(Json())));

  OpenScene(R"({"objects": []})");
  auto& application = The<Application>();
  for (bool isAway : {true, false}) {
    application.SetFocus(!isAway);
    application.SetPaused(isAway);
  }
  EXPECT_EQ(JsonText(TakeEvent()["data"]), "{}");
  application.Quit();
  EXPECT_EQ(TakePosts().at(0)["events"][0]["data"]["reason"], "Application closed.");

  subscriber = nullptr;
  Step();
  application.SetFocus(false);
  EXPECT_THAT(types, ElementsAre("system.launch", "system.background.start", "system.pause.start",
                                 "system.background.end", "system.pause.end", "system.close"));
}

TEST_F(AnalyticsClientTest, AHandheldIsAPhoneBelowSevenInches) {
  The<Host::Device>().Kind = DeviceKind::Handheld;
  std::tuple<PixelSize, float, std::string> cases[] = {{{1080, 1920}, 440, "phone"},
                                                       {{1536, 2048}, 264, "tablet"},
                                                       {{420, 560}, 100, "tablet"},
                                                       {{10, 10}, 0, "tablet"}};
  for (auto& [size, dpi, type] : cases) {
    The<Screen>().SetSize(size);
    The<Screen>().Dpi = dpi;
    EXPECT_EQ(Analytics->DefaultDeviceInfoProvider().GetDeviceType(), type) << dpi;
  }
}

}  // namespace
}  // namespace Ombrel::Core::Analytics::Client
