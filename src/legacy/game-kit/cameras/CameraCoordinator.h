#pragma once
#include <vector>

#include "host/cameras/Camera.h"

namespace Ombrel {
namespace Keldra::Reading::CameraTools {

// Gives the cameras that share one view the field of view of the main one. When it is enabled, it warns of cameras
// below it that are not listed, and of listed ones that see something else.
class CameraCoordinator final : public Host::Component {
 public:
  static void Describe(Host::Description<CameraCoordinator>& d);

 private:
  void OnEnabled() override;
  void OnUpdate() override;
  void Check(const Host::Camera& camera) const;

  Host::Ref<Host::Camera> _mainCamera;
  bool _synchronizeCameras = true;
  std::vector<Host::Ref<Host::Camera>> _synchronizedCameraList;
};

}  // namespace Keldra::Reading::CameraTools

using Keldra::Reading::CameraTools::CameraCoordinator;

}  // namespace Ombrel
