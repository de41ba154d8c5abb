#pragma once
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"

namespace Ombrel::Reading::Manipulatives {

// Gives a `ManipulativeObject` to each scene object that carries no manipulative yet.
class ManipulativeRegistrationService final : public Host::Object, public virtual IManipulativeRegistrationService {
 public:
  static void Describe(Host::Description<ManipulativeRegistrationService>& d);

  Host::Ref<IManipulativeObject> RegisterSceneObjectAsManipulative(Host::Ref<Host::SceneObject> sceneObject) override;
  Manipulatives RegisterSceneObjectAsManipulative(const std::optional<SceneObjects>& sceneObjects) override;
};

}  // namespace Ombrel::Reading::Manipulatives
