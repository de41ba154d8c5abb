#pragma once
#include <string>

#include "host/cameras/Camera.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::CameraUtilities::API::Interfaces {

// One camera layer: its name, the camera that draws it, and the object below which its things live.
class ITemplateCameraHandler {
 public:
  virtual ~ITemplateCameraHandler() = default;
  virtual std::string LayerName() const = 0;
  virtual Host::Ref<Host::Camera> Camera() const = 0;
  virtual Host::Ref<Host::SceneObject> Parent() const = 0;
};

// The camera layers of one activity.
class ITemplateCameraHandlerContainer {
 public:
  virtual ~ITemplateCameraHandlerContainer() = default;
  // An InvalidOperationException if it has none of exactly that name.
  virtual Host::Ref<ITemplateCameraHandler> GetCameraHandlerByLayerName(const std::string& layerName) const = 0;
};

}  // namespace Ombrel::CameraUtilities::API::Interfaces
