/*
 * Runs the cache service against real files in the test's own folder, through a file wrapper that
 * can be told to fail. The fixture opens a cache before the test body begins; opening another over
 * the same folder stands for the next start of the program, which knows only what the manifest on
 * disk tells it. Events gather in the fixture as lines of text and log entries in a recorder, so a
 * test can compare whole sequences.
 */
#include "legacy/framework/cache/CacheService.h"

#include <csignal>

#include "host/testing/FullDisk.h"
#include "host/testing/HostTest.h"
#include "legacy/framework/cache/FileSystemWrappers.h"
#include "legacy/framework/json/JsonService.h"
#include "legacy/framework/testing/RecordingLog.h"

using namespace Host;
using testing::ElementsAre, testing::IsEmpty, testing::KilledBySignal, testing::StartsWith;
using namespace Ombrel::CacheServices::V1::Exceptions;
using Ombrel::CacheServices::V1::Payloads::CacheFile;
using Ombrel::JsonServices::Default::V1::Core::JsonService;

namespace Ombrel::CacheServices::V1::Core {
namespace {

// The real files, but the next few uses fail.
struct MoodyFiles : FileWrapper {
  // Balk comes first in the comma expression, so a failing use throws before it touches the file.
  // FileWrapper's text methods go straight to Files and use up no failure.
  std::string ReadAllBytes(const std::string& path) override { return Balk(), FileWrapper::ReadAllBytes(path); }
  void WriteAllBytes(const std::string& path, std::string_view bytes) override {
    Balk(), FileWrapper::WriteAllBytes(path, bytes);
  }
  // With Failures at 2, two uses throw and the third goes through. Uses that succeed push the
  // count below zero, so a test has to set it, not add to it.
  void Balk() {
    if (Failures-- > 0) throw IOException("Not now");
  }
  int Failures = 0;
};

struct CacheServiceTest : Testing::HostTest {
  Shared<CacheService> Open() {
    auto cache = Make<CacheService>(Make<ApplicationWrapper>(), Make<DirectoryWrapper>(), Disk, Make<PathWrapper>(),
                                    Make<JsonService>(), Logger);
    cache->CacheEvent.Add([this](auto, auto args) {
      Heard.push_back(Format("{0} {1} {2} {3}", NameOf(args->Type), args->Path, args->NumBytes, args->AccessCount));
    });
    return cache;
  }
  static Shared<CacheFile> Entry(std::string key, int priority = 0) {
    auto file = Make<CacheFile>();
    file->CacheKey = key;
    file->Priority = priority;
    return file;
  }
  Shared<CacheFile> Store(std::string key, int size, int priority = 0) {
    auto file = Entry(key, priority);
    EXPECT_EQ(Cache->StoreOnDisk(file, std::string(size, 'x'))->State(), PromiseState::Resolved) << key;
    return file;
  }
  static Lines KeysOf(const Payloads::CacheFiles& files) {
    Lines keys;
    for (auto& file : files) keys.push_back(file->CacheKey);
    return keys;
  }
  // Asks a freshly opened service and not Cache, so the keys are those that reached the manifest
  // on disk.
  Lines SavedKeys() { return KeysOf(Open()->CacheManifest().Files); }
  static Error CauseOf(const IPromise<>& store) {
    Error cause;
    store->Error().As<FailedToWriteCacheException>([&](auto& error) { cause = error.Inner; });
    return cause;
  }

  Shared<LogServices::Testing::RecordingLog> Logger = Make<LogServices::Testing::RecordingLog>();
  Shared<MoodyFiles> Disk = Make<MoodyFiles>();
  Lines Heard;
  // Open hands Disk and Logger to the service, and members are initialised in the order of their
  // declaration, so Cache has to stay below them.
  Shared<CacheService> Cache = Open();
  Files::Path Root = Folder() / "data" / "AppCache", Manifest = Root / "manifest.json";
};

TEST_F(CacheServiceTest, AStoredFileIsListedAndReadAtTheNextStart) {
  EXPECT_EQ(Files::Read(Manifest), R"({"files":[]})");
  Store("books/cat", 3, 2);
  EXPECT_EQ(Files::Read(Root / "books" / "cat"), "xxx");

  Cache = Open();
  EXPECT_EQ(Cache->ReadFromDisk(Cache->GetCacheFile("books/cat"))->Value(), "xxx");
  EXPECT_THAT(Heard, ElementsAre("WriteToDisk books/cat 3 1", "ReadFromDisk books/cat 3 0"));
  EXPECT_EQ(Files::Read(Manifest), R"({"files":[{"cache_key":"books/cat","file_path":"books/cat","source_path":null,)"
                                   R"("checksum":null,"size":3,"access_count":1,"priority":2}]})");
}

// The lock set on the first entry outlives the second store, while path, source, checksum and
// priority come from the newer one. The file at the old path has to go.
TEST_F(CacheServiceTest, StoringUnderAKnownKeyRenewsItsEntry) {
  auto listed = Store("cat", 3);
  listed->Lock();
  Cache->ReadFromDisk(listed);
  auto newer = Entry("cat", 5);
  newer->FilePath = "v2/cat";
  newer->SourcePath = "http://127.0.0.1/cat";
  newer->Checksum = "c2";
  Cache->StoreOnDisk(newer, "newer");

  EXPECT_TRUE(Cache->GetCacheFile("cat")->GetIsLocked());
  EXPECT_EQ(Files::Read(Manifest),
            R"({"files":[{"cache_key":"cat","file_path":"v2/cat","source_path":"http://127.0.0.1/cat",)"
            R"("checksum":"c2","size":5,"access_count":1,"priority":5}]})");
  EXPECT_FALSE(Files::Exists(Root / "cat"));
}

TEST_F(CacheServiceTest, EvictsTheLowestPriorityThenTheLeastReadThenTheLargest) {
  Store("permanent", 10, -1);
  Store("locked", 10)->Lock();
  Store("precious", 10, 1);
  Cache->ReadFromDisk(Store("read", 15));
  Store("small", 5);
  Store("large", 10);
  Cache->SetPermanenceForPriority(-1);
  Cache->SetMaxCacheSize(100);
  // The permanent and the locked entry are left out. Of the rest, precious comes last for its
  // priority of 1, read before it for having been read, and large goes ahead of small for its 10
  // bytes against 5.
  EXPECT_THAT(KeysOf(Cache->GetCacheFiles(false)), ElementsAre("large", "small", "read", "precious"));
  // The six files hold 10 + 10 + 10 + 15 + 5 + 10 = 60 bytes. 39 more make 99 and fit; 40 more
  // make 100, and reaching the limit is already too much.
  EXPECT_TRUE(Cache->CanCacheBytesAgainstMaxCacheSize(39));
  EXPECT_FALSE(Cache->CanCacheBytesAgainstMaxCacheSize(40));
  EXPECT_EQ(Cache->GetNonClearableCacheDataOnDisk(), 10);
  EXPECT_EQ(Cache->GetFreeableDataAmount(), 80);

  // Even without the four evictable files, the 20 bytes of permanent and locked plus 80 reach 100.
  // Such a store must fail without evicting anything, so the total stays at 60.
  EXPECT_TRUE(CauseOf(Cache->StoreOnDisk(Entry("huge"), std::string(80, 'x'))).Is<CacheSizeLimitMetException>());
  EXPECT_EQ(Cache->GetTotalCachedDataOnDisk(), 60);
  // 60 + 50 is 110. Without large it is 100, which still reaches the limit; without small as well
  // it is 95, so read may stay.
  Store("new", 50);
  EXPECT_THAT(SavedKeys(), ElementsAre("permanent", "locked", "precious", "read", "new"));
  EXPECT_FALSE(Files::Exists(Root / "large"));

  // A lock holds off eviction but not this clearing: locked has priority 0 and goes with read and
  // new. ClearAllCache then takes the permanent file too.
  Cache->ClearAllCachePriority(0);
  EXPECT_THAT(SavedKeys(), ElementsAre("permanent", "precious"));
  Cache->ClearAllCache();
  EXPECT_THAT(SavedKeys(), IsEmpty());
}

TEST_F(CacheServiceTest, TotalsBeyondTwoGigabytesDoNotWrapAround) {
  // Only the recorded sizes are raised, so no big files are needed. Their sum of 3'000'000'000
  // would wrap to -1'294'967'296 in 32 bits and seem to leave room below the limit.
  for (auto key : {"a", "b"}) Store(key, 1)->Size = 1'500'000'000;
  Cache->SetMaxCacheSize(2'000'000'000);
  EXPECT_EQ(Cache->GetTotalCachedDataOnDisk(), std::numeric_limits<int>::max());
  EXPECT_FALSE(Cache->CanCacheBytesAgainstMaxCacheSize(1));
}

TEST_F(CacheServiceTest, KeysReachNeitherOutOfTheFolderNorTheManifest) {
  auto outside = Folder() / "data" / "outside";
  Files::Replace(outside, "mine");
  // Taken as paths from data/AppCache, the first, second and last key lead to data/outside and the
  // other two to the manifest, so storing them would overwrite these files.
  const Lines keys{"../outside", outside, "manifest.json", "./manifest.json", "a/../../outside"};
  for (auto& key : keys) Store(key, 3);
  EXPECT_EQ(SavedKeys(), keys);
  for (auto& key : keys) EXPECT_EQ(Cache->ReadFromDisk(Cache->GetCacheFile(key))->Value(), "xxx") << key;

  Cache->ClearAllCache();
  EXPECT_EQ(Files::Read(outside), "mine");
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

TEST_F(CacheServiceTest, AWriteIsTriedTwice) {
  // One failure is made good by the second try; two use up both tries, and only then is anything
  // logged.
  Disk->Failures = 1;
  Store("cat", 3);
  Disk->Failures = 2;
  EXPECT_TRUE(CauseOf(Cache->StoreOnDisk(Entry("dog"), "xx")).Is<IOException>());

  EXPECT_THAT(Heard, ElementsAre("WriteToDisk cat 3 1", "WriteToDiskFailure dog 2 0"));
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: CacheServices: Exception caught. (Not now)"));
  EXPECT_THAT(SavedKeys(), ElementsAre("cat"));
}

TEST_F(CacheServiceTest, AFullDiskLeavesTheOldFileAndTheManifestWhole) {
  auto cat = Store("cat", 3);
  {
    Testing::FullDisk disk(20);
    EXPECT_TRUE(CauseOf(Cache->StoreOnDisk(cat, std::string(50, 'y'))).Is<IOException>());
  }
  EXPECT_EQ(cat->Size, 3);
  EXPECT_EQ(Files::Read(Root / "cat"), "xxx");
  EXPECT_THAT(SavedKeys(), ElementsAre("cat"));
}

TEST_F(CacheServiceTest, AProgramKilledWhileItStoresLeavesEveryListedFileWhole) {
  constexpr int Size = 200'000;
  // Runs in a child process under EXPECT_EXIT, so the parent outlives the kill and can look at the
  // files left behind. The entry "first" is stored before the timer starts and must therefore be
  // there whenever the kill comes.
  auto storeUntilKilled = [&](std::chrono::microseconds delay) {
    Store("first", Size);
    // SIGKILL can't be caught, so no destructor gets to tidy up a half-done store.
    std::signal(SIGALRM, [](int) { std::raise(SIGKILL); });
    ualarm(delay.count(), 0);
    for (int i = 0;; ++i) Store(std::to_string(i % 3), Size);
  };
  for (auto delay = 100us; delay < 30ms; delay = delay * 3 / 2) {
    EXPECT_EXIT(storeUntilKilled(delay), KilledBySignal(SIGKILL), "");
    Cache = Open();
    EXPECT_TRUE(Cache->HasCacheFile("first"));
    for (auto& file : Cache->GetCacheFiles(true)) EXPECT_EQ(std::ssize(Cache->ReadFromDisk(file)->Value()), Size);
  }
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

// A missing file gives its own error and no event, an unreadable one a failure event. A single
// failure is enough here, as a read isn't tried again like a write.
TEST_F(CacheServiceTest, AFileThatIsGoneOrUnreadableLeavesTheManifest) {
  auto gone = Store("gone", 1), unreadable = Store("unreadable", 1);
  Heard.clear();
  Files::Delete(Root / "gone");
  EXPECT_TRUE(Cache->ReadFromDisk(gone)->Error().Is<MissingCacheFileException>());
  Disk->Failures = 1;
  EXPECT_TRUE(Cache->ReadFromDisk(unreadable)->Error().Is<IOException>());

  EXPECT_THAT(Heard, ElementsAre("ReadFromDiskFailure unreadable 0 0"));
  EXPECT_THAT(SavedKeys(), IsEmpty());
  EXPECT_FALSE(Cache->ClearFileFromCache(gone));
}

TEST_F(CacheServiceTest, ADamagedManifestIsLoggedAndReplacedAndItsFilesAreDeleted) {
  auto outside = Folder() / "outside";
  Files::Replace(outside / "file", "mine");
  for (auto text : {"", "null", "{}", R"({"files": null})", R"({"files": [{"cache_)"}) {
    Store("books/dog", 1);
    // Clearing has to remove the links, at the top and inside a folder, but nothing they lead to.
    // A link left behind would make its creation fail in the next round.
    std::filesystem::create_directory_symlink(outside, Root / "books" / "link");
    std::filesystem::create_directory_symlink(outside, Root / "link");
    Files::Replace(Manifest, text);
    Cache = Open();
    EXPECT_THAT(Logger->Take(), ElementsAre(StartsWith("Fatal"))) << text;
    EXPECT_EQ(std::ranges::distance(std::filesystem::directory_iterator(Root)), 1) << text;
    EXPECT_EQ(Files::Read(outside / "file"), "mine");
    Store("cat", 1);
    EXPECT_THAT(SavedKeys(), ElementsAre("cat")) << text;
  }
}

TEST_F(CacheServiceTest, TheWrappersHonourAnEncodingAndAFoldersRights) {
  const auto folder = Root / "own", file = folder / "text";
  Make<DirectoryWrapper>()->CreateDirectory(folder, std::filesystem::perms::owner_all);
  EXPECT_EQ(std::filesystem::status(folder).permissions(), std::filesystem::perms::owner_all);

  // The text is longer than the 1024-byte buffer in Recoded, so its conversion takes a second
  // pass.
  const auto text = std::string(2000, 'x') + "é";
  Disk->WriteAllText(file, text, "ISO-8859-1");
  EXPECT_THROW(Disk->WriteAllText(file, "€", "ISO-8859-1"), FormatException);
  EXPECT_EQ(Files::Read(file), std::string(2000, 'x') + "\xE9");
  EXPECT_EQ(Disk->ReadAllText(file, "ISO-8859-1"), text);
}

}  // namespace
}  // namespace Ombrel::CacheServices::V1::Core
