/*
 * Loads assets, their parts and sound banks for content items. Built-in items are answered at once
 * from the resources; the others wait for their bundle from the asset service and then look up the
 * content path in it. `Taken` carries each bundle result into a promise of its own, where anything
 * thrown during the lookup becomes a failure. Sound bank promises are cached here, while the
 * bundles are cached by the asset service.
 */
#include "legacy/sdk/factories/ContentFactory.h"

#include "host/assets/LoadedAssets.h"
#include "host/assets/Resources.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Factories {

// A promise of what `convert` makes of the value. Unlike a chain, it keeps a cancel request to itself.
template <class T, class F>
static auto Taken(const IPromise<T>& shared, F convert) {
  // The result is a separate promise, linked to the shared one by two relays: one passes on its
  // failure, the other turns an exception from `convert` into a failure of the result.
  auto result = Make<Promise<std::invoke_result_t<F&, const T&>>>();
  PromiseRelay::PassFailure(shared, result);
  shared->Then([=](const T& value) { PromiseRelay::FailOnThrow(result, [&] { result->Resolve(convert(value)); }); });
  return result;
}

static const IContentItemPayload& Required(const ContentFactory::Item& item) {
  if (!item) throw ContentLoadingException("ContentFactory: ContentItemPayload is null!");
  return *item;
}

static const std::string& PathInBundle(const IContentItemPayload& item) {
  if (item.ContentPath.empty())
    throw ContentLoadingException("ContentFactory: Content path is null for content item: " + item.Name);
  return item.ContentPath;
}

ContentFactory::ContentFactory(Injected<IGameAssetService> gameAssetService,
                               Injected<IGameSoundBankResolver> soundBankResolver, Injected<ILogService> logService)
    : _gameAssetService(std::move(gameAssetService)),
      _soundBankResolver(std::move(soundBankResolver)),
      _logService(std::move(logService)) {}

IPromise<Shared<Asset>> ContentFactory::Load(const Item& item, const TypeInfo& type) {
  // `Required` runs before there is a promise, so a missing item throws straight to the caller.
  if (Required(item).GetLoadType() == ContentLoadType::Resources)
    return Promise<Shared<Asset>>::Resolved(The<Resources>().Load(item->ContentPath, type));

  // The item is held by the callback until the bundle comes. The type is held by address only, so
  // it must outlive the load.
  return Taken(LoadAssetBundle(item->BundleName), [item, type = &type](const Shared<AssetBundle>& bundle) {
    // An empty path throws inside the callback and so fails the promise; for built-in items the
    // path is not checked.
    auto asset = bundle->Load(PathInBundle(*item), *type);
    if (!asset)
      throw ContentLoadingException(
          Format("ContentFactory: Asset is null. Could not find asset for item: {0} at path: {1}", item->Name,
                 item->ContentPath));
    return asset;
  });
}

IPromise<ContentFactory::Assets> ContentFactory::LoadSubAssets(const Item& item, const TypeInfo& type) {
  if (Required(item).GetLoadType() == ContentLoadType::Resources)
    return Promise<Assets>::Resolved(LoadAllFrom(The<Resources>().Catalogues(), item->ContentPath, type));

  return Taken(LoadAssetBundle(item->BundleName), [item, type = &type](const Shared<AssetBundle>& bundle) {
    auto assets = bundle->LoadAll(PathInBundle(*item), *type);
    // An empty list alone is no failure. If the path holds an asset without parts of this type,
    // the promise resolves with no assets; it fails only if nothing is found at the path at all.
    if (assets.empty() && !bundle->Load<Asset>(item->ContentPath))
      throw ContentLoadingException(
          Format("ContentFactory: Assets are null. Could not find asset for item: {0} at path: {1}", item->Name,
                 item->ContentPath));
    return assets;
  });
}

IPromise<Shared<IGameSoundBank>> ContentFactory::LoadSoundBank(const Item& soundBankContentItem) {
  auto name = Required(soundBankContentItem).ContentPath;
  // The content path alone is the key, so two items with the same path share one bank even if
  // their bundle names differ.
  if (auto cached = _soundBanks.find(name); cached != _soundBanks.end()) return cached->second;

  // Holds copies of the name and the resolver instead of `this`, so a bundle that arrives late
  // does not need the factory.
  auto openBank = [name, resolver = _soundBankResolver](const Shared<AssetBundle>& bundle) {
    return resolver->GetSoundBank(bundle, name);
  };
  return _soundBanks[name] = Taken(LoadAssetBundle(soundBankContentItem->BundleName), openBank);
}

// Goes through the bank cache: asking for three sounds of one bank opens the bank once.
IPromise<Shared<IGameSound>> ContentFactory::LoadSound(const Item& soundBankContentItem, std::string soundName) {
  return Taken(LoadSoundBank(soundBankContentItem),
               [soundName](const Shared<IGameSoundBank>& bank) { return bank->GetSound(soundName); });
}

IGameAssetService::BundlePromise ContentFactory::LoadAssetBundle(const std::string& key) {
  return _gameAssetService->GetAssetBundle(key);
}

void ContentFactory::UnloadCachedAssets() {
  // Logged before the map is cleared, or the count would be 0.
  _logService->InfoFormat("ContentFactory: unloading asset bundles, {0} sound banks", _soundBanks.size());
  _gameAssetService->UnloadAllBundles();
  _soundBanks.clear();
  The<LoadedAssets>().LetGo();
}

}  // namespace Ombrel::GameSdk::V1::inline Factories
