/*
 * Reads a table of versions from a built-in text asset on construction, and answers lookups from
 * it. If the asset is missing, the table stays empty, so each lookup after that logs an error and
 * returns an empty string.
 */
#include "legacy/web/cdn/BundleVersionProvider.h"

#include "host/assets/Resources.h"
#include "host/assets/TextAsset.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {

static constexpr auto ConfigPath = "BundleVersionProviderConfig";

BundleVersionProvider::BundleVersionProvider() {
  if (auto config = The<Resources>().Load<TextAsset>(ConfigPath))
    _versions = Read<std::map<std::string, std::string>>(ParseJson(config->Text(), ConfigPath));
  else
    Log::Error("No config at path: {0}", ConfigPath);
}

std::string BundleVersionProvider::GetVersion(const std::string& bundleKey) const {
  if (auto found = _versions.find(bundleKey); found != _versions.end()) return found->second;
  Log::Error("No BundleVersionProvider for key: {0}", bundleKey);
  return "";
}

}  // namespace Ombrel::Keldra::Reading
