#pragma once
#include <optional>
#include <vector>

#include "host/core/Errors.h"
#include "reading-kit/manipulatives/IManipulativeObject.h"

namespace Ombrel::Reading::Manipulatives {

struct ManipulativeComponentServiceNullSceneObjectException : Host::Exception {
  ManipulativeComponentServiceNullSceneObjectException()
      : Exception(
            "The TappableComponentService couldn't add a TappableObject Component, because the GameObject(s) was "
            "null") {}
};

struct ManipulativeComponentServiceNullArrayException : Host::Exception {
  ManipulativeComponentServiceNullArrayException()
      : Exception(
            "The TappableComponentService couldn't add any TappableObject Components, because the array of GameObjects "
            "was null") {}
};

// Makes scene objects manipulatives. One that is a manipulative already stays the one that it is.
class IManipulativeRegistrationService {
 public:
  using SceneObjects = std::vector<Host::Ref<Host::SceneObject>>;
  using Manipulatives = std::vector<Host::Ref<IManipulativeObject>>;

  virtual ~IManipulativeRegistrationService() = default;

  virtual Host::Ref<IManipulativeObject> RegisterSceneObjectAsManipulative(
      Host::Ref<Host::SceneObject> sceneObject) = 0;
  virtual Manipulatives RegisterSceneObjectAsManipulative(const std::optional<SceneObjects>& sceneObjects) = 0;
};

}  // namespace Ombrel::Reading::Manipulatives
