#pragma once
#include "games/dog/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// What is said in a level, as steps of its scripts. A line that is stopped leaves its script waiting for good, and one
// that is cancelled ends it. One that can't be played is logged, and the script goes on.
class Narrator final : public Games::Common::GameSounds {
 public:
  Host::Shared<GameplaySettings> Settings;  // from the level, before anything else

  IPromise<> Say(const std::string& key);
  IPromise<> LetSay(const Creature& voxling, VoxlingExpression expression);  // its sound
  void Hush(const std::vector<std::string>& keys);                           // those that are playing

  // A promise of the playback which fails only if that is cancelled, or once the level has been left.
  IPromise<> GoOnAfter(IPromise<> playback);
  void LeaveLevel() { _hasLeftLevel = true; }

 private:
  IPromise<> Cancellable(IPromise<> playback, const std::string& key, bool warnIfNotPlaying);

  bool _hasLeftLevel = false;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
