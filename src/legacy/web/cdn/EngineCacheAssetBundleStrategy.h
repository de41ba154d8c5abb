#pragma once
#include "host/assets/AssetBundle.h"
#include "legacy/web/cdn/CDNManifests.h"

namespace Host {
class AssetBundleRequest;
}

namespace Ombrel::CDNServices::V1 {
namespace Payloads {

// What the file "Name.json" says of the "Name.bundle" beside it.
struct AssetBundleInfoPayload {
  static void Describe(Host::Description<AssetBundleInfoPayload>& d);

  std::string Name;
  std::string Crc;
  bool IsPermanent = false;
};

}  // namespace Payloads

namespace Core::Strategies {

// Gets the content network's bundles through the host's bundle cache: each is downloaded once for a checksum, and
// only that version stays on the device. All who ask for one manifest path and key share one opened bundle.
class EngineCacheAssetBundleStrategy final : public Host::Object {
 public:
  using BundlePromise = IPromise<Host::Shared<Host::AssetBundle>>;

  EngineCacheAssetBundleStrategy(Host::Injected<CDNManifests::IRemoteAssetService> remoteAssetService,
                                 Host::Injected<CDNManifests::IJsonService> jsonService,
                                 Host::Injected<CDNManifests::ILogService> logService);

  Host::Ref<CDNManifests> CdnService;

  IPromise<std::string> CacheBundle(const CDNRequest& request);  // without opening it; gives no text
  BundlePromise GetAssetBundle(const CDNRequest& request);

  // One that is still on its way is not stopped, but its promise fails as cancelled when it has come.
  IPromise<> UnloadBundle(const CDNRequest& request) { return Unload(request.PromiseKey(), true); }
  IPromise<> UnloadBundlePreserve(const CDNRequest& request) { return Unload(request.PromiseKey(), false); }
  IPromise<> UnloadAllBundles();

 private:
  // One bundle on its way to those who asked.
  struct Order {
    CDNRequest Request;
    BundlePromise Result;
    std::string CacheKey, Address;
  };

  void OnLocated(const CDNRequest& request, const AssetManifestResult& found, const BundlePromise& result);
  void AskInfoFile(const Order& order);
  void DownloadOrLoadFromCache(const Order& order, const std::string& crc);
  void Deliver(const Order& order, const Host::AssetBundleRequest& download);
  IPromise<> Unload(const std::string& promiseKey, bool withItsAssets);

  Host::Injected<CDNManifests::IRemoteAssetService> _remoteAssetService;
  Host::Injected<CDNManifests::IJsonService> _jsonService;
  Host::Injected<CDNManifests::ILogService> _logService;
  SharedPromises<Host::Shared<Host::AssetBundle>> _bundlePromises;
};

}  // namespace Core::Strategies

namespace Interfaces {
using IAssetBundleStrategy = Core::Strategies::EngineCacheAssetBundleStrategy;
}

}  // namespace Ombrel::CDNServices::V1
