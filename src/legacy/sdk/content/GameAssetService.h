/*
 * Keeps one bundle download per asset key and passes the other requests straight to the CDN
 * service. The manifest path comes from the game that is active when a request is made, and is
 * stored with the download so that the unload names the same manifest.
 */
#pragma once
#include <map>

#include "legacy/sdk/content/IGameAssetService.h"
#include "legacy/sdk/lifecycle/GameSdkSettings.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/cdn/ManifestPathResolver.h"

namespace Ombrel::GameSdk::V1::inline Services {

// Gets the active game's assets from the content network.
class GameAssetService final : public Host::Object, public virtual IGameAssetService {
 public:
  static void Describe(Host::Description<GameAssetService>& d);

  BundlePromise GetAssetBundle(const std::string& assetKey) override;
  void UnloadBundle(const std::string& assetKey) override;
  void UnloadAllBundles() override;
  IPromise<std::string> CacheBytes(const std::string& assetKey) override;
  IPromise<std::optional<Host::Address>> GetUrl(const std::string& assetKey) override;

 private:
  // What an unload needs: the promise shows whether to cancel or to unload, and the path tells the
  // CDN service which manifest the bundle came from.
  struct Download {
    std::string ManifestPath;  // its game may have gone by the time it is unloaded
    BundlePromise Bundle;
  };

  CDNServices::V1::Interfaces::ICDNRequest RequestFor(const std::string& assetKey) const;
  void Unload(const std::string& assetKey, const Download& download);

  Host::Injected<CDNServices::V1::Interfaces::ICDNService> _cdnService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNRequestFactory> _cdnRequestFactory;
  Host::Injected<Keldra::Reading::IManifestPathResolver> _manifestPathResolver;
  Host::Injected<IActiveGameResolver> _activeGameResolver;
  // By asset key alone. Failed downloads are taken out, so the next call for that key starts a new
  // one.
  std::map<std::string, Download> _downloads;
};

}  // namespace Ombrel::GameSdk::V1::inline Services
