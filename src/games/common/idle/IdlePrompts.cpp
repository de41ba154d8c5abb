/*
 * Gives an inactivity timer its three standard gaps, and wraps a prompt in a pause of such a
 * timer.
 */
#include "games/common/idle/IdlePrompts.h"

using namespace Host;

namespace Ombrel::Games::Common {

void AddStandardPrompts(IInactivityService& timer, const PromptStep& prompt) {
  timer.AddPrompt(10s, /*shouldRepeat=*/false, prompt);
  timer.AddPrompt(20s, /*shouldRepeat=*/false, prompt);
  timer.AddPrompt(30s, /*shouldRepeat=*/true, prompt);
}

IPromise<> HoldTimerDuring(IInactivityService& timer, const PromptStep& prompt) {
  // Paused before the prompt is started, so that none of it counts as idle.
  timer.PauseTimer(true);
  return prompt()->Then(&timer, &IInactivityService::PauseTimer, false);
}

}  // namespace Ombrel::Games::Common
