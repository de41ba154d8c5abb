/*
 * Turns the host's callbacks on a component into events, so that objects which are not components
 * can follow its life. The component passes itself as the sender with default arguments.
 */
#pragma once
#include "host/core/Event.h"
#include "host/scene/Component.h"
#include "legacy/framework/EventArgs.h"

namespace Ombrel::BrambletMVC::Engine {
namespace Core {

// Tells plain objects of a scene object's life.
class EngineLifeCycleComponent final : public Host::Component {
 public:
  // Handlers stay subscribed, also while the component is disabled, until OnDestroyed clears them.
  Host::Event<Host::Ref<EngineLifeCycleComponent>, EventArgs> Destroyed, Enabled, Disabled, Awoke, Started, Updated,
      LateUpdated, FixedUpdated;

 private:
  void OnCreated() override { Awoke.Raise(this, {}); }
  void OnEnabled() override;
  void OnStart() override { Started.Raise(this, {}); }
  // Not an override like its neighbours: OnEnabled adds it to the host's FixedUpdate phase and
  // OnDisabled removes it.
  void OnFixedUpdate() { FixedUpdated.Raise(this, {}); }
  void OnUpdate() override { Updated.Raise(this, {}); }
  void OnLateUpdate() override { LateUpdated.Raise(this, {}); }
  void OnDisabled() override;
  void OnDestroyed() override;
};

}  // namespace Core

namespace Interfaces {
using IEngineLifeCycleComponent = Core::EngineLifeCycleComponent;
}

}  // namespace Ombrel::BrambletMVC::Engine
