#pragma once
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::GameSdk::V1 {

// Binds the factories of the game model and what they share.
class GameSdkBootstrap final : public Host::Object, public virtual IBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

// Binds those, and the services that outlive a single game. For the legacy app's own container.
class GameServicesBootstrap final : public Host::Object, public virtual IBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::GameSdk::V1
