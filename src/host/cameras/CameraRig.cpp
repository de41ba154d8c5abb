/*
 * Moves a camera after the leading virtual camera in each late update. When the leader changes,
 * the present pose and lens are stored as the start of a blend, and the share left of them shrinks
 * to 0.
 */
#include "host/cameras/CameraRig.h"

#include "host/scene/SceneObject.h"

namespace Host {

void CameraRig::Describe(Description<CameraRig>& d) { d.Field("blendTime", &CameraRig::BlendTime).Requires<Camera>(); }

void CameraRig::BeginBlend(Ref<VirtualCamera> next, const Camera& camera) {
  _length = _followed.IsSet() ? BlendTime : 0s;
  _passed = 0s;
  _followed = next;
  // Starts from where the rig is now, so a switch in the middle of a blend makes no jump.
  _fromPosition = Owner().Position();
  _fromRotation = Owner().Rotation();
  _fromLens = camera.Lens;
}

void CameraRig::OnLateUpdate() {
  auto leading = VirtualCamera::Leading();
  if (!leading) return;
  auto& camera = *Owner().Get<Camera>();
  if (leading != _followed) BeginBlend(leading, camera);
  _passed += The<Frames>().Delta();

  // Halfway through, 0.5 is left: from 2 to 10 gives 6. With no blend running nothing is divided
  // by a length of 0.
  float left = IsBlending() ? 1 - glm::smoothstep(0.0, 1.0, _passed / _length) : 0;
  Vector3 position = Lerp(leading->Owner().Position(), _fromPosition, left);
  Quaternion rotation = glm::slerp(leading->Owner().Rotation(), _fromRotation, left);
  Owner().SetPosition(position);
  Owner().SetRotation(rotation);
  camera.Lens.HalfHeight = Lerp(leading->Lens.HalfHeight, _fromLens.HalfHeight, left);
  camera.Lens.LeastAspect = leading->Lens.LeastAspect;
  camera.Lens.FieldOfView = Lerp(leading->Lens.FieldOfView, _fromLens.FieldOfView, left);
}

}  // namespace Host
