#pragma once
#include <string_view>
#include <vector>

#include "legacy/util/scene/TransformTarget.h"

namespace Ombrel {

// Finds the parts of a game piece by their paths: "Body/Face", "../Shadow". What is missing gives none.
namespace Keldra::Reading::Utilities::TransformUtilities {

// No object and an empty path are logged as errors.
Host::Ref<Host::SceneObject> GetChild(TransformTarget transform, std::string_view childPath,
                                      bool warnIfNotFound = true);
inline Host::Ref<Host::SceneObject> GetChildSceneObject(TransformTarget transform, std::string_view childPath,
                                                        bool warnIfNotFound = true) {
  return GetChild(std::move(transform), childPath, warnIfNotFound);
}
// One step of a path: an empty name is the object itself, ".." its parent.
Host::Ref<Host::SceneObject> GetImmediateChild(TransformTarget transform, std::string_view childName);
inline std::vector<Host::Ref<Host::SceneObject>> GetChildren(TransformTarget transform) {
  return transform.Object()->Children();
}

template <class T>
Host::Ref<T> GetOrAddComponent(TransformTarget transform) {
  return transform.Object() ? transform.Object()->GetOrAdd<T>() : nullptr;
}

template <class T>
Host::Ref<T> GetComponentInChild(TransformTarget transform, std::string_view childPath, bool warnIfNotFound = true) {
  auto child = GetChild(std::move(transform), childPath, warnIfNotFound);
  return child ? child->Get<T>() : nullptr;
}

template <class T>
Host::Ref<T> GetOrAddComponentInChild(TransformTarget transform, std::string_view childPath,
                                      bool warnIfNotFound = true) {
  return GetOrAddComponent<T>(GetChild(std::move(transform), childPath, warnIfNotFound));
}

// On the object or above it, the one nearest the top.
template <class T>
Host::Ref<T> GetHighestComponentInHierarchy(TransformTarget transform) {
  Host::Ref<T> highest;
  for (auto at = transform.Object(); at; at = at->Parent())
    if (auto found = at->Get<T>()) highest = found;
  return highest;
}

}  // namespace Keldra::Reading::Utilities::TransformUtilities

namespace TransformUtilities = Keldra::Reading::Utilities::TransformUtilities;

}  // namespace Ombrel
