#include "host/assets/Assets.h"
#include "tests/JourneyTest.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;
using Sample::Mishap;
using testing::AnyOf, testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty,
    testing::Not;

constexpr auto FailedRequest = "ServiceClientNoAnswerException";
constexpr auto RefusedRequest = "ServiceClientServerException: Server side Api error";
constexpr auto KaiAtTheHub = R"(
    start lumora://open?provider=classlink&code=student-code
    hear KeldraHub_nibbet_pick)";

std::vector<std::string> ScriptNames() {
  std::vector<std::string> names;
  for (auto& file : std::filesystem::directory_iterator(JourneysFolder()))
    if (file.path().extension() == ".journey") names.push_back(file.path().stem());
  std::ranges::sort(names);
  return names;
}

struct ScriptTest : JourneyTest, testing::WithParamInterface<std::string> {};

TEST_P(ScriptTest, GoesToItsEnd) { Player.Play(LoadScript(GetParam())); }

INSTANTIATE_TEST_SUITE_P(Of, ScriptTest, testing::ValuesIn(ScriptNames()),
                         [](auto& info) { return Replace(info.param, "-", "_"); });

TEST_F(JourneyTest, ALinkLeavesNothingOfAnActivityOrItsPopup) {
  Player.Play(KaiAtTheHub);
  Player.Play("tap Box1 \n hear FirstSound_Ask_sun \n tap BackButtonViewPrefab \n see Are you leaving?");
  Player.Play("link lumora://open?provider=clever&code=teacher-code \n see Who is reading today?");
  EXPECT_FALSE(Sight::Shows("Are you leaving?"));
  EXPECT_FALSE(The<Assets>().Locate("TemplateActivity_StateConfiguration"));
  EXPECT_THAT(App.Platform.Requests("/Activity/End/"), IsEmpty());
}

TEST_F(JourneyTest, AnActivityWaitsWhileItIsPaused) {
  Player.Play(KaiAtTheHub);
  Player.Play("tap Box1 \n play turn \n tap BackButtonViewPrefab \n wait 60");
  EXPECT_THAT(App.Heard, Not(Contains("FirstSound_Ask_sun"))) << "The reminder of an idle child";
  Player.Play("tap PopupButton No \n hear FirstSound_Ask_sun");
}

TEST_F(JourneyTest, AnswersGivenDuringAnOutageArriveWithTheEndReport) {
  Player.Play(KaiAtTheHub);
  Player.Play("tap Box1 \n play turn");
  App.Platform.Stop();
  Player.Play("tap Option_l \n play submit \n hear Global_WAF1_HmmThatsNotRight \n play turn");
  App.Platform.Start();
  Player.Play("play hear-the-start");

  Json scores;
  for (auto request = App.Platform.Requests("/Activity/End/").at(0); auto& event : request.Arguments["scoring_summary"])
    if (event["type"] == "activity.scoring") scores.push_back(event["data"]["scoring_info"]["score"]);
  EXPECT_EQ(JsonText(scores), "[0,1,1,1,1,1]");
  EXPECT_THAT(TakeErrors(), Each(HasSubstr(FailedRequest)));
}

TEST_F(JourneyTest, ClosingTheNoticeOfAnEmptyHubLeavesAWayOn) {
  constexpr auto closeNotice = "see We can't find your games \n tap PopupClose";
  App.Platform.Suffer(Mishap::Refuse().On("/Hub/Get/").Times(2));
  Player.Play("play teacher-signs-in \n tap Mia \n tap Picture 1 \n tap PictureLogin");
  Player.Play(closeNotice);
  Player.Play("tap AvatarCorner \n tap PopupButton Yes \n see Who is reading today?");

  // At home there is no avatar to leave by.
  Player.Play("link lumora://open?provider=homeschool&token=family-token&profile_uuid=ivy&profile_name=Ivy");
  Player.Play(closeNotice);
  Player.Play("tap Box1 \n hear FirstSound_Ask_sun");
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr(RefusedRequest), HasSubstr(RefusedRequest)));
}

TEST_F(JourneyTest, ASignInThatThePlatformHasEndedLeadsToTheNextOneFromEveryScreen) {
  const std::string toTheHub = "tap Mia \n tap Picture 1 \n tap PictureLogin \n hear KeldraHub_nibbet_pick \n";
  const std::pair<std::string, std::string> moments[] = {
      {"tap Leo \n tap Picture 7", "tap PictureYes"},
      {"tap Mia \n tap Picture 1", "tap PictureLogin"},
      {toTheHub, "tap Box1"},
      {toTheHub + "tap Box1 \n play turn", "tap Option_s \n play submit"},
      {toTheHub + "tap Box1 \n play hear-the-start", "tap WrapUpContinue"},
  };
  Player.Play("play teacher-signs-in");
  for (auto& [before, then] : moments) {
    SCOPED_TRACE(then);
    Player.Play(before);
    App.Platform.Suffer(Mishap::Refuse(401));
    Player.Play(then + "\n see Grown-ups, sign in \n wait 3");
    EXPECT_TRUE(Sight::Shows("Grown-ups, sign in"));
    EXPECT_THAT(TakeErrors(), Not(IsEmpty()));
    App.Platform.Recover();
    Player.Play("type Email teacher@example.com \n type Password sunshine \n tap SignInButton \n see Who is reading");
  }
}

TEST_F(JourneyTest, AnActivityThatCannotBePlayedApologizesAndLeadsBack) {
  auto startWith = [&](const char* rounds) {
    Json start = StartOf("hear-the-start");
    start["activity_info"]["RoundData"]["Rounds"] = ParseJson(rounds);
    return Mishap::Answer(Sample::Reply::Success(start));
  };
  const std::pair<Mishap, std::string> cases[] = {
      {Mishap::Refuse(), "Start Activity Call Failed"},
      {startWith("[]"), "There is no round 0"},
      {startWith("5"), "a list was expected"},
      {startWith(R"([{"RoundControllerType": "YetiRound"}])"), "YetiRound"}};

  for (auto& [mishap, complaint] : cases) {
    App.Platform.Suffer(mishap.On("/Activity/Start/"));
    Player.Play(KaiAtTheHub);
    Player.Play("tap Box1 \n see This game is not working \n hear narr_ActivityFailed");
    App.Platform.Recover();
    Player.Play("tap PopupButton OK \n tap Box1 \n hear FirstSound_Ask_sun");
    EXPECT_THAT(App.Errors, Contains(HasSubstr(complaint)));
    EXPECT_THAT(TakeErrors(),
                Each(AnyOf(HasSubstr(complaint), HasSubstr(RefusedRequest), HasSubstr("canceling activity"))));
  }
}

}  // namespace
}  // namespace Journeys
