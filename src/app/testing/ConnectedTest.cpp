/*
 * Starts a sample platform, points the app's settings at it and binds the services that activities
 * need on top of the basic ones. Sound, the service client and analytics are then started, so a
 * test begins with a running analytics session but no user. Tests steer the platform's answers and
 * read back what it received.
 */
#include "app/testing/ConnectedTest.h"

#include "app/activity-events/ActivityEvents.h"
#include "app/activity-events/ActivityFailedEvent.h"
#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "app/analytics/KeldraAnalyticsServiceInstaller.h"
#include "app/audio/AudioService.h"
#include "app/audio/AudioServiceInstaller.h"
#include "app/config/AppSettings.h"
#include "app/config/KeldraServiceClientConfiguratorInstaller.h"
#include "app/session/IUserSessionService.h"
#include "app/session/KeldraUserSessionInstaller.h"
#include "host/assets/Resources.h"
#include "host/web/Web.h"

namespace Ombrel::Testing {

using namespace Host;
using namespace Shell;
using KeldraClientInfoConfiguration::ClientConfiguration::Data::AppSettings;

// The base class is complete before `Platform` is built, and `Platform` before the body asks for
// its URLs.
ConnectedTest::ConnectedTest() : Platform({.ContentFolders = {Folder() / "network"}}) {
  auto settings = The<Resources>().Load<AppSettings>(AppSettings::APP_SETTINGS_PATH);
  // Changed before any service is resolved below, so that those made from here on find the test's
  // platform and not the authored addresses.
  settings->ServerURL = Platform.ServerUrl();
  settings->ContentURL = Platform.ContentUrl();
  Services().BindValue(settings);  // so that it stays in memory as it is now

  Services().Bind<Core::ServiceClient::ServiceClient>();
  Services().Bind<ActivityFramework::ActivityEvents>();
  AudioService::AudioServiceInstaller::InstallBindings(Services());
  KeldraServiceClientConfiguratorInstaller::InstallBindings(Services());
  KeldraAnalyticsServiceInstaller::InstallBindings(Services());
  KeldraUserSessionInstaller::InstallBindings(Services());
  EventsFramework::BindEvents<ActivityFailedEvent>(Services());

  // Services are made from here on, so all bindings stand above. A constructor can't be a
  // coroutine, hence the blocking wait.
  Await(Get<AudioService::AudioService>()->Initialize(AudioService::Snapshots::Activity));
  Get<KeldraServiceClientConfigurator>()->Initialize();
  Get<IKeldraApplicationAnalyticsService>()->StartSession();
}

void ConnectedTest::BeginSession(const std::string& childId) {
  Get<IUserSessionService>()->SetUserSession(Make<UserSession>("sam", UserSession::UserTypes::Parent,
                                                               /*isSSOLogin=*/false, "token", "Sam",
                                                               ProfileList{Make<Profile>("mia", "Mia", 0, -1)}));
  // The session has the one profile "mia", so this is the only id that names a child of it. Left
  // empty, no child is selected here.
  if (!childId.empty()) Session()->SetProfile(childId);
}

Shared<IUserSession> ConnectedTest::Session() { return Get<IUserSessionService>()->GetUserSession(); }

void ConnectedTest::Answer(const std::string& path, std::string_view payloadJson) {
  // Takes the bare payload: the success reply is wrapped around it here, and applies to this path
  // alone.
  Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(ParseJson(payloadJson))).On(path));
}

std::vector<Json> ConnectedTest::Events(const std::string& type) {
  // Lets requests that are still under way reach the platform before its list is read.
  The<Web>().WaitForTransfers(10s);
  std::vector<Json> found;
  // One request carries a batch of events. If one brings types "a" and "b" and the next another
  // "a", asking for "a" gives two entries, in the order of the requests.
  for (auto& request : Platform.Requests("/Event/Log/"))
    for (auto& event : request.Arguments["events"])
      if (event["type"] == type) found.push_back(event["data"]);
  return found;
}

}  // namespace Ombrel::Testing
