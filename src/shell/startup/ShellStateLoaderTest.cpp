#include "shell/startup/ShellStateLoader.h"

#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/popups/TroublePopups.h"
#include "host/device/DeepLinks.h"
#include "host/frame/Application.h"
#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/FullDisk.h"
#include "host/web/Web.h"
#include "shell/testing/ShellTest.h"
#include "shell/wrap-up/ReadingWrapUpScreenInstaller.h"

namespace Ombrel::Shell {
namespace {

using namespace Host;
using namespace Keldra::ChildSelection::PicturePassword::Events;
using ActivityRemoteLoader::Loader::IActivityRemoteLoaderService;
using testing::ElementsAre, testing::IsEmpty;

struct HeldKillSwitch : Object, virtual KillSwitch::IKillSwitchService {
  void CheckKillSwitch(Callback<> callback) override { Pass = callback; }
  Callback<> Pass;
};

struct MockLoader : Object, virtual IActivityRemoteLoaderService {
  MOCK_METHOD(void, ClearStartActivityPayloadCache, (), (override));
  MOCK_METHOD(Task<Payload>, GetStartActivityPayload, (std::string), (override));
  MOCK_METHOD(Task<>, LoadAndStartActivity, (std::string, bool), (override));
  MOCK_METHOD(Task<bool>, InitializeSystem, (), (override));
  MOCK_METHOD(Task<>, UnloadAndEndActivity, (), (override));
  MOCK_METHOD(Task<>, AbandonActivity, (), (override));
  MOCK_METHOD(Task<>, ReleaseLoadedAssets, (), (override));
  MOCK_METHOD(Task<>, OnQuitButton, (), (override));
};

// The flow over three empty scenes.
struct ShellStateLoaderTest : Ombrel::Testing::ShellTest {
  ShellStateLoaderTest() {
    AddState("KeldraLogin_LoginApplicationConfiguration", "SignIn");
    AddState("KeldraChildSelection_ApplicationConfiguration", "Children");
    AddState("KeldraHub_HubStateConfiguration", "Hub");
    ReadingWrapUpScreenInstaller::InstallBindings(Services());
    EventsFramework::BindEvents<HubEnterEvent, HubExitEvent, PicturePasswordSuccessEvent>(Services());
    Services().Bind<HubEvents>();
    Services().Bind<PicturePasswordEvents>();
    Services().BindValue(_killSwitch).As<KillSwitch::IKillSwitchService>();
    Services().BindValue(_loader).As<IActivityRemoteLoaderService>();
    EXPECT_CALL(*_loader, AbandonActivity).Times(testing::AnyNumber());
    KeldraPopupServiceInstaller::InstallBindings(Services());
    Await(Get<IKeldraPopupService>()->Initialize());
    The<Scenes>().Opened.Add([this] { _opened.push_back(The<Scenes>().Current().Name()); });
  }

  void AddState(const std::string& key, const std::string& scene) {
    AddContent(scene + ".scene.json", "{}");
    AddContent(key + ".asset.json", JsonText({{"type", "Ombrel.ApplicationFramework.ApplicationStateConfiguration"},
                                              {"_identifier", scene},
                                              {"_mainScene", scene}}));
  }
  void Launch(const std::string& link = "") {
    The<DeepLinks>().LaunchAddress = link;
    auto runner = SceneObject::Create("Runner")->Add<ShellStateLoader>();
    runner->Owner().SurviveSceneLoads();
    runner->RunApplication();
  }
  Lines Start(const std::string& link = "") {
    Launch(link);
    _killSwitch->Pass();
    return Opened();
  }
  void SaveSignIn(const std::string& token) {
    The<Secrets>().SetText("user_token", token);
    The<Preferences>().SetText("user_email", "teacher@example.com");
  }
  Lines StartAsChild() {
    SaveSignIn(SignIn()->Token());
    Start();
    Session()->SetProfile("mia");
    return After<PicturePasswordSuccessEvent>();
  }
  template <class Raised, class... A>
  Lines After(A... payload) {
    Get<Raised>()->RaiseEvent(payload...);
    return Opened();
  }
  Lines Opened() {
    StepFor(1s);
    return std::exchange(_opened, {});
  }

  Shared<HeldKillSwitch> _killSwitch = Make<HeldKillSwitch>();
  Shared<MockLoader> _loader = Make<testing::StrictMock<MockLoader>>();
  Lines _opened;
};

TEST_F(ShellStateLoaderTest, LeadsFromSignInToTheHubAndBackOut) {
  EXPECT_THAT(Start(), ElementsAre("SignIn"));
  EXPECT_THAT(Platform.Requests("/User/"), IsEmpty());
  SignIn("mia");
  Get<ILoginService>()->TriggerLoginSuccess();
  EXPECT_THAT(Opened(), ElementsAre("Children"));
  EXPECT_THAT(After<PicturePasswordSuccessEvent>(), ElementsAre("Hub"));

  EXPECT_CALL(*_loader, UnloadAndEndActivity).Times(2);
  EXPECT_THAT(After<ApplicationEvents::ActivityEndEvent>(), IsEmpty());
  EXPECT_THAT(After<ApplicationEvents::ActivityCancelEvent>(), IsEmpty());
  EXPECT_THAT(After<WrapUpScreenEndEvent>(), ElementsAre("Hub"));
  EXPECT_THAT(After<HubExitEvent>(), ElementsAre("Children"));

  Get<ILoginService>()->TriggerLogoutSuccess();
  EXPECT_THAT(Opened(), ElementsAre("SignIn"));
  EXPECT_FALSE(The<Secrets>().Has("user_token") || The<Preferences>().Has("user_email"));
  ASSERT_EQ(Events("area.transition").size(), 6u);
  EXPECT_EQ(JsonText(Events("area.transition")[2]),
            R"({"destination_id":"KeldraHub_HubStateConfiguration","destination_name":"Hub",)"
            R"("referrer":"ShellStateLoader","source_id":null,"source_name":null})");
}

TEST_F(ShellStateLoaderTest, AReleaseBuildAnnouncesItsLaunchAndLogsOnlyWhatIsWrong) {
  The<Application>().IsDevelopmentBuild = false;
  TakeLog();
  Launch();
  ASSERT_EQ(Events("system.launch").size(), 1u) << "before the kill switch has answered";
  EXPECT_EQ(Events("system.launch")[0]["app_info"]["app_name"], The<Application>().ProductName);
  Log::Warning("wrong");
  EXPECT_THAT(TakeLog(), ElementsAre("wrong"));
}

TEST_F(ShellStateLoaderTest, ASavedTokenThatIsRefusedLeadsToSignIn) {
  SaveSignIn("T1");
  EXPECT_THAT(Start(), ElementsAre("SignIn"));
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::Not(IsEmpty()));
}

TEST_F(ShellStateLoaderTest, ASavedTokenThatNobodyChecksIsTriedAgain) {
  SaveSignIn(SignIn()->Token());
  Host::Testing::Finger finger(*this);
  Platform.Suffer(Sample::Mishap::Refuse().On("/User/").Times(2));
  EXPECT_THAT(Start(), IsEmpty());
  for (auto opened : {Lines{}, Lines{"Children"}}) {
    finger.Tap(Find("PopupButton Try Again"));
    EXPECT_EQ(Opened(), opened);
  }
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::SizeIs(2));
}

TEST_F(ShellStateLoaderTest, WhoeverDoesNotTryAgainSignsIn) {
  SaveSignIn(SignIn()->Token());
  Platform.Suffer(Sample::Mishap::Nonsense().On("/User/"));
  EXPECT_THAT(Start(), IsEmpty());
  Host::Testing::Finger(*this).Tap(Find("PopupClose"));
  EXPECT_THAT(Opened(), ElementsAre("SignIn"));
  TakeLog();
}

TEST_F(ShellStateLoaderTest, APupilsLinkOpensTheHubAndLeavingItQuits) {
  EXPECT_THAT(Start("lumora://open?provider=classlink&code=student-code"), ElementsAre("Hub"));
  EXPECT_EQ(Session()->SelectedProfile()->Id(), "kai");
  EXPECT_EQ(Events("member.login").at(0)["credential_type"], "classlink");
  EXPECT_EQ(Events("user.login").at(0)["source"], "ssostudent");
  EXPECT_FALSE(The<Secrets>().Has("user_token"));

  EXPECT_THAT(After<HubExitEvent>(), IsEmpty());
  EXPECT_FALSE(The<Application>().IsPlaying() || The<Preferences>().Has("provider"));
}

TEST_F(ShellStateLoaderTest, APupilWithoutAProfileIsAskedToSignIn) {
  Answer("/User/SsoLogin/", R"({"user_info": {"user_type": "ssostudent"}})");
  EXPECT_THAT(Start("lumora://open?provider=clever&code=x"), ElementsAre("SignIn"));
}

TEST_F(ShellStateLoaderTest, ALinkWaitsForTheKillSwitchAndIsUsedOnce) {
  Launch();
  The<DeepLinks>().Receive(
      "lumora://open?provider=homeschool&token=family-token&profile_uuid=finn&profile_name=Finn%20G");
  EXPECT_THAT(Opened(), IsEmpty());
  _killSwitch->Pass();
  EXPECT_THAT(Opened(), ElementsAre("Hub"));
  ASSERT_EQ(Platform.Requests("/User/").size(), 1u);
  EXPECT_EQ(Platform.Requests("/User/")[0].Arguments["profile_name"], "Finn%20G");
  EXPECT_EQ(Session()->Name(), "Finn G");
  EXPECT_EQ(Session()->SelectedProfile()->Id(), "finn");
}

TEST_F(ShellStateLoaderTest, ALinkThatSignsNobodyInLeadsToSignIn) {
  EXPECT_THAT(Start("lumora://open?provider=clever&code=wrong"), ElementsAre("SignIn"));
  The<DeepLinks>().Receive("lumora://open?provider=clever&code=teacher-code");
  EXPECT_THAT(Opened(), ElementsAre("Children"));
  for (auto query : {"provider=Clever&code=teacher-code", "provider=clever", "provider=homeschool&code=x"}) {
    The<DeepLinks>().Receive(std::string("lumora://open?") + query);
    EXPECT_THAT(Opened(), IsEmpty()) << query << ": any web page can open such a link";
  }
  The<DeepLinks>().Receive("lumora://open?provider=homeschool&token=wrong");
  EXPECT_THAT(Opened(), ElementsAre("SignIn"));
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::Not(IsEmpty()));
}

TEST_F(ShellStateLoaderTest, ALinkThatNobodyAnswersIsToldAndTriedAgain) {
  Platform.Stop();
  EXPECT_THAT(Start("lumora://open?provider=classlink&code=student-code"), IsEmpty());
  Host::Testing::Finger finger(*this);
  finger.Tap(Find("PopupButton Try Again"));
  StepFor(1s);
  EXPECT_THAT(Find<Label>("PopupBody")->Text(), testing::HasSubstr("check the connection"));
  Platform.Start();
  finger.Tap(Find("PopupButton Try Again"));
  EXPECT_THAT(Opened(), ElementsAre("Hub"));

  Platform.Stop();
  The<DeepLinks>().Receive("lumora://open?provider=clever&code=teacher-code");
  StepFor(1s);
  finger.Tap(Find("PopupClose"));
  EXPECT_THAT(Opened(), ElementsAre("SignIn"));
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::Each(testing::HasSubstr("General Api error")));
}

TEST_F(ShellStateLoaderTest, OnlyTheNewestSignOnCounts) {
  auto overtake = [&](const std::function<void()>& signOn) {
    Platform.Suffer(Sample::Mishap::Slow(60s).On("/User/").Times(1));
    The<Web>().WaitsForTransfers = false;
    auto earlier = Platform.Requests("/User/").size();
    signOn();
    StepUntil([&] { return Platform.Requests("/User/").size() > earlier; }, 3600s);
    The<DeepLinks>().Receive("lumora://open?provider=classlink&code=student-code");
    StepUntil([&] { return !_opened.empty() && _opened.back() == "Hub"; }, 3600s);
    _opened.clear();

    Platform.Recover();
    The<Web>().WaitsForTransfers = true;
    EXPECT_THAT(Opened(), IsEmpty());
    EXPECT_EQ(Session()->SelectedProfile()->Id(), "kai");
    EXPECT_FALSE(The<Secrets>().Has("user_token"));
  };
  SaveSignIn(SignIn()->Token());
  overtake([&] { Start(); });
  overtake([] { The<DeepLinks>().Receive("lumora://open?provider=clever&code=teacher-code"); });
  overtake([&] { Get<ILoginService>()->LoginWithCredentials("teacher@example.com", "sunshine").Forget(); });
}

TEST_F(ShellStateLoaderTest, AnUnknownProviderFallsBackOnTheSavedTokenOnce) {
  SaveSignIn("T1");
  Answer("/User/", R"({"user_info": {"user_type": "parent", "attributes": {"name": "P"}}})");
  Launch("lumora://open?provider=unknown");
  _killSwitch->Pass();
  The<DeepLinks>().Receive("lumora://open?provider=unknown");
  EXPECT_THAT(Opened(), ElementsAre("Children"));
  EXPECT_EQ(Platform.Requests("/User/").size(), 1u);
}

TEST_F(ShellStateLoaderTest, TheEndOfASingleSignOnOpensNothingByItself) {
  EXPECT_THAT(Start("lumora://open?provider=classlink&code=student-code"), ElementsAre("Hub"));
  The<DeepLinks>().Receive("lumora://open?provider=clever&code=teacher-code");
  EXPECT_THAT(Opened(), ElementsAre("Children"));
  Get<ILoginService>()->TriggerLogoutSuccess();
  EXPECT_THAT(Opened(), IsEmpty());
  EXPECT_THAT(After<WayBackEvent>(ShellState::ChildSelection), ElementsAre("SignIn"));
}

TEST_F(ShellStateLoaderTest, AFastSignOnIsNotOvertakenByTheSignInScreen) {
  StartAsChild();
  Await(Get<ApplicationStateLoader::Loading::LoadingScreenActions>()->DismissLoadingScreen());
  The<DeepLinks>().Receive("lumora://open?provider=classlink&code=student-code");
  EXPECT_EQ(Opened().back(), "Hub");
}

TEST_F(ShellStateLoaderTest, ALinkClosesPopupsStopsSoundsAndWaitsForTheActivitysRelease) {
  StartAsChild();
  After<WayBackEvent>(ShellState::Activity);
  ASSERT_TRUE(Get<IKeldraPopupService>()->IsAnyPopupOpen());
  auto music = Get<AudioService::AudioService>()->PlaySound(Host::Testing::Tone("music", 30s), {});
  TaskSource<> release;
  EXPECT_CALL(*_loader, AbandonActivity)
      .WillOnce(testing::Return(release.Task()))  // at the sign-out
      .WillOnce(testing::Return(Task<>()));       // at the sign-in

  The<DeepLinks>().Receive("lumora://open?provider=classlink&code=student-code");
  EXPECT_THAT(Opened(), IsEmpty());
  EXPECT_FALSE(Get<IKeldraPopupService>()->IsAnyPopupOpen());
  EXPECT_EQ(music->State(), AudioService::SoundState::Stopped);
  release.Complete();
  EXPECT_THAT(Opened(), ElementsAre("Hub"));
}

TEST_F(ShellStateLoaderTest, NoPopupOutlastsItsActivity) {
  StartAsChild();
  EXPECT_CALL(*_loader, UnloadAndEndActivity).Times(2);
  auto popups = Get<IKeldraPopupService>();
  auto closes = [&](auto& end) {
    Await(popups->ShowGenericPopup(TroublePopups::ActivityFailed({})));
    end->RaiseEvent();
    return !popups->IsAnyPopupOpen();
  };
  auto events = Get<ActivityFramework::ActivityEvents>();
  EXPECT_TRUE(closes(events->ActivityEndEvent));
  EXPECT_TRUE(closes(events->ActivityCancelEvent));
}

TEST_F(ShellStateLoaderTest, TheWayBackTriesAScreenAgainAndThenLeadsPastIt) {
  EXPECT_THAT(StartAsChild(), ElementsAre("Hub"));
  EXPECT_THAT(After<WayBackEvent>(ShellState::Activity), IsEmpty());
  Host::Testing::Finger(*this).Tap(Find("PopupButton OK"));
  EXPECT_THAT(Opened(), ElementsAre("Hub"));
  {
    Host::Testing::FullDisk disk(0);
    EXPECT_THAT(After<WayBackEvent>(ShellState::Activity), IsEmpty());
  }
  EXPECT_THAT(Find<Label>("PopupBody")->Text(), testing::HasSubstr("check the disk"));
  Host::Testing::Finger(*this).Tap(Find("PopupButton OK"));
  EXPECT_THAT(Opened(), ElementsAre("Hub"));
  EXPECT_THAT(After<WayBackEvent>(ShellState::Hub), ElementsAre("Hub"));
  EXPECT_THAT(After<WayBackEvent>(ShellState::Hub), ElementsAre("Children"));
  EXPECT_THAT(After<WayBackEvent>(ShellState::ChildSelection), ElementsAre("Children"));
  EXPECT_THAT(After<WayBackEvent>(ShellState::ChildSelection), ElementsAre("SignIn"));
}

TEST_F(ShellStateLoaderTest, WhenNoStateOpensThePopupThatQuitsDoes) {
  for (auto scene : {"Hub", "SignIn"}) AddContent(std::string(scene) + ".scene.json", "broken");
  EXPECT_THAT(StartAsChild(), ElementsAre("Children"));
  EXPECT_EQ(Events("area.transition").size(), 2u);

  EXPECT_CALL(*_loader, OnQuitButton);
  Get<ILoginService>()->TriggerLogoutSuccess();
  EXPECT_THAT(Opened(), IsEmpty());
  EXPECT_FALSE(ShownLoadingScreen());
  EXPECT_EQ(TakeLog(LogLevel::Error).size(), 2u);
}

}  // namespace
}  // namespace Ombrel::Shell
