#pragma once
#include "host/scene/SceneObject.h"

// How the host tells components of something through an interface that they have.
namespace Host {

// Whether a running component of that object is one of the `Handlers`.
template <class... Handlers>
bool Handles(const SceneObject& object) {
  for (auto& each : object.ComponentList())
    if (each->IsRunning() && !each->IsDestroyed() && (dynamic_cast<Handlers*>(each.Get()) || ...)) return true;
  return false;
}

// That object or its nearest ancestor that handles one of these.
template <class... Handlers>
Ref<SceneObject> NearestHandling(Ref<SceneObject> object) {
  while (object && !Handles<Handlers...>(*object)) object = object->Parent();
  return object ? object : nullptr;
}

// Calls all components of the object that have the method and are running when their turn comes. What one
// throws is logged:  Deliver(tile, &IPointerUpHandler::OnPointerUp, pointer);
template <class Handler, class... Parameters, class... Arguments>
void Deliver(Ref<SceneObject> object, void (Handler::*method)(Parameters...), Arguments&&... arguments) {
  if (!object) return;
  for (auto& each : object->GetAll())
    if (auto handler = dynamic_cast<Handler*>(each.Get()); handler && each && each->IsRunning())
      Guarded([&] { (handler->*method)(arguments...); });
}

}  // namespace Host
