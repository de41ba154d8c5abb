/*
 * Listens to the host's fixed-update phase only while the component is enabled, and lets go of all
 * event handlers when it is destroyed.
 */
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"

#include "host/frame/Frames.h"

using namespace Host;

namespace Ombrel::BrambletMVC::Engine::Core {

void EngineLifeCycleComponent::OnEnabled() {
  The<Frames>().On(Phase::FixedUpdate).Add({this, &EngineLifeCycleComponent::OnFixedUpdate});
  Enabled.Raise(this, {});
}

void EngineLifeCycleComponent::OnDisabled() {
  // Must name the same object and method as the Add in OnEnabled.
  The<Frames>().On(Phase::FixedUpdate).Remove({this, &EngineLifeCycleComponent::OnFixedUpdate});
  Disabled.Raise(this, {});
}

void EngineLifeCycleComponent::OnDestroyed() {
  Destroyed.RaiseGuarded(this, {});
  // Clearing comes after the raise, or nobody would hear Destroyed. A new event has to be added to
  // this list too.
  for (auto event : {&Destroyed, &Enabled, &Disabled, &Awoke, &Started, &Updated, &LateUpdated, &FixedUpdated})
    event->Clear();
}

}  // namespace Ombrel::BrambletMVC::Engine::Core
