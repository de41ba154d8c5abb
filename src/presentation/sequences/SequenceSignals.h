/*
 * Declares a handler type for each of three timeline signals: begin, link and load.
 * TimelineAnimationSequence requires them all on its object and adds its own methods to their
 * SignalListener when it starts, so a signal ends up in the matching callbacks.
 */
#pragma once
#include "presentation/timeline/SignalHandler.h"

// The signals of a timeline sequence, beside that of its completion.
namespace Ombrel::AnimationSequencing::Components {

struct BeginAnimationSignalHandler final : TimelineSignals::ActionSignalHandler {
  // A timeline's markers carry this same text, as in [0, "BeginAnimationSignal"], so a change here
  // must be made in the timelines too.
  static constexpr auto SignalAssetNameString = "BeginAnimationSignal";
  static void Describe(Host::Description<BeginAnimationSignalHandler>& d) { d.Bases<SignalHandler>(); }
  std::string SignalAssetName() const override { return SignalAssetNameString; }
};

struct AnimationLinkSignalHandler final : TimelineSignals::ActionSignalHandler {
  static constexpr auto SignalAssetNameString = "AnimationLinkSignal";
  static void Describe(Host::Description<AnimationLinkSignalHandler>& d) { d.Bases<SignalHandler>(); }
  std::string SignalAssetName() const override { return SignalAssetNameString; }
};

struct LoadNextScreenSignalHandler final : TimelineSignals::ActionSignalHandler {
  static constexpr auto SignalAssetNameString = "LoadNextScreenSignal";
  static void Describe(Host::Description<LoadNextScreenSignalHandler>& d) { d.Bases<SignalHandler>(); }
  std::string SignalAssetName() const override { return SignalAssetNameString; }
};

}  // namespace Ombrel::AnimationSequencing::Components

namespace Ombrel::AnimationSequencing::Markers {

// Adds nothing to SignalMarker but a name and a description.
struct BeginAnimationSignalEmitter final : Host::SignalMarker {
  static constexpr auto NameForAutomatedCreation = "Begin Animation Signal Emitter";
  static void Describe(Host::Description<BeginAnimationSignalEmitter>& d) { d.Bases<SignalMarker>(); }
};

}  // namespace Ombrel::AnimationSequencing::Markers
