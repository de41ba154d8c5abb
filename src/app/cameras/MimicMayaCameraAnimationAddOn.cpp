/*
 * Replaces the way the overscan camera applies its size, so that two animated objects steer the
 * framing. At creation it checks its references and finds the overscan camera; at start it
 * registers one override for each kind of camera. Both overrides end in Follow, which runs only
 * when the overscan camera updates.
 */
#include "app/cameras/MimicMayaCameraAnimationAddOn.h"

namespace Ombrel::CameraUtilities {

using namespace Host;

void MimicMayaCameraAnimationAddOn::Describe(Description<MimicMayaCameraAnimationAddOn>& d) {
  d.Requires<OverscanOrthographicCamera>()
      .Field("_scaleObject", &MimicMayaCameraAnimationAddOn::_scaleObject)
      .Field("_sceneTranslationNode", &MimicMayaCameraAnimationAddOn::_sceneTranslationNode)
      .Field("_overscanTarget", &MimicMayaCameraAnimationAddOn::_overscanTarget);
}

void MimicMayaCameraAnimationAddOn::OnCreated() {
  if (!_scaleObject) throw MimicMayaCameraAnimationAddOnMissingScaledObjectException();
  if (!_sceneTranslationNode) throw MimicMayaCameraAnimationAddOnMissingSceneTranslationNodeException();
  _overscanOrthographicCamera = Owner().Get<OverscanOrthographicCamera>();
}

void MimicMayaCameraAnimationAddOn::OnStart() {
  // Registering applies nothing by itself: sizes set before this point stay until the next
  // UpdateCameraSize.
  _overscanOrthographicCamera->RegisterVirtualCameraUpdateOverride(
      {this, &MimicMayaCameraAnimationAddOn::UpdateMayaScaledObjectForVirtualCamera});
  _overscanOrthographicCamera->RegisterRegularCameraUpdateOverride(
      {this, &MimicMayaCameraAnimationAddOn::UpdateMayaScaledObjectForRegularCamera});
}

void MimicMayaCameraAnimationAddOn::UpdateMayaScaledObjectForVirtualCamera(Ref<VirtualCamera> virtualCamera,
                                                                           float cameraSize) {
  Follow(virtualCamera->Owner(), virtualCamera->Lens, cameraSize);
}

void MimicMayaCameraAnimationAddOn::UpdateMayaScaledObjectForRegularCamera(Ref<Camera> regularCamera,
                                                                           float cameraSize) {
  Follow(regularCamera->Owner(), regularCamera->Lens, cameraSize);
}

void MimicMayaCameraAnimationAddOn::Follow(SceneObject& cameraObject, Lens& lens, float cameraSize) const {
  // A vertical scale equal to the target keeps the size. With the target at 720, a scale of 360
  // and a size of 540 give 360 / 720 * 540 = 270, so half as much is seen.
  lens.HalfHeight = _scaleObject->LocalScale().y / _overscanTarget * cameraSize;
  // Only x and y come from the translation node. The depth is that of this component's own object,
  // so moving the node in z has no effect.
  cameraObject.SetPosition({Vector2(_sceneTranslationNode->Position()), Owner().Position().z});
}

}  // namespace Ombrel::CameraUtilities
