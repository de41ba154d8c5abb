/*
 * Describes the manifest, whose list of files is required, and searches it by key from the front.
 */
#include "legacy/framework/cache/CacheManifest.h"

using namespace Host;

namespace Ombrel::CacheServices::V1::Payloads {

void CacheManifest::Describe(Description<CacheManifest>& d) { d.Field("Files", &CacheManifest::Files).Required(); }

Shared<CacheFile> CacheManifest::Find(const std::string& key) const {
  for (auto& file : Files)
    if (file->CacheKey == key) return file;
  return nullptr;
}

void CacheManifest::Remove(const std::string& key) {
  // Takes out every entry with the key, while Find gives only the first.
  std::erase_if(Files, [&](auto& file) { return file->CacheKey == key; });
}

}  // namespace Ombrel::CacheServices::V1::Payloads
