#include "shell/signin/LoginUIController.h"

#include "app/states/StateConfiguration.h"
#include "app/states/StateLoaderActions.h"
#include "host/device/Browser.h"
#include "host/frame/Chance.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/web/Web.h"
#include "host/window/Screen.h"
#include "shell/signin/SsoLoginService.h"
#include "shell/testing/ShellTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel;
using namespace Ombrel::Shell;
using Sample::Mishap;

struct SignInScreen : Ombrel::Testing::ShellTest {
  SignInScreen() {
    Get<ILoginService>()->OnLoginSuccess([this] {
      EXPECT_FALSE(Find("LoginPanel")->IsActive());
      ++SignIns;
    });
  }

  void LoadScene() {
    auto state = Load<ApplicationFramework::ApplicationStateConfiguration>("KeldraLogin_LoginApplicationConfiguration");
    ASSERT_TRUE(Await(Get<ApplicationStateLoader::StateLoaderActions>()->LoadState(state)));
  }

  void Open() {
    LoadScene();
    StepUntil([&] { return !ShownLoadingScreen(); });
  }

  void Submit(const std::string& password) {
    Find<InputField>("Email")->SetText("");
    Find<InputField>("Password")->SetText("");
    Hand.Type(Find("Email"), "teacher@example.com");
    Hand.Type(Find("Password"), password);
    Hand.Tap(Find("SignInButton"));
    Step(5);
  }

  std::string ErrorLine() { return Find<Label>("LoginError")->Text(); }

  Finger Hand{*this};
  int SignIns = 0;
};

TEST_F(SignInScreen, AGrownUpSignsInWithTheKeyboard) {
  Open();
  for (PixelSize size : {PixelSize{1024, 768}, {1600, 720}, {1280, 800}}) {
    The<Screen>().SetSize(size);
    Step();
    SavePicture(Format("sign-in-{0}", size.x));
  }

  Hand.Type(Find("Email"), "teacher@example.com");
  Hand.PressKey(Key::Return);
  The<Keyboard>().Type("sunshine");
  Hand.PressKey(Key::Return);

  StepUntil([&] { return SignIns == 1; });
  EXPECT_EQ(Session()->UserType(), "teacher");
}

TEST_F(SignInScreen, EveryFailureShowsTheErrorLineAndGivesTheFormBack) {
  Open();
  auto answer = [](const char* payload) { return Mishap::Answer(Sample::Reply::Success(ParseJson(payload))); };
  const std::pair<Mishap, bool> failures[] = {
      {Mishap::Refuse(401), true},
      {Mishap::Refuse(500), true},
      {Mishap::Refuse(503), false},
      {Mishap::Nonsense(), false},
      {Mishap::CutOff(), false},
      {answer(R"({"token": "t", "user_info": 7})"), false},
      {answer(R"({"token": "t", "user_info": {"user_type": "parent"}})"), false},
  };
  for (auto& [mishap, isRefusal] : failures) {
    Platform.Suffer(mishap.On("/User/Login/").Times(1));
    Submit("sunshine");

    EXPECT_EQ(ErrorLine(), isRefusal ? "Incorrect email or password" : LoginResponse::NoAnswerText);
    EXPECT_TRUE(Find<InputField>("Password")->HasFocus());
    EXPECT_EQ(Find<InputField>("Password")->Text(), isRefusal ? "" : "sunshine");
    EXPECT_FALSE(TakeLog(LogLevel::Error).empty());
    EXPECT_EQ(SignIns, 0);
  }
  Platform.Stop();
  Submit("sunshine");
  EXPECT_EQ(ErrorLine(), LoginResponse::NoAnswerText);
  EXPECT_FALSE(TakeLog(LogLevel::Error).empty());
  SavePicture("sign-in-error");
  Platform.Start();

  Submit("sunshine");
  EXPECT_EQ(ErrorLine(), "");
  EXPECT_EQ(SignIns, 1);
}

TEST_F(SignInScreen, ASecondTapStartsNoSecondRequest) {
  Open();
  Find<Button>("SignInButton")->Click();
  Find<Button>("SignInButton")->Click();
  EXPECT_FALSE(Find<InputField>("Email")->IsUsable());
  EXPECT_TRUE(Find<Button>("ForgotPassword")->IsUsable());

  StepUntil([&] { return !ErrorLine().empty(); });
  EXPECT_EQ(Platform.Requests("/User/Login/").size(), 1u);
  TakeLog();
}

TEST_F(SignInScreen, ShowsThatAnAnswerIsAwaitedWhoeverAsks) {
  Open();
  The<Web>().WaitsForTransfers = false;
  Platform.Suffer(Mishap::Slow(60s).On("/User/"));
  for (bool isLink : {false, true}) {
    isLink ? Get<SsoLoginService>()->SignOn({.Provider = "clever", .Code = "wrong"}).Forget()
           : Find<Button>("SignInButton")->Click();
    Step();
    EXPECT_TRUE(Find("Waiting")->IsActive());
  }
  Platform.Recover();
  PollUntil([&] { return !Find("Waiting")->IsActive(); });
  Step();
  EXPECT_THAT(ErrorLine(), testing::StartsWith("This link no longer works"));
  for (PixelSize size : {PixelSize{1024, 768}, {1600, 720}, {1280, 800}}) {
    The<Screen>().SetSize(size);
    Step();
    SavePicture(Format("sign-in-link-{0}", size.x));
  }
  TakeLog();
}

TEST_F(SignInScreen, WebPagesOpenOnlyBehindTheParentGate) {
  Open();
  for (auto [link, answer] : {std::pair{"ForgotPassword", "41"}, {"PrivacyPolicy", "42"}, {"ForgotPassword", "42"}}) {
    The<Chance>().Script({6, 7});
    Hand.Tap(Find(link));
    Hand.Type(Find("GateAnswer"), answer);
    SavePicture("parent-gate");
    Hand.Tap(Find("GateContinue"));
  }
  EXPECT_THAT(The<Browser>().Opened(),
              testing::ElementsAre(testing::EndsWith("/keldra-privacy/"), testing::EndsWith("/password/request")));
}

TEST_F(SignInScreen, WithoutItsGateItStaysCoveredAndTakesTheWayBack) {
  AddContent("ParentGate_ParentGate.template.json", "{}");
  LoadScene();
  StepFor(1s);

  EXPECT_EQ(WaysBack, std::vector{ShellState::SignIn});
  EXPECT_TRUE(ShownLoadingScreen());
  EXPECT_EQ(TakeLog(LogLevel::Error).size(), 1u);
}

}  // namespace
