#pragma once
#include "games/common/sound/GameSounds.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// Plays the game's sounds so that its story goes on without one that has no key, or can't be played.
class SpinnertextSounds final : public Games::Common::GameSounds {
 public:
  IPromise<> Play(const std::string& key) {
    auto ended = Host::Make<Promise<>>();
    (key.empty() ? Promise<>::Resolved() : PlaySound(key))->Finally([ended] { ended->Resolve(); });
    return ended;
  }
  IPromise<> Play(const std::string& format, const std::string& argument) {
    return Play(Host::Format(format, argument));
  }
  void StopIfPlaying(const std::string& key) { _gameAudioService->Stop(key, /*warnIfNotPlaying=*/false); }
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
