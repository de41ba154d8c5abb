#pragma once
#include <functional>

#include "host/tasks/Task.h"
#include "presentation/timeline/SignalHandler.h"

namespace Ombrel::TimelineSignals {

using ShouldReplaySectionDelegate = std::function<Host::Task<bool>()>;  // true replays, false goes on

// Holds the timeline at each pause point and asks whether to replay: from the nearest earlier replay point
// of the same track, or else from the start. If the question fails, the timeline goes on.
class PauseReplaySignalHandler final : public SignalHandler<ShouldReplaySectionDelegate> {
 public:
  static constexpr auto PausePointSignalAssetName = "PausePointSignal";
  static constexpr auto ReplayPointSignalAssetName = "ReplayPointSignal";
  static void Describe(Host::Description<PauseReplaySignalHandler>& d) { d.Bases<SignalHandler>(); }

  std::string SignalAssetName() const override { return PausePointSignalAssetName; }

 private:
  void InvokeCallback(Host::SignalMarker& emitter) override;
  void OnDestroyed() override { SignalListener = nullptr; }
  Host::Task<> WaitForContinueOrReplay(Host::Shared<Host::SignalMarker> triggerSignal);
};

}  // namespace Ombrel::TimelineSignals
