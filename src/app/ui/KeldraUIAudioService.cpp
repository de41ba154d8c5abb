/*
 * Loads the sound settings for a fixed list of ids into a map and plays sounds from that map.
 * Initialize has to finish before Play can find an id, because Play itself loads nothing.
 */
#include "app/ui/KeldraUIAudioService.h"

#include <array>

#include "app/ui/KeldraUIKeys.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto AudioConfigAddressableKeyFormat = "KeldraUI_{0}AudioConfig";
constexpr std::array AudioClipsToInitialize{KeldraUIAudioIds::AudioClick};

void KeldraUIAudioService::Describe(Description<KeldraUIAudioService>& d) {
  d.Inject(&KeldraUIAudioService::_audioService, &KeldraUIAudioService::_addressableLoader);
}

Task<> KeldraUIAudioService::Initialize() {
  for (auto audioId : AudioClipsToInitialize) {
    // Skipping what is there already lets a repeated call load just what is missing.
    if (_audioConfigurationsMap.contains(audioId)) continue;
    // The id "SFXClick" gives the key "KeldraUI_SFXClickAudioConfig".
    auto key = Format(AudioConfigAddressableKeyFormat, audioId);
    auto config = co_await _addressableLoader->LoadAssetAsyncAndPersist<AudioService::SoundConfig>(key);
    _audioConfigurationsMap.emplace(audioId, config);
  }
}

Shared<AudioService::SoundPlayInstance> KeldraUIAudioService::Play(const std::string& audioId) {
  auto found = _audioConfigurationsMap.find(audioId);
  if (found != _audioConfigurationsMap.end()) return _audioService->PlaySound(found->second);

  // An unknown id is not fatal, but the caller gets null and must check for it.
  Log::Error("KeldraUIAudioService: Cannot find audioId {0}", audioId);
  return nullptr;
}

}  // namespace Ombrel::Shell
