#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::CDNServices::V1 {
namespace Payloads {

// What a "manifest.json" says: where the assets of one manifest path lie, and what is known of their files.
class AssetManifest final : public Host::Object {
 public:
  using Table = std::map<std::string, std::string>;
  static void Describe(Host::Description<AssetManifest>& d);

  Table Assets;                      // by key: the path below the network's root, which may hold variables
  Table Crc;                         // by rendered path, in decimal
  Table CacheKeys;                   // by key: the name in the device's cache
  Table AssetSizes;                  // by rendered path, in decimal
  std::vector<std::string> Include;  // the manifest paths to search for a key that this one lacks
  std::string VersionOverride;

  bool HasVersionOverride() const { return !VersionOverride.empty(); }
  bool HasKey(const std::string& key) const { return !key.empty() && Assets.contains(key); }
  std::optional<std::string> GetPathForKey(const std::string& key) const;
  bool HasCrc(const std::string& renderedPath) const { return Crc.contains(renderedPath); }
  std::optional<std::string> GetCrc(const std::string& renderedPath) const;
  bool HasCacheKey(const std::string& key) const { return CacheKeys.contains(key); }
  std::optional<std::string> GetCacheKey(const std::string& key) const;
  bool HasAssetSize(const std::string& renderedPath) const { return AssetSizes.contains(renderedPath); }
  int GetAssetSize(const std::string& renderedPath) const;  // 0 if there is none; else a FormatException if no number
};

}  // namespace Payloads

namespace Core {

// Where one requested asset was found.
struct AssetManifestResult {
  Host::Shared<Payloads::AssetManifest> AssetManifest;  // perhaps an included one
  std::string RenderedPath;                             // with its variables filled
  std::string VersionedRenderedPath;                    // what follows the root in its address

  std::optional<std::string> Checksum() const { return AssetManifest->GetCrc(RenderedPath); }
};

}  // namespace Core

namespace Interfaces {
using IAssetManifest = Payloads::AssetManifest;
using IAssetManifestResult = Core::AssetManifestResult;
}  // namespace Interfaces

}  // namespace Ombrel::CDNServices::V1
