/*
 * Builds the ground that the app's tests share: built-in content, a test loading screen as the
 * default, and the bindings of the app's basic services. Tests then enter states through the same
 * `StateLoaderActions` as the app does.
 */
#include "app/testing/AppTest.h"

#include "app/asset-loader/AddressableLoadingFrameworkInstaller.h"
#include "app/config/ClientConfigurationInstaller.h"
#include "app/content/ApplicationContentLoadingInstaller.h"
#include "app/events/ApplicationEventsInstaller.h"
#include "app/states/ApplicationStateLoaderInstaller.h"
#include "app/states/StateLoaderActions.h"
#include "content/BuiltInContent.h"
#include "host/assets/Resources.h"

namespace Ombrel::Testing {

using namespace Host;

// The delay is tied to the component's lifetime, so a screen that is destroyed does not leave it
// running.
Task<> TestLoadingScreen::Show() { co_await Delay(FadeTime, _lifetime); }
Task<> TestLoadingScreen::Hide() { co_await Delay(FadeTime, _lifetime); }

AppTest::AppTest() {
  The<Resources>().AddFolders(BuiltInContent());
  // Has to be known before the template below names it.
  TypeRegistry::Add<TestLoadingScreen>();
  auto screen = MakeTemplate(R"({"name": "DefaultLoadingScreen", "components": [{"type": "TestLoadingScreen"}]})");

  ApplicationEvents::Installers::ApplicationEventsInstaller::InstallBindings(Services());
  ApplicationStateLoader::Installers::ApplicationStateLoaderInstaller::InstallBindings(Services(), screen);
  AddressableLoadingFramework::Installers::AddressableLoadingFrameworkInstaller::InstallBindings(Services());
  ApplicationContentLoading::Installers::ApplicationContentLoadingInstaller::InstallBindings(Services());
  KeldraClientInfoConfiguration::ClientConfiguration::Installers::ClientConfigurationInstaller::InstallBindings(
      Services());
}

bool AppTest::LoadState(const std::string& sceneKey, const std::string& data) {
  // No loading screen is given, so the default one comes up. The configuration is read straight
  // from these fields, and only the scene has to exist as content.
  Json fields{{"_identifier", sceneKey}, {"_mainScene", sceneKey}, {"_data", data}};
  auto configuration = Read<Shared<ApplicationFramework::ApplicationStateConfiguration>>(fields);
  return Await(Get<ApplicationStateLoader::StateLoaderActions>()->LoadState(configuration));
}

// Searches by type, so it also finds a state's own screen if that is a `TestLoadingScreen`.
Ref<TestLoadingScreen> AppTest::ShownLoadingScreen() { return The<Scenes>().Find<TestLoadingScreen>(); }

}  // namespace Ombrel::Testing
