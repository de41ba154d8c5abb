#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>

#include "legacy/framework/assets/RemoteAssetService.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/web/cdn/AssetManifest.h"
#include "legacy/web/cdn/CDNRequest.h"
#include "legacy/web/cdn/SharedPromises.h"

namespace Ombrel::CDNServices::V1::Core {

// The half of the `CDNService` that knows where things are: it fetches and keeps manifests, finds a key in them,
// and turns it into an address and a name for the cache.
class CDNManifests : public Host::Object {
 public:
  using AssetManifest = Payloads::AssetManifest;
  using IRemoteAssetService = AssetServices::V1::Interfaces::IRemoteAssetService;
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  void SetRoot(const Host::Address& uri, const std::string& version);  // an empty version is none
  void SetVariable(const std::string& key, std::string value) { _variables[key] = std::move(value); }
  Host::Address GetFullUri(const std::string& relativePath) const;

  // All who ask for one path share one fetch, which any of them can cancel. A failed one is not kept.
  IPromise<Host::Shared<AssetManifest>> GetAssetManifest(const std::string& path);
  Host::Shared<AssetManifest> GetAssetManifestFromContents(const std::string& contents);
  void UnloadManifest(const std::string& manifestPath) { _manifestPromises.Remove(manifestPath); }
  void UnloadAllManifests() { _manifestPromises.Clear(); }

  // Searches the manifest of that path, then those that it includes, depth first.
  IPromise<AssetManifestResult> GetAssetManifestResult(const std::string& path, const CDNRequest& request);
  AssetManifestResult GenerateAssetManifestResult(const CDNRequest& cdnRequest,
                                                  const Host::Shared<AssetManifest>& assetManifest) const;
  std::string GetCacheKey(const CDNRequest& request, const AssetManifestResult& assetManifestResult) const;

  // Copies that ship with the app serve as long as they have the network's checksum.
  std::string StreamingAssetsPath;  // their folder
  void AddStreamingAssetsManifest(const std::string& manifestPath, Host::Shared<AssetManifest> assetManifest);
  Host::Shared<AssetManifest> GetStreamingAssetsManifest(const CDNRequest& cdnRequest) const;  // or none
  bool ShouldLoadFromStreamingAssets(const CDNRequest& cdnRequest,
                                     const AssetManifestResult& cdnAssetManifestResult) const;
  std::string GetStreamingAssetsPathForRequest(const CDNRequest& cdnRequest) const;

 protected:
  CDNManifests(Host::Injected<IRemoteAssetService> remoteAssetService, Host::Injected<IJsonService> jsonService,
               Host::Injected<ILogService> logService);

  Host::Injected<IRemoteAssetService> _remoteAssetService;
  Host::Injected<ILogService> _logService;

 private:
  using Visited = std::shared_ptr<std::set<std::string>>;  // the included paths that one search has tried

  Host::Shared<AssetManifest> ReadManifest(const std::string& contents);
  IPromise<AssetManifestResult> Search(const std::string& path, const CDNRequest& request, Visited visited);
  void SearchIncludes(Host::Shared<AssetManifest> manifest, std::size_t from, const CDNRequest& request,
                      Visited visited, IPromise<AssetManifestResult> result);
  std::string PrependCdnVersionToRenderedPath(const AssetManifest& manifest, std::string renderedPath) const;

  Host::Injected<IJsonService> _jsonService;
  std::string _root, _version;
  PathVariables _variables;
  SharedPromises<Host::Shared<AssetManifest>> _manifestPromises;
  std::map<std::string, Host::Shared<AssetManifest>> _streamingAssetsManifests;
};

}  // namespace Ombrel::CDNServices::V1::Core
