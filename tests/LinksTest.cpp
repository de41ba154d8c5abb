// A sign-on link at each tenth of a second in which a child passes from one screen to the next.
#include "host/scene/Scenes.h"
#include "tests/JourneyTest.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;
using testing::Each, testing::HasSubstr, testing::IsEmpty, testing::SizeIs;

struct Passage {
  std::string Name, Lead;
  int Tenths;
  bool HasEnds = false;  // some of the links come after the activity's end
};

void PrintTo(const Passage& passage, std::ostream* out) { *out << passage.Name; }

constexpr auto PupilsLink = "link lumora://open?provider=classlink&code=student-code";
constexpr auto BadLink = "link lumora://open?provider=classlink&code=stale";

const Passage Passages[] = {
    {"ToTheHub", "report /Hub/Get/", 6},
    {"IntoAnActivity", "tap Box1", 24},
    {"ToTheStars", "tap Box1 \n tap Option_s \n play submit \n report activity.round.complete \n wait 3.2", 12, true},
    {"BackToTheHub", "tap Box1 \n tap Option_s \n play submit \n tap WrapUpContinue", 10, true},
};

struct LinksTest : JourneyTest, testing::WithParamInterface<Passage> {
  std::size_t Accepted(std::string_view path) {
    return std::ranges::count(App.Platform.Requests(path), 200, &Sample::Request::Status);
  }
};

TEST_P(LinksTest, NothingThatTheLastChildBeganOpensAndNoEndIsLost) {
  Json lessonOfOneRound = StartOf("hear-the-start");
  Json& rounds = lessonOfOneRound["activity_info"]["RoundData"]["Rounds"];
  rounds = Json::array({rounds[0]});
  App.Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(lessonOfOneRound)).On("/Activity/Start/"));
  App.Platform.Offer({"hear-the-start"});
  Player.Play("start \n see Sign in");
  std::vector<std::string> opened;
  The<Scenes>().Opened.Add([&] { opened.push_back(The<Scenes>().Current().Name()); });

  for (int tenth = 0; tenth < GetParam().Tenths; ++tenth) {
    SCOPED_TRACE(Format("{0} tenths of a second later", tenth));
    Player.Play(PupilsLink);
    Player.Play(GetParam().Lead);
    App.Pass(tenth * 0.1s);
    Player.Play(BadLink);
    App.Pass(0.2s);
    opened.clear();
    auto starts = App.Platform.Requests("/Activity/Start/").size();

    Player.Play("see This link no longer works \n wait 1.5");
    EXPECT_TRUE(Sight::Shows("Sign in"));
    EXPECT_THAT(opened, Each("KeldraLogin_LoginScene"));
    EXPECT_THAT(App.Platform.Requests("/Activity/Start/"), SizeIs(starts));
    EXPECT_EQ(Accepted("/Activity/End/"), Player.Reported.Events("activity.complete").size());
    EXPECT_THAT(TakeErrors(),
                Each(testing::AnyOf(HasSubstr("LoginAPIProcessor"), HasSubstr("Activity Preloader Failed"))));
  }
  EXPECT_EQ(Accepted("/Activity/End/") > 0, GetParam().HasEnds);
}

INSTANTIATE_TEST_SUITE_P(Passage, LinksTest, testing::ValuesIn(Passages), testing::PrintToStringParamName());

}  // namespace
}  // namespace Journeys
