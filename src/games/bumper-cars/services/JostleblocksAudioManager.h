#pragma once
#include <vector>

#include "games/bumper-cars/services/JostleblocksAudio.h"
#include "games/common/sound/GameSounds.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Plays the keys of `JostleblocksAudio`. A variable that is not empty is put in for the key's "{0}".
class JostleblocksAudioManager final : public Games::Common::GameSounds {
 public:
  static void Describe(Host::Description<JostleblocksAudioManager>& d);

  IPromise<> Play(const std::string& soundName, const std::string& variable = "");
  IPromise<> PlayWithDelays(const std::string& soundName, const std::string& variable, Host::Duration delay,
                            Host::Duration waitAfter);
  IPromise<> PlayExcitedSFX();  // each of the five once, before any comes again
  void Stop(const std::string& soundName, const std::string& variable = "");

 private:
  Host::Injected<JostleblocksAudio> _audioKeys;
  std::vector<std::string> _excitedKeys;
};

using IJostleblocksAudioManager = JostleblocksAudioManager;

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
