/*
 * Copies the main camera's field of view to each listed camera on every update while
 * `_synchronizeCameras` is set. OnEnabled only reports: it looks for cameras missing from the
 * list, then has Check compare each listed one with `_mainCamera`. Position and rotation are
 * compared but not written here.
 */
#include "legacy/game-kit/cameras/CameraCoordinator.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CameraTools {

void CameraCoordinator::Describe(Description<CameraCoordinator>& d) {
  d.Field("_mainCamera", &CameraCoordinator::_mainCamera)
      .Field("_synchronizeCameras", &CameraCoordinator::_synchronizeCameras)
      .Field("_synchronizedCameraList", &CameraCoordinator::_synchronizedCameraList);
}

void CameraCoordinator::OnEnabled() {
  auto& listed = _synchronizedCameraList;
  for (auto& camera : Owner().GetAllBelow<Camera>())
    if (camera != _mainCamera && std::find(listed.begin(), listed.end(), camera) == listed.end())
      Log::Warning("Camera found that is not synchronized <color=white>{0}</color>", camera->Owner().Name());
  for (auto& camera : listed) Check(*camera);
}

void CameraCoordinator::Check(const Camera& camera) const {
  auto &own = camera.Owner(), &main = _mainCamera->Owner();
  auto warn = [&](std::string_view text) { Log::Warning(text, own.Name(), main.Name()); };
  auto offset = own.Position() - main.Position();

  if (std::abs(camera.Lens.FieldOfView - _mainCamera->Lens.FieldOfView) > 0.001f)
    warn("Field of view on <color=white>{0}</color> does not match that of main camera <color=white>{1}</color>.");
  // This compares the squared distance, which spares a root. The limit is about 0.00001 squared,
  // so an offset of 0.001 gives 0.000001 and warns.
  if (glm::dot(offset, offset) >= 9.9999994e-11f)
    warn("Position of <color=white>{0}</color> does not match that of main camera <color=white>{1}</color>.");
  // For unit quaternions the dot product is the cosine of half the angle between them: a turn of
  // one degree gives about 0.99996 and warns.
  if (glm::dot(own.Rotation(), main.Rotation()) <= 0.999999f)
    warn("Rotation of <color=white>{0}</color> does not match that of main camera <color=white>{1}</color>.");
}

void CameraCoordinator::OnUpdate() {
  if (!_synchronizeCameras) return;
  for (auto& camera : _synchronizedCameraList) camera->Lens.FieldOfView = _mainCamera->Lens.FieldOfView;
}

}  // namespace Ombrel::Keldra::Reading::CameraTools
