/*
 * Turns a manifest path and a key into the place of an asset. A search fetches the manifest, looks
 * for the key in it and then in its includes, and fills and versions the path it finds. Root,
 * version and variables are read when a path is built, so they must be set before the requests
 * that need them. Manifests that ship with the app are held apart, and are preferred only when
 * checksums agree.
 */
#include "legacy/web/cdn/CDNManifests.h"

#include "legacy/web/PromiseRelay.h"
#include "legacy/web/cdn/CDNExceptions.h"
#include "legacy/web/cdn/UriUtility.h"

using namespace Host;
using namespace Ombrel::PromiseRelay;

namespace Ombrel::CDNServices::V1::Core {

using AssetServices::V1::Core::RemoteAssetRequest;
using AssetServices::V1::Exceptions::MissingAssetException;
using Payloads::AssetManifest;

// In their order, so that a value may hold the name of a later one.
static std::string ParseVariables(std::string input, const PathVariables& variables) {
  // With {home} = "games/{platform}" before {platform} = "android", "{home}/a" becomes
  // "games/android/a"; in the other order "{platform}" would stay in the result.
  for (auto& [name, value] : variables) input = Replace(input, name, value);
  return input;
}

// "v10/..." or "v9.1/...".
static bool BeginsWithVersion(std::string_view path) {
  // The search starts behind the "v". For "v10/a" it ends at 3, on the slash; "v/a" and "vx/a" end
  // at 1 and fail, as does "v10" with nothing after it.
  auto end = path.find_first_not_of("0123456789.", 1);
  return path.starts_with('v') && end > 1 && end != path.npos && path[end] == '/';
}

CDNManifests::CDNManifests(Injected<IRemoteAssetService> remoteAssetService, Injected<IJsonService> jsonService,
                           Injected<ILogService> logService)
    : _remoteAssetService(std::move(remoteAssetService)),
      _logService(std::move(logService)),
      _jsonService(std::move(jsonService)) {}

// Manifests already kept stay, as they are filed by path alone; UnloadAllManifests makes the next
// requests fetch from the new root.
void CDNManifests::SetRoot(const Address& uri, const std::string& version) {
  _root = uri.Escaped();
  if (_root.ends_with('/')) _root.pop_back();
  // Every slash goes, not just one at the end: "v/10/" becomes the single segment "v10".
  _version = Replace(version, "/", "");
}

Address CDNManifests::GetFullUri(const std::string& relativePath) const {
  return Utility::UriUtility::Combine(_root, relativePath);
}

IPromise<Shared<AssetManifest>> CDNManifests::GetAssetManifest(const std::string& path) {
  // The filled path is the name under which the promise is kept, so "{home}" and the path it
  // stands for share one fetch. UnloadManifest fills nothing and needs the filled path.
  auto filled = ParseVariables(path, _variables);
  if (filled.empty()) {
    const std::string message = "CDNService: Manifest path cannot be null!";
    _logService->Info(message);
    return Promise<Shared<AssetManifest>>::Failed(Exception(message));
  }
  if (auto known = _manifestPromises.Find(filled)) return known;

  auto uri = GetFullUri(_version.empty() ? Format("{0}/manifest.json", filled)
                                         : Format("{0}/{1}/manifest.json", _version, filled));
  auto text = _remoteAssetService->RequestText(RemoteAssetRequest(uri));
  // Logs a missing file only. Other failures, a cancellation among them, reach the caller without
  // a log entry from here.
  text->Catch(this, [this, uri](const Error& error) {
    if (error.Is<MissingAssetException>())
      _logService->Fatal("CDNService: Could not load asset manifest with path: " + uri.Unescaped());
  });
  auto manifest = Converted(this, text, [this](auto& contents) { return ReadManifest(contents); });
  return _manifestPromises.Add(filled, manifest);
}

Shared<AssetManifest> CDNManifests::ReadManifest(const std::string& contents) {
  try {
    // The text "null" can give no manifest without an exception. Throwing inside the try has it
    // logged and passed on like broken JSON.
    if (auto manifest = GetAssetManifestFromContents(contents)) return manifest;
    throw JsonServices::V1::Exceptions::JsonDeserializationException("The manifest is empty");
  } catch (const JsonServices::V1::Exceptions::JsonException&) {
    _logService->Fatal("CDNService: AssetManifest Deserialization Exception", Error::Current());
    throw;
  }
}

Shared<AssetManifest> CDNManifests::GetAssetManifestFromContents(const std::string& contents) {
  return _jsonService->Deserialize<AssetManifest>(contents);
}

IPromise<AssetManifestResult> CDNManifests::GetAssetManifestResult(const std::string& path, const CDNRequest& request) {
  // One set serves the whole search, nested ones included, and a new search starts with an empty
  // one. The starting path is not put in it.
  return Search(path, request, std::make_shared<std::set<std::string>>());
}

IPromise<AssetManifestResult> CDNManifests::Search(const std::string& path, const CDNRequest& request,
                                                   Visited visited) {
  auto result = Make<Promise<AssetManifestResult>>();
  After(this, GetAssetManifest(path), result, [=, this](const Shared<AssetManifest>& manifest) {
    // A key listed with an empty path counts as missing, so the includes are still searched.
    if (manifest->GetPathForKey(request.Key).value_or("").empty())
      SearchIncludes(manifest, 0, request, visited, result);
    else
      result->Resolve(GenerateAssetManifestResult(request, manifest));
  });
  return result;
}

// An included manifest that fails is passed over. Only a cancellation ends the search.
void CDNManifests::SearchIncludes(Shared<AssetManifest> manifest, std::size_t from, const CDNRequest& request,
                                  Visited visited, IPromise<AssetManifestResult> result) {
  // Each call starts at most one nested search and returns; the loop itself only skips paths
  // already tried. If that search fails, its handler calls this method again from the next index.
  for (auto index = from; index < manifest->Include.size(); ++index) {
    // Ends rings: when A includes B and B includes A, no include is entered twice.
    if (!visited->insert(manifest->Include[index]).second) continue;
    auto nested = Search(manifest->Include[index], request, visited);
    // Lets a cancel of the outer result reach the nested search, whose failure then comes back
    // through the handler below.
    PassCancel(result, nested);
    nested->Then([result](const AssetManifestResult& found) { result->Resolve(found); })
        ->Catch(this, [=, this](const Error& error) {
          if (error.Is<PromiseCanceledException>()) return result->Fail(error);
          SearchIncludes(manifest, index + 1, request, visited, result);
        });
    return;
  }
  // In a nested search this failure is caught one level up, where the next include is tried.
  result->Fail(
      Exceptions::ManifestValueMissingException("CdnServices: Manifest is missing a key for " + request.Key + "!"));
}

AssetManifestResult CDNManifests::GenerateAssetManifestResult(const CDNRequest& cdnRequest,
                                                              const Shared<AssetManifest>& assetManifest) const {
  auto path = assetManifest->GetPathForKey(cdnRequest.Key).value_or("");
  // The request's variables go first and so win over the service's of the same name; their values
  // may in turn hold names that the service fills.
  if (cdnRequest.Variables) path = ParseVariables(path, *cdnRequest.Variables);
  path = ParseVariables(path, _variables);
  // The path without the version is the one that the checksum and size tables use; the versioned
  // one is for the address.
  return {assetManifest, path, PrependCdnVersionToRenderedPath(*assetManifest, path)};
}

std::string CDNManifests::PrependCdnVersionToRenderedPath(const AssetManifest& manifest,
                                                          std::string renderedPath) const {
  auto relative = std::string_view(renderedPath).substr(renderedPath.starts_with('/') ? 1 : 0);
  // Without a version of the service's own, the manifest's override is not used either. With
  // "v10", "a/b.json" becomes "/v10/a/b.json", while "/v9.1/a.json" stays as it is.
  if (_version.empty() || BeginsWithVersion(relative)) return renderedPath;
  auto version = manifest.HasVersionOverride() ? Replace(manifest.VersionOverride, "/", "") : _version;
  return Format("/{0}/{1}", version, relative);
}

std::string CDNManifests::GetCacheKey(const CDNRequest& request, const AssetManifestResult& assetManifestResult) const {
  auto listed = assetManifestResult.AssetManifest->GetCacheKey(request.Key).value_or("");
  return listed.empty() ? assetManifestResult.RenderedPath : listed;
}

void CDNManifests::AddStreamingAssetsManifest(const std::string& manifestPath, Shared<AssetManifest> assetManifest) {
  _streamingAssetsManifests[manifestPath] = std::move(assetManifest);
}

Shared<AssetManifest> CDNManifests::GetStreamingAssetsManifest(const CDNRequest& cdnRequest) const {
  // Looks for the path as the request gives it, with no variables filled, so the manifest must
  // have been added under that same text.
  auto found = _streamingAssetsManifests.find(cdnRequest.Path);
  return found == _streamingAssetsManifests.end() ? nullptr : found->second;
}

bool CDNManifests::ShouldLoadFromStreamingAssets(const CDNRequest& cdnRequest,
                                                 const AssetManifestResult& cdnAssetManifestResult) const {
  auto local = GetStreamingAssetsManifest(cdnRequest);
  if (StreamingAssetsPath.empty() || !local || !local->HasKey(cdnRequest.Key)) return false;
  auto checksum = GenerateAssetManifestResult(cdnRequest, local).Checksum();
  // Without this test, two missing checksums would compare as equal below and the local copy would
  // be used.
  if (!checksum) return false;
  if (checksum == cdnAssetManifestResult.Checksum()) return true;
  _logService->InfoFormat("CdnService: Skipping streaming assets since newer asset is available for: {0} => {1}",
                          cdnRequest.Path, cdnRequest.Key);
  return false;
}

// Call this only after ShouldLoadFromStreamingAssets has returned true: the local manifest is used
// here without a null check.
std::string CDNManifests::GetStreamingAssetsPathForRequest(const CDNRequest& cdnRequest) const {
  auto local = GenerateAssetManifestResult(cdnRequest, GetStreamingAssetsManifest(cdnRequest));
  return Format("file://{0}/{1}", StreamingAssetsPath, local.RenderedPath);
}

}  // namespace Ombrel::CDNServices::V1::Core
