/*
 * Works out the orthographic half height that fits the safe area to the screen, then hands it to
 * the virtual and the regular camera. An update runs at creation and whenever the screen reports a
 * new size. A registered override takes over the last step for its kind of camera.
 */
#include "app/cameras/OverscanOrthographicCamera.h"

#include <algorithm>

#include "host/window/Screen.h"

namespace Ombrel::CameraUtilities {

using namespace Host;

template <class TCamera>
static void Apply(const Ref<TCamera>& camera, float cameraSize, const Callback<Ref<TCamera>, float>& overrideAction) {
  if (!camera) return;
  camera->Lens.LeastAspect = 0;  // the size already allows for a narrow screen
  // With an override the half height is left alone here, so the override has to set it itself.
  if (overrideAction)
    overrideAction(camera, cameraSize);
  else
    camera->Lens.HalfHeight = cameraSize;
}

void OverscanOrthographicCamera::Describe(Description<OverscanOrthographicCamera>& d) {
  d.Field("_virtualCamera", &OverscanOrthographicCamera::_virtualCamera)
      .Field("_camera", &OverscanOrthographicCamera::_camera)
      .Field("_safeAreaResolution", &OverscanOrthographicCamera::_safeAreaResolution)
      .Field("_cameraZoom", &OverscanOrthographicCamera::_cameraZoom)
      .Method("UpdateCameraSize", &OverscanOrthographicCamera::UpdateCameraSize);
}

float OverscanOrthographicCamera::CalculateCameraZoomedSize(float cameraSize, float cameraZoom) {
  // The lower bound keeps a zoom of zero or less from dividing by zero or turning the size
  // negative. A zoom of 2 makes 540 into 270.
  return cameraSize / std::clamp(cameraZoom, 0.001f, 2000.f);
}

void OverscanOrthographicCamera::UpdateCameraSize() {
  float safeAreaAspectRatio = _safeAreaResolution.x / _safeAreaResolution.y;
  Vector2 screenDimensions = The<Screen>().Size();
  _screenAspectRatio = screenDimensions.x / screenDimensions.y;
  // Grows the height only on screens narrower than the safe area. For 1920 x 1080 on a 1024 x 768
  // screen it is 1.778 / 1.333 = 1.333, so 540 becomes 720 and the width seen is again 1920.
  float multiplier = std::max(safeAreaAspectRatio / _screenAspectRatio, 1.f);
  _cameraSize = CalculateCameraZoomedSize(_safeAreaResolution.y * 0.5f * multiplier, _cameraZoom);

  // The size and aspect ratio are stored by now, so an override that asks for GetViewportSize gets
  // the new values.
  Apply(_virtualCamera, _cameraSize, _virtualCameraUpdateOverrideAction);
  Apply(_camera, _cameraSize, _regularCameraUpdateOverrideAction);
}

void OverscanOrthographicCamera::SetCameraZoom(float cameraZoom) {
  _cameraZoom = cameraZoom;
  _cameraSize = CalculateCameraZoomedSize(_cameraSize, cameraZoom);
}

void OverscanOrthographicCamera::RegisterVirtualCameraUpdateOverride(UpdateOverride<VirtualCamera> action) {
  _virtualCameraUpdateOverrideAction = std::move(action);
}

void OverscanOrthographicCamera::RegisterRegularCameraUpdateOverride(UpdateOverride<Camera> action) {
  _regularCameraUpdateOverrideAction = std::move(action);
}

void OverscanOrthographicCamera::OnCreated() {
  UpdateCameraSize();
  The<Screen>().Resized.Add({this, &OverscanOrthographicCamera::UpdateCameraSize});
}

void OverscanOrthographicCamera::OnDestroyed() {
  // Must name the same object and method as the Add in OnCreated.
  The<Screen>().Resized.Remove({this, &OverscanOrthographicCamera::UpdateCameraSize});
}

}  // namespace Ombrel::CameraUtilities
