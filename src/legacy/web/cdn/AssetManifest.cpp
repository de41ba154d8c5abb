/*
 * Names the manifest's fields for its description and looks up single entries in its tables, where
 * a missing entry gives no value.
 */
#include "legacy/web/cdn/AssetManifest.h"

using namespace Host;

namespace Ombrel::CDNServices::V1::Payloads {

// Keeps "not listed" apart from "listed as empty", which comes back as an empty string.
static std::optional<std::string> Find(const AssetManifest::Table& table, const std::string& key) {
  auto found = table.find(key);
  return found == table.end() ? std::nullopt : std::optional(found->second);
}

void AssetManifest::Describe(Description<AssetManifest>& d) {
  d.Field("Assets", &AssetManifest::Assets)
      .Field("Crc", &AssetManifest::Crc)
      .Field("CacheKeys", &AssetManifest::CacheKeys)
      .Field("AssetSizes", &AssetManifest::AssetSizes)
      .Field("Include", &AssetManifest::Include)
      .Field("VersionOverride", &AssetManifest::VersionOverride);
}

// HasKey refuses an empty key, even if the table lists one.
std::optional<std::string> AssetManifest::GetPathForKey(const std::string& key) const {
  return HasKey(key) ? Find(Assets, key) : std::nullopt;
}

std::optional<std::string> AssetManifest::GetCrc(const std::string& renderedPath) const {
  return Find(Crc, renderedPath);
}

std::optional<std::string> AssetManifest::GetCacheKey(const std::string& key) const { return Find(CacheKeys, key); }

int AssetManifest::GetAssetSize(const std::string& renderedPath) const {
  // The "0" stands in only for a missing entry; a listed text that is empty still goes to
  // ParseNumber.
  auto text = Find(AssetSizes, renderedPath).value_or("0");
  if (auto size = ParseNumber<int>(text)) return *size;
  throw FormatException(Format("\"{0}\" is no size for {1}", text, renderedPath));
}

}  // namespace Ombrel::CDNServices::V1::Payloads
