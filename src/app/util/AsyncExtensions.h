#pragma once
#include "host/core/Duration.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"

// A delay that can be held. Its switches are shared by the whole run.
namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions {

// Ends in the first unpaused frame after the unpaused frames have added up to `time`, so never at once.
// A cancellation, too, is noticed in an unpaused frame only.
Host::Task<> PausableDelay(Host::Duration time, Host::CancelToken externalCancellationToken = {});

void SetPauseState(bool isPaused);
Host::CancelSource& DisposalCancellationTokenSource();  // cancels every delay that began under it; may be replaced

}  // namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions
