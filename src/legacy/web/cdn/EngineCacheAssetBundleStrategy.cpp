/*
 * Loads asset bundles through the engine's BundleCache instead of the service's disk cache. A
 * request is located in the manifest, gets its checksum from there or from an info file beside the
 * bundle, and becomes an AssetBundleRequest that a routine watches until it is done. The table of
 * promises is shared by all steps: an entry joins equal requests, gives access to the opened
 * bundle for unloading, and tells Deliver whether the bundle is still wanted. CdnService must be
 * set before the first request.
 */
#include "legacy/web/cdn/EngineCacheAssetBundleStrategy.h"

#include "host/assets/AssetBundleRequest.h"
#include "host/assets/BundleCache.h"
#include "host/tasks/Routines.h"
#include "legacy/web/PromiseRelay.h"
#include "legacy/web/cdn/CDNExceptions.h"

using namespace Host;
using namespace Ombrel::PromiseRelay;

namespace Ombrel::CDNServices::V1 {

// Names the fields for the Json service. AskInfoFile uses just the Crc.
void Payloads::AssetBundleInfoPayload::Describe(Description<AssetBundleInfoPayload>& d) {
  d.Field("Name", &AssetBundleInfoPayload::Name)
      .Field("Crc", &AssetBundleInfoPayload::Crc)
      .Field("IsPermanent", &AssetBundleInfoPayload::IsPermanent);
}

namespace Core::Strategies {

using AssetServices::V1::Core::RemoteAssetRequest;
using AssetServices::V1::Exceptions::MissingAssetException;
using Exceptions::InvalidBundleException;

// Passed when the info file can't be had. It parses to 0, which makes the version hash 32 zeros.
static constexpr auto UntestedChecksum = "0";

// 128 bits, of which the checksum is the first quarter.
static std::string ComputeBundleVersionHash(std::uint32_t crc) { return Format("{0:08x}{1:024x}", crc, 0); }

static Shared<AssetBundleRequest> RequestBundle(const std::string& cacheKey, const std::string& address,
                                                const std::string& crc) {
  auto checksum = ParseNumber<std::uint32_t>(crc);
  // Text that is no 32-bit number is refused before the bundle cache is touched.
  if (!checksum) throw InvalidBundleException(address);
  Bundle bundle{.Address = address, .Name = cacheKey, .Version = ComputeBundleVersionHash(*checksum), .Crc = *checksum};
  // Done before the request is made, so that an outdated version under the same name doesn't stay
  // beside the new one.
  The<BundleCache>().ClearOtherVersions(bundle);
  return Make<AssetBundleRequest>(bundle);
}

// Shows the download's progress on the promise. After a cancel request that fails, and else `finish` settles it.
static Routine Supervise(Shared<AssetBundleRequest> download, IPromise<> promise, std::function<void()> finish) {
  // The flag is shared because the cancel handler and this routine both need it, and either may
  // outlive the other. The parameters come by value for a like reason: the routine uses them after
  // its caller has returned.
  auto isCancelled = std::make_shared<bool>(false);
  promise->CancelRequested.Add([download, isCancelled](auto, auto) {
    *isCancelled = true;
    download->Abort();
  });
  // One round for each time the routine is resumed. A cancel doesn't leave the loop by itself: the
  // aborted download must first report that it is done.
  while (!download->IsDone()) {
    if (!*isCancelled) promise->SetProgress(download->Progress());
    co_yield 0s;
  }
  // After a cancel `finish` isn't run, even if the download was complete by then, so no bundle is
  // opened.
  if (*isCancelled)
    promise->Fail(PromiseCanceledException());
  else
    FailOnThrow(promise, finish);
}

EngineCacheAssetBundleStrategy::EngineCacheAssetBundleStrategy(
    Injected<CDNManifests::IRemoteAssetService> remoteAssetService, Injected<CDNManifests::IJsonService> jsonService,
    Injected<CDNManifests::ILogService> logService)
    : _remoteAssetService(std::move(remoteAssetService)),
      _jsonService(std::move(jsonService)),
      _logService(std::move(logService)) {}

IPromise<std::string> EngineCacheAssetBundleStrategy::CacheBundle(const CDNRequest& request) {
  auto result = Make<Promise<std::string>>(request.PromiseName("CacheBundle"));
  auto cache = [=, this](const AssetManifestResult& found) {
    // Unlike GetAssetBundle, this has no info file to fall back on: without a checksum in the
    // manifest it fails.
    if (!found.Checksum())
      throw Exceptions::MissingChecksumException("No checksum supplied for the key => " + found.RenderedPath);
    auto uri = CdnService->GetFullUri(found.VersionedRenderedPath);
    auto download = RequestBundle(CdnService->GetCacheKey(request, found), uri.Escaped(), *found.Checksum());
    The<Routines>().Run(Supervise(download, result, [=] {
      // An empty error text counts as success. The bundle is not opened here, so a file that is no
      // bundle isn't noticed until GetAssetBundle.
      if (!download->ErrorText().empty()) throw MissingAssetException(uri, download->ErrorText());
      result->Resolve();
    }));
  };
  After(this, CdnService->GetAssetManifestResult(request.Path, request), result, cache);
  return result;
}

EngineCacheAssetBundleStrategy::BundlePromise EngineCacheAssetBundleStrategy::GetAssetBundle(
    const CDNRequest& request) {
  auto promiseKey = request.PromiseKey();
  // Nothing removes the entry when the bundle arrives, so later requests can share the opened
  // bundle until Unload.
  if (auto shared = _bundlePromises.Find(promiseKey)) return shared;

  auto location = CdnService->GetAssetManifestResult(request.Path, request);
  // This is just for the log. The failure reaches the caller's promise through After below.
  location->Catch(this, [this, promiseKey](const Error& error) {
    if (!error.Is<PromiseCanceledException>())
      _logService->Fatal("Get asset manifest failed to load with promiseKey: " + promiseKey + " and exception:", error);
  });
  auto result = Make<Promise<Shared<AssetBundle>>>(request.PromiseName("GetAssetBundle"));
  // Must be in the table before the work starts, since Deliver cancels a promise that it doesn't
  // find there.
  _bundlePromises.Add(promiseKey, result);
  After(this, location, result, [=, this](const AssetManifestResult& found) { OnLocated(request, found, result); });
  return result;
}

void EngineCacheAssetBundleStrategy::OnLocated(const CDNRequest& request, const AssetManifestResult& found,
                                               const BundlePromise& result) {
  // The order holds copies of what the later steps need, as the references end with this call.
  Order order{request, result, CdnService->GetCacheKey(request, found)};
  if (CdnService->ShouldLoadFromStreamingAssets(request, found)) {
    order.Address = CdnService->GetStreamingAssetsPathForRequest(request);
    _logService->Info("EngineCacheBundleStrategy: Loading bundle from StreamingAssets: " + order.Address);
  } else {
    order.Address = CdnService->GetFullUri(found.VersionedRenderedPath).Escaped();
  }
  auto crc = found.Checksum().value_or("");
  // With a checksum the bundle is requested at once. Without one the info file is read first,
  // which costs another request.
  crc.empty() ? AskInfoFile(order) : DownloadOrLoadFromCache(order, crc);
}

void EngineCacheAssetBundleStrategy::AskInfoFile(const Order& order) {
  // The info file lies beside the bundle: "media/it.bundle" leads to "media/it.json".
  auto info = _remoteAssetService->RequestText(RemoteAssetRequest(Replace(order.Address, ".bundle", ".json")));
  PassCancel(order.Result, info);
  info->Then(this,
             [order, this](const std::string& text) {
               // A text that can't be read, or a checksum that RequestBundle refuses, becomes the
               // failure of the caller's promise.
               FailOnThrow(order.Result, [&] {
                 DownloadOrLoadFromCache(order, _jsonService->Deserialize<Payloads::AssetBundleInfoPayload>(text).Crc);
               });
             })
      ->Catch(this, [order, this](const Error& error) {
        // A cancelled info request must end here, or the bundle would still be downloaded.
        if (error.Is<PromiseCanceledException>()) return order.Result->Fail(error);
        if (error.Is<MissingAssetException>())
          _logService->WarnFormat(
              "CDNServices.EngineCacheBundleStrategy: No crc detected in manifest for: manifestPath: {0} key: {1}. "
              "Skipping cache and Downloading into memory.",
              order.Request.Path, order.Request.Key);
        // Reached after errors other than a missing file too, but without a warning then.
        DownloadOrLoadFromCache(order, UntestedChecksum);
      });
}

void EngineCacheAssetBundleStrategy::DownloadOrLoadFromCache(const Order& order, const std::string& crc) {
  _logService->InfoFormat("CdnService: Asset Bundle Request <color=olive>{0}</color>", order.Address);
  auto download = RequestBundle(order.CacheKey, order.Address, crc);
  // Captures the address and the log instead of `this`, so the handler doesn't depend on the
  // strategy being alive.
  order.Result->CancelRequested.Add([address = order.Address, log = _logService](auto, auto) {
    log->InfoFormat("CdnService: Canceled Asset Bundle Request <color=olive>{0}</color>", address);
  });
  // The download can outlast the strategy, so `self` is tested before it is used.
  The<Routines>().Run(Supervise(download, order.Result, [=, self = Ref(this)] {
    if (self) self->Deliver(order, *download);
  }));
}

void EngineCacheAssetBundleStrategy::Deliver(const Order& order, const AssetBundleRequest& download) {
  // Unload may have removed the entry during the download, or a newer request may have taken its
  // place. The bundle then stays unopened, as nobody could unload it through the table. The
  // routine turns the throw into the promise's failure.
  if (_bundlePromises.Find(order.Request.PromiseKey()) != order.Result) throw PromiseCanceledException();
  auto bundle = download.Open();
  if (!bundle) {
    _logService->FatalFormat("Fetching asset bundle failed at {0}", order.Address);
    // No error text means that the download itself went well but gave no usable bundle. With a
    // text the asset counts as missing.
    if (download.ErrorText().empty()) throw InvalidBundleException(order.Address);
    throw MissingAssetException(Address(order.Address), download.ErrorText());
  }
  _logService->InfoFormat("CdnService: Asset Bundle Response <color=olive>{0}</color>", order.Address);
  order.Result->Resolve(bundle);
}

IPromise<> EngineCacheAssetBundleStrategy::Unload(const std::string& promiseKey, bool withItsAssets) {
  // While the download runs there is no value to unload. Removing the entry is enough then,
  // because Deliver finds it gone and cancels.
  if (auto promise = _bundlePromises.Find(promiseKey); promise && promise->Value())
    promise->Value()->Unload(withItsAssets);
  _bundlePromises.Remove(promiseKey);
  return Promise<>::Resolved();
}

IPromise<> EngineCacheAssetBundleStrategy::UnloadAllBundles() {
  // Unload removes entries during this loop, so the loop relies on Keys giving a list apart from
  // the table.
  for (auto& promiseKey : _bundlePromises.Keys()) Unload(promiseKey, true);
  return Promise<>::Resolved();
}

}  // namespace Core::Strategies
}  // namespace Ombrel::CDNServices::V1
