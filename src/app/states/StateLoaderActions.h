#pragma once
#include "app/states/StateLoader.h"

namespace Ombrel::ApplicationStateLoader {

// The one way to change the app's state.
class StateLoaderActions final : public Host::Object {
 public:
  explicit StateLoaderActions(Host::Injected<StateLoader> stateLoader) : _stateLoader(std::move(stateLoader)) {}

  // Puts the configuration into the state container, shows its loading screen, and opens its scene, which
  // dismisses the screen. It never fails, but answers whether the state was entered: if not, the cause is
  // in the log and the screen is still up.
  Host::Task<bool> LoadState(Host::Shared<ApplicationFramework::StateConfiguration> stateConfiguration,
                             Host::CancelToken cancellationToken = {}) {
    return _stateLoader->LoadState(std::move(stateConfiguration), std::move(cancellationToken));
  }

  void Dispose() override { _stateLoader->Dispose(); }

 private:
  Host::Injected<StateLoader> _stateLoader;
};

}  // namespace Ombrel::ApplicationStateLoader
