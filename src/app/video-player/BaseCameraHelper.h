#pragma once
#include "host/cameras/Cameras.h"

namespace Ombrel::VideoPlayerService {

// Lays a camera over all that the scene's base camera shows. In a scene without one, that camera draws by itself.
class BaseCameraHelper {
 public:
  void AddCameraToCameraStack(const Host::Ref<Host::Camera>& camera) const {
    if (!_baseCamera)
      camera->IsOverlay = false;
    else if (!_baseCamera->HasOverlay(camera))
      _baseCamera->AddOverlay(camera);
  }
  void RemoveCameraFromCameraStack(const Host::Ref<Host::Camera>& camera) const {
    if (_baseCamera) _baseCamera->RemoveOverlay(camera);
  }

 private:
  Host::Ref<Host::Camera> _baseCamera = Host::The<Host::Cameras>().Main();
};

}  // namespace Ombrel::VideoPlayerService
