#include "app/popups/IKeldraPopupService.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "host/device/Browser.h"
#include "host/frame/Application.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/ui/Button.h"
#include "shell/activity-loading/ActivityRemoteProcessorInstaller.h"
#include "shell/kill-switch/IKillSwitchService.h"
#include "shell/kill-switch/KillSwitchInstaller.h"
#include "shell/parent-gate/IParentGate.h"
#include "shell/testing/ShellTest.h"

namespace Ombrel::KillSwitch {
namespace {

using namespace Host;
using Sample::Mishap;
using testing::ElementsAre, testing::IsEmpty, testing::SizeIs;

// A parent gate that the test answers.
struct HeldGate : Component, virtual Shell::IParentGate {
  static void Describe(Description<HeldGate>& d) { d.Name("HeldGate").Bases<IParentGate>(); }
  void Present(Callback<bool> callback) override { Questions.push_back(callback); }
  Task<bool> Present() override { co_return false; }

  std::vector<Callback<bool>> Questions;
};

struct KillSwitchTest : Ombrel::Testing::ShellTest {
  KillSwitchTest() {
    Shell::KeldraPopupServiceInstaller::InstallBindings(Services());
    ActivityRemoteLoader::Installers::ActivityRemoteProcessorInstaller::InstallBindings(Services());
    Installers::KillSwitchInstaller::InstallBindings(Services());
    Await(Get<Shell::IKeldraPopupService>()->Initialize());
  }

  void HoldGates() {
    TypeRegistry::Add<HeldGate>();
    AddContent("ParentGate_ParentGate.template.json", R"({"components": [{"type": "HeldGate"}]})");
  }

  void Check(const std::string& mode) {
    Platform.SetKillSwitch(mode);
    _passes = 0;
    Get<IKillSwitchService>()->CheckKillSwitch([this] { ++_passes; });
    StepFor(0.2s);
  }

  bool Shows(std::string_view name) { return bool(The<Scenes>().Find(name)); }

  void ClickTwice(std::string_view name) {
    auto button = Find<Button>(name);
    button->Click();
    button->Click();
    StepFor(0.2s);
  }

  Host::Testing::Finger _finger{*this};
  int _passes = 0;
};

TEST_F(KillSwitchTest, StartUpGoesOnUnlessThePlatformPlainlySaysOtherwise) {
  for (auto mode : {"none", "Soft", "HARD", ""}) {
    Check(mode);
    EXPECT_EQ(_passes, 1) << mode;
  }

  Platform.Suffer(Mishap::Refuse());
  Check("hard");
  EXPECT_EQ(_passes, 1);

  Platform.Suffer(Mishap::Nonsense());
  Check("hard");
  EXPECT_EQ(_passes, 1);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  EXPECT_FALSE(Shows("Notice"));
}

TEST_F(KillSwitchTest, TheSoftNoticeOffersToGoOnAlsoAfterTheWebsite) {
  HoldGates();
  Check("soft");
  Host::Testing::SavePicture("kill-switch-soft");
  _finger.Tap(Find("WebLoginButton"));
  StepFor(0.2s);
  The<Scenes>().Find<HeldGate>()->Questions.at(0)(true);
  EXPECT_THAT(The<Browser>().Opened(), ElementsAre("https://example.org/login"));
  EXPECT_EQ(_passes, 0);

  ClickTwice("StayHereButton");
  EXPECT_EQ(_passes, 1);
  EXPECT_FALSE(Shows("Notice"));
}

TEST_F(KillSwitchTest, TheHardNoticeStaysAndHasOneGateBeforeTheWebsite) {
  HoldGates();
  Check("hard");
  Host::Testing::SavePicture("kill-switch-hard");
  EXPECT_FALSE(Shows("StayHereButton"));

  ClickTwice("WebLoginButton");
  auto gate = The<Scenes>().Find<HeldGate>();
  ASSERT_THAT(gate->Questions, SizeIs(1));
  gate->Questions[0](false);
  EXPECT_THAT(The<Browser>().Opened(), IsEmpty());

  _finger.Tap(Find("WebLoginButton"));
  gate->Questions.at(1)(true);
  EXPECT_THAT(The<Browser>().Opened(), SizeIs(1));
  EXPECT_THAT(The<Scenes>().FindAll<HeldGate>(), SizeIs(1));
  EXPECT_TRUE(Shows("Notice"));
  EXPECT_EQ(_passes, 0);
}

TEST_F(KillSwitchTest, TheAppsOwnGateCoversTheNotice) {
  Check("soft");
  _finger.Tap(Find("WebLoginButton"));
  StepFor(1s);
  Host::Testing::SavePicture("kill-switch-gate");
  EXPECT_THROW(_finger.Tap(Find("StayHereButton")), Exception);
  EXPECT_THAT(The<Browser>().Opened(), IsEmpty());
}

TEST_F(KillSwitchTest, AGateThatFailsToLoadCanBeAskedForAgain) {
  Check("hard");
  AddContent("ParentGate_ParentGate.template.json", "torn");
  for (int tap = 0; tap < 2; ++tap) {
    _finger.Tap(Find("WebLoginButton"));
    StepFor(0.2s);
    EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  }
}

TEST_F(KillSwitchTest, WithoutAUsableNoticeOnlyTheHardModeBlocks) {
  for (auto notice : {"torn", R"({"name": "Notice"})"}) {
    AddContent("KillSwitch_Soft.template.json", notice);
    Check("soft");
    EXPECT_EQ(_passes, 1) << notice;
    EXPECT_FALSE(Shows("Notice"));
  }

  AddContent("KillSwitch_Hard.template.json", "torn");
  Check("hard");
  StepFor(1s);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(3));
  Host::Testing::SavePicture("kill-switch-without-notice");
  _finger.Tap(Find("PopupButton Quit"));
  EXPECT_FALSE(The<Application>().IsPlaying());
  EXPECT_EQ(_passes, 0);
}

}  // namespace
}  // namespace Ombrel::KillSwitch
