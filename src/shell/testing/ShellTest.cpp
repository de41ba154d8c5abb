#include "shell/testing/ShellTest.h"

#include "app/activity-events/ActivityEvents.h"
#include "app/audio/AudioService.h"
#include "app/audio/AudioServiceInstaller.h"
#include "app/config/AppSettings.h"
#include "host/assets/Resources.h"
#include "host/web/Web.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "shell/activity-loading/ActivityFailedEvent.h"
#include "shell/analytics/KeldraAnalyticsServiceInstaller.h"
#include "shell/session/KeldraUserSessionInstaller.h"
#include "shell/signin/KeldraLoginInstaller.h"
#include "shell/signin/LoginService.h"
#include "shell/startup/KeldraServiceClientConfiguratorInstaller.h"
#include "shell/startup/ShellGlobalSystemsInitializer.h"

namespace Ombrel::Testing {

using namespace Host;
using namespace Shell;
using KeldraClientInfoConfiguration::ClientConfiguration::Data::AppSettings;

ShellTest::ShellTest() : Platform({.ContentFolders = {Folder() / "network"}}) {
  auto settings = The<Resources>().Load<AppSettings>(AppSettings::APP_SETTINGS_PATH);
  settings->ServerURL = Platform.ServerUrl();
  settings->ContentURL = Platform.ContentUrl();
  Services().BindValue(settings);  // so that it stays in memory as it is now

  Services().Bind<Core::ServiceClient::ServiceClient>();
  Services().Bind<ActivityFramework::ActivityEvents>();
  ThemeService::Installers::ThemeFrameworkInstaller::InstallBindings(Services());
  AudioService::AudioServiceInstaller::InstallBindings(Services());
  KeldraServiceClientConfiguratorInstaller::InstallBindings(Services());
  KeldraLoginInstaller::InstallBindings(Services());
  KeldraAnalyticsServiceInstaller::InstallBindings(Services());
  KeldraUserSessionInstaller::InstallBindings(Services());
  EventsFramework::BindEvents<WayBackEvent, ActivityFailedEvent>(Services());

  Get<WayBackEvent>()->Register([this](ShellState failed) { WaysBack.push_back(failed); });
  Await(Get<AudioService::AudioService>()->Initialize(AudioService::Snapshots::Activity));
  Services().Create<ShellGlobalSystemsInitializer>()->Initialize();
}

Shared<IUserSession> ShellTest::SignIn(const std::string& childId) {
  EXPECT_TRUE(Await(Get<ILoginService>()->LoginWithCredentials("teacher@example.com", "sunshine")).Succeeded);
  if (!childId.empty()) {
    Session()->SelectAllClassrooms();
    Session()->SetProfile(childId);
  }
  return Session();
}

Shared<IUserSession> ShellTest::Session() { return Get<IUserSessionService>()->GetUserSession(); }

void ShellTest::Answer(const std::string& path, std::string_view payloadJson) {
  Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(ParseJson(payloadJson))).On(path));
}

std::vector<Json> ShellTest::Events(const std::string& type) {
  The<Web>().WaitForTransfers(10s);
  std::vector<Json> found;
  for (auto& request : Platform.Requests("/Event/Log/"))
    for (auto& event : request.Arguments["events"])
      if (event["type"] == type) found.push_back(event["data"]);
  return found;
}

}  // namespace Ombrel::Testing
