// From the real boot scene to the first screen.
#include "host/device/DeepLinks.h"
#include "host/device/Device.h"
#include "host/storage/Secrets.h"
#include "tests/JourneyTest.h"
#include "tests/child/Sight.h"

namespace Journeys {
namespace {

using namespace Host;
using Sample::Mishap;
using testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not;

struct StartUpTest : JourneyTest {
  std::string SignInAndEnd() {
    Player.Play("play teacher-signs-in");
    auto token = The<Secrets>().Text("user_token");
    App.End();
    App.Platform.ForgetRequests();
    return token;
  }

  // The paths of the requests; for analytics, the types of the events.
  std::vector<std::string> Sent() {
    std::vector<std::string> sent;
    for (auto& request : App.Platform.Requests())
      sent.push_back(request.Path == "/Event/Log/" ? request.Arguments["events"][0]["type"].get<std::string>()
                                                   : request.Path);
    return sent;
  }
};

TEST_F(StartUpTest, ASavedTokenLeadsToTheDefaultClassroom) {
  auto token = SignInAndEnd();
  Player.Play("start \n see Ladybugs \n wait 1");

  auto sent = Sent();
  ASSERT_EQ(sent.size(), 6u) << testing::PrintToString(sent);
  std::sort(sent.begin() + 1, sent.begin() + 3);  // these two leave in one frame
  EXPECT_THAT(sent, ElementsAre("/root.json", "/Resource/Enumerate/", "system.launch", "/User/ValidateLogin/",
                                "member.login", "area.transition"));

  auto check = App.Platform.Requests("/User/ValidateLogin/").at(0);
  EXPECT_EQ(check.Field("token"), token);
  EXPECT_EQ(check.Field("client_info"),
            R"({"application":"Lumora","version":"1.0.0","platform":"android","locale":"en_US"})");

  Json login = App.Platform.Requests("/Event/Log/").at(1).Arguments["events"][0];
  EXPECT_EQ(JsonText(login["data"]),
            R"({"member_id":"teacher-1","login_type":"teacher","credential_type":"token","success":true})");
  EXPECT_EQ(login["client_context"]["member_id"], "teacher-1");
  EXPECT_EQ(login["client_context"]["user_id"], "");

  auto area = Player.Reported.Events("area.transition").at(0);
  EXPECT_EQ(area["destination_id"], "KeldraChildSelection_ApplicationConfiguration");
  EXPECT_EQ(area["referrer"], "ShellStateLoader");
  EXPECT_TRUE(The<Device>().KeepsScreenAwake());
}

TEST_F(StartUpTest, WithThePlatformGoneAtTheTokenCheckThereIsAMessageAndSignIn) {
  SignInAndEnd();
  App.Start();
  while (App.Platform.Requests("/Resource/").empty()) App.Step();
  App.Platform.Stop();
  Player.Play("see We can't find your games \n tap PopupClose \n see Grown-ups, sign in");
  EXPECT_THAT(App.Platform.Requests("/User/"), IsEmpty());
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("ValidateToken")));
}

TEST_F(StartUpTest, NoSecretIsEverLoggedOrStoredInTheClear) {
  std::vector<std::string> secrets{"sunshine", "family-token", "student-code", SignInAndEnd()};
  auto expectNoneOnDisk = [&] {
    for (auto& file : std::filesystem::recursive_directory_iterator(App.DataFolder()))
      for (auto& secret : secrets)
        EXPECT_FALSE(file.is_regular_file() && Files::Read(file).find(secret) != std::string::npos) << file;
  };
  expectNoneOnDisk();

  // Failures say the most.
  for (auto mishap : {Mishap::Refuse(), Mishap::Nonsense()}) {
    App.Platform.Suffer(mishap.On("/User/"));
    Player.Play(R"(start lumora://open?provider=classlink&code=student-code
                   tap PopupClose
                   type Email teacher@example.com
                   type Password sunshine
                   tap SignInButton
                   see Can't reach Lumora)");
  }
  App.Platform.Recover();
  Player.Play(
      "link lumora://open?provider=homeschool&token=family-token&profile_uuid=ivy&profile_name=Ivy \n see Hello, Ivy");
  secrets.push_back(App.Platform.Requests("/Hub/Get/").at(0).Field("token").value());

  expectNoneOnDisk();
  EXPECT_THAT(TakeErrors(), Not(IsEmpty()));
  for (auto& secret : secrets) EXPECT_THAT(App.LogLines, Each(Not(HasSubstr(secret))));
}

TEST_F(StartUpTest, WithoutARunnerTheAppSaysSoAndOpensNothing) {
  Files::Replace(App.OverlayFolder() / "Boot.scene.json", R"({"installsIntoApp": true, "objects": [
    {"components": [{"type": "Ombrel.Shell.ShellInstaller", "_shellStateLoader": "Elsewhere"}],
     "children": [{"name": "Elsewhere", "components": [{"type": "Ombrel.Shell.ShellStateLoader"}]}]}]})");
  Player.Play("start \n wait 3");
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("[APPLICATION-RUNNER] Missing an application runner")));
  EXPECT_THAT(Sent(), ElementsAre("/root.json"));
}

TEST_F(StartUpTest, OpeningTheAppAgainOverTheNoticeOfAnOutageBeginsAnew) {
  for (std::string link : {"", "lumora://open?provider=classlink&code=student-code"}) {
    App.Platform.Stop();
    Player.Play("start \n see Server Communication Error");
    DeepLinks::HandOver("");
    Player.Play("wait 1 \n see Server Communication Error");
    App.Platform.Start();
    DeepLinks::HandOver(link);
    Player.Play(link.empty() ? "see Grown-ups, sign in" : "see Hello, Kai!");
    EXPECT_FALSE(Sight::Shows("Server Communication Error"));
    EXPECT_EQ(TakeErrors().size(), 2u);
  }
}

TEST_F(StartUpTest, WithoutTheRootDocumentTheOnlyWayOnIsToQuit) {
  for (auto mishap : {Mishap::Refuse(), Mishap::Nonsense()}) {
    App.Platform.Suffer(mishap.On("/root.json"));
    Player.Play("start \n see Server Communication Error \n wait 3 \n tap PopupButton Quit");
    EXPECT_FALSE(App.IsRunning());
    EXPECT_THAT(Sent(), Each("/root.json"));
    EXPECT_EQ(TakeErrors().size(), 1u);
  }
}

}  // namespace
}  // namespace Journeys
