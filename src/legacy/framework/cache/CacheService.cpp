/*
 * Keeps bytes in files below one folder and an entry for each in _cacheManifest, which is saved as
 * JSON after changes. StoreOnDisk goes through Store, which checks the limit and may evict, then
 * Write, which puts down the file, then Record, which updates the manifest. ReadFromDisk either
 * counts the read or forgets the entry. The limit is checked against the sizes in the entries, not
 * against the disk, so whoever changes a file must keep its entry's Size right.
 */
#include "legacy/framework/cache/CacheService.h"

#include <algorithm>
#include <limits>
#include <tuple>

#include "host/core/Files.h"
#include "legacy/framework/cache/FileSystemWrappers.h"

using namespace Host;

namespace Ombrel::CacheServices::V1::Core {

using namespace Exceptions;
using Events::CacheEventType;
using Payloads::CacheFiles;

static constexpr std::string_view ManifestName = "manifest.json", EscapedManifestName = "manifest%2Ejson";

// Brings a 64-bit sum into the range of the public int results: 3,000,000,000 becomes
// 2,147,483,647, and a negative one becomes 0.
static int Capped(std::int64_t size) {
  return static_cast<int>(std::clamp<std::int64_t>(size, 0, std::numeric_limits<int>::max()));
}

// Adds up in 64 bits, because a few large files are enough to overflow an int.
static std::int64_t SizeOf(const CacheFiles& files) {
  std::int64_t sum = 0;
  for (auto& file : files) sum += file->Size;
  return sum;
}

CacheService::CacheService(Injected<IJsonService> jsonService, Injected<ILogService> logService)
    : CacheService(Make<ApplicationWrapper>(), Make<DirectoryWrapper>(), Make<FileWrapper>(), Make<PathWrapper>(),
                   std::move(jsonService), std::move(logService)) {}

CacheService::CacheService(Shared<Interfaces::IApplication> application, Shared<Interfaces::IDirectoryIO> directoryIO,
                           Shared<Interfaces::IFileIO> fileIO, Shared<Interfaces::IPathIO> pathIO,
                           Injected<IJsonService> jsonService, Injected<ILogService> logService)
    : _application(std::move(application)),
      _directoryIO(std::move(directoryIO)),
      _fileIO(std::move(fileIO)),
      _pathIO(std::move(pathIO)),
      _jsonService(std::move(jsonService)),
      _logService(std::move(logService)) {
  // The folder comes first, since LoadManifest writes a new manifest into it if there is none.
  EnsureFolder(CachePath());
  LoadManifest();
}

std::string CacheService::CachePath() const { return _application->persistentDataPath() + "/AppCache"; }

std::string CacheService::ManifestPath() const { return Format("{0}/{1}", CachePath(), ManifestName); }

std::string CacheService::GetFullCacheFilePath(const Shared<CacheFile>& cacheFile) const {
  // Fills in the caller's entry itself, so the path is also what gets saved and reported later.
  if (cacheFile->FilePath.empty()) cacheFile->FilePath = cacheFile->CacheKey;
  auto confined = Files::Confined(cacheFile->FilePath);
  auto path = confined.string();
  // Keeps an entry from overwriting the manifest: "manifest.json" is stored as "manifest%2Ejson",
  // and "manifest.json/a" as "manifest%2Ejson/a".
  if (*confined.begin() == ManifestName) path.replace(0, ManifestName.size(), EscapedManifestName);
  return Format("{0}/{1}", CachePath(), path);
}

void CacheService::EnsureFolderPath(const Shared<CacheFile>& cacheFile) {
  EnsureFolder(_pathIO->GetDirectoryName(GetFullCacheFilePath(cacheFile)));
}

void CacheService::EnsureFolder(const std::string& path) {
  if (!_directoryIO->Exists(path)) _directoryIO->CreateDirectory(path);
}

void CacheService::LoadManifest() {
  LogInfo("CacheService: Cache Location: {0}", ManifestPath());
  // A first run starts with an empty manifest, written at once.
  if (!_fileIO->Exists(ManifestPath())) return Save();
  try {
    auto manifest =
        _jsonService->Deserialize<std::optional<Payloads::CacheManifest>>(_fileIO->ReadAllText(ManifestPath()));
    // Thrown inside the try, so a manifest that is just a JSON null is treated like an unreadable
    // one: logged, with the list left empty.
    if (!manifest) throw FormatException(ManifestPath() + " holds no manifest");
    // The other methods use entries without a null check.
    std::erase(manifest->Files, nullptr);
    _cacheManifest = std::move(*manifest);
  } catch (...) {
    LogFatal(Error::Current());
    DeleteUnlistedFiles();
  }
}

// No eviction would ever find them.
void CacheService::DeleteUnlistedFiles() {
  try {
    _directoryIO->Clear(CachePath(), std::string(ManifestName));
  } catch (const IOException&) {
    LogFatal(Error::Current());
  }
}

void CacheService::Save() {
  // A failure goes no further than the log, so callers carry on with the manifest in memory, and
  // the next Save writes all of it again.
  try {
    _fileIO->WriteAllText(ManifestPath(), _jsonService->Serialize(_cacheManifest));
  } catch (...) {
    LogFatal(Error::Current());
  }
}

void CacheService::AddCacheFileToManifest(Shared<CacheFile> cacheFile) {
  if (!HasCacheFile(cacheFile->CacheKey)) _cacheManifest.Files.push_back(cacheFile);
  Save();
}

IPromiseBase<> CacheService::StoreOnDisk(Shared<CacheFile> cacheFile, std::string_view data) {
  int length = Capped(std::ssize(data));
  // Compares the objects, not just the keys: a new object for a known key is not the listed one
  // and may take its new size now.
  bool isListed = GetCacheFile(cacheFile->CacheKey) == cacheFile;
  if (!isListed) cacheFile->Size = length;  // a listed one keeps the size of its old file until that is replaced
  try {
    Store(cacheFile, data);
    return Promise<>::Resolved();
  } catch (...) {
    LogFatal(Error::Current());
    Report(CacheEventType::WriteToDiskFailure, *cacheFile, length, 0);
    return Promise<>::Failed(FailedToWriteCacheException(cacheFile, Error::Current()));
  }
}

// Room is made at most once: when the limit is in the way, or after the disk has refused.
void CacheService::Store(const Shared<CacheFile>& cacheFile, std::string_view data) {
  // When a key is stored again, its old size still counts. With a limit of 100, an old file of 60
  // and a new one of 50, the sum is 110, so room must be made, and the old file may itself be
  // evicted.
  int length = Capped(std::ssize(data));
  if (CanCacheBytesAgainstMaxCacheSize(length)) {
    try {
      return Write(cacheFile, data);
    } catch (const IOException&) {
      if (!MakeRoomFor(length)) throw;
    }
  } else if (!MakeRoomFor(length)) {
    throw CacheSizeLimitMetException(cacheFile);
  }
  Write(cacheFile, data);
}

bool CacheService::MakeRoomFor(int dataLength) {
  // Asks first whether evicting everything evictable would be enough, so that nothing is lost for
  // data that can't fit anyway. The Save below is needed because ClearCacheForSpace leaves the
  // manifest unsaved.
  if (!CanClearRoomFor(dataLength) || !ClearCacheForSpace(dataLength)) return false;
  Save();
  return true;
}

void CacheService::Write(const Shared<CacheFile>& cacheFile, std::string_view data) {
  auto path = GetFullCacheFilePath(cacheFile);
  EnsureFolderPath(cacheFile);
  LogInfo("CacheService: Write to disk => {0}", path);
  _fileIO->WriteAllBytes(path, data);
  // Set only after the bytes are written, so that a failed write leaves the old size in the
  // totals.
  cacheFile->Size = Capped(std::ssize(data));
  Record(cacheFile);
  Report(CacheEventType::WriteToDisk, *cacheFile, cacheFile->Size, 1);
}

// An entry that the key has already keeps its access count and its lock.
void CacheService::Record(const Shared<CacheFile>& cacheFile) {
  auto listed = GetCacheFile(cacheFile->CacheKey);
  if (!listed) return AddCacheFileToManifest(cacheFile);
  // Must be taken before FilePath is overwritten, or the old file could no longer be found.
  auto oldPath = GetFullCacheFilePath(listed);
  listed->FilePath = cacheFile->FilePath;
  listed->SourcePath = cacheFile->SourcePath;
  listed->Checksum = cacheFile->Checksum;
  listed->Size = cacheFile->Size;
  listed->Priority = cacheFile->Priority;
  Save();

  // If a key moves from "x" to "y", the file at "x" is deleted, unless some entry still lies
  // there, such as this one when its path is unchanged. Full paths are compared because an empty
  // FilePath and one equal to the key mean the same file. The manifest is saved first, so it
  // doesn't name a file that is already gone.
  auto liesAtOldPath = [&](auto& file) { return GetFullCacheFilePath(file) == oldPath; };
  if (std::none_of(_cacheManifest.Files.begin(), _cacheManifest.Files.end(), liesAtOldPath)) _fileIO->Delete(oldPath);
}

// Either failure drops the entry, so a later lookup by key finds nothing and the caller can fetch
// the file anew. A missing file gives a MissingCacheFileException, a failed read the IOException
// itself.
IPromiseBase<std::string> CacheService::ReadFromDisk(Shared<CacheFile> cacheFile) {
  auto path = GetFullCacheFilePath(cacheFile);
  if (!_fileIO->Exists(path)) {
    Forget(*cacheFile);
    LogInfo("CacheService: File does not exist at path: {0}, removing from manifest.", path);
    return Promise<std::string>::Failed(MissingCacheFileException(cacheFile));
  }
  try {
    return Promise<std::string>::Resolved(Read(cacheFile, path));
  } catch (const IOException&) {
    LogInfo("CacheService: Exception encountered while attempting to read file at path: {0}, removing from manifest.",
            path);
    LogFatal(Error::Current());
    Report(CacheEventType::ReadFromDiskFailure, *cacheFile, 0, 0);
    Forget(*cacheFile);
    return Promise<std::string>::Failed(Error::Current());
  }
}

std::string CacheService::Read(const Shared<CacheFile>& cacheFile, const std::string& path) {
  auto bytes = _fileIO->ReadAllBytes(path);
  LogInfo("CacheService: Load from disk => {0}", path);
  // Reports the count from before this read, so the first read of a new entry reports 0.
  Report(CacheEventType::ReadFromDisk, *cacheFile, Capped(std::ssize(bytes)), cacheFile->AccessCount);
  // Counts on the listed entry, which may be another object than the caller's. The sum is made in
  // 64 bits, so a full counter stays at the largest int.
  for (auto& file : _cacheManifest.Files)
    if (file->CacheKey == cacheFile->CacheKey) file->AccessCount = Capped(file->AccessCount + std::int64_t{1});
  Save();
  return bytes;
}

// Drops only the entry and leaves alone any file on disk, unlike Remove.
void CacheService::Forget(const CacheFile& cacheFile) {
  _cacheManifest.Remove(cacheFile.CacheKey);
  Save();
}

void CacheService::Remove(Shared<CacheFile> cacheFile) {
  ClearFileFromCache(cacheFile);
  Save();
}

// The entry goes even if its file is already missing, so false still means that the key is free
// and its size no longer counts.
bool CacheService::ClearFileFromCache(Shared<CacheFile> cacheFile) {
  _cacheManifest.Remove(cacheFile->CacheKey);
  auto path = GetFullCacheFilePath(cacheFile);
  if (!_fileIO->Exists(path)) {
    LogFatal(IOException(Format("Cache file does not exist at {0}", path)));
    return false;
  }
  LogInfo("CacheService: Clearning file from cache {0}", path);
  _fileIO->Delete(path);
  return true;
}

// Locks and permanence don't protect from this. Remove takes its pointer by value, which keeps the
// entry alive while the list lets go of it.
void CacheService::ClearAllCache() {
  while (!_cacheManifest.Files.empty()) Remove(_cacheManifest.Files.back());
}

void CacheService::ClearAllCachePriority(int priority) {
  // Walks a reversed copy, newest first, because Remove changes the list itself. Locked entries go
  // too.
  for (auto& file : CacheFiles(_cacheManifest.Files.rbegin(), _cacheManifest.Files.rend()))
    if (file->Priority == priority) Remove(file);
}

// With a limit of 100 and 60 in use, 39 more bytes fit and 40 don't.
bool CacheService::CanCacheBytesAgainstMaxCacheSize(int bytes) const {
  return IsWithinLimit(SizeOf(_cacheManifest.Files) + bytes);
}

bool CacheService::CanClearRoomFor(int dataLength) const { return IsWithinLimit(UnevictableSize() + dataLength); }

bool CacheService::ClearCacheForSpace(int dataLength) {
  // The list is a copy, so entries can be removed during the loop. The check before each one stops
  // the eviction as soon as the data fits.
  for (auto& file : GetCacheFiles(false)) {
    if (CanCacheBytesAgainstMaxCacheSize(dataLength)) break;
    ClearFileFromCache(file);
  }
  return CanCacheBytesAgainstMaxCacheSize(dataLength);
}

CacheFiles CacheService::GetCacheFiles(bool includePermanent) const {
  auto files = _cacheManifest.Files;
  if (!includePermanent) std::erase_if(files, [&](auto& file) { return IsPermanent(*file) || file->GetIsLocked(); });
  // Size is swapped between the two sides to put larger files first. With equal priority and
  // reads, 50 bytes go before 10. The sort is stable, so full ties keep the order of the manifest.
  std::stable_sort(files.begin(), files.end(), [](auto& a, auto& b) {
    return std::tie(a->Priority, a->AccessCount, b->Size) < std::tie(b->Priority, b->AccessCount, a->Size);
  });
  return files;
}

CacheFiles CacheService::GetPermanantCacheFiles() const {
  auto files = GetCacheFiles(true);
  std::erase_if(files, [&](auto& file) { return !IsPermanent(*file); });
  return files;
}

int CacheService::GetTotalCachedDataOnDisk() const { return Capped(SizeOf(_cacheManifest.Files)); }

int CacheService::GetClearableCacheDataOnDisk() const { return Capped(SizeOf(GetCacheFiles(false))); }

// Leaves out entries that are locked but not permanent, so this and the clearable amount can add
// up to less than the total.
int CacheService::GetNonClearableCacheDataOnDisk() const { return Capped(SizeOf(GetPermanantCacheFiles())); }

// With a limit of 100 and 30 bytes locked or permanent this is 70; with 130 of them it is 0.
int CacheService::GetFreeableDataAmount() const { return Capped(_maxCacheSize - UnevictableSize()); }

std::int64_t CacheService::UnevictableSize() const {
  return SizeOf(_cacheManifest.Files) - SizeOf(GetCacheFiles(false));
}

// The arguments are moved into a shared constant object, so handlers can keep them after the call.
void CacheService::RaiseCacheEvent(Events::CacheEventArgs args) {
  CacheEvent.Raise(this, std::make_shared<Events::CacheEventArgs>(std::move(args)));
}

void CacheService::Report(CacheEventType type, const CacheFile& cacheFile, int numBytes, int accessCount) {
  RaiseCacheEvent({type, cacheFile.FilePath, cacheFile.SourcePath, numBytes, accessCount});
}

void CacheService::LogInfo(std::string_view format, const std::string& path) const {
  if (_logService) _logService->InfoFormat(format, path);
}

void CacheService::LogFatal(const Error& error) const {
  if (_logService) _logService->Fatal("CacheServices: Exception caught.", error);
}

}  // namespace Ombrel::CacheServices::V1::Core
