#include "host/storage/Preferences.h"
#include "legacy/web/session/ReadingSessionService.h"
#include "legacy/web/session/SessionMiddlewares.h"
#include "legacy/web/session/SessionService.h"
#include "legacy/web/session/SubAccountService.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;
using namespace Ombrel::ApiServices;

namespace Ombrel::SessionServices {
namespace {

struct SessionsTest : Ombrel::Testing::LegacyWebTest {
  Injected<ITokenCache> Tokens() { return Get<ITokenCache>(); }
  bool IsOnDiskInTheClear(const std::string& text) {
    return std::ranges::any_of(std::filesystem::recursive_directory_iterator(Folder()), [&](auto& file) {
      return file.is_regular_file() && Files::Read(file.path()).find(text) != text.npos;
    });
  }
  void Listen(AccountStateChangedEvent& event) {
    event.Add([this](auto, auto args) {
      Heard.push_back(Format("{0} {1}", NameOf(args.SessionEventType), Tokens()->Get().Value));
    });
  }
  IPromise<> CallSomething() { return Get<IApiService>()->Request<IApiResponse<>>(ApiRequest::Post("user_login")); }
  static Shared<AccountLoginRequest> Mia() { return Make<AccountLoginRequest>("mia", "pw", "web"); }

  Lines Heard;  // each with the token at that moment
};

TEST_F(SessionsTest, TheTokenOfARefusalSignsTheNextCallAlsoAfterARestartAndIsSeenNowhere) {
  Logger->KeepsInfo = true;
  Refuse("user_login", 210001, "fresh-secret");
  EXPECT_THAT(FailureOf(CallSomething()), StartsWith("ApiRequestFailedException"));
  FailureOf(CallSomething());
  EXPECT_THAT(Logger->Take(), AllOf(Not(IsEmpty()), Each(Not(HasSubstr("fresh-secret")))));
  EXPECT_FALSE(IsOnDiskInTheClear("fresh-secret"));

  Restart();
  FailureOf(CallSomething());
  auto posts = Posts("user_login");
  EXPECT_FALSE(posts[0].Form.Find("token"));
  EXPECT_EQ(posts[1].Form.Find("token"), "fresh-secret");
  EXPECT_EQ(posts[2].Form.Find("token"), "fresh-secret");
  EXPECT_FALSE(Tokens()->HasAuthenticatedToken());
}

TEST_F(SessionsTest, NoOtherAnswerChangesTheToken) {
  Tokens()->Store({"kept"});
  auto refusal = [](int code, std::string token, std::string session) {
    return JsonText({{"token", token}, {"app_session_id", session}, {"payload", {{"error", {{"code", code}}}}}});
  };
  for (auto& reply : std::vector<Server::Reply>{{refusal(7, "new", "first")},
                                                {refusal(210001, "", "second")},
                                                {refusal(210001, "new", "third"), 500},
                                                {R"({"token": "new", "app_session_id": "fourth"})"},
                                                {R"({"success": true, "token": "new"})"},
                                                {"<html>"}}) {
    Web.Serve("/api/user_login", reply);
    FailureOf(CallSomething());
  }
  EXPECT_EQ(Tokens()->Get().Value, "kept");
  EXPECT_EQ(Get<ISessionInfoService>()->AppSessionId, "second");
  EXPECT_THAT(Logger->Take(), ElementsAre(HasSubstr("expected a new token after api request failed with code 210001")));
}

TEST_F(SessionsTest, APlainTokenOfAnOlderVersionMovesAmongTheSecrets) {
  The<Preferences>().SetText("token", "old-secret");
  The<Preferences>().SetText("token_is_auth", "true");
  EXPECT_FALSE(Tokens()->HasAuthenticatedToken());
  EXPECT_FALSE(IsOnDiskInTheClear("old-secret"));
  EXPECT_EQ(Tokens()->Get().Value, "old-secret");

  Tokens()->SetIsAuthenticationToken(true);
  EXPECT_TRUE(Tokens()->HasAuthenticatedToken());
  Tokens()->Remove();
  EXPECT_FALSE(Tokens()->HasToken() || Tokens()->HasAuthenticatedToken());
  EXPECT_EQ(The<Preferences>().Text("token_is_auth"), "True");
}

TEST_F(SessionsTest, ThePlainServiceTakesItsTokensFromTheEnvelopes) {
  Container->Bind<SessionService>();
  Injected<ISessionService> session = Get<SessionService>();
  Listen(session->StateChanged());
  EXPECT_EQ(FailureOf(session->ContinueSession()),
            "ContinueSessionException: Cannot continue session, no token present!");

  Answer("user_login", R"({"user_uuid": "u1"})", "member");
  EXPECT_EQ(Settled(session->StartSession(Mia()))->UserUuid, session->UserUuid());
  EXPECT_TRUE(Tokens()->HasAuthenticatedToken());
  Settled(session->ContinueSession());
  Settled(session->ValidatePassword(Make<AccountValidatePasswordRequest>("pw")));

  Answer("user_logout", "null", "nobody");
  Settled(session->EndSession(nullptr));
  EXPECT_FALSE(session->UserUuid() || Tokens()->HasAuthenticatedToken());
  EXPECT_FALSE(Posts("user_logout").at(0).Form.Find("arguments"));

  Settled(session->ResumeSession(Make<ResumeSessionRequest>()));
  EXPECT_EQ(JsonText(Arguments("user_resume_session").at(0)), R"({"resume_type":null})");
  EXPECT_TRUE(Tokens()->HasAuthenticatedToken());

  Answer("user_login", "null");
  Settled(session->StartSession(Mia()));
  EXPECT_THAT(Logger->Take(), ElementsAre(StartsWith("Fatal: SessionService.OnStartSession expected a token")));
  EXPECT_THAT(Heard, ElementsAre("SessionStarted member", "SessionStarted member", "SessionEnded member",
                                 "SessionStarted nobody"));
}

TEST_F(SessionsTest, AReadingLoginIsSentFourTimesSixSecondsApartAndEachLoginCountsAnew) {
  auto session = Get<ISessionService>();
  Listen(session->StateChanged());
  Refuse("member_login");
  auto began = The<Frames>().Time();
  EXPECT_THAT(FailureOf(session->StartSession(Mia())), StartsWith("ApiRequestFailedException"));
  EXPECT_NEAR((The<Frames>().Time() - began).count(), 18, 0.2);
  EXPECT_THAT(Posts("member_login"), SizeIs(4));

  auto login = session->StartSession(Mia());
  Step(2);
  Answer("member_login", R"({"user_uuid": "u1", "token": "member"})");
  Settled(login);
  EXPECT_THAT(ErrorReports(), ElementsAre("ERROR: Login attempt 1 out of 3 failed.  Exception - No (1). Retrying.",
                                          HasSubstr("2 out of 3"), HasSubstr("3 out of 3"), HasSubstr("1 out of 3")));
  EXPECT_THAT(Heard, ElementsAre("SessionStarted member"));

  auto first = session->UserUuid().value();
  EXPECT_THAT(first, MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
  Settled(session->StartSession(Mia()));
  EXPECT_NE(session->UserUuid(), first);
}

TEST_F(SessionsTest, AReadingSessionReportsMissingTokensAndOnlyItsLoginFailsForIt) {
  auto session = Get<ISessionService>();
  Answer("member_login", "{}", "in the envelope");
  EXPECT_THAT(FailureOf(session->StartSession(Mia())), HasSubstr("OnStartSession expected a token"));
  EXPECT_FALSE(Tokens()->HasToken());

  Settled(session->ResumeSession(nullptr));
  EXPECT_EQ(Posts("member_resume_session").at(0).Form.Find("arguments"), "[null]");

  auto logout = session->EndSession(nullptr);
  logout->RequestCancel();
  Settled(logout);
  EXPECT_THAT(ErrorReports(), ElementsAre(StartsWith("CRITICAL: SessionService.OnStartSession"),
                                          StartsWith("CRITICAL: SessionService.OnEndSession")));
  EXPECT_THROW(session->ValidatePassword(nullptr), NotImplementedException);
}

TEST_F(SessionsTest, AChildsProfileIsAskedOnceForEachLoginUnlessThatFails) {
  auto children = Get<ISubAccountService>();
  Listen(children->StateChanged);
  Refuse("user_get_my_profile");
  EXPECT_NE(FailureOf(children->GetProfile()), "");

  Answer("user_get_my_profile", R"({"name": "Mia", "player_level": 3})");
  auto profile = children->GetProfile();
  EXPECT_EQ(Settled(profile)->PlayerLevel, 3);
  EXPECT_EQ(children->GetProfile(), profile);

  auto finn = Make<SubAccountLoginRequest>();
  finn->UserUuid = "finn";
  Answer("user_login_subaccount", "{}", "child");
  auto login = children->LoginSubAccount(finn);
  finn->UserUuid = "changed meanwhile";
  EXPECT_NE(children->GetProfile(), profile);
  Settled(login);

  Answer("user_logout", "{}", "parent");
  Settled(children->Logout(nullptr));
  EXPECT_EQ(children->SubAccountId(), "finn");
  EXPECT_THAT(Heard, ElementsAre("SessionStarted child", "SessionEnded parent"));
}

TEST_F(SessionsTest, ChildrenAreCreatedListedAndDeleted) {
  auto children = Get<ISubAccountService>();
  auto finn = Make<SubAccountCreateRequest>();
  finn->Name = "Finn";
  finn->Avatar = {{"HatColour", "red"}};
  Answer("user_create_subaccount", R"({"subaccount_user_uuid": "F1"})");
  auto removal = Make<SubAccountDeleteRequest>();
  removal->Id = Settled(children->CreateSubAccount(finn))->SubaccountUserUuid;
  EXPECT_EQ(JsonText(Arguments("user_create_subaccount").at(0)),
            R"({"name":"Finn","birthday_month":0,"birthday_day":0,"birthday_year":0,)"
            R"("master_account_user_relationship_to_subaccount_user":null,"avatar":{"HatColour":"red"},)"
            R"("password":null,"academic_difficulty":null})");

  Answer("user_enumerate_subaccounts", R"({"subaccounts": {"F1": {"name": "Finn", "is_password_protected": true}}})");
  auto listed = Settled(children->EnumerateSubAccounts());
  EXPECT_TRUE(listed->Subaccounts.at("F1")->IsPasswordProtected);
  EXPECT_FALSE(listed->SubaccountLimit);

  Settled(children->DeleteSubAccount(removal));
  EXPECT_EQ(JsonText(Arguments("user_delete_subaccount").at(0)), R"({"id":"F1"})");
}

}  // namespace
}  // namespace Ombrel::SessionServices
