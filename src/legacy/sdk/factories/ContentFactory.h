#pragma once
#include <map>
#include <vector>

#include "legacy/sdk/audio/GameSoundBank.h"
#include "legacy/sdk/content/IGameAssetService.h"
#include "legacy/sdk/payloads/GamePayload.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Turns content items into assets. No item, or one of an unknown load type, is thrown; the rest fails the promise.
// No cancel request reaches a bundle, which others may be waiting for too.
class ContentFactory final : public Host::Object {
 public:
  using Item = Host::Shared<IContentItemPayload>;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  ContentFactory(Host::Injected<IGameAssetService> gameAssetService,
                 Host::Injected<IGameSoundBankResolver> soundBankResolver, Host::Injected<ILogService> logService);

  // What is built in comes within the call; if it is missing, as none.
  template <class T>
  IPromise<Host::Shared<T>> Load(const Item& contentItemPayload) {
    return Load(contentItemPayload, Host::TypeInfo::Of<T>())->Then([](const Host::Shared<Host::Asset>& asset) {
      return asset.As<T>();
    });
  }
  // The Ts among the asset and its parts: the sprites of a sheet.
  template <class T>
  IPromise<std::vector<Host::Shared<T>>> LoadSubAssets(const Item& contentItemPayload) {
    return LoadSubAssets(contentItemPayload, Host::TypeInfo::Of<T>())->Then([](const Assets& assets) {
      std::vector<Host::Shared<T>> typed;
      for (auto& asset : assets) typed.push_back(asset.As<T>());
      return typed;
    });
  }

  // One promise for each bank, failed or not, until the cached assets are unloaded.
  IPromise<Host::Shared<IGameSoundBank>> LoadSoundBank(const Item& soundBankContentItem);
  IPromise<Host::Shared<IGameSound>> LoadSound(const Item& soundBankContentItem, std::string soundName);

  IGameAssetService::BundlePromise LoadAssetBundle(const std::string& key);
  void UnloadCachedAssets();

 private:
  using Assets = std::vector<Host::Shared<Host::Asset>>;

  IPromise<Host::Shared<Host::Asset>> Load(const Item& item, const Host::TypeInfo& type);
  IPromise<Assets> LoadSubAssets(const Item& item, const Host::TypeInfo& type);

  Host::Injected<IGameAssetService> _gameAssetService;
  Host::Injected<IGameSoundBankResolver> _soundBankResolver;
  Host::Injected<ILogService> _logService;
  std::map<std::string, IPromise<Host::Shared<IGameSoundBank>>> _soundBanks;
};

using IContentFactory = ContentFactory;

}  // namespace Ombrel::GameSdk::V1::inline Factories
