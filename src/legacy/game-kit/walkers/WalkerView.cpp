/*
 * Applies a walker's state to its scene object and animator. OnReady takes the offset and the
 * animator from the model, and the controller then reports animation states, which become the
 * parameters that the active style names.
 */
#include "legacy/game-kit/walkers/WalkerView.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::PathFinding {

void WalkerView::Describe(Description<WalkerView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&WalkerView::Transform))
      .Mark(InjectReference(&WalkerView::EngineLifeCycleComponent));
}

void WalkerView::OnReady() {
  _offset = {0, Model()->BaseVerticalOffset, 0};
  _animator = TransformUtilities::GetComponentInChild<Animator>(Transform, Model()->AnimatorPath);
}

void WalkerView::SetAnimationState(WalkAnimationState value) {
  // Returns before the state is stored, so without an animator AnimationState() stays at
  // PreTakeOff.
  if (!_animator) return;
  auto& style = *Model()->ActiveWalkStyle;
  switch (value) {
    case WalkAnimationState::PreTakeOff:
      break;
    case WalkAnimationState::InJump:
      // An empty name means that the style does not use this parameter.
      if (!style.BoolParameter.empty()) _animator->SetBool(style.BoolParameter, true);
      if (!style.TriggerParameter.empty()) _animator->SetTrigger(style.TriggerParameter);
      break;
    case WalkAnimationState::PostLanding:
      if (!style.BoolParameter.empty()) _animator->SetBool(style.BoolParameter, false);
      break;
    default:
      throw OutOfRangeException("value");
  }
  _animationState = value;
}

void WalkerView::SetPaused(bool paused) {
  // Resuming sets the speed to 1, whatever it was before the pause.
  if (_animator) _animator->Speed = paused ? 0 : 1;
}

}  // namespace Ombrel::Keldra::Reading::PathFinding
