#pragma once
#include "app/states/LoadingScreenActions.h"
#include "app/states/StateContainer.h"

namespace Ombrel::ApplicationStateLoader {

namespace Exceptions {
struct NullConfigurationException : Host::Exception {
  NullConfigurationException() : Exception("Configuration is null") {}
};
}  // namespace Exceptions

// Does the work of `StateLoaderActions`.
class StateLoader final : public Host::Object {
 public:
  static void Describe(Host::Description<StateLoader>& d);

  Host::Task<bool> LoadState(Host::Shared<ApplicationFramework::StateConfiguration> configuration,
                             Host::CancelToken cancellationToken);
  // None if the reference is unset, can't be loaded, or names no loading screen.
  static Host::Task<Host::TemplateOf<Loading::LoadingScreen>> UnpackLoadingScreen(
      Host::AssetReference<Host::Template> loadingScreenReference, Host::CancelToken cancellationToken);

  void Dispose() override { _loadingScreenActions = nullptr; }

 private:
  Host::Task<> Enter(Host::Shared<ApplicationFramework::StateConfiguration> configuration, Host::CancelToken token);

  Host::Injected<Loading::LoadingScreenActions> _loadingScreenActions;
  Host::Injected<StateContainer> _stateContainer;
};

}  // namespace Ombrel::ApplicationStateLoader
