/*
 * Shifts a face from its resting place beside an anchor towards a target, and gives the animator
 * the same direction. Init comes first, as it finds the parts below the character's root and
 * measures the rest offset that UpdateFace builds on. Without a face, an anchor or a target
 * UpdateFace does nothing, while a missing animator costs only the animation.
 */
#include "legacy/game-kit/look-at/LookAtTargetView.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LookAt {

// Looking down is damped, looking up is widened.
static Vector2 LookDirection(Vector3 way) {
  float distance = glm::length(way);
  Vector2 direction = distance > 0.00001f ? Vector2(way / distance) : Vector2(0);
  // Straight down, (0, -1), becomes (0, -0.1) and straight up becomes (0, 1.5), while a rise of up
  // to 0.1 is left as it is.
  if (direction.y < 0) direction.y /= 10;
  if (direction.y > 0.1f) direction.y *= 1.5f;
  return direction;
}

void LookAtViewData::Describe(Description<LookAtViewData>& d) {
  d.Field("AnimPath", &LookAtViewData::AnimPath)
      .Field("FacePath", &LookAtViewData::FacePath)
      .Field("FaceAnchor", &LookAtViewData::FaceAnchor)
      .Field("MaxLocalFaceDistance", &LookAtViewData::MaxLocalFaceDistance)
      .Field("MaxGlobalFaceDistance", &LookAtViewData::MaxGlobalFaceDistance)
      .Field("BlendTime", &LookAtViewData::BlendTime)
      .Field("DelayTime", &LookAtViewData::DelayTime)
      .Field("FaceOffset", &LookAtViewData::FaceOffset);
}

void LookAtTargetView::Describe(Description<LookAtTargetView>& d) {
  d.Bases<View>().Mark(InjectReference(&LookAtTargetView::EngineLifeCycleComponent));
}

void LookAtTargetView::Init(Ref<SceneObject> objectTransform) {
  auto& data = Model()->ViewData;
  _animator = TransformUtilities::GetComponentInChild<Animator>(objectTransform, data.AnimPath);
  _faceTransform = TransformUtilities::GetChild(objectTransform, data.FacePath);
  _staticFaceAnchor = TransformUtilities::GetChild(objectTransform, data.FaceAnchor);
  // Measured once in world space, so the rest place moves with the anchor but does not turn with
  // the character.
  if (_faceTransform && _staticFaceAnchor)
    _defaultFaceOffSetFromAnchor = _faceTransform->Position() - _staticFaceAnchor->Position();
}

void LookAtTargetView::EnableLookAnimation(bool truth) {
  if (!_animator) return;
  _currentTime = 0;
  _animator->SetBool("IsLooking", truth);
  if (!truth) SetLookValues({0, 0});
}

void LookAtTargetView::UpdateFace(float elapsedTime) {
  if (!TargetTransform || !_faceTransform || !_staticFaceAnchor) return;
  auto& data = Model()->ViewData;
  auto anchor = _staticFaceAnchor->Position();
  auto way = TargetTransform->Position() - anchor;
  auto direction = LookDirection(way);
  // With limits of 0.1 and 2, a target 1 away gives a reach of 0.05, and one 3 away the full 0.1.
  float reach = data.MaxLocalFaceDistance * std::min(1.f, glm::length(way) / data.MaxGlobalFaceDistance);
  auto goal = anchor + _defaultFaceOffSetFromAnchor + Vector3(direction * reach, 0);

  _currentTime += elapsedTime;
  float blended = _currentTime - data.DelayTime;
  bool isBlending = blended > 0 && blended < data.BlendTime;
  // Each blended frame starts from where the face is now and closes a growing share of the gap. A
  // BlendTime of 0 never counts as blending, so nothing is divided by it.
  _faceTransform->SetPosition(isBlending ? Lerp(_faceTransform->Position(), goal, blended / data.BlendTime) : goal);
  if (_animator) SetLookValues(direction);
}

void LookAtTargetView::SetLookValues(Vector2 direction) {
  _animator->SetFloat("LookLeftValue", direction.x);
  _animator->SetFloat("LookUpValue", direction.y);
}

}  // namespace Ombrel::Keldra::Reading::LookAt
