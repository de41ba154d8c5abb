#pragma once
#include <string>

#include "host/core/OrderedMap.h"
#include "host/sound/Mixer.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// The legacy side's mixers, by key.
class AudioService final : public Host::Object {
 public:
  void BindAudioMixer(const std::string& key, Host::Shared<Host::Mixer> mixer) { _audioMixers[key] = std::move(mixer); }
  void UnbindAudioMixer(const std::string& key) { _audioMixers.erase(key); }
  Host::Shared<Host::Mixer> GetAudioMixer(const std::string& key) const;  // or none
  Host::MixerGroup GetMixerGroup(std::string_view subPath) const;         // of the first bound that has one

 private:
  Host::OrderedMap<std::string, Host::Shared<Host::Mixer>> _audioMixers;
};

}  // namespace Core

namespace Interfaces {
using IAudioService = Core::AudioService;
}

}  // namespace Ombrel::AudioServices::V1
