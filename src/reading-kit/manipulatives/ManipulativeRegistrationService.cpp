/*
 * Makes scene objects manipulatives, one by one or as a list. The list overload calls the single
 * one for each entry, so its results match the input in order and number.
 */
#include "reading-kit/manipulatives/ManipulativeRegistrationService.h"

#include "reading-kit/manipulatives/ManipulativeObject.h"

namespace Ombrel::Reading::Manipulatives {

using namespace Host;

void ManipulativeRegistrationService::Describe(Description<ManipulativeRegistrationService>& d) {
  d.Bases<IManipulativeRegistrationService>();
}

Ref<IManipulativeObject> ManipulativeRegistrationService::RegisterSceneObjectAsManipulative(
    Ref<SceneObject> sceneObject) {
  if (!sceneObject) throw ManipulativeComponentServiceNullSceneObjectException();
  // Registering again returns the component that is there, with its listeners.
  if (auto known = sceneObject->Get<IManipulativeObject>()) return known;
  return sceneObject->Add<ManipulativeObject>();
}

auto ManipulativeRegistrationService::RegisterSceneObjectAsManipulative(const std::optional<SceneObjects>& sceneObjects)
    -> Manipulatives {
  if (!sceneObjects) throw ManipulativeComponentServiceNullArrayException();
  Manipulatives manipulatives;
  // A null entry throws midway, and the objects before it stay registered.
  for (auto& each : *sceneObjects) manipulatives.push_back(RegisterSceneObjectAsManipulative(each));
  return manipulatives;
}

}  // namespace Ombrel::Reading::Manipulatives
