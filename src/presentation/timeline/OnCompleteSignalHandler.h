#pragma once
#include "presentation/timeline/SignalHandler.h"

namespace Ombrel::TimelineSignals {

// Tells its listeners that the timeline beside it has reached its end point.
class OnCompleteSignalHandler final : public ActionSignalHandler {
 public:
  static constexpr auto SignalAssetNameString = "OnCompleteSignal";
  static void Describe(Host::Description<OnCompleteSignalHandler>& d) { d.Bases<ActionSignalHandler>(); }

  std::string SignalAssetName() const override { return SignalAssetNameString; }
};

}  // namespace Ombrel::TimelineSignals
