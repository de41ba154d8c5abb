/*
 * Keeps plain and custom bindings of scene objects and sets the screen's pointer from the
 * resolver's pictures. An object counts as bound while it is in either collection. Handlers on its
 * dispatchers report switching and destruction, which update the activity flag and drop dead
 * bindings.
 */
#include "legacy/framework/ui/CursorService.h"

#include <algorithm>

using namespace Host;

namespace Ombrel::UIServices::V1::Core {

using Interfaces::IActive;
using Interfaces::IDestructable;

void CursorService::SetCursor(const std::string& cursorName) {
  // Comparing names only means that a new picture stored under the active name is not shown until
  // another cursor has been set in between.
  if (cursorName == _activeCursorName) return;
  auto data = _cursorResolver->GetCursorData(cursorName);
  if (!data) return;
  // The name changes only once a picture is found, so it keeps matching what is shown.
  _activeCursorName = cursorName;
  The<Screen>().Pointer = *data;
}

void CursorService::SetDefaultCursor() {
  if (_activeCursorName.empty()) return;
  _activeCursorName.clear();
  The<Screen>().Pointer = {};
}

bool CursorService::HasBinding(const Bound& sceneObject) const {
  return sceneObject && (IsBoundPlainly(sceneObject) || _customBindings.contains(sceneObject));
}

std::optional<CursorBinding> CursorService::GetCustomBinding(const Bound& sceneObject,
                                                             CursorBindingType cursorBindingType) const {
  if (!sceneObject || !_customBindings.contains(sceneObject)) return std::nullopt;
  // The first binding of the type wins: with "a" and then "b" both bound for Hover, "a" is
  // returned until it is unbound.
  for (auto& binding : _customBindings.at(sceneObject))
    if (binding.Type == cursorBindingType) return binding;
  return std::nullopt;
}

void CursorService::BindCustomCursor(const Bound& sceneObject, const CursorBinding& cursorBinding) {
  if (!sceneObject) return;
  // This test must come before the indexing below, which creates the entry and would make every
  // object look tracked.
  if (!_customBindings.contains(sceneObject)) BeginTracking(*sceneObject);
  auto& bindings = _customBindings[sceneObject];
  // Only an exact duplicate is refused; another name for the same type is added behind the first.
  if (std::ranges::count(bindings, cursorBinding) == 0) bindings.push_back(cursorBinding);
}

void CursorService::UnbindCustomCursor(const Bound& sceneObject, const CursorBinding& cursorBinding) {
  if (!sceneObject || !_customBindings.contains(sceneObject)) return;
  auto& bindings = _customBindings[sceneObject];
  std::erase(bindings, cursorBinding);
  if (!bindings.empty()) return;
  // An empty list must not stay behind, because HasBinding looks only for the key. The reference
  // to the list is invalid from here on.
  _customBindings.erase(sceneObject);
  // A plain binding still needs the handlers.
  if (!IsBoundPlainly(sceneObject)) StopTracking(*sceneObject);
}

void CursorService::Bind(const Bound& sceneObject) {
  if (!sceneObject || IsBoundPlainly(sceneObject)) return;
  _defaultBindings.push_back(sceneObject);
  BeginTracking(*sceneObject);
}

void CursorService::Unbind(const Bound& sceneObject) {
  if (!sceneObject) return;
  Forget(sceneObject);
  StopTracking(*sceneObject);
}

bool CursorService::IsBoundPlainly(const Bound& sceneObject) const {
  return std::find(_defaultBindings.begin(), _defaultBindings.end(), sceneObject) != _defaultBindings.end();
}

void CursorService::BeginTracking(SceneObject& sceneObject) {
  // A component that already fulfils the contract is reused. StopTracking removes only the
  // handlers, so added dispatchers stay on the object.
  if (!sceneObject.Get<IActive>()) sceneObject.Add<ActiveDispatcher>();
  if (!sceneObject.Get<IDestructable>()) sceneObject.Add<DestructableDispatcher>();
  sceneObject.Get<IActive>()->ActiveChanged.Add({this, &CursorService::OnActiveChanged});
  sceneObject.Get<IDestructable>()->Destroyed.Add({this, &CursorService::OnDestroyed});
  // An object that is already active counts at once, without waiting for its next change.
  if (sceneObject.IsActiveInHierarchy()) _hasActiveBinding = true;
}

void CursorService::StopTracking(SceneObject& sceneObject) {
  if (auto active = sceneObject.Get<IActive>()) active->ActiveChanged.Remove({this, &CursorService::OnActiveChanged});
  if (auto mortal = sceneObject.Get<IDestructable>()) mortal->Destroyed.Remove({this, &CursorService::OnDestroyed});
}

void CursorService::OnActiveChanged(Ref<IActive> sender) {
  // One active object is enough to set the flag, but one switched off says nothing about the
  // others, so they are all looked at again.
  if (sender->IsActive())
    _hasActiveBinding = true;
  else
    Reevaluate();
}

void CursorService::OnDestroyed(Ref<Component> sender, Events::ViewDestroyedEventArgs) {
  Forget(sender->Owner());
  StopTracking(sender->Owner());
}

void CursorService::Forget(const Bound& sceneObject) {
  std::erase(_defaultBindings, sceneObject);
  _customBindings.erase(sceneObject);
}

void CursorService::Reevaluate() {
  // The loop runs over a copy because Forget erases from both collections. An object bound both
  // ways is merely looked at twice.
  auto bound = _defaultBindings;
  for (auto& entry : _customBindings) bound.push_back(entry.first);

  _hasActiveBinding = false;
  for (auto& sceneObject : bound) {
    if (!sceneObject)
      Forget(sceneObject);
    else if (sceneObject->IsActiveInHierarchy())
      _hasActiveBinding = true;
  }
}

}  // namespace Ombrel::UIServices::V1::Core
