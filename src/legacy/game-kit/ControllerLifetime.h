#pragma once
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"

namespace Ombrel {

// Lets a controller live as long as its scene object, whether or not anybody holds it, and tells it of the end.
template <class TController>
void KeepUntilDestroyed(TController* controller, BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent& life,
                        void (TController::*onDestroyed)()) {
  life.Destroyed.Add([self = Host::Shared(controller), onDestroyed](auto, auto) { (*self.*onDestroyed)(); });
}

}  // namespace Ombrel
