#pragma once
#include <string>
#include <vector>

#include "legacy/sdk/audio/GameSoundBankLocator.h"

namespace Ombrel {
namespace Keldra::Reading::Gameplay {

// Loads a game's sound banks, all at once. The first failure fails the promise.
class SoundBanks final : public Host::Object {
 public:
  using Keys = std::vector<std::string>;

  SoundBanks(Host::Injected<IGameSoundBankLocator> locator, Host::Injected<ILogService> logService)
      : _locator(std::move(locator)), _logService(std::move(logService)) {}

  IPromise<> FromBundles(const Keys& keys);  // "KEY-SoundBank" of the bundle KEY
  IPromise<> FromContentSet(const Keys& keys, const Sdk::IContentSetPayload& contentSet);  // its item KEY

 private:
  IPromise<> Load(const std::string& key, Host::Shared<Sdk::IContentItemPayload> item);

  Host::Injected<IGameSoundBankLocator> _locator;
  Host::Injected<ILogService> _logService;
};

}  // namespace Keldra::Reading::Gameplay

using Keldra::Reading::Gameplay::SoundBanks;

}  // namespace Ombrel
