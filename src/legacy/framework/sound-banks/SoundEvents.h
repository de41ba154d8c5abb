/*
 * Defines what the events of a sound carry and the handler types that go with them. A handler gets
 * the sound itself and the arguments; completion and looping have nothing to add, and a state
 * change says whether the sound now plays.
 */
#pragma once
#include "host/core/Duration.h"
#include "host/core/Event.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {
// Declared only, since Sound.h includes this header.
class Sound;
}

namespace Events {

struct SoundCompletedEventArgs {};

struct SoundLoopedEventArgs {};

struct SoundStateChangedEventArgs {
  static const SoundStateChangedEventArgs Started, Stopped;
  bool IsPlaying;
};
// Defined out here because the struct is not yet complete inside its own body.
inline constexpr SoundStateChangedEventArgs SoundStateChangedEventArgs::Started{true},
    SoundStateChangedEventArgs::Stopped{false};

struct SoundPositionChangedEventArgs {
  Host::Duration Time;
};

template <class Args>
using SoundEvent = Host::Event<Host::Ref<Core::Sound>, Args>;

using SoundCompletedHandler = SoundEvent<SoundCompletedEventArgs>::Handler;
using SoundLoopedHandler = SoundEvent<SoundLoopedEventArgs>::Handler;
using SoundStateChangedEventHandler = SoundEvent<SoundStateChangedEventArgs>::Handler;
using SoundPositionChangedHandler = SoundEvent<SoundPositionChangedEventArgs>::Handler;

}  // namespace Events

namespace Core {

// Something to do at a position of a sound.
struct AudioEvent {
  Host::Callback<> Fired;
  Host::Duration Position{};

  void FireEvent() const { Fired(); }
};

}  // namespace Core

namespace Interfaces {
using IAudioEvent = Core::AudioEvent;
}

}  // namespace Ombrel::AudioServices::V1
