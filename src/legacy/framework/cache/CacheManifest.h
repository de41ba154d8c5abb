#pragma once
#include <string>
#include <vector>

#include "legacy/framework/cache/CacheFile.h"

namespace Ombrel::CacheServices::V1::Payloads {

using CacheFiles = std::vector<Host::Shared<CacheFile>>;

// All files of the cache, in the order in which they came.
struct CacheManifest {
  static void Describe(Host::Description<CacheManifest>& d);

  Host::Shared<CacheFile> Find(const std::string& key) const;  // or none
  bool HasKey(const std::string& key) const { return bool(Find(key)); }
  void Remove(const std::string& key);

  CacheFiles Files;
};

}  // namespace Ombrel::CacheServices::V1::Payloads
