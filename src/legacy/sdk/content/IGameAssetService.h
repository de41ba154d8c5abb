#pragma once
#include <optional>
#include <string>

#include "host/assets/AssetBundle.h"
#include "host/web/Address.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::GameSdk::V1::inline Services {

// The bundles and files of the running game, by the keys of its manifest. An empty key fails the promise.
class IGameAssetService {
 public:
  using BundlePromise = IPromise<Host::Shared<Host::AssetBundle>>;
  virtual ~IGameAssetService() = default;

  virtual BundlePromise GetAssetBundle(const std::string& assetKey) = 0;  // the same for all who ask, unless it failed
  virtual void UnloadBundle(const std::string& assetKey) = 0;             // one that is on its way is cancelled
  virtual void UnloadAllBundles() = 0;

  virtual IPromise<std::string> CacheBytes(const std::string& assetKey) = 0;  // gives the file's path
  virtual IPromise<std::optional<Host::Address>> GetUrl(const std::string& assetKey) = 0;
};

}  // namespace Ombrel::GameSdk::V1::inline Services
