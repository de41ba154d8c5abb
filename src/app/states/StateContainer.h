#pragma once
#include "app/states/IStateContainer.h"

namespace Ombrel::ApplicationStateLoader {

// Where the state loader puts the configuration of the state that it loads.
class StateContainer final : public Host::Object, public virtual ApplicationFramework::IStateContainer {
 public:
  static void Describe(Host::Description<StateContainer>& d) { d.Bases<IStateContainer>(); }

  Host::Shared<ApplicationFramework::StateConfiguration> Configuration() const override { return _configuration; }
  void SetConfiguration(Host::Shared<ApplicationFramework::StateConfiguration> configuration) {
    _configuration = std::move(configuration);
  }
  void Dispose() override { _configuration = nullptr; }

 private:
  Host::Shared<ApplicationFramework::StateConfiguration> _configuration;
};

}  // namespace Ombrel::ApplicationStateLoader
