#pragma once

#include "app/audio/SoundPlayInstance.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// Plays the sounds of the interface by their `KeldraUIAudioIds`.
class IKeldraUIAudioService {
 public:
  virtual ~IKeldraUIAudioService() = default;

  virtual Host::Task<> Initialize() = 0;  // loads those that it does not have yet

  // For a sound that is not loaded: an error in the log, and none.
  virtual Host::Shared<AudioService::SoundPlayInstance> Play(const std::string& audioId) = 0;
};

}  // namespace Ombrel::Shell
