#pragma once
#include "templates/activity/ObjectTemplateFactory.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/rounds/IRoundController.h"

namespace Ombrel::Templates {

struct RoundControllerFactoryNullOrWhitespaceAddressableKeyException : Host::Exception {
  RoundControllerFactoryNullOrWhitespaceAddressableKeyException()
      : Exception("RoundControllerFactory: Addressable Key is Null or Whitespace") {}
};

struct RoundControllerFactoryNullObjectTemplateException : Host::Exception {
  explicit RoundControllerFactoryNullObjectTemplateException(const std::string& key)
      : Exception(Host::Format("RoundControllerFactory: Failed to Load Addressable: {0}", key)) {}
};

struct RoundControllerFactoryMissingRoundControllerException : Host::Exception {
  explicit RoundControllerFactoryMissingRoundControllerException(const std::string& key)
      : Exception(Host::Format("RoundControllerFactory: Addressable: {0} is missing a round controller monobehavior. "
                               "Make sure you attach a version of the script to your prefab",
                               key)) {}
};

// Puts a round into the scene, on the camera layer that its controller asks for.
class RoundControllerFactory final
    : public ObjectTemplateFactory<IRoundController, RoundControllerFactoryNullOrWhitespaceAddressableKeyException,
                                   RoundControllerFactoryNullObjectTemplateException,
                                   RoundControllerFactoryMissingRoundControllerException> {
 public:
  static void Describe(Host::Description<RoundControllerFactory>& d);

  Host::Task<Host::Ref<IRoundController>> Load(std::string addressableKey);

 private:
  Host::Injected<ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
};

}  // namespace Ombrel::Templates
