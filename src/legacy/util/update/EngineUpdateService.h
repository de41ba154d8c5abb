#pragma once
#include <array>
#include <memory>
#include <vector>

#include "host/core/Duration.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel::Keldra::Reading::Utilities {

// Hands the host's steps on, from an object of its own that survives scene loads. A callback that throws ends
// that step's round.
class EngineUpdateService final : public Host::Component, public virtual IUpdateService {
 public:
  static void Describe(Host::Description<EngineUpdateService>& d) { d.Bases<IUpdateService>(); }
  static Host::Ref<EngineUpdateService> Create();

  void AddUpdateCallback(UpdateType type, UpdateCallback callback) override;
  void RemoveUpdateCallback(UpdateType type, const UpdateCallback& callback) override;
  void Dispose() override;

 private:
  using Chain = std::vector<UpdateCallback>;

  void OnCreated() override;
  void OnDestroyed() override;
  void StepNormal();
  void StepFixed();
  void StepLate();
  void Call(UpdateType type, Host::Duration delta);
  Chain& Editable(UpdateType type);

  std::array<std::shared_ptr<Chain>, 3> _chains;  // by type; a running step shares the one that it began with
  bool _isDisposed = false;
};

// Binds a new update service.
class EngineUpdateServiceBootstrap final : public Host::Object, public virtual IBootstrap {
 public:
  static void Describe(Host::Description<EngineUpdateServiceBootstrap>& d) { d.Bases<IBootstrap>(); }
  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::Utilities
