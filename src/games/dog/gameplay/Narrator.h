#pragma once
#include "games/common/sound/GameSounds.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// A level's spoken lines as steps of its scripts. A line that is stopped leaves its script waiting for good, and one
// that is cancelled ends it. One that can't be played is logged, and the script goes on.
class Narrator final : public Games::Common::GameSounds {
 public:
  IPromise<> Say(const std::string& key);
  void Hush(std::initializer_list<std::string> keys);  // those that are playing

  // A promise of the playback which, asked to cancel, stops the sound of that key and fails.
  IPromise<> Cancellable(IPromise<> playback, const std::string& key, bool warnIfNotPlaying);

  // A promise of the playback which fails only if that is cancelled, or once the level has been left.
  IPromise<> GoOnAfter(IPromise<> playback);
  void LeaveLevel() { _hasLeftLevel = true; }

 private:
  bool _hasLeftLevel = false;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
