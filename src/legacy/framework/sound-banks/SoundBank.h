#pragma once
#include <string>
#include <vector>

#include "host/assets/AssetBundle.h"
#include "host/device/Device.h"
#include "legacy/framework/sound-banks/SoundConfig.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// A sound as older banks list it.
struct SoundBankSound {
  static void Describe(Host::Description<SoundBankSound>& d);
  std::string GetResourcesPath() const { return ResourcesPathOf(AssetPath); }

  std::string Name, AssetPath, AssetGuid;
  RuntimeSoundType SoundType = RuntimeSoundType::Cached;
};

// The data asset that lists sounds by name; of two with one name the first counts. A bank that has any of the older
// records is of version 1, and is served from those alone.
class SoundBank final : public Host::Asset {
 public:
  static void Describe(Host::Description<SoundBank>& d);

  std::vector<Host::Platform> SupportedPlatforms;
  std::vector<Host::Shared<SoundConfig>> SoundConfigs;
  std::vector<SoundBankSound> Sounds;
  Host::Ref<Host::AssetBundle> RuntimeAssetBundle;  // from which it was last opened; none if it is built in

  int Version() const { return Sounds.empty() ? 2 : 1; }
  bool HasSound(std::string_view soundName) const;
  const SoundBankSound* GetSoundRegistry(std::string_view soundName) const;  // both: or none
  Host::Shared<SoundConfig> GetSoundConfig(std::string_view soundName) const;
  std::vector<Host::Shared<SoundConfig>> GetAllConfigs() const { return SoundConfigs; }
};

}  // namespace Core

namespace Interfaces {
using ISoundBank = Core::SoundBank;
using ISoundBankSound = Core::SoundBankSound;
}  // namespace Interfaces

}  // namespace Ombrel::AudioServices::V1
