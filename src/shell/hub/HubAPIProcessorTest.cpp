#include "host/frame/WallClock.h"
#include "shell/hub/IHubAPIProcessor.h"
#include "shell/hub/KeldraHubInstaller.h"
#include "shell/testing/ShellTest.h"

namespace {

using namespace Host;
using namespace Ombrel::Shell;
using testing::AllOf, testing::Contains, testing::ElementsAre, testing::FieldsAre, testing::HasSubstr, testing::IsEmpty,
    testing::Not, testing::StartsWith;

class HubRequest : public Ombrel::Testing::ShellTest {
 protected:
  HubRequest() { KeldraHubInstaller::InstallBindings(Services()); }

  HubInfo Ask() { return Await(Get<IHubAPIProcessor>()->Get()); }
  HubInfo AskAndHear(const Json& reply) {
    Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(reply)).On("/Hub/Get/").Times(1));
    return Ask();
  }
  void ExpectFallback(const HubInfo& hub, const std::string& reason) {
    EXPECT_THAT(hub.Activities, IsEmpty());
    EXPECT_EQ(hub.DailyMeterInfo.CurrentPercentage, 0);
    EXPECT_EQ(hub.HubEventsInfo.FtueStatus, FtueStatus::Completed);
    EXPECT_THAT(TakeLog(LogLevel::Error), Contains(AllOf(StartsWith("Hub get exception: "), HasSubstr(reason))));
  }

  Json reply = ParseJson(R"({
    "activities": [
      {"activity_id": "a1", "module_id": 1, "node_id": 12, "activity_type": "game",
       "hub_data": {"catalog_urls": ["first", "second"], "box_art_addressable_key": "Art"}},
      {"activity_id": "a2"}],
    "daily_meter": {"previous_percentage": 80, "current_percentage": 20.5},
    "hub_events": {},
    "adaptive_info": {"node_map": "v7"}})");
};

TEST_F(HubRequest, NamesTheTimeZoneAndTheChild) {
  SignIn("mia");
  for (auto [offset, text] : {std::pair{0min, "00:00:00"}, {330min, "05:30:00"}, {-210min, "-03:30:00"}}) {
    The<WallClock>().Set(The<WallClock>().Now(), offset);
    EXPECT_THAT(Ask().Activities, Not(IsEmpty()));
    EXPECT_EQ(Platform.Requests("/Hub/Get/").back().Arguments,
              (Json{{"timezone_offset", text}, {"profile_id", "mia"}}));
  }
}

TEST_F(HubRequest, KeepsTheReplyAsItIs) {
  SignIn("mia");
  auto hub = AskAndHear(reply);
  EXPECT_THAT(hub.Activities, ElementsAre(FieldsAre("a1", "12", ElementsAre("first", "second"), "Art", "game"),
                                          FieldsAre("a2", "", IsEmpty(), "", "")));
  EXPECT_THAT(hub.DailyMeterInfo, FieldsAre(80, 20.5));
  EXPECT_EQ(hub.HubEventsInfo.FtueStatus, FtueStatus::Intro);
  EXPECT_EQ(hub.AdaptiveInfo.NodeMap, "v7");

  reply["activities"] = Json::array();
  reply["hub_events"]["ftue_status"] = "in_progress";
  EXPECT_EQ(AskAndHear(reply).HubEventsInfo.FtueStatus, FtueStatus::InProgress);
}

TEST_F(HubRequest, GivesTheEmptyHubForEveryFailure) {
  SignIn();
  ExpectFallback(Ask(), "");  // no child is selected

  SignIn("mia");
  for (auto section : {"activities", "daily_meter", "hub_events", "adaptive_info"}) {
    auto lacking = reply;
    lacking.erase(section);
    ExpectFallback(AskAndHear(lacking), section);
  }
  Platform.Suffer(Sample::Mishap::Refuse().On("/Hub/Get/"));
  ExpectFallback(Ask(), "ServiceClient");
}

}  // namespace
