/*
 * Walks the tree of scene objects one step of a path at a time, comparing names among direct
 * children. GetImmediateChild answers none when it is given none, so a failed step carries through
 * the rest of the path.
 */
#include "app/util/TransformExtensions.h"

#include "host/core/Log.h"

namespace Ombrel::KeldraUtilities::TransformExtensions {

using namespace Host;

std::vector<Ref<SceneObject>> GetChildren(const Ref<SceneObject>& transform, std::string_view childNamePrefix) {
  // The object must exist here; GetImmediateChild checks that before it calls.
  auto children = transform->Children();
  std::erase_if(children, [&](auto& child) { return !child || !child->Name().starts_with(childNamePrefix); });
  return children;
}

Ref<SceneObject> GetImmediateChild(const Ref<SceneObject>& transform, std::string_view childName) {
  if (!transform) return nullptr;
  // An empty step stays where it is, so "Slot1//B" leads to the same object as "Slot1/B".
  if (childName.empty()) return transform;
  if (childName == "..") return transform->Parent();
  // Of several children with one name, the first wins.
  for (auto& child : GetChildren(transform))
    if (child->Name() == childName) return child;
  return nullptr;
}

Ref<SceneObject> FindInactiveByPath(const Ref<SceneObject>& transform, std::string_view path) {
  if (path.empty()) return nullptr;
  auto found = transform;
  for (auto& step : Split(path, '/')) found = GetImmediateChild(found, step);
  return found;
}

void SetLayersRecursively(const Ref<SceneObject>& sceneObject, Layer newLayer) {
  sceneObject->SetLayerOfTree(newLayer);
}

void SetLayersRecursively(const Ref<SceneObject>& sceneObject, std::string_view layerName) {
  if (auto layer = Layer::Named(layerName))
    SetLayersRecursively(sceneObject, *layer);
  else
    Log::Error("There is no render layer \"{0}\" for \"{1}\"", layerName, sceneObject->Name());
}

}  // namespace Ombrel::KeldraUtilities::TransformExtensions
