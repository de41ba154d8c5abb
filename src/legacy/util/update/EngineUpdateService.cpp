/*
 * Passes the host's update, fixed and late steps to lists of callbacks, one list per type. The
 * lists are shared pointers that are copied when changed during a step, so a running round keeps
 * the list it started with. Disposal sets a flag that the round checks before each callback.
 */
#include "legacy/util/update/EngineUpdateService.h"

#include "host/frame/Standstill.h"
#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities {

Ref<EngineUpdateService> EngineUpdateService::Create() {
  return SceneObject::Create("UpdateService")->Add<EngineUpdateService>();
}

void EngineUpdateService::OnCreated() {
  auto& frames = The<Frames>();
  frames.On(Phase::Update).Add({this, &EngineUpdateService::StepNormal});
  frames.On(Phase::FixedUpdate).Add({this, &EngineUpdateService::StepFixed});
  frames.On(Phase::LateUpdate).Add({this, &EngineUpdateService::StepLate});
  Owner().SurviveSceneLoads();
}

// Also covers an object destroyed from outside, without Dispose: a running round stops and the
// callbacks are let go.
void EngineUpdateService::OnDestroyed() {
  _isDisposed = true;
  _chains = {};
}

void EngineUpdateService::Dispose() {
  // The flag is set before the owner is destroyed, so a repeated call returns here.
  if (std::exchange(_isDisposed, true)) return;
  _chains = {};
  Owner().Destroy();
}

void EngineUpdateService::AddUpdateCallback(UpdateType type, UpdateCallback callback) {
  if (_isDisposed) return;
  // Removing first keeps a callback from being listed twice: adding a, b, a leaves b, a.
  RemoveUpdateCallback(type, callback);
  Editable(type).push_back(std::move(callback));
}

void EngineUpdateService::RemoveUpdateCallback(UpdateType type, const UpdateCallback& callback) {
  std::erase_if(Editable(type), [&](auto& each) { return !each || each == callback; });
}

EngineUpdateService::Chain& EngineUpdateService::Editable(UpdateType type) {
  auto& chain = _chains.at(static_cast<std::size_t>(type));
  // A count of 1 means that just `_chains` holds the list, and it can be edited in place. A
  // running step holds a second share, which forces a copy; a type not used yet has a count of 0
  // and gets an empty list.
  if (chain.use_count() != 1) chain = std::make_shared<Chain>(chain ? *chain : Chain());
  return *chain;
}

void EngineUpdateService::StepNormal() { Call(UpdateType::Normal, The<Frames>().Delta()); }

void EngineUpdateService::StepFixed() { Call(UpdateType::Fixed, Frames::FixedStep); }

void EngineUpdateService::StepLate() { Call(UpdateType::Late, The<Frames>().Delta()); }

void EngineUpdateService::Call(UpdateType type, Duration delta) {
  // This has to be a copy of the pointer: it keeps the list alive and makes Editable see that it
  // is in use.
  auto chain = _chains[static_cast<std::size_t>(type)];
  if (!chain || The<Standstill>().IsOn()) return;
  for (auto& callback : *chain) {
    if (_isDisposed) return;
    callback(static_cast<float>(delta.count()));
  }
}

void EngineUpdateServiceBootstrap::SetupBindings(IContainer& container) {
  container.BindValue<IUpdateService>(EngineUpdateService::Create());
}

}  // namespace Ombrel::Keldra::Reading::Utilities
