/*
 * Freezes the player at speed zero when the pause signal arrives, awaits the listener's answer in
 * a detached task, and then sets the time back if asked and runs on. The marker callback returns
 * while the question is still open, so the state of the player is checked again after the wait.
 */
#include "presentation/timeline/PauseReplaySignalHandler.h"

#include <algorithm>

#include "host/tasks/Waits.h"
#include "presentation/timeline/TimelineHelpers.h"

using namespace Host;

namespace Ombrel::TimelineSignals {

// Of markers at the pause point's own time, those that are listed before it count as earlier.
static Duration ReplayTimeFor(const SignalMarker& pausePoint) {
  // Zero stays when no replay point qualifies. With points at 0.3 and 0.6 before a pause at 1, max
  // gives 0.6 in whatever order they are listed.
  Duration time{};
  bool isListedBefore = true;
  for (auto& marker : pausePoint.Parent()->Markers()) {
    if (marker == &pausePoint) isListedBefore = false;
    bool isEarlier = marker->Time < pausePoint.Time || (marker->Time == pausePoint.Time && isListedBefore);
    if (isEarlier && TimelineHelpers::CheckSignalAssetName(marker.As<SignalMarker>(),
                                                           PauseReplaySignalHandler::ReplayPointSignalAssetName))
      time = std::max(time, marker->Time);
  }
  return time;
}

void PauseReplaySignalHandler::InvokeCallback(SignalMarker& emitter) { WaitForContinueOrReplay(&emitter).Forget(); }

Task<> PauseReplaySignalHandler::WaitForContinueOrReplay(Shared<SignalMarker> triggerSignal) {
  if (!HasListener()) {
    Log::Warning("Cannot replay timeline section. SlideshowPausePointHandler.SignalListener delegate is null.");
    co_return;
  }
  auto player = Player();
  player->SetSpeed(0);
  try {
    auto ask = SignalListener;  // it may replace itself
    if (co_await WaitFor(ask(), _lifetime) && !player->IsStopped()) player->SetTime(ReplayTimeFor(*triggerSignal));
  } catch (...) {
    // Swallowing the failure here lets control reach the lines that restore the speed.
    Log::Exception(Error::Current());
  }
  if (!player || _lifetime.IsCancelled() || player->IsStopped()) co_return;
  player->SetSpeed(1);
  player->Evaluate();
}

}  // namespace Ombrel::TimelineSignals
