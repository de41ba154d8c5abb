/*
 * Plays a single recording by its key, or narrates a key with no extra delays and a quarter-second
 * pause between lines. Both calls hand back the base class's promise, so a caller can chain on it.
 */
#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/sound-sleds/services/TonesledAudio.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// Plays the keys of `TonesledAudio`.
class TonesledAudioManager final : public Games::Common::GameSounds {
 public:
  static constexpr Host::Duration LinePause{0.25};
  static void Describe(Host::Description<TonesledAudioManager>& d) { d.Bases<GameSounds>(); }

  IPromise<> Play(const std::string& key) { return PlaySound(key); }
  IPromise<> Narrate(const std::string& key) { return PlayWithDelays(key, {}, LinePause); }
};

using ITonesledAudioManager = TonesledAudioManager;

}  // namespace Ombrel::Keldra::Reading::Tonesled
