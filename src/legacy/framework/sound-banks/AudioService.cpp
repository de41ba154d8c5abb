/*
 * Finds bound mixers by key and mixer groups by path; a failed search gives an empty result
 * instead of throwing.
 */
#include "legacy/framework/sound-banks/AudioService.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

Shared<Mixer> AudioService::GetAudioMixer(const std::string& key) const {
  return _audioMixers.contains(key) ? _audioMixers.at(key) : nullptr;
}

MixerGroup AudioService::GetMixerGroup(std::string_view subPath) const {
  for (auto& [key, mixer] : _audioMixers)
    if (auto group = mixer ? mixer->FindGroup(subPath) : MixerGroup()) return group;
  return {};
}

}  // namespace Ombrel::AudioServices::V1::Core
