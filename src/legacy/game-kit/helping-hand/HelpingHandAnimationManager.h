#pragma once
#include "host/animators/Animator.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

// Switches the hand's gestures on and off. They add up until they are stopped; its chart says which one shows.
class HelpingHandAnimationManager final : public Host::Component {
 public:
  enum class Gesture { Drag, Pan, Pinch, Point, Scroll, Swipe, Tap };

  static void Describe(Host::Description<HelpingHandAnimationManager>& d);

  void PlayGesture(Gesture gesture);  // also ends a pause
  void StopGestures();
  void Pause() { _animator->Speed = 0; }
  void Resume() { _animator->Speed = 1; }

 private:
  void OnEnabled() override;

  Host::Ref<Host::Animator> _animator;
};

}  // namespace Ombrel::Keldra::Reading::HelpingHand
