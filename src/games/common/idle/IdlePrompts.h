#pragma once
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Games::Common {

using PromptStep = Promises::V1::Core::SequenceStep;  // `{this, &Round::Remind}`

// After 10 s, after 20 s more, and then every 30 s.
void AddStandardPrompts(IInactivityService& timer, const PromptStep& prompt);

// Plays a prompt while the timer stands still. One that fails or is cancelled leaves it so until its next restart.
IPromise<> HoldTimerDuring(IInactivityService& timer, const PromptStep& prompt);

}  // namespace Ombrel::Games::Common
