/*
 * Registers the frog's and the bug's animation events by name, and lets one event show or hide
 * both prompts through the single-prompt methods.
 */
#include "choice-activities/frog-and-flies/island/AnimationEvents.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void FrogAnimationEvents::Describe(Description<FrogAnimationEvents>& d) {
  using Self = FrogAnimationEvents;
  // Each string is the name a method is registered under, so renaming the C++ method alone leaves
  // the event name as it was.
  d.Field("_prompt1", &Self::_prompt1)
      .Field("_prompt2", &Self::_prompt2)
      .Method("TongueHitFly", &Self::TongueHitFly)
      .Method("TongueReach", &Self::TongueReach)
      .Method("MouthOpen", &Self::MouthOpen)
      .Method("MouthClose", &Self::MouthClose)
      .Method("LickLips", &Self::LickLips)
      .Method("Spit", &Self::Spit)
      .Method("ShowPrompt1", &Self::ShowPrompt1)
      .Method("HidePrompt1", &Self::HidePrompt1)
      .Method("ShowPrompt2", &Self::ShowPrompt2)
      .Method("HidePrompt2", &Self::HidePrompt2)
      .Method("ShowAllPrompts", &Self::ShowAllPrompts)
      .Method("HideAllPrompts", &Self::HideAllPrompts);
}

void FrogAnimationEvents::ShowAllPrompts() {
  // Calls the single methods, so a change to how one prompt is shown holds for both.
  ShowPrompt1();
  ShowPrompt2();
}

void FrogAnimationEvents::HideAllPrompts() {
  HidePrompt1();
  HidePrompt2();
}

void BugAnimationEvents::Describe(Description<BugAnimationEvents>& d) {
  // The bug has methods only, and no fields to fill in.
  d.Method("BugUp", &BugAnimationEvents::BugUp)
      .Method("BugDown", &BugAnimationEvents::BugDown)
      .Method("BugWafJiggle", &BugAnimationEvents::BugWafJiggle);
}

}  // namespace Ombrel::Toadsnack
