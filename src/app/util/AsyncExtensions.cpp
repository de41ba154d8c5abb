/*
 * Counts a delay frame by frame, with a pause switch and a cancel source that all delays share.
 */
#include "app/util/AsyncExtensions.h"

#include "host/tasks/Waits.h"

namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions {

using namespace Host;

namespace {
struct Switches final : Facility {
  bool IsPaused = false;
  CancelSource Disposal;
};
}  // namespace

Task<> PausableDelay(Duration time, CancelToken externalCancellationToken) {
  // Taken once at the start, so replacing the source later does not affect this delay.
  CancelToken disposal = DisposalCancellationTokenSource();
  for (Duration elapsed{};;) {
    co_await NextFrame();
    if (The<Switches>().IsPaused) continue;
    if (externalCancellationToken.IsCancelled() || disposal.IsCancelled()) throw OperationCancelledException();
    // The slack absorbs rounding in the sum. Asking for some elapsed time keeps even a tiny delay
    // from ending in its first frame.
    if (time <= 0s || (elapsed > 0s && elapsed + Frames::Slack >= time)) co_return;
    elapsed += The<Frames>().Delta();
  }
}

void SetPauseState(bool isPaused) { The<Switches>().IsPaused = isPaused; }

CancelSource& DisposalCancellationTokenSource() { return The<Switches>().Disposal; }

}  // namespace Ombrel::Core::Keldra::Extensions::AsyncExtensions
