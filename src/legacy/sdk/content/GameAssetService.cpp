/*
 * Fetches the active game's bundles, cached files and addresses by asset key. An empty key gets a
 * failed promise; otherwise a request is made from the game's manifest path and the key, and
 * handed to the CDN service. Only bundle promises are kept, in `_downloads`, so later callers
 * share them until they fail or are unloaded.
 */
#include "legacy/sdk/content/GameAssetService.h"

#include "legacy/sdk/model/Game.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Services {

using CDNServices::V1::Interfaces::ICDNRequest;
using Promises::V1::Core::PromiseState;

template <class T>
static IPromise<T> NoKey() {
  return Promise<T>::Failed(ArgumentNullException("assetKey"));
}

void GameAssetService::Describe(Description<GameAssetService>& d) {
  d.Bases<IGameAssetService>().Mark(
      Injects<&GameAssetService::_cdnService, &GameAssetService::_cdnRequestFactory,
              &GameAssetService::_manifestPathResolver, &GameAssetService::_activeGameResolver>());
}

IGameAssetService::BundlePromise GameAssetService::GetAssetBundle(const std::string& assetKey) {
  if (assetKey.empty()) return NoKey<Shared<AssetBundle>>();
  if (auto known = _downloads.find(assetKey); known != _downloads.end()) return known->second.Bundle;

  auto request = RequestFor(assetKey);
  auto bundle = _cdnService->GetAssetBundle(request);
  // The entry goes in before the handler below is added, so even a download that has already
  // failed has an entry to remove.
  _downloads[assetKey] = {request.Path, bundle};
  return bundle->Catch(this, [this, assetKey, failed = bundle.Get()](const Error&) {
    auto known = _downloads.find(assetKey);
    // After an unload and a new request the key may hold a newer promise. The comparison keeps a
    // late failure of the old one from dropping it.
    if (known != _downloads.end() && known->second.Bundle == failed) _downloads.erase(known);
  });
}

void GameAssetService::UnloadBundle(const std::string& assetKey) {
  // The entry leaves the map before the cancel, so a failure that the cancel causes finds nothing
  // to erase. An unknown key does nothing.
  if (auto entry = _downloads.extract(assetKey)) Unload(entry.key(), entry.mapped());
}

void GameAssetService::UnloadAllBundles() {
  // Emptying the map first keeps handlers that run during a cancel from erasing entries of the map
  // being walked.
  for (auto& [assetKey, download] : std::exchange(_downloads, {})) Unload(assetKey, download);
}

void GameAssetService::Unload(const std::string& assetKey, const Download& download) {
  if (download.Bundle->State() == PromiseState::Pending)
    download.Bundle->RequestCancel();
  else
    _cdnService->UnloadBundle(download.ManifestPath, assetKey);
}

IPromise<std::string> GameAssetService::CacheBytes(const std::string& assetKey) {
  return assetKey.empty() ? NoKey<std::string>() : _cdnService->CacheBytes(RequestFor(assetKey));
}

IPromise<std::optional<Address>> GameAssetService::GetUrl(const std::string& assetKey) {
  return assetKey.empty() ? NoKey<std::optional<Address>>() : _cdnService->GetUrl(RequestFor(assetKey));
}

ICDNRequest GameAssetService::RequestFor(const std::string& assetKey) const {
  // Read anew for each request, so a game must be active by the time an asset is asked for.
  auto& info = _activeGameResolver->Game->GameInfo;
  auto path = _manifestPathResolver->GetActivityManifestPath(info.ActivityType, std::to_string(info.GameActivityId));
  return _cdnRequestFactory->Create(path, assetKey);
}

}  // namespace Ombrel::GameSdk::V1::inline Services
