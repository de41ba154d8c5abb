#pragma once
#include <optional>
#include <string>

#include "host/types/Description.h"

namespace Ombrel::CacheServices::V1::Payloads {

// One file of the cache, as its manifest knows it.
class CacheFile final : public Host::Object {
 public:
  static void Describe(Host::Description<CacheFile>& d);

  std::string CacheKey;
  std::string FilePath;  // below the cache folder; an empty one becomes the key
  std::optional<std::string> SourcePath, Checksum;
  int Size = 0;
  int AccessCount = 0;
  int Priority = 0;  // the lowest is evicted first

  // A locked file is not evicted. Locks end with the run.
  bool GetIsLocked() const { return _isLocked; }
  void Lock() { _isLocked = true; }
  void Unlock() { _isLocked = false; }

 private:
  bool _isLocked = false;
};

}  // namespace Ombrel::CacheServices::V1::Payloads
