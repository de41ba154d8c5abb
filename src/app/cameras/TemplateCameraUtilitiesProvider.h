/*
 * Declares the provider that stands between code that knows only layer names and the handlers of
 * one container. The container has to be registered before a root, a camera or a raycaster is
 * asked for. After that the calls need no particular order, since the container is the only state
 * kept.
 */
#pragma once
#include "app/cameras/ITemplateCameraUtilitiesProvider.h"

namespace Ombrel::CameraUtilities {

// Serves the camera layers of the handler container that was registered last.
class TemplateCameraUtilitiesProvider final : public Host::Object,
                                              public virtual API::Interfaces::ITemplateCameraUtilitiesProvider {
 public:
  using HandlerContainer = API::Interfaces::ITemplateCameraHandlerContainer;
  static void Describe(Host::Description<TemplateCameraUtilitiesProvider>& d) {
    d.Bases<ITemplateCameraUtilitiesProvider>();
  }

  // A further call replaces the earlier container, and objects already placed below its roots are
  // not moved.
  void RegisterCameraUtilities(Host::Ref<HandlerContainer> templateCameraHandlerContainer) override;
  Host::Ref<Host::SceneObject> GetRootParentTransformForCameraLayer(const std::string& layerName) override;
  // Hands on the handler's camera as it is, without the test for an empty one that the raycaster
  // methods make.
  Host::Ref<Host::Camera> GetStackOverlayCameraForCameraLayer(const std::string& layerName) override;
  void AddSceneObjectToRootParentTransformForCameraLayer(const std::string& layerName,
                                                         Host::Ref<Host::SceneObject> targetChild) override;
  void ConvertSceneObjectToCameraLayer(const std::string& layerName, Host::Ref<Host::SceneObject> targetChild) override;
  void AddPhysicsRaycasterToCameraByLayer(const std::string& layerName,
                                          API::Enums::PhysicsRaycasterType physicsRaycasterType) override;
  void RemoveAllPhysicsRaycastersFromCameraByLayer(const std::string& layerName) override;

 private:
  // The text is the method's real name, although the constant's name differs from it. It ends up
  // in error messages, so renaming the method means changing it by hand.
  static constexpr auto AddSceneObjectTransformToRootParentMethodName =
      "AddSceneObjectToRootParentTransformForCameraLayer";
  static constexpr auto ConvertSceneObjectToCameraLayerMethodName = "ConvertSceneObjectToCameraLayer";

  // Its errors name the function that asked.
  Host::Ref<API::Interfaces::ITemplateCameraHandler> HandlerFor(const std::string& layerName,
                                                                std::string_view functionName) const;

  // Empty until the first RegisterCameraUtilities.
  Host::Ref<HandlerContainer> _templateCameraHandlerContainer;
};

}  // namespace Ombrel::CameraUtilities
