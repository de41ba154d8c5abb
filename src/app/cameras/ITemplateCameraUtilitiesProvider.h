#pragma once
#include <cstdint>
#include <string>

#include "app/cameras/DefaultTemplateCameraHandlerLayerNames.h"
#include "app/cameras/ITemplateCameraHandler.h"

namespace Ombrel::CameraUtilities::API::Enums {

enum class PhysicsRaycasterType : std::uint8_t { Raycaster2D, Raycaster3D };

}  // namespace Ombrel::CameraUtilities::API::Enums

namespace Ombrel::CameraUtilities::API::Interfaces {

// How rounds and widgets reach the activity's camera layers by name. An empty name, a missing target and a
// layer that has no handler are errors (TemplateCameraUtilityExceptions.h).
class ITemplateCameraUtilitiesProvider {
 public:
  virtual ~ITemplateCameraUtilitiesProvider() = default;

  virtual void RegisterCameraUtilities(Host::Ref<ITemplateCameraHandlerContainer> templateCameraHandlerContainer) = 0;

  virtual Host::Ref<Host::SceneObject> GetRootParentTransformForCameraLayer(const std::string& layerName) = 0;
  virtual Host::Ref<Host::Camera> GetStackOverlayCameraForCameraLayer(const std::string& layerName) = 0;

  // Puts it below the layer's root, where it keeps its pose in the world, and converts it.
  virtual void AddSceneObjectToRootParentTransformForCameraLayer(const std::string& layerName,
                                                                 Host::Ref<Host::SceneObject> targetChild) = 0;
  // Gives it and all below it that render layer, which needs no handler.
  virtual void ConvertSceneObjectToCameraLayer(const std::string& layerName,
                                               Host::Ref<Host::SceneObject> targetChild) = 0;

  // Lets pointers reach the colliders that the layer's camera sees. A camera gets at most one of each type.
  virtual void AddPhysicsRaycasterToCameraByLayer(const std::string& layerName,
                                                  Enums::PhysicsRaycasterType physicsRaycasterType) = 0;
  virtual void RemoveAllPhysicsRaycastersFromCameraByLayer(const std::string& layerName) = 0;
};

}  // namespace Ombrel::CameraUtilities::API::Interfaces
