/*
 * Turns a manifest path and a key into text, bytes, an address, a cached file, a sound or a
 * picture. Locate waits for the manifest, then runs one member function that settles the promise
 * it has already handed out. Sounds and pictures go through LoadFromNearest, which calls the
 * public CacheBytes and so shares its checks, download and record keeping. A throw inside a step
 * becomes the failure of its promise. Bundles are passed on to the strategy, which calls back into
 * this object for manifests and addresses.
 */
#include "legacy/web/cdn/CDNService.h"

#include "legacy/web/PromiseRelay.h"

using namespace Host;
using namespace Ombrel::PromiseRelay;

namespace Ombrel::CDNServices::V1::Core {

using CacheServices::V1::Exceptions::CacheSizeLimitMetException;

// A rendered path may begin with a slash: that is the network's root, not the device's.
static void RefuseUnlessInsideCache(const std::string& cacheKey, const AssetManifestResult& found) {
  // With the rendered path "media/it", the key "/tmp/it" is refused, but a key "/media/it" passes
  // when the rendered path is "/media/it" too.
  bool isAbsolute = cacheKey.starts_with('/') && cacheKey != found.RenderedPath;
  // Whole segments are compared, so "a..b/it" passes. One ".." is enough to refuse a key, even
  // where the path would end up inside, as in "a/../b".
  if (isAbsolute || std::ranges::count(Split(cacheKey, '/'), ".."))
    throw ArgumentException(Format("The cache key \"{0}\" leads out of the cache", cacheKey));
}

CDNService::CDNService(Injected<IRemoteAssetService> remoteAssetService, Injected<ICacheService> cacheService,
                       Injected<IJsonService> jsonService, Injected<CDNRequestFactory> requestFactory,
                       Injected<Interfaces::IAssetBundleStrategy> assetBundleStrategy, Injected<ILogService> logService)
    : CDNManifests(std::move(remoteAssetService), std::move(jsonService), std::move(logService)),
      _cacheService(std::move(cacheService)),
      _requestFactory(std::move(requestFactory)),
      _assetBundleStrategy(std::move(assetBundleStrategy)) {
  // The strategy uses this pointer without testing it, so it must be set before the first bundle
  // request.
  _assetBundleStrategy->CdnService = this;
}

// Finds the asset, then takes the operation's own step. Calls that are `waiting` meanwhile share one promise.
template <class T>
IPromise<T> CDNService::Locate(std::string_view operation, const CDNRequest& request, Step<T> step,
                               SharedPromises<T>* waiting) {
  // A second caller gets the very same promise, and the step later runs once, with the first
  // caller's request.
  if (auto shared = waiting ? waiting->Find(request.PromiseKey()) : nullptr) return shared;
  auto location = GetAssetManifestResult(request.Path, request);
  auto result = Make<Promise<T>>(request.PromiseName(operation));
  // Added before After is called: if the manifest's answer were handled at once, a later Add would
  // leave an entry that this callback had already tried to remove.
  if (waiting) waiting->Add(request.PromiseKey(), result);
  // The capture copies the request, though it came by reference: a temporary such as For returns
  // can be gone when the manifest arrives.
  After(this, location, result, [=, this](const AssetManifestResult& found) {
    // Removed before the step starts, so an equal call made during the download gets a promise of
    // its own.
    if (waiting) waiting->Remove(request.PromiseKey());
    (this->*step)(request, found, result);
  });
  return result;
}

CDNService::RemoteAssetRequest CDNService::OnNetwork(const AssetManifestResult& found) const {
  // Addresses are built from the versioned path, while sizes are looked up under the plain
  // rendered path.
  return RemoteAssetRequest(GetFullUri(found.VersionedRenderedPath));
}

IPromise<std::string> CDNService::GetText(const CDNRequest& request) {
  return Locate("GetText", request, &CDNService::DownloadText);
}

void CDNService::DownloadText(const CDNRequest&, const AssetManifestResult& found,
                              const IPromise<std::string>& result) {
  // Neither the checksum nor the app's own copy is consulted, so text bypasses the disk cache even
  // when the manifest has a checksum.
  Follow(result, _remoteAssetService->RequestText(OnNetwork(found)));
}

IPromise<std::string> CDNService::GetBytes(const CDNRequest& request) {
  return Locate("GetBytes", request, &CDNService::DownloadBytes);
}

void CDNService::DownloadBytes(const CDNRequest&, const AssetManifestResult& found,
                               const IPromise<std::string>& result) {
  Follow(result, _remoteAssetService->RequestBytes(OnNetwork(found)));
}

IPromise<CDNService::Uri> CDNService::GetUrl(const CDNRequest& request) {
  // There is no step to run after the manifest, so this does without Locate. The address is the
  // network's, even if the app has its own copy.
  return Converted(this, GetAssetManifestResult(request.Path, request),
                   [this](const AssetManifestResult& found) { return Uri(OnNetwork(found).Uri); });
}

IPromise<std::string> CDNService::CacheBytes(const CDNRequest& request) {
  return Locate("CacheBytes", request, &CDNService::BringToCache, &_cacheBytesPromises);
}

void CDNService::BringToCache(const CDNRequest& request, const AssetManifestResult& found,
                              const IPromise<std::string>& result) {
  // This comes before the checksum test, so a copy in the app needs no checksum. The path given
  // then lies outside the cache folder.
  if (ShouldLoadFromStreamingAssets(request, found)) return result->Resolve(GetStreamingAssetsPathForRequest(request));
  if (!found.Checksum())
    throw Exceptions::MissingChecksumException(
        Format("No checksum supplied for the key => {0} and renderedPath => {1}", request.Key, found.RenderedPath));

  // Describes the file as it should become. The cache doesn't learn of it until DownloadToCache
  // records it.
  auto wanted = Make<CacheFile>();
  wanted->CacheKey = GetCacheKey(request, found);
  wanted->Checksum = found.Checksum();
  wanted->SourcePath = OnNetwork(found).Uri.Escaped();
  wanted->Priority = request.CachePriority;
  // Has to stand before the key is used for a lookup or a path, and before the network is asked
  // for a size.
  RefuseUnlessInsideCache(wanted->CacheKey, found);
  if (auto cached = _cacheService->GetCacheFile(wanted->CacheKey)) {
    auto path = _cacheService->GetFullCacheFilePath(cached);
    // The record's checksum is compared with the manifest's, not with the file's content. The file
    // is looked for as well, because it can be deleted while its record stays.
    if (cached->Checksum == wanted->Checksum && Files::Exists(path)) return result->Resolve(path);
    // The replacement takes over the old record's FilePath before DownloadToCache asks for the
    // target path.
    wanted->FilePath = cached->FilePath;
  }

  // The size must be known before the download, as room is made for it first. This runs either at
  // once or after the size request below.
  auto download = [=, this](int size, std::string_view logFormat) {
    _logService->InfoFormat(logFormat, request.Path, request.Key, size);
    wanted->Size = size;
    DownloadToCache(wanted, result);
  };
  // A size in the manifest saves one request: without it the network sees "HEAD media/it" and then
  // "media/it", with it just the latter.
  if (found.AssetManifest->HasAssetSize(found.RenderedPath))
    return download(found.AssetManifest->GetAssetSize(found.RenderedPath),
                    "CdnService: AssetSize fetched from AssetManifest for manifestPaht: {0} key: {1} size: {2}");
  After(this, _remoteAssetService->RequestFileSize(OnNetwork(found)), result, [download](int size) {
    download(size, "CdnService: AssetSize fetched from HEAD request for manifestPaht: {0} key: {1} size: {2}");
  });
}

// The file and its record are replaced together, when the download is whole. Until then the old ones serve.
void CDNService::DownloadToCache(const Shared<CacheFile>& wanted, const IPromise<std::string>& result) {
  // LoadFromNearest looks for this type of exception and then loads past the cache. A direct
  // caller of CacheBytes gets it as the failure.
  if (!MakeRoomFor(*wanted)) throw CacheSizeLimitMetException(wanted);
  auto path = _cacheService->GetFullCacheFilePath(wanted);
  auto download = _remoteAssetService->CacheBytes(RemoteAssetRequest(*wanted->SourcePath), path);
  // Cancel requests travel from the caller's promise to the download, progress the other way.
  PassCancel(result, download);
  PassProgress(download, result);
  download->Then(this, [=, this] {
    // Recorded before the promise resolves, so a listener that asks the cache at once finds the
    // new record.
    _cacheService->Record(wanted);
    result->Resolve(path);
  });
  PassFailure(download, result);
}

// Asks the cache to clear files just when the new size doesn't fit. On false nothing may be
// downloaded, and the caller throws.
bool CDNService::MakeRoomFor(const CacheFile& wanted) {
  if (_cacheService->CanCacheBytesAgainstMaxCacheSize(wanted.Size)) return true;
  _logService->Info("CdnService: Max Cache Size Reached for " + wanted.CacheKey + " check to see if we can clear.");
  if (!_cacheService->MakeRoomFor(wanted.Size)) {
    _logService->Fatal("CdnService: Unable to clear cache for " + wanted.CacheKey + ".");
    return false;
  }
  _logService->Info("CdnService: Cleared cached for " + wanted.CacheKey);
  return true;
}

IPromise<CDNService::Clip> CDNService::GetAudioClip(const CDNRequest& request) {
  // No table of waiting promises is passed, unlike for textures, so two equal calls get two
  // promises.
  return Locate("GetAudioClip", request, &CDNService::LoadAudioClip);
}

void CDNService::LoadAudioClip(const CDNRequest& request, const AssetManifestResult& found,
                               const IPromise<Clip>& result) {
  LoadFromNearest(request, found, result, [=, this](const RemoteAssetRequest& source, bool isCached) {
    auto clip = _remoteAssetService->RequestAudioClip(source);
    // Registered before Follow ties the clip to the result. The kind of error isn't looked at. A
    // source that isn't cached has no file here to blame.
    if (isCached) clip->Catch(this, [=, this](const Error&) { DropFromCache(request, found); });
    Follow(result, clip);
  });
}

// A cached file that can't be used is dropped, so that the next request downloads it again.
void CDNService::DropFromCache(const CDNRequest& request, const AssetManifestResult& found) {
  // The key is worked out again from the same request and manifest entry that BringToCache used.
  // If there is no record, nothing happens.
  if (auto record = _cacheService->GetCacheFile(GetCacheKey(request, found))) _cacheService->Remove(record);
}

IPromise<CDNService::Picture> CDNService::GetTexture(const CDNRequest& request) {
  return Locate("GetTexture", request, &CDNService::LoadTexture, &_texturePromises);
}

void CDNService::LoadTexture(const CDNRequest& request, const AssetManifestResult& found,
                             const IPromise<Picture>& result) {
  // This is only a warning, as LoadFromNearest can do without a checksum.
  if (!found.Checksum())
    _logService->WarnFormat("CdnService: GetTexture, No crc in manifest for manifestPath: {0}, key: {1}", request.Path,
                            request.Key);
  LoadFromNearest(request, found, result, [=, this](const RemoteAssetRequest& source, bool isCached) {
    auto texture = _remoteAssetService->RequestTexture(source);
    // Cancel, progress and value are wired by hand instead of with Follow, because the error has
    // to be replaced on its way to the result.
    PassCancel(result, texture);
    PassProgress(texture, result);
    texture->Then([result](const Picture& picture) { result->Resolve(picture); })
        ->Catch(this, [=, this](const Error& error) {
          // Dropped before the failure is told, so a listener that tries again at once doesn't
          // meet the bad file.
          if (isCached) DropFromCache(request, found);
          result->Fail(TextureFailure(request, source.Uri, error));
        });
  });
}

Error CDNService::TextureFailure(const CDNRequest& request, const Address& uri, const Error& error) {
  // A cancel stays recognisable to the caller and isn't logged. Other errors are logged here with
  // their text, since the exception returned is made from the request alone.
  if (error.Is<PromiseCanceledException>()) return error;
  _logService->FatalFormat(
      "CdnServices: Caught AssetServices exception: {0}. Unable to load texture specified uri: {1} manifestPath: {2} "
      "key: {3}.",
      error.Text(), uri.Unescaped(), request.Path, request.Key);
  return Exceptions::InvalidAssetException(request);
}

// From the app's own copy, else from the disk cache, else from the network.
void CDNService::LoadFromNearest(const CDNRequest& request, const AssetManifestResult& found, const IPromise<>& result,
                                 Load load) {
  // False for isCached keeps a failure to load the app's copy from removing a cache record under
  // the same key.
  if (ShouldLoadFromStreamingAssets(request, found))
    return load(RemoteAssetRequest::OfFile(Address::FileAt(GetStreamingAssetsPathForRequest(request))), false);
  auto onNetwork = OnNetwork(found);
  // CacheBytes would fail here with MissingChecksumException, so it isn't tried.
  if (!found.Checksum()) return load(onNetwork, false);

  // From here the result is used for cancel, progress and failure. Its value comes from what
  // `load` starts.
  auto cached = CacheBytes(request);
  PassCancel(result, cached);
  PassProgress(cached, result);
  cached->Then(this, [load](const std::string& path) { load(RemoteAssetRequest::OfFile(path), true); })
      ->Catch(this, [=, this](const Error& error) {
        // Just a full cache leads on to the network. A cancel or a broken download ends the
        // request.
        if (!error.Is<CacheSizeLimitMetException>()) return result->Fail(error);
        _logService->WarnFormat(
            "CdnServices: Cache Max Size Limit met when downloading manifestPath: {0} key: {1}. Skipping cache and "
            "Downloading into memory.",
            request.Path, request.Key);
        load(onNetwork, false);
      });
}

IPromise<> CDNService::UnloadBundleAsnyc(const std::string& manifestPath, const std::string& key) {
  return _assetBundleStrategy->UnloadBundle(For(manifestPath, key));
}

void CDNService::UnloadBundlePreserve(const std::string& manifestPath, const std::string& key) {
  // The promise is let go. A caller that has to wait for the end needs the Async form.
  UnloadBundlePreserveAsync(manifestPath, key);
}

IPromise<> CDNService::UnloadBundlePreserveAsync(const std::string& manifestPath, const std::string& key) {
  return _assetBundleStrategy->UnloadBundlePreserve(For(manifestPath, key));
}

}  // namespace Ombrel::CDNServices::V1::Core
