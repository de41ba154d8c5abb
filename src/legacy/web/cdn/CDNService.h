#pragma once
#include "legacy/framework/cache/CacheService.h"
#include "legacy/web/cdn/CDNExceptions.h"
#include "legacy/web/cdn/CDNManifests.h"
#include "legacy/web/cdn/EngineCacheAssetBundleStrategy.h"

namespace Ombrel::CDNServices::V1 {
namespace Core {

// The legacy side's client of the content network. Nobody names a file, only a manifest path and a key:
//
//   cdn->GetText(requests->Create("Game/77", "packet"))
//
// Every promise shows its download's progress and passes a cancel request on to it.
class CDNService final : public CDNManifests {
 public:
  using ICacheService = CacheServices::V1::Interfaces::ICacheService;
  using Bundle = Host::Shared<Host::AssetBundle>;
  using Clip = Host::Shared<Host::AudioClip>;
  using Picture = Host::Shared<Host::Texture>;
  using Uri = std::optional<Host::Address>;  // a resolved promise always has one

  CDNService(Host::Injected<IRemoteAssetService> remoteAssetService, Host::Injected<ICacheService> cacheService,
             Host::Injected<IJsonService> jsonService, Host::Injected<CDNRequestFactory> requestFactory,
             Host::Injected<Interfaces::IAssetBundleStrategy> assetBundleStrategy,
             Host::Injected<ILogService> logService);

  IPromise<std::string> GetText(const CDNRequest& request);
  IPromise<std::string> GetBytes(const CDNRequest& request);
  IPromise<Uri> GetUrl(const CDNRequest& request);
  // Gives the path of the file in the disk cache, and downloads it first unless it came under the checksum that the
  // manifest has for it. There must be one; what arrives is not tested.
  IPromise<std::string> CacheBytes(const CDNRequest& request);
  // These go through the disk cache if there is a checksum, and room.
  IPromise<Clip> GetAudioClip(const CDNRequest& request);
  IPromise<Picture> GetTexture(const CDNRequest& request);

  IPromise<Bundle> GetAssetBundle(const CDNRequest& request) { return _assetBundleStrategy->GetAssetBundle(request); }
  IPromise<std::string> CacheBundle(const CDNRequest& request) { return _assetBundleStrategy->CacheBundle(request); }
  void UnloadBundle(const std::string& manifestPath, const std::string& key) { UnloadBundleAsnyc(manifestPath, key); }
  IPromise<> UnloadBundleAsnyc(const std::string& manifestPath, const std::string& key);
  void UnloadBundlePreserve(const std::string& manifestPath, const std::string& key);
  IPromise<> UnloadBundlePreserveAsync(const std::string& manifestPath, const std::string& key);
  void UnloadAllBundles() { UnloadAllBundlesAsync(); }
  IPromise<> UnloadAllBundlesAsync() { return _assetBundleStrategy->UnloadAllBundles(); }

  using Name = const std::string&;
  // clang-format off
  [[deprecated("Use ICDNRequest variation.")]] auto GetAssetBundle(Name path, Name key) { return GetAssetBundle(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto GetAudioClip(Name path, Name key) { return GetAudioClip(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto GetTexture(Name path, Name key) { return GetTexture(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto GetText(Name path, Name key) { return GetText(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto GetUrl(Name path, Name key) { return GetUrl(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto GetBytes(Name path, Name key) { return GetBytes(For(path, key)); }
  [[deprecated("Use ICDNRequest variation.")]] auto CacheBytes(Name path, Name key) { return CacheBytes(For(path, key)); }
  // clang-format on

 private:
  using CacheFile = CacheServices::V1::Payloads::CacheFile;
  using RemoteAssetRequest = AssetServices::V1::Core::RemoteAssetRequest;
  template <class T>
  using Step = void (CDNService::*)(const CDNRequest& request, const AssetManifestResult& found,
                                    const IPromise<T>& result);
  using Load = std::function<void(const RemoteAssetRequest& source, bool isCached)>;

  CDNRequest For(Name manifestPath, Name key) const { return _requestFactory->Create(manifestPath, key); }
  RemoteAssetRequest OnNetwork(const AssetManifestResult& found) const;
  template <class T>
  IPromise<T> Locate(std::string_view operation, const CDNRequest& request, Step<T> step,
                     SharedPromises<T>* waiting = nullptr);

  void DownloadText(const CDNRequest& request, const AssetManifestResult& found, const IPromise<std::string>& result);
  void DownloadBytes(const CDNRequest& request, const AssetManifestResult& found, const IPromise<std::string>& result);
  void BringToCache(const CDNRequest& request, const AssetManifestResult& found, const IPromise<std::string>& result);
  void DownloadToCache(const Host::Shared<CacheFile>& wanted, const IPromise<std::string>& result);
  bool MakeRoomFor(const CacheFile& wanted);

  void LoadAudioClip(const CDNRequest& request, const AssetManifestResult& found, const IPromise<Clip>& result);
  void LoadTexture(const CDNRequest& request, const AssetManifestResult& found, const IPromise<Picture>& result);
  void LoadFromNearest(const CDNRequest& request, const AssetManifestResult& found, const IPromise<>& result,
                       Load load);
  void DropFromCache(const CDNRequest& request, const AssetManifestResult& found);
  Host::Error TextureFailure(const CDNRequest& request, const Host::Address& uri, const Host::Error& error);

  Host::Injected<ICacheService> _cacheService;
  Host::Injected<CDNRequestFactory> _requestFactory;
  Host::Injected<Interfaces::IAssetBundleStrategy> _assetBundleStrategy;
  // Of the calls that still wait for their manifest.
  SharedPromises<std::string> _cacheBytesPromises;
  SharedPromises<Picture> _texturePromises;
};

}  // namespace Core

namespace Interfaces {
using ICDNService = Core::CDNService;
}

}  // namespace Ombrel::CDNServices::V1
