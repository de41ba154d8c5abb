/*
 * Gives games the sounds of a framework bank, wrapping each on first request and reusing the
 * wrapper until its sound is destroyed. A missing bank is logged once, at construction, and from
 * then on HasSound answers no for every name, which the lookups rely on.
 */
#include "legacy/sdk/audio/GameSoundBank.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Audio {

GameSoundBank::GameSoundBank(Shared<IRuntimeSoundBank> runtimeSoundBank, ILogService& logService)
    : _runtimeSoundBank(std::move(runtimeSoundBank)) {
  if (!_runtimeSoundBank) logService.Fatal("RuntimeSoundBank is null. Please ensure asset is correctly loaded.");
}

Shared<IGameSound> GameSoundBank::GetSound(const std::string& soundName) {
  // Checked before the cache is touched, because operator[] would add an empty entry for an
  // unknown name.
  if (!HasSound(soundName)) return nullptr;
  auto& cached = _cachedSounds[soundName];
  if (!cached || cached->IsDestroyed()) cached = Make<GameSound>(_runtimeSoundBank->GetSound(soundName));
  return cached;
}

Shared<IGameSound> GameSoundBank::GetSound(const std::string& soundName, Shared<IGameSoundConfig>& config) {
  auto sound = GetSound(soundName);
  // The config is always overwritten, so a caller's old one does not survive a failed lookup.
  config = sound ? _runtimeSoundBank->SoundBank->GetSoundConfig(soundName) : nullptr;
  return sound;
}

bool GameSoundBank::HasSound(std::string_view soundName) const {
  return _runtimeSoundBank && _runtimeSoundBank->HasSound(soundName);
}

std::vector<Shared<IGameSoundConfig>> GameSoundBank::GetAllConfigs() {
  std::vector<Shared<IGameSoundConfig>> configs;
  if (!_runtimeSoundBank) return configs;
  // The new slot is passed by reference and filled by GetSound, which also makes and caches the
  // sound.
  for (auto& each : _runtimeSoundBank->GetAllConfigs()) GetSound(each->SoundName, configs.emplace_back());
  return configs;
}

Shared<GameSoundBank> GameSoundBankResolver::GetSoundBank(Shared<AssetBundle> assetBundle,
                                                          const std::string& bankName) {
  return Make<GameSoundBank>(_soundBankResolver->GetSoundBank(std::move(assetBundle), bankName), *_logService);
}

}  // namespace Ombrel::GameSdk::V1::inline Audio
