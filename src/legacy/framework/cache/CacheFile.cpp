/*
 * Names the seven fields that make up an entry's description. The lock is not among them, so an
 * entry made from a description starts unlocked.
 */
#include "legacy/framework/cache/CacheFile.h"

namespace Ombrel::CacheServices::V1::Payloads {

void CacheFile::Describe(Host::Description<CacheFile>& d) {
  d.Field("CacheKey", &CacheFile::CacheKey)
      .Field("FilePath", &CacheFile::FilePath)
      .Field("SourcePath", &CacheFile::SourcePath)
      .Field("Checksum", &CacheFile::Checksum)
      .Field("Size", &CacheFile::Size)
      .Field("AccessCount", &CacheFile::AccessCount)
      .Field("Priority", &CacheFile::Priority);
}

}  // namespace Ombrel::CacheServices::V1::Payloads
