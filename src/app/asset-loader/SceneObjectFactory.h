#pragma once
#include "host/scene/Template.h"

namespace Ombrel::AddressableLoadingFramework::Factories {

// Makes objects of loaded templates. A copy is injected by the container of the scene that it goes into,
// before its first callback; a missing template is an error.
class SceneObjectFactory final : public Host::Object {
 public:
  Host::Ref<Host::SceneObject> Create(const Host::Shared<Host::Template>& objectTemplate,
                                      Host::Ref<Host::SceneObject> parent = nullptr) const {
    return Given(objectTemplate).Copy(std::move(parent));
  }
  // At that pose in the world.
  Host::Ref<Host::SceneObject> Create(const Host::Shared<Host::Template>& objectTemplate, Host::Vector3 position,
                                      Host::Quaternion rotation, Host::Ref<Host::SceneObject> parent) const {
    return Given(objectTemplate).Copy(std::move(parent), {.Position = position, .Rotation = rotation});
  }

 private:
  static Host::Template& Given(const Host::Shared<Host::Template>& objectTemplate) {
    if (!objectTemplate) throw Host::NullReferenceException("There is no template to make an object of");
    return *objectTemplate;
  }
};

}  // namespace Ombrel::AddressableLoadingFramework::Factories
