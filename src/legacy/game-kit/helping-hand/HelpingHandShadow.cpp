/*
 * Moves, scales and fades the shadow in each update from the hand's place on the screen. `Follow`
 * puts the follower beside the hand; `ShiftByLight` and `FallOff` then adjust the manipulator and
 * the material. Nothing happens until `Initialize` has found a camera.
 */
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"

#include "host/cameras/Cameras.h"
#include "host/window/Screen.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {

void HelpingHandShadow::Describe(Description<HelpingHandShadow>& d) {
  d.Field("_shadowOffset", &HelpingHandShadow::_shadowOffset)
      .Field("_maxOffsetDistance", &HelpingHandShadow::_maxOffsetDistance)
      .Field("_horizontalOffset", &HelpingHandShadow::_horizontalOffset)
      .Field("_verticalOffset", &HelpingHandShadow::_verticalOffset)
      .Field("_scaleFalloff", &HelpingHandShadow::_scaleFalloff)
      .Field("_shadowRenderer", &HelpingHandShadow::_shadowRenderer)
      .Field("_alphaColorProperty", &HelpingHandShadow::_alphaColorProperty)
      .Field("_minMaxAlpha", &HelpingHandShadow::_minMaxAlpha)
      .Field("_handMotionTransform", &HelpingHandShadow::_handMotionTransform)
      .Field("_handFollowerTransform", &HelpingHandShadow::_handFollowerTransform)
      .Field("_shadowManipulator", &HelpingHandShadow::_shadowManipulator);
}

void HelpingHandShadow::Initialize() {
  // Kept until the next call, so a main camera that appears later goes unnoticed until then.
  _camera = The<Cameras>().Main();
  if (!_camera) Log::Warning("No main camera found.");
}

void HelpingHandShadow::OnUpdate() {
  if (!_camera) return;
  Vector2 point = _camera->WorldToScreen(_handMotionTransform->Position());
  Vector2 resolution = The<Screen>().Size();
  Follow();
  // Maps the screen to -1 to 1 on both axes. On 1280 by 800, the point (960, 400) becomes (0.5,
  // 0).
  ShiftByLight((point / resolution - 0.5f) * 2.f);
  // Screen y grows upwards, so (0, height) is the upper left corner. Divided by the diagonal, the
  // distance is 0 there and 1 at the lower right.
  FallOff(glm::distance(point, Vector2(0, resolution.y)) / glm::length(resolution));
}

void HelpingHandShadow::Follow() {
  // The offset grows with the hand: at scale 2 the shadow lies twice as far off. The follower
  // keeps its own depth.
  auto place = Vector2(_handMotionTransform->Position()) + Owner().LocalScale().x * _shadowOffset;
  _handFollowerTransform->SetPosition({place, _handFollowerTransform->Position().z});
}

void HelpingHandShadow::ShiftByLight(Vector2 fromCenter) {
  Vector3 factors{_horizontalOffset.At(fromCenter.x), _verticalOffset.At(fromCenter.y), 0};
  // The curves give shares of the largest shift: 0.5 of a maximum of 0.2 moves it by 0.1.
  _shadowManipulator->SetLocalPosition(factors * _maxOffsetDistance);
}

void HelpingHandShadow::FallOff(float fromTopLeft) {
  float scale = _scaleFalloff.At(fromTopLeft);
  _shadowManipulator->SetLocalScale({scale, scale, 1});

  auto material = _shadowRenderer->OwnMaterial();
  // Read first so that just the alpha changes and the tint stays.
  auto color = material->ColorOf(_alphaColorProperty);
  // x is the alpha at the upper left, and may be the larger one: 0.25 and 0.1 give 0.175 halfway.
  // The clamp holds for a hand beyond the screen's edge, where the distance can pass 1.
  color.A = Lerp(_minMaxAlpha.x, _minMaxAlpha.y, std::clamp(fromTopLeft, 0.f, 1.f));
  material->SetColor(_alphaColorProperty, color);
}

}  // namespace Ombrel::Keldra::Reading::HelpingHand
