#pragma once
#include <map>
#include <vector>

#include "legacy/framework/logging/ILogService.h"
#include "legacy/framework/sound-banks/RuntimeSoundBank.h"
#include "legacy/sdk/audio/GameSound.h"

namespace Ombrel::GameSdk::V1::inline Audio {

// A bank as games see it: one sound for each name, until that is destroyed. Without a bank behind it, it has no sounds.
class GameSoundBank final : public Host::Object {
 public:
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  using IRuntimeSoundBank = AudioServices::V1::Interfaces::IRuntimeSoundBank;

  GameSoundBank(Host::Shared<IRuntimeSoundBank> runtimeSoundBank, ILogService& logService);

  Host::Shared<IGameSound> GetSound(const std::string& soundName);  // or none
  Host::Shared<IGameSound> GetSound(const std::string& soundName, Host::Shared<IGameSoundConfig>& config);
  bool HasSound(std::string_view soundName) const;
  std::vector<Host::Shared<IGameSoundConfig>> GetAllConfigs();  // this makes every sound

 private:
  Host::Shared<IRuntimeSoundBank> _runtimeSoundBank;
  std::map<std::string, Host::Shared<IGameSound>> _cachedSounds;
};

// Opens the banks of bundles. One that is not there is logged, and given as an empty one.
class GameSoundBankResolver final : public Host::Object {
 public:
  using ISoundBankResolver = AudioServices::V1::Interfaces::ISoundBankResolver;

  GameSoundBankResolver(Host::Injected<ISoundBankResolver> soundBankResolver,
                        Host::Injected<GameSoundBank::ILogService> logService)
      : _soundBankResolver(std::move(soundBankResolver)), _logService(std::move(logService)) {}

  Host::Shared<GameSoundBank> GetSoundBank(Host::Shared<Host::AssetBundle> assetBundle, const std::string& bankName);

 private:
  Host::Injected<ISoundBankResolver> _soundBankResolver;
  Host::Injected<GameSoundBank::ILogService> _logService;
};

using IGameSoundBank = GameSoundBank;
using IGameSoundBankResolver = GameSoundBankResolver;

}  // namespace Ombrel::GameSdk::V1::inline Audio
