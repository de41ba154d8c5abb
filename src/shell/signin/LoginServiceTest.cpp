#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"
#include "shell/signin/ILoginService.h"
#include "shell/signin/ThirdPartyLoginLink.h"
#include "shell/testing/ShellTest.h"

namespace Ombrel::Shell {
namespace {

using namespace Host;
using testing::ElementsAre;

struct LoginServiceTest : Ombrel::Testing::ShellTest {
  Injected<ILoginService> _login = Get<ILoginService>();
};

TEST_F(LoginServiceTest, APasswordSignsInAndACheckOfItChangesNothing) {
  auto refused = Await(_login->LoginWithCredentials("parent@example.com", "wrong"));
  EXPECT_EQ(refused.ErrorMessage, "Client side Api error");
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::Contains(testing::AllOf(testing::HasSubstr("Client side Api error"),
                                                                         testing::HasSubstr("/User/Login/"))));
  EXPECT_TRUE(Await(_login->VerifyLoginWithCredentials("parent@example.com", "rainbow")).Succeeded);
  EXPECT_FALSE(refused.Succeeded || Session() || The<Secrets>().Has("user_token") ||
               The<Preferences>().Has("user_email"));

  The<Preferences>().SetText("provider", "homeschool");
  EXPECT_TRUE(Await(_login->LoginWithCredentials("parent@example.com", "rainbow")).Succeeded);
  EXPECT_EQ(
      Platform.Requests("/User/Login/").back().Field("arguments"),
      R"({"credential":{"username":"parent@example.com","password":"rainbow","username_type":"email","country_abbrv":null}})");
  EXPECT_EQ(Session()->Name(), "Sam Parker");
  EXPECT_EQ(Session()->Profiles().at(0)->PicturePassword(), 2);
  EXPECT_EQ(The<Secrets>().Text("user_token"), Session()->Token());
  EXPECT_EQ(The<Preferences>().Text("user_email"), "parent@example.com");
  EXPECT_FALSE(The<Preferences>().Has("provider"));
  ASSERT_EQ(Events("member.login").size(), 1u);
  EXPECT_EQ(Events("member.login")[0]["credential_type"], "credentials");
  EXPECT_EQ(Platform.Requests("/Event/Log/").back().Field("token"), Session()->Token());

  _login->TriggerLogoutSuccess();
  Await(_login->VerifyLoginWithCredentials("parent@example.com", "rainbow"));
  EXPECT_EQ(Platform.Requests("/User/Login/").back().Field("token"), std::nullopt);
}

TEST_F(LoginServiceTest, ATeacherBeginsInTheDefaultClassroom) {
  const std::pair<const char*, const char*> cases[] = {
      {R"("c2")", "Two"}, {R"("All")", "All"}, {R"("gone")", "One"}, {R"("")", "One"}, {"null", "One"}};
  for (auto [wanted, selected] : cases) {
    Answer(
        "/User/",
        Replace(
            R"({"user_info": {"user_type": "teacher", "attributes": {"name": "T", "default_classroom_id": WANTED}, "classroom_info": [
      {"classroom_id": "c1", "attributes": {"name": "One"}}, {"classroom_id": "c2", "attributes": {"name": "Two"}}]}})",
            "WANTED", wanted));
    EXPECT_EQ(SignIn()->SelectedClassroom()->Name(), selected) << wanted;
  }
  Answer("/User/", R"({"user_info": {"user_type": "teacher", "attributes": {"name": "T"}}})");
  EXPECT_FALSE(SignIn()->SelectedClassroom());
}

TEST_F(LoginServiceTest, AReplyThatMakesNoSessionLeavesNoToken) {
  Answer("/User/", R"({"token": "T1", "user_info": {"user_type": "parent"}})");
  EXPECT_THROW(Await(_login->LoginWithCredentials("a", "b")), KeyNotFoundException);
  EXPECT_FALSE(Session() || The<Secrets>().Has("user_token"));
}

TEST(ThirdPartyLoginLinkTest, TakesValuesAsTheyAreWritten) {
  auto fields = [](std::string_view text) {
    auto link = ThirdPartyLoginLink::FromDeepLinkString(text);
    return std::vector{link.Provider, link.Code, link.Token, link.ProfileId, link.ProfileName};
  };
  EXPECT_THAT(
      fields("lumora://open??provider=a&&provider=clever&code=x=y==&token&profile_uuid=&profile_name=Ivy%20G#end"),
      ElementsAre("clever", "x=y==", "", "", "Ivy%20G"));
  for (auto link :
       {"lumora://?provider=clever", "lumora:///sso?provider=clever", "https://example.org?provider=clever"})
    EXPECT_EQ(fields(link)[0], "clever") << link;
  EXPECT_THAT(fields("provider=clever"), testing::Each(""));
}

}  // namespace
}  // namespace Ombrel::Shell
