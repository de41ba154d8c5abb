/*
 * Translates gestures into the parameters of the hand's animator, whose chart then picks the state
 * to show.
 */
#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {

using enum HelpingHandAnimationManager::Gesture;

// Starting and stopping both walk this table, so a new gesture needs a row here, with the name of
// its parameter in the chart.
static constexpr std::pair<HelpingHandAnimationManager::Gesture, const char*> GestureFlags[] = {
    {Drag, "IsDragging"},    {Pan, "IsPanning"},   {Pinch, "IsPinching"}, {Point, "IsPointing"},
    {Scroll, "IsScrolling"}, {Swipe, "IsSwiping"}, {Tap, "IsTapping"}};

void HelpingHandAnimationManager::Describe(Description<HelpingHandAnimationManager>& d) {
  d.Field("_animator", &HelpingHandAnimationManager::_animator);
}

void HelpingHandAnimationManager::OnEnabled() {
  if (!_animator) Log::Error("{0} component not found on {1}", "Animator", Owner().Name());
}

void HelpingHandAnimationManager::PlayGesture(Gesture gesture) {
  // A paused animator has speed 0, and the new gesture would stand still.
  Resume();
  // A drag fires this trigger besides setting its flag.
  if (gesture == Drag) _animator->SetTrigger("Drag");
  for (auto [each, flag] : GestureFlags)
    if (each == gesture) _animator->SetBool(flag, true);
}

void HelpingHandAnimationManager::StopGestures() {
  if (!_animator) return;
  for (auto [each, flag] : GestureFlags) _animator->SetBool(flag, false);
}

}  // namespace Ombrel::Keldra::Reading::HelpingHand
