/*
 * Searches up from the touched object for a fly or a prompt and raises the matching event; touches
 * during Paused are dropped, not kept.
 */
#include "choice-activities/frog-and-flies/game/ToadsnackInput.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void ToadsnackInput::OnPointerDown(Pointer& pointer) {
  if (InputState == State::Paused) return;
  SceneObject& touched = *pointer.Hit.Target;
  if (auto fly = touched.GetAbove<FlyController>()) OnClickedFly.Raise(fly->ChoiceText(), fly->Position());
  if (auto prompt = touched.GetAbove<PromptController>()) OnClickedPrompt.Raise(prompt);
}

}  // namespace Ombrel::Toadsnack
