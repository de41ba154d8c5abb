#pragma once
#include "host/timelines/Marker.h"

// Markers for authoring. A handler goes by the signal's name alone, so a plain marker does the same.
namespace Ombrel::TimelineSignals {

struct OnCompleteSignalEmitter final : Host::SignalMarker {
  static constexpr auto NameForAutomatedCreation = "On Complete Signal Emitter";
  static void Describe(Host::Description<OnCompleteSignalEmitter>& d) { d.Bases<SignalMarker>(); }
};

struct PausePointSignalEmitter final : Host::SignalMarker {
  static constexpr auto NameForAutomatedCreation = "Pause Point Signal Emitter";
  static void Describe(Host::Description<PausePointSignalEmitter>& d) { d.Bases<SignalMarker>(); }
};

struct ReplayPointSignalEmitter final : Host::SignalMarker {
  static constexpr auto NameForAutomatedCreation = "Replay Point Signal Emitter";
  static void Describe(Host::Description<ReplayPointSignalEmitter>& d) { d.Bases<SignalMarker>(); }
};

}  // namespace Ombrel::TimelineSignals
