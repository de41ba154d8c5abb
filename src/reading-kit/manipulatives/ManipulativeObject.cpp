/*
 * Keeps the listeners of a manipulative in handler components on its own object, and switches what
 * catches pointers at and below it. Adding a listener creates the handler for that event on
 * demand, and removing the last one destroys it. `OnStart` gathers the parts that are on at that
 * moment, and `SetInteractable` later switches just those. Until then the lists are empty, so an
 * earlier change only sets the field, and `OnStart` applies it.
 */
#include "reading-kit/manipulatives/ManipulativeObject.h"

#include "reading-kit/manipulatives/InputEventHandler.h"

namespace Ombrel::Reading::Manipulatives {

using namespace Host;

template <class T>
static std::vector<Ref<T>> EnabledBelow(const SceneObject& object) {
  auto all = object.GetAllBelow<T>();
  std::erase_if(all, [](auto& each) { return !each->IsEnabled(); });
  return all;
}

void ManipulativeObject::Describe(Description<ManipulativeObject>& d) {
  d.Bases<IManipulativeObject>().Field("_interactable", &ManipulativeObject::_interactable);
}

void ManipulativeObject::SetInteractable(bool interactable) {
  // The exchange stores the new value and returns the old one, so setting the same value again
  // touches no part.
  if (std::exchange(_interactable, interactable) != interactable) ToggleAllColliders(interactable);
}

void ManipulativeObject::AddClickListener(const ManipulativeListener& callback) {
  AddEventListener<ClickEventHandler>(callback);
}

void ManipulativeObject::AddPointerDownListener(const ManipulativeListener& callback) {
  AddEventListener<PointerDownEventHandler>(callback);
}

void ManipulativeObject::AddPointerUpListener(const ManipulativeListener& callback) {
  AddEventListener<PointerUpEventHandler>(callback);
}

void ManipulativeObject::AddPointerEnterListener(const ManipulativeListener& callback) {
  AddEventListener<PointerEnterEventHandler>(callback);
}

void ManipulativeObject::AddPointerExitListener(const ManipulativeListener& callback) {
  AddEventListener<PointerExitEventHandler>(callback);
}

void ManipulativeObject::RemoveClickListener(const ManipulativeListener& callback) {
  RemoveEventListener<ClickEventHandler>(callback);
}

void ManipulativeObject::RemovePointerDownListener(const ManipulativeListener& callback) {
  RemoveEventListener<PointerDownEventHandler>(callback);
}

void ManipulativeObject::RemovePointerUpListener(const ManipulativeListener& callback) {
  RemoveEventListener<PointerUpEventHandler>(callback);
}

void ManipulativeObject::RemovePointerEnterListener(const ManipulativeListener& callback) {
  RemoveEventListener<PointerEnterEventHandler>(callback);
}

void ManipulativeObject::RemovePointerExitListener(const ManipulativeListener& callback) {
  RemoveEventListener<PointerExitEventHandler>(callback);
}

void ManipulativeObject::OnStart() {
  GatherGraphics();
  GatherColliders();
  GatherCollider2Ds();
  // This must follow the gathering: it works through the lists, and they take in only parts that
  // are still on.
  if (!_interactable) ToggleAllColliders(false);
}

template <class T>
void ManipulativeObject::AddEventListener(const ManipulativeListener& callback) {
  // The check comes before `GetOrAdd`, as an empty callback would otherwise leave a handler that
  // has no listeners.
  if (callback) Owner().GetOrAdd<T>()->AddListener(callback);
}

template <class T>
void ManipulativeObject::RemoveEventListener(const ManipulativeListener& callback) {
  // `Get` and not `GetOrAdd`, so that removing from an event without a handler creates none.
  auto handler = Owner().Get<T>();
  if (!handler) return;
  handler->RemoveListener(callback);
  if (handler->ListenerCount() == 0) handler->Destroy();
}

void ManipulativeObject::GatherGraphics() {
  _graphics = Owner().GetAllBelow<Graphic>();
  // Chosen by the same flag that the switch changes; whether a graphic is enabled is neither read
  // nor altered.
  std::erase_if(_graphics, [](auto& each) { return !each->CatchesPointers(); });
}

void ManipulativeObject::GatherColliders() { _colliders = EnabledBelow<Collider>(Owner()); }

void ManipulativeObject::GatherCollider2Ds() { _collider2Ds = EnabledBelow<Collider2D>(Owner()); }

void ManipulativeObject::ToggleAllColliders(bool enabled) {
  // A part may have been destroyed since the start, so each reference is checked before use.
  for (auto& each : _graphics)
    if (each) each->SetCatchesPointers(enabled);
  for (auto& each : _colliders)
    if (each) each->SetEnabled(enabled);
  for (auto& each : _collider2Ds)
    if (each) each->SetEnabled(enabled);
}

}  // namespace Ombrel::Reading::Manipulatives
