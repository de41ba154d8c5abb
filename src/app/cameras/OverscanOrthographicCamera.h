#pragma once
#include "host/cameras/VirtualCamera.h"
#include "host/core/Callback.h"

namespace Ombrel::CameraUtilities {

// Sizes an orthographic camera, a virtual one or both so that the whole safe area is seen on any screen: a narrower
// one shows more above and below it, a wider one more at its sides.
class OverscanOrthographicCamera final : public Host::Component {
 public:
  // Applies a size in place of setting the camera's half height to it.
  template <class TCamera>
  using UpdateOverride = Host::Callback<Host::Ref<TCamera>, float>;

  static void Describe(Host::Description<OverscanOrthographicCamera>& d);
  static float CalculateCameraZoomedSize(float cameraSize, float cameraZoom);

  void UpdateCameraSize();  // it does so itself when it is created, and when the screen changes its size
  Host::Vector2 GetViewportSize() const { return {2 * _cameraSize * _screenAspectRatio, 2 * _cameraSize}; }

  float CameraZoom() const { return _cameraZoom; }
  void SetCameraZoom(float cameraZoom);  // zooms the size that it has kept; the cameras follow at the next update

  void RegisterVirtualCameraUpdateOverride(UpdateOverride<Host::VirtualCamera> action);
  void RegisterRegularCameraUpdateOverride(UpdateOverride<Host::Camera> action);

 private:
  void OnCreated() override;
  void OnDestroyed() override;

  Host::Ref<Host::VirtualCamera> _virtualCamera;
  Host::Ref<Host::Camera> _camera;
  Host::Vector2 _safeAreaResolution{1920, 1080};
  float _cameraZoom = 1;

  float _screenAspectRatio = 0, _cameraSize = 0;
  UpdateOverride<Host::VirtualCamera> _virtualCameraUpdateOverrideAction;
  UpdateOverride<Host::Camera> _regularCameraUpdateOverrideAction;
};

}  // namespace Ombrel::CameraUtilities
