#pragma once
#include <cstdint>
#include <memory>
#include <set>
#include <string>

#include "host/core/Event.h"
#include "legacy/framework/cache/CacheExceptions.h"
#include "legacy/framework/cache/CacheManifest.h"
#include "legacy/framework/cache/FileSystem.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::CacheServices::V1 {
namespace Events {

enum class CacheEventType { WriteToDisk, WriteToDiskFailure, ReadFromDisk, ReadFromDiskFailure };

struct CacheEventArgs {
  CacheEventType Type;
  std::string Path;
  std::optional<std::string> RemotePath;
  int NumBytes = 0;
  int AccessCount = 0;
};

using CacheEventHandler = Host::Callback<Host::Ref<Host::Object>, std::shared_ptr<const CacheEventArgs>>;

}  // namespace Events

namespace Core {

// Keeps downloaded files in the data folder and lists them in a manifest. Within a limit, if it is given one, it
// makes room by evicting the lowest priority first, then the least read, then the largest. Its promises are
// settled when they are returned, and its totals stop at the largest int.
class CacheService final : public Host::Object {
 public:
  using CacheFile = Payloads::CacheFile;
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;

  // The log service may be absent.
  CacheService(Host::Injected<IJsonService> jsonService, Host::Injected<ILogService> logService);
  CacheService(Host::Shared<Interfaces::IApplication> application, Host::Shared<Interfaces::IDirectoryIO> directoryIO,
               Host::Shared<Interfaces::IFileIO> fileIO, Host::Shared<Interfaces::IPathIO> pathIO,
               Host::Injected<IJsonService> jsonService, Host::Injected<ILogService> logService);

  Host::Event<Host::Ref<Host::Object>, std::shared_ptr<const Events::CacheEventArgs>> CacheEvent;
  void RaiseCacheEvent(Events::CacheEventArgs args);

  std::string CachePath() const;
  const Payloads::CacheManifest& CacheManifest() const { return _cacheManifest; }
  Host::Shared<CacheFile> GetCacheFile(const std::string& key) const { return _cacheManifest.Find(key); }
  bool HasCacheFile(const std::string& key) const { return _cacheManifest.HasKey(key); }
  void Save();  // a failure is logged

  IPromiseBase<> StoreOnDisk(Host::Shared<CacheFile> cacheFile, std::string_view data);
  IPromiseBase<std::string> ReadFromDisk(Host::Shared<CacheFile> cacheFile);

  // For those who write the file themselves. Whatever the entry says, its path lies in the cache folder.
  std::string GetFullCacheFilePath(const Host::Shared<CacheFile>& cacheFile) const;
  void EnsureFolderPath(const Host::Shared<CacheFile>& cacheFile);
  void AddCacheFileToManifest(Host::Shared<CacheFile> cacheFile);  // unless its key is there
  void Record(const Host::Shared<CacheFile>& cacheFile);           // adds it, or brings its key's entry up to date

  void Remove(Host::Shared<CacheFile> cacheFile);
  bool ClearFileFromCache(Host::Shared<CacheFile> cacheFile);  // doesn't save; false if the file was gone
  void ClearAllCache();
  void ClearAllCachePriority(int priority);

  void SetMaxCacheSize(int numOfBytes) { _maxCacheSize = numOfBytes; }  // 0 is no limit
  void SetPermanenceForPriority(int priority) { _permanentPriorities.insert(priority); }
  bool CanCacheBytesAgainstMaxCacheSize(int bytes) const;  // false also if it would just reach the limit
  bool CanClearRoomFor(int dataLength) const;              // it would fit with everything evictable gone
  bool ClearCacheForSpace(int dataLength);                 // evicts until it fits; doesn't save
  bool MakeRoomFor(int dataLength);                        // the same if it can succeed, and saves

  // In the order of eviction; without the permanent ones, the locked ones are left out too.
  Payloads::CacheFiles GetCacheFiles(bool includePermanent) const;
  Payloads::CacheFiles GetPermanantCacheFiles() const;
  int GetTotalCachedDataOnDisk() const;
  int GetClearableCacheDataOnDisk() const;
  int GetNonClearableCacheDataOnDisk() const;  // of the permanent ones
  int GetFreeableDataAmount() const;           // what would be free with everything evictable gone

 private:
  std::string ManifestPath() const;
  void LoadManifest();
  void DeleteUnlistedFiles();
  void EnsureFolder(const std::string& path);

  void Store(const Host::Shared<CacheFile>& cacheFile, std::string_view data);
  void Write(const Host::Shared<CacheFile>& cacheFile, std::string_view data);
  std::string Read(const Host::Shared<CacheFile>& cacheFile, const std::string& path);
  void Forget(const CacheFile& cacheFile);

  bool IsPermanent(const CacheFile& cacheFile) const { return _permanentPriorities.contains(cacheFile.Priority); }
  bool IsWithinLimit(std::int64_t total) const { return _maxCacheSize == 0 || total < _maxCacheSize; }
  std::int64_t UnevictableSize() const;

  void Report(Events::CacheEventType type, const CacheFile& cacheFile, int numBytes, int accessCount);
  void LogInfo(std::string_view format, const std::string& path) const;
  void LogFatal(const Host::Error& error) const;

  Payloads::CacheManifest _cacheManifest;
  std::set<int> _permanentPriorities;
  int _maxCacheSize = 0;
  Host::Shared<Interfaces::IApplication> _application;
  Host::Shared<Interfaces::IDirectoryIO> _directoryIO;
  Host::Shared<Interfaces::IFileIO> _fileIO;
  Host::Shared<Interfaces::IPathIO> _pathIO;
  Host::Injected<IJsonService> _jsonService;
  Host::Injected<ILogService> _logService;
};

}  // namespace Core

namespace Interfaces {
using ICacheService = Core::CacheService;
using LogDelegate = Host::Callback<std::string_view, fmt::format_args>;
using LogExceptionDelegate = Host::Callback<const Host::Error&>;
}  // namespace Interfaces

}  // namespace Ombrel::CacheServices::V1
