#pragma once
#include "host/core/Errors.h"
#include "legacy/framework/cache/CacheFile.h"

namespace Ombrel::CacheServices::V1::Exceptions {

// Something went wrong with that file.
struct CacheFileException : Host::Exception {
  explicit CacheFileException(Host::Shared<Payloads::CacheFile> cacheFile) : CacheFile(std::move(cacheFile)) {}
  CacheFileException(Host::Shared<Payloads::CacheFile> cacheFile, Host::Error innerException)
      : Exception(cacheFile->FilePath, std::move(innerException)), CacheFile(cacheFile) {}

  Host::Shared<Payloads::CacheFile> CacheFile;
};

// It does not fit within the limit, and no room can be made.
struct CacheSizeLimitMetException : CacheFileException {
  using CacheFileException::CacheFileException;
};

// It could not be stored; the inner error says why.
struct FailedToWriteCacheException : CacheFileException {
  using CacheFileException::CacheFileException;
};

// The manifest names it, but it is not on disk.
struct MissingCacheFileException : CacheFileException {
  using CacheFileException::CacheFileException;
};

}  // namespace Ombrel::CacheServices::V1::Exceptions
