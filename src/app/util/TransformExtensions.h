#pragma once
#include <string_view>
#include <type_traits>
#include <vector>

#include "host/scene/SceneObject.h"

// Look-ups in the tree of scene objects. Inactive objects count, and what is not found is none.
namespace Ombrel::KeldraUtilities::TransformExtensions {

// The direct children whose names begin so, in their order.
std::vector<Host::Ref<Host::SceneObject>> GetChildren(const Host::Ref<Host::SceneObject>& transform,
                                                      std::string_view childNamePrefix = "");

// "" is the object itself, ".." its parent.
Host::Ref<Host::SceneObject> GetImmediateChild(const Host::Ref<Host::SceneObject>& transform,
                                               std::string_view childName);
// Such steps, joined by '/'. The empty path finds none.
Host::Ref<Host::SceneObject> FindInactiveByPath(const Host::Ref<Host::SceneObject>& transform, std::string_view path);

void SetLayersRecursively(const Host::Ref<Host::SceneObject>& sceneObject, Host::Layer newLayer);
// A name that is no layer of the host is logged, and changes nothing.
void SetLayersRecursively(const Host::Ref<Host::SceneObject>& sceneObject, std::string_view layerName);

// The object at the path (without one: `transform` itself), or its component of that class.
template <class T>
Host::Ref<T> GetReference(Host::Ref<Host::SceneObject> transform, std::string_view path = "",
                          bool addIfNotFound = false) {
  if (!path.empty()) transform = FindInactiveByPath(transform, path);
  if (!transform) return nullptr;
  if constexpr (std::is_base_of_v<Host::Component, T>)
    return addIfNotFound ? transform->GetOrAdd<T>() : transform->Get<T>();
  else if constexpr (std::is_same_v<T, Host::SceneObject>)
    return transform;
  else
    return nullptr;
}

template <class T>
bool TryGetReference(const Host::Ref<Host::SceneObject>& transform, Host::Ref<T>& obj, std::string_view path = "") {
  obj = GetReference<T>(transform, path);
  return bool(obj);
}

}  // namespace Ombrel::KeldraUtilities::TransformExtensions
