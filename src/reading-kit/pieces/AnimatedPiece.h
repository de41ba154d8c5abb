#pragma once
#include <map>
#include <string>

#include "host/animators/Animator.h"
#include "host/tasks/Waits.h"
#include "reading-kit/pieces/Measures.h"

namespace Ombrel::Reading::Pieces {

enum class SequenceEndOptions { Loop, ResetToIdleOnComplete, ClearTriggerButNoResetToIdleOnComplete };

struct PieceAnimationInfo {
  std::string AnimatorKey;  // the trigger, if it has one
  Pieces::SequenceEndOptions SequenceEndOptions = Pieces::SequenceEndOptions::Loop;
  float Duration = 0;  // seconds
};

// Base of tiles and tokens: a piece that plays the animations of a table, one at a time. `TType` has the
// members `None` and `Idle`.
template <class TType>
class AnimatedPiece : public Host::Component {
 public:
  using Animations = std::map<TType, PieceAnimationInfo>;

  static void Describe(Host::Description<AnimatedPiece>& d) {
    d.Field("_animator", &AnimatedPiece::_animator).Field("_scaleRoot", &AnimatedPiece::_scaleRoot);
  }

  Host::Ref<Host::SceneObject> SceneObject() const { return Owner(); }
  TType CurrentAnimationType() const { return _currentAnimationType; }
  bool DoesAnimationLoop(TType type) const {
    return _animations.contains(type) && InfoOf(type).SequenceEndOptions == SequenceEndOptions::Loop;
  }

  // For a loop the task ends with the frame. Otherwise it ends after the animation's duration, and then stops whichever
  // animation is playing, even a newer one.
  Host::Task<> PlayAnimation(TType type) {
    ResetCurrentTrigger();
    auto info = InfoOf(type);
    if (!info.AnimatorKey.empty()) _animator->SetTrigger(info.AnimatorKey);
    _currentAnimationType = type;
    OnAnimationStarted(type);

    if (DoesAnimationLoop(type)) co_return co_await Host::EndOfFrame();
    co_await Host::Delay(WholeMilliseconds(info.Duration));
    if (info.Duration == 0) co_await Host::AfterAnimators();  // which must see the trigger before it is reset
    if (IsDestroyed()) co_return;
    if (info.SequenceEndOptions == SequenceEndOptions::ClearTriggerButNoResetToIdleOnComplete)
      ResetCurrentTrigger();
    else
      ResetToIdle();
  }

  void ResetToIdle() {
    if (_currentAnimationType != TType::Idle) PlayAnimation(TType::Idle).Forget();
  }

 protected:
  explicit AnimatedPiece(const Animations& animations) : _animations(animations) {}

  virtual void OnAnimationStarted(TType type) {}
  virtual void OnAnimationCleared(TType type) {}

  Host::Ref<Host::Animator> _animator;
  Host::Ref<Host::SceneObject> _scaleRoot;

 private:
  const PieceAnimationInfo& InfoOf(TType type) const {
    return _animations.at(_animations.contains(type) ? type : TType::None);
  }

  void ResetCurrentTrigger() {
    if (auto& trigger = InfoOf(_currentAnimationType).AnimatorKey; !trigger.empty()) _animator->ResetTrigger(trigger);
    OnAnimationCleared(std::exchange(_currentAnimationType, TType::None));
  }

  const Animations& _animations;
  TType _currentAnimationType = TType::None;
};

}  // namespace Ombrel::Reading::Pieces
