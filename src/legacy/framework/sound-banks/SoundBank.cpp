/*
 * Maps a bank's stored fields to its members and finds sounds by exact name. Both lookups scan
 * their list in order and return the first match, and HasSound asks just the list that the bank's
 * version selects.
 */
#include "legacy/framework/sound-banks/SoundBank.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

void SoundBankSound::Describe(Description<SoundBankSound>& d) {
  d.Field("_name", &SoundBankSound::Name)
      .Field("_assetPath", &SoundBankSound::AssetPath)
      .Field("_assetGuid", &SoundBankSound::AssetGuid)
      .Field("_runtimeSoundType", &SoundBankSound::SoundType);
}

void SoundBank::Describe(Description<SoundBank>& d) {
  d.Field("_platforms", &SoundBank::SupportedPlatforms)
      .Field("_soundConfigs", &SoundBank::SoundConfigs)
      .Field("_sounds", &SoundBank::Sounds);
}

bool SoundBank::HasSound(std::string_view soundName) const {
  return Version() == 1 ? GetSoundRegistry(soundName) != nullptr : bool(GetSoundConfig(soundName));
}

// The pointer leads into `Sounds`, so it must not be kept across a change to that list.
const SoundBankSound* SoundBank::GetSoundRegistry(std::string_view soundName) const {
  for (auto& record : Sounds)
    if (record.Name == soundName) return &record;
  return nullptr;
}

Shared<SoundConfig> SoundBank::GetSoundConfig(std::string_view soundName) const {
  for (auto& config : SoundConfigs)
    if (config->SoundName == soundName) return config;
  return nullptr;
}

}  // namespace Ombrel::AudioServices::V1::Core
