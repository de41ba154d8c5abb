/*
 * Enters a state in a fixed order: its configuration goes into the container, its loading screen
 * comes up, its scene is downloaded and then opened. A failure on the way ends up in the log and
 * as false. Trouble with the screen's template only leads to the default screen.
 */
#include "app/states/StateLoader.h"

#include "host/assets/Assets.h"

namespace Ombrel::ApplicationStateLoader {

using namespace Host;
using ApplicationFramework::StateConfiguration;
using Loading::LoadingScreen;

void StateLoader::Describe(Description<StateLoader>& d) {
  d.Inject(&StateLoader::_loadingScreenActions, &StateLoader::_stateContainer);
}

Task<bool> StateLoader::LoadState(Shared<StateConfiguration> configuration, CancelToken cancellationToken) {
  if (Error error = co_await Enter(configuration, cancellationToken).Outcome()) {
    Log::Exception(error);
    co_return false;
  }
  // Comes after the new scene has opened, when what only the old one used can go.
  co_await The<Assets>().UnloadUnused();
  co_return true;
}

Task<> StateLoader::Enter(Shared<StateConfiguration> configuration, CancelToken token) {
  if (!configuration) throw Exceptions::NullConfigurationException();
  // Must precede the scene, whose components may read the configuration as they are created. It
  // stays set if a later step fails.
  _stateContainer->SetConfiguration(configuration);

  auto screenTemplate = co_await UnpackLoadingScreen(configuration->LoadingScreen(), token);
  Ref<LoadingScreen> screen = co_await _loadingScreenActions->ShowAndReturnLoadingScreen(screenTemplate);
  // Used for both steps below, so the screen sees the progress start over. The screen may be none
  // from the start or vanish during the load.
  Assets::Progress progress = [screen](float value) {
    if (screen) screen->Report(value);
  };
  co_await configuration->MainScene().Download(progress, token);
  co_await The<Assets>().OpenScene(configuration->MainScene().Key(), progress, token);
}

Task<TemplateOf<LoadingScreen>> StateLoader::UnpackLoadingScreen(AssetReference<Template> loadingScreenReference,
                                                                 CancelToken cancellationToken) {
  if (!loadingScreenReference.IsKeyValid()) co_return nullptr;
  if (Error error = co_await loadingScreenReference.Load(cancellationToken).Outcome()) {
    Log::Exception(error);
    co_return nullptr;
  }
  auto loaded = loadingScreenReference.Loaded();
  // A template without a `LoadingScreen` on its root counts as none.
  co_return loaded->Root().Get<LoadingScreen>() ? loaded : nullptr;
}

}  // namespace Ombrel::ApplicationStateLoader
