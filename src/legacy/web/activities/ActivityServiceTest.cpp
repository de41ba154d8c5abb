/*
 * Checks the plain activity service against a test server, and the offline one without it. The
 * fixture holds whichever service a test picked through Use and writes down the events it raises,
 * so a test can check their order as well as the answers. Use must come before Start or End, which
 * call the service it stored. Answer and Refuse set the server's reply for an endpoint before the
 * call is made.
 */
#include "legacy/web/activities/ActivityService.h"

#include "host/frame/WallClock.h"
#include "legacy/web/activities/MockOfflineActivityService.h"
#include "legacy/web/activities/payloads/ActivityRequests.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"
#include "legacy/web/activities/payloads/RewardRecords.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::ActivityServices::V1::Payloads;

namespace Ombrel::ActivityServices::V1::Core {
namespace {

// The described name is what the log shows as the event's type, and Height is written as "height".
// The default height lets a Jump be made without arguments.
struct Jump : Object {
  static void Describe(Description<Jump>& d) { d.Name("Pond.Jump").Field("Height", &Jump::Height); }
  explicit Jump(int height = 0) : Height(height) {}
  int Height;
};

struct ActivityServiceTest : Ombrel::Testing::LegacyWebTest {
  // Listeners are added once per service, before any call, so that Heard is complete. They write
  // to the fixture and so must not be called after it is gone.
  void Use(Shared<Interfaces::IActivityService> service) {
    Service = service;
    Service->ActivityStartRequested().Add([this](auto, auto) { Heard.push_back("start requested"); });
    Service->ActivityStarted().Add([this](auto, auto) { Heard.push_back("started"); });
    Service->ActivityEndRequested().Add([this](auto, auto) { Heard.push_back("end requested"); });
    Service->ActivityEnded().Add([this](auto, auto) { Heard.push_back("ended"); });
  }
  void UsePlainService() { Use(Make<ActivityService>(Get<ApiServices::IApiService>())); }
  auto Start() { return Service->StartActivity<ActivityStartResponse<>>(Make<ActivityStartRequest>("42")); }
  auto End(Shared<ActivityEndRequest> request = Make<ActivityEndRequest>("play-1")) {
    return Service->EndActivity<ActivityEndResponse>(request);
  }

  Shared<Interfaces::IActivityService> Service;
  Lines Heard;
};

TEST_F(ActivityServiceTest, InteractionsSinceTheLastGoodStartLeaveWithTheNextEndWhateverComesOfIt) {
  UsePlainService();
  The<WallClock>().Set(WallClock::Moment(7s));
  // This jump is dropped by the start that succeeds below, so only the one with height 2 shows up
  // in a log.
  Service->AddInteractionEvent(Make<Jump>(1));
  Answer("activity_start", R"({"activity_instance_id": "play-1", "activity_specific_client_data": {"height": 9}})");
  EXPECT_EQ(Settled(Start())->GetActivityData<Shared<Jump>>()->Height, 9);

  // The refused start leaves this jump queued, and the refused end takes it.
  Service->AddInteractionEvent(Make<Jump>(2));
  Refuse("activity_start");
  Refuse("activity_finish");
  FailureOf(Start());
  FailureOf(End());
  Answer("activity_finish", R"({"experience_points": 5000000000, "rewards": null, "completed": true})");
  auto result = Settled(End());

  // 5,000,000,000 does not fit into 32 bits, so the points must be read as a 64-bit number.
  EXPECT_EQ(std::tuple(result->ExperiencePoints(), result->Completed()), std::tuple(5'000'000'000, true));
  EXPECT_EQ(JsonText(Arguments("activity_finish").at(0)),
            R"({"activity_instance_id":"play-1","activity_specific_data":null,)"
            R"("activity_instance_log":[{"type":"Pond.Jump","payload":{"height":2},"timestamp":7}]})");
  // The second end has a new request, and the first one emptied the queue although it failed.
  EXPECT_THAT(Arguments("activity_finish").at(1)["activity_instance_log"], IsEmpty());
  // Each call is heard as requested, but only the first start and the last end succeeded and are
  // heard as such.
  EXPECT_THAT(Heard,
              ElementsAre("start requested", "started", "start requested", "end requested", "end requested", "ended"));
}

TEST_F(ActivityServiceTest, EveryWayOfFailingSettlesTheCall) {
  UsePlainService();
  auto save = [&] { return Service->SetData(Make<ActivitySetDataRequest<int>>("play-1", 3)); };
  // Pairs a reply with the failure it must cause; the empty text stands for success. The cases
  // cover a good answer, an error status, a body that is not JSON, a refusal by the platform and a
  // broken connection.
  for (auto [reply, failure] : std::vector<std::pair<Server::Reply, std::string>>{
           {{R"({"success": true})"}, ""},
           {{"Too busy", 503}, "WebRequestFailedException: Too busy"},
           {{"<html>"}, "ApiUnexpectedResponseException: Failed to Deserialize"},
           {{R"({"success": false})"}, "ApiRequestFailedException: The platform gave no reason"},
           {{.Body = "half and half", .Fault = Server::Fault::CutOff},
            "WebRequestTimeoutException: Ombrel.WebServices.Interfaces.V1.Exceptions.WebRequestTimeoutException"}}) {
    Web.Serve("/api/activity_set_data", reply);
    EXPECT_EQ(FailureOf(save()), failure);
  }

  auto cancelled = Service->EndCheckpoint<ActivityEndResponse>(Make<CheckpointEndRequest>("play-1"));
  // The cancel comes before any reply is awaited, and the promise must have failed by the next
  // line.
  cancelled->RequestCancel();
  EXPECT_TRUE(cancelled->Error().Is<PromiseCanceledException>());
  // Without its endpoints the profile cannot place the call, so the request is refused and neither
  // of its callbacks settles the result.
  Get<ApiServices::IApiService>()->GetProfile("default")->Endpoints.clear();
  EXPECT_THAT(FailureOf(save()), StartsWith("InvalidApiRequestException"));
}

TEST_F(ActivityServiceTest, RewardsCanBeReadOnceTheirInterfacesAreMapped) {
  UsePlainService();
  Answer("activity_finish", R"({"reward_details": {"level": 2, "currencies": [{"label": "Tickets", "value": 5}]}})");
  // The reward interfaces have no class yet, so the same answer that is read below fails here.
  EXPECT_THAT(FailureOf(End()), EndsWith("Failed to Deserialize"));

  auto json = Get<ApiServices::IApiService::IJsonService>();
  json->MapInteropType<Interfaces::IRewardDetail, RewardDetail>();
  json->MapInteropType<Interfaces::ICurrencyInfo, CurrencyInfo>();
  EXPECT_EQ(Settled(End())->RewardDetails()->Currencies().at(0)->Value(), 5);
}

TEST_F(ActivityServiceTest, TheOfflineServiceAnswersByItself) {
  Use(Make<Keldra::Reading::Activities::Mock::MockOfflineActivityService>());
  // The clock stands at 10:35 and local time is 150 minutes ahead, at 13:05. The activity start
  // uses the first and gives "10:3", cut to four characters; the checkpoint uses the second and
  // gives "1:05".
  The<WallClock>().Set(WallClock::Moment(10h + 35min), 150min);
  auto play = Start()->Value();
  EXPECT_EQ(play->ActivityInfo()->Label() + " " + play->ActivityInstanceId(), "CID-42 10:3");
  auto checkpoint = Service->StartCheckpoint<ActivityStartResponse<>>(Make<CheckpointStartRequest>("42", 1));
  EXPECT_EQ(checkpoint->Value()->ActivityInstanceId(), "1:05");

  Service->AddInteractionEvent(Make<Jump>());
  auto request = Make<ActivityEndRequest>("play-1");
  EXPECT_TRUE(End(request)->Value());
  // 10:35 is 38,100 seconds, or 381,000,000,000 tenths of a microsecond, on top of
  // 116,444,736,000,000,000 for the years from 1601 to 1970.
  EXPECT_EQ(request->ActivityInstanceLog().at(0)->Timestamp(), 116'445'117'000'000'000);
  // Ending again with the same request replaces its log with the queue, which is empty by now.
  End(request);
  EXPECT_THAT(request->ActivityInstanceLog(), IsEmpty());

  // The offline service raises only the requested events, and none for the checkpoint.
  EXPECT_THAT(Heard, ElementsAre("start requested", "end requested", "end requested"));
  // A class that the fixed answer is not an instance of is refused by a throw from the call
  // itself, not by a failed promise.
  EXPECT_THROW(Service->EndActivity<Keldra::Reading::Activities::Payloads::ReadingActivityEndResponse>(request),
               InvalidCastException);
}

}  // namespace
}  // namespace Ombrel::ActivityServices::V1::Core
