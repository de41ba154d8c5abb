#pragma once
#include <map>

#include "host/assets/AssetBundle.h"
#include "legacy/framework/sound-banks/SoundBank.h"
#include "legacy/framework/sound-banks/SoundFactory.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// A bank in use: it makes a sound when that is first asked for, and gives the same one until it is unloaded.
class RuntimeSoundBank final : public Host::Object {
 public:
  Host::Shared<Interfaces::ISoundBank> SoundBank;
  Host::Injected<Interfaces::ISoundFactory> SoundFactory;
  Interfaces::SoundLoadType SoundLoadType = Interfaces::SoundLoadType::Resources;  // where its clips are
  Host::Shared<Host::AssetBundle> AssetBundle;

  // None if the bank has no such sound. One whose clip is missing is logged, and stays silent.
  Host::Shared<Sound> GetSound(const std::string& soundName);
  bool HasSound(std::string_view soundName) const { return SoundBank && SoundBank->HasSound(soundName); }
  std::vector<Host::Shared<SoundConfig>> GetAllConfigs() const { return SoundBank->GetAllConfigs(); }

 private:
  Host::Shared<Sound> CreateFromRecord(const std::string& soundName);
  Host::Shared<Sound> CreateFromConfig(const std::string& soundName);
  Host::Shared<Host::AudioClip> LoadClip(const std::string& assetPath) const;
  std::string FullName(std::string_view soundName) const;

  std::map<std::string, Host::Ref<Sound>> _cachedSounds;
};

// Finds banks by name, in a bundle or among the built-in content. A missing one gives none.
class SoundBankResolver final : public Host::Object {
 public:
  explicit SoundBankResolver(Host::Injected<Interfaces::ISoundFactory> soundFactory)
      : _soundFactory(std::move(soundFactory)) {}

  Host::Shared<RuntimeSoundBank> GetSoundBank(Host::Shared<Host::AssetBundle> assetBundle, const std::string& bankName);
  Host::Shared<RuntimeSoundBank> GetSoundBank(const std::string& bankName);

 private:
  Host::Shared<RuntimeSoundBank> Wrap(Host::Shared<SoundBank> bank, Host::Shared<Host::AssetBundle> assetBundle);

  Host::Injected<Interfaces::ISoundFactory> _soundFactory;
};

}  // namespace Core

namespace Interfaces {
using IRuntimeSoundBank = Core::RuntimeSoundBank;
using ISoundBankResolver = Core::SoundBankResolver;
}  // namespace Interfaces

}  // namespace Ombrel::AudioServices::V1
