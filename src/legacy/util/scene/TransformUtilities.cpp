/*
 * Walks a path through the scene tree one name at a time, starting at the target object. GetChild
 * reports bad arguments and misses, while GetImmediateChild resolves a single step in silence.
 */
#include "legacy/util/scene/TransformUtilities.h"

#include "host/core/Log.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::TransformUtilities {

constexpr char PathDelimiter = '/';
constexpr std::string_view HierarchyMoveUpPath = "..";

Ref<SceneObject> GetChild(TransformTarget transform, std::string_view childPath, bool warnIfNotFound) {
  if (!transform.Object()) {
    Log::Error("GetChild should not be called on a null Transform.");
    return nullptr;
  }
  if (childPath.empty()) {
    Log::Error("Child path is blank. GetChild should not be called with an empty child path.");
    return nullptr;
  }

  auto at = transform.Object();
  // A miss needs no early exit: the step function hands null back for null, so the remaining names
  // pass through without effect.
  for (auto& name : Split(childPath, PathDelimiter)) at = GetImmediateChild(at, name);
  if (!at && warnIfNotFound)
    Log::Warning("Could not find child at path:{0} among descendants of transform {1}", childPath,
                 transform.Object()->Name());
  return at;
}

Ref<SceneObject> GetImmediateChild(TransformTarget transform, std::string_view childName) {
  auto& object = transform.Object();
  if (!object) return nullptr;
  // This makes leading, doubled and trailing slashes harmless: "/A//B/" leads to the same object
  // as "A/B".
  if (childName.empty()) return object;
  if (childName == HierarchyMoveUpPath) return object->Parent();
  // Among children of the same name, the first in the list wins.
  for (auto& child : object->ChildList())
    if (child->Name() == childName) return child;
  return nullptr;
}

}  // namespace Ombrel::Keldra::Reading::Utilities::TransformUtilities
