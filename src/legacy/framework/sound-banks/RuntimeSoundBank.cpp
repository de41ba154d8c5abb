/*
 * Turns a loaded bank into playable sounds. The resolver loads the bank asset from a bundle or
 * from the built-in resources and wraps it together with the factory. The wrapper then looks a
 * name up in the older records or the configs, loads the clip, has the factory build the sound,
 * and keeps the result by name for later requests.
 */
#include "legacy/framework/sound-banks/RuntimeSoundBank.h"

#include "host/assets/Resources.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

Shared<Sound> RuntimeSoundBank::GetSound(const std::string& soundName) {
  // The second test skips an entry whose sound has since been destroyed, so a fresh one is built
  // and takes its place.
  if (auto cached = _cachedSounds.find(soundName); cached != _cachedSounds.end() && cached->second)
    return cached->second;

  auto sound = SoundBank->Version() == 1 ? CreateFromRecord(soundName) : CreateFromConfig(soundName);
  // CreateNew sounds stay out of the cache, so a further request builds another one.
  if (sound && sound->OverlapType != AudioOverlapType::CreateNew) _cachedSounds[soundName] = sound;
  return sound;
}

Shared<Sound> RuntimeSoundBank::CreateFromRecord(const std::string& soundName) {
  auto record = SoundBank->GetSoundRegistry(soundName);
  if (!record) return nullptr;
  auto sound = SoundFactory->CreateSound(FullName(soundName), LoadClip(record->AssetPath));
  sound->SetSoundType(record->SoundType);
  return sound;
}

Shared<Sound> RuntimeSoundBank::CreateFromConfig(const std::string& soundName) {
  auto config = SoundBank->GetSoundConfig(soundName);
  if (!config) return nullptr;
  auto assetPath = config->SelectedAudioClipAssetPath();
  auto sound = SoundFactory->CreateSound(FullName(soundName), assetPath ? LoadClip(*assetPath) : nullptr, *config);
  // The turn moves on after the path was read, and only when a sound is built. With clips "short"
  // and "long" in sequence, successive builds get short, long, short.
  config->SelectNextAudioClip();
  return sound;
}

Shared<AudioClip> RuntimeSoundBank::LoadClip(const std::string& assetPath) const {
  if (SoundLoadType == Interfaces::SoundLoadType::AssetBundle) {
    auto clip = AssetBundle->Load<AudioClip>(assetPath);
    if (!clip)
      Log::Error("RuntimeSoundBank: Could not find sound from asset bundle: {0} -> {1}", AssetBundle->Name(),
                 assetPath);
    return clip;
  }
  auto path = ResourcesPathOf(assetPath);
  auto clip = The<Resources>().Load<AudioClip>(path);
  if (!clip) Log::Error("RuntimeSoundBank: Could not find sound from resources: {0} -> {1}", SoundBank->Name(), path);
  return clip;
}

std::string RuntimeSoundBank::FullName(std::string_view soundName) const {
  return Format("{0}-{1}", SoundBank->Name(), soundName);
}

Shared<RuntimeSoundBank> SoundBankResolver::GetSoundBank(Shared<AssetBundle> assetBundle, const std::string& bankName) {
  return Wrap(assetBundle->Load<SoundBank>(bankName), assetBundle);
}

Shared<RuntimeSoundBank> SoundBankResolver::GetSoundBank(const std::string& bankName) {
  return Wrap(The<Resources>().Load<SoundBank>(bankName), nullptr);
}

Shared<RuntimeSoundBank> SoundBankResolver::Wrap(Shared<SoundBank> bank, Shared<AssetBundle> assetBundle) {
  if (!bank) return nullptr;
  bank->RuntimeAssetBundle = assetBundle;
  auto runtimeBank = Make<RuntimeSoundBank>();
  runtimeBank->SoundBank = std::move(bank);
  runtimeBank->SoundFactory = _soundFactory;
  // The bundle is tested before the next line moves it away; after the move this test would no
  // longer tell where the clips are.
  if (assetBundle) runtimeBank->SoundLoadType = Interfaces::SoundLoadType::AssetBundle;
  runtimeBank->AssetBundle = std::move(assetBundle);
  return runtimeBank;
}

}  // namespace Ombrel::AudioServices::V1::Core
