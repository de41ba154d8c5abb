#pragma once
#include "app/states/StateConfiguration.h"

namespace Ombrel::ApplicationFramework {

// Knows the configuration of the current state, from before its scene loads.
class IStateContainer {
 public:
  virtual ~IStateContainer() = default;
  virtual Host::Shared<StateConfiguration> Configuration() const = 0;  // none before the first state
};

// The root of a scene that sets itself up from the state's data.
class IStateInitialization {
 public:
  virtual ~IStateInitialization() = default;
  virtual Host::Task<> Initialize() = 0;
};

}  // namespace Ombrel::ApplicationFramework
