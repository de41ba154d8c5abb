/*
 * Runs the service against a test server that holds one manifest and one asset. A test publishes
 * both with List, settles a promise, and then compares the result, the log, the cache and the list
 * of downloads. That list shows which source served a request, so its order and its completeness
 * matter. Within a test the cache keeps its files, even over Restart, and later steps build on
 * earlier ones.
 */
#include "legacy/web/cdn/CDNService.h"

#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;

namespace Ombrel::CDNServices::V1::Core {
namespace {

const std::string Picture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"></svg>)";
// Half a second of silence, as an "au" file: 4,000 samples of 8 bits.
const std::string Sound =
    std::string(".snd\0\0\0\x18\0\0\x0f\xa0\0\0\0\2\0\0\x1f\x40\0\0\0\1", 24) + std::string(4000, 0);

struct CDNServiceTest : Ombrel::Testing::LegacyWebTest {
  // The manifest "Game/1" lists one asset, at "media/it".
  void List(std::string bytes, Json more, Server::Fault fault = Server::Fault::None) {
    // Put into the caller's Json, so that `more` can bring checksums, sizes or cache keys for the
    // same asset.
    more["assets"]["it"] = "media/it";
    Publish("Game/1/manifest.json", JsonText(more));
    Publish("media/it", std::move(bytes), fault);
    // Without this the service could go on with the manifest it has already loaded, and a changed
    // checksum wouldn't be noticed.
    Cdn()->UnloadAllManifests();
  }
  // Checksums are listed under the rendered path "media/it", not under the key "it".
  static Json WithChecksum(std::string crc) { return {{"crc", {{"media/it", crc}}}}; }
  Injected<CDNService> Cdn() { return Get<CDNService>(); }
  Injected<CDNService::ICacheService> Cache() { return Get<CDNService::ICacheService>(); }

  const CDNRequest It{"Game/1", "it"};
};

TEST_F(CDNServiceTest, TextAndBytesComeFromTheNetworkEachTime) {
  List("one", WithChecksum("1"));
  EXPECT_EQ(Settled(Cdn()->GetText(It)), "one");
  // Replaces the asset alone. The manifest and its checksum stay the same, yet the new bytes must
  // arrive.
  Publish("media/it", "two");
  EXPECT_EQ(Settled(Cdn()->GetBytes(It)), "two");
  // The manifest has a checksum here, so this shows that text and bytes stay out of the cache even
  // then.
  EXPECT_EQ(Cache()->GetTotalCachedDataOnDisk(), 0);
}

TEST_F(CDNServiceTest, AFileIsCachedOnceForEachChecksumAlsoAcrossRuns) {
  List("first", WithChecksum("1"));
  auto caching = Cdn()->CacheBytes(It);
  // Made before the first call is settled, while it still waits for the manifest, so both calls
  // must give the same promise object.
  EXPECT_EQ(Cdn()->CacheBytes(It), caching);
  // Gives up the test's own reference, so that it isn't held over the restart below.
  auto path = Settled(std::exchange(caching, nullptr));
  EXPECT_EQ(path, Cache()->CachePath() + "/media/it");
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/1/manifest.json", "HEAD media/it", "media/it"));

  Restart();
  // The record and the file outlive the restart. The checksum still matches, so just the manifest
  // is fetched.
  EXPECT_EQ(Settled(Cdn()->CacheBytes(It)), path);
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/1/manifest.json"));

  // The size 6 is the length of "second". As the manifest gives it, no HEAD request appears in the
  // list below.
  List("second", {{"crc", {{"media/it", "2"}}}, {"asset_sizes", {{"media/it", "6"}}}});
  auto urgent = It;
  urgent.CachePriority = 5;
  EXPECT_EQ(Files::Read(Settled(Cdn()->CacheBytes(urgent))), "second");
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/1/manifest.json", "media/it"));
  auto record = Cache()->GetCacheFile("media/it");
  EXPECT_EQ(std::tuple(record->Checksum, record->Size, record->Priority, record->SourcePath),
            std::tuple("2", 6, 5, Web.Url("/cdn/media/it")));

  // The record stays and its checksum still matches, so it is the missing file that must cause the
  // new download.
  Files::Delete(path);
  EXPECT_EQ(Files::Read(Settled(Cdn()->CacheBytes(It))), "second");
}

TEST_F(CDNServiceTest, AnUpdateThatBreaksOffLeavesTheOldFileUnderItsOldChecksum) {
  List("first", WithChecksum("1"));
  auto path = Settled(Cdn()->CacheBytes(It));

  // The manifest promises the 10 bytes of "the second", but the server breaks off before they are
  // all sent.
  List("the second", {{"crc", {{"media/it", "2"}}}, {"asset_sizes", {{"media/it", "10"}}}}, Server::Fault::CutOff);
  EXPECT_THAT(FailureOf(Cdn()->CacheBytes(It)), StartsWith("AssetRequestFailedException"));
  EXPECT_EQ(Files::Read(path), "first");
  EXPECT_EQ(Cache()->GetCacheFile("media/it")->Checksum, "1");
  // Still the 5 bytes of "first": the part that arrived isn't counted.
  EXPECT_EQ(Cache()->GetTotalCachedDataOnDisk(), 5);
}

TEST_F(CDNServiceTest, NoCacheKeyLeadsOutOfTheCache) {
  // The first two keys are refused for their ".." segments, the third for a leading slash that its
  // rendered path "media/it" doesn't have.
  for (std::string key : {"../secrets.bin", "a/../../b", "/tmp/it"}) {
    List("evil", {{"crc", {{"media/it", "1"}}}, {"cache_keys", {{"it", key}}}});
    EXPECT_THAT(FailureOf(Cdn()->CacheBytes(It)), StartsWith("ArgumentException")) << key;
    // Neither a HEAD request nor a download follows, so the key is refused before the asset is
    // asked for.
    EXPECT_THAT(TakeDownloads(), ElementsAre("Game/1/manifest.json"));
  }

  // Characters with a meaning in an address must survive as a plain file name, both when the file
  // is written and when the picture is read from it.
  List(Picture, {{"crc", {{"media/it", "1"}}}, {"cache_keys", {{"it", "100% #1/it?"}}}});
  EXPECT_TRUE(Settled(Cdn()->GetTexture(It)));
  EXPECT_THAT(Settled(Cdn()->CacheBytes(It)), StartsWith(Cache()->CachePath()));
}

TEST_F(CDNServiceTest, WithoutAChecksumNothingIsCachedButPicturesAndSoundsStillCome) {
  List(Picture, {});
  EXPECT_EQ(FailureOf(Cdn()->CacheBytes(It)),
            "MissingChecksumException: No checksum supplied for the key => it and renderedPath => media/it");
  EXPECT_TRUE(Settled(Cdn()->GetTexture(It)));
  List(Sound, {});
  EXPECT_EQ(Settled(Cdn()->GetAudioClip(It))->Length(), 0.5s);

  // Exactly one line is expected: the sound also lacks a checksum, but loads without a warning.
  EXPECT_THAT(Logger->Take(),
              ElementsAre("Warning: CdnService: GetTexture, No crc in manifest for manifestPath: Game/1, key: it"));
  EXPECT_FALSE(Cache()->HasCacheFile("media/it"));
}

TEST_F(CDNServiceTest, AFullCacheMakesRoomOrSendsSoundsPastIt) {
  auto old = Make<CacheServices::V1::Payloads::CacheFile>();
  old->CacheKey = "old";
  Cache()->StoreOnDisk(old, std::string(3000, 'x'));
  // The sound has 24 + 4000 = 4024 bytes. With the 3000 of "old" that makes 7024, more than 5000,
  // so "old" would have to go.
  Cache()->SetMaxCacheSize(5000);
  // The lock keeps "old" from being cleared, so no room can be made.
  old->Lock();
  List(Sound, WithChecksum("1"));

  EXPECT_THAT(FailureOf(Cdn()->CacheBytes(It)), StartsWith("CacheSizeLimitMetException"));
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: CdnService: Unable to clear cache for media/it."));
  // The same full cache that fails CacheBytes just sends the sound directly from the network.
  EXPECT_EQ(Settled(Cdn()->GetAudioClip(It))->Length(), 0.5s);
  EXPECT_THAT(Logger->Take(), Contains(StartsWith("Warning: CdnServices: Cache Max Size Limit met")));

  old->Unlock();
  // With "old" gone, 4024 bytes fit under the limit of 5000, and the sound is cached this time.
  EXPECT_EQ(Settled(Cdn()->GetAudioClip(It))->Length(), 0.5s);
  EXPECT_FALSE(Cache()->HasCacheFile("old"));
  EXPECT_TRUE(Cache()->HasCacheFile("media/it"));
}

TEST_F(CDNServiceTest, ACachedFileThatIsNoPictureOrSoundIsDropped) {
  // The content isn't tested against the checksum, so this text gets into the cache and fails only
  // when it is read as a picture.
  List("no picture", WithChecksum("1"));
  EXPECT_THAT(FailureOf(Cdn()->GetTexture(It)), StartsWith("InvalidAssetException"));
  EXPECT_THAT(Logger->Take(), Contains(StartsWith("Fatal: CdnServices: Caught AssetServices exception: ")));
  EXPECT_FALSE(Files::Exists(Cache()->CachePath() + "/media/it"));

  // The manifest keeps its checksum "1". If the bad file's record were still there, it would count
  // as current and this picture wouldn't be fetched.
  Publish("media/it", Picture);
  EXPECT_TRUE(Settled(Cdn()->GetTexture(It)));

  // The picture just cached is now read as a sound. The remote service's own exception comes
  // through, because LoadAudioClip doesn't replace it.
  EXPECT_THAT(FailureOf(Cdn()->GetAudioClip(It)), StartsWith("AssetProcessingException"));
  EXPECT_FALSE(Logger->Take().empty());
  Publish("media/it", Sound);
  EXPECT_TRUE(Settled(Cdn()->GetAudioClip(It)));
}

TEST_F(CDNServiceTest, ADownloadShowsItsProgressAndCanBeCancelled) {
  List(std::string(1000, 'x'), {{"crc", {{"media/it", "1"}}}, {"asset_sizes", {{"media/it", "1000"}}}},
       Server::Fault::Stall);
  auto sound = Cdn()->GetAudioClip(It);
  // The server stalls on the way, so the progress comes to rest at one half and the cancel surely
  // meets a running download.
  PollUntil([&] { return sound->GetProgress() == 0.5f; });

  sound->RequestCancel();
  // Read without waiting: the cancel must pass through the inner CacheBytes promise and come back
  // as a failure at once.
  EXPECT_TRUE(sound->Error().Is<PromiseCanceledException>());
  EXPECT_FALSE(Cache()->HasCacheFile("media/it"));
}

TEST_F(CDNServiceTest, ACopyInTheAppServesUntilTheNetworkHasANewerOne) {
  Files::Replace(Folder() / "shipped/it.svg", Picture);
  Cdn()->StreamingAssetsPath = Folder() / "shipped";
  // The shipped manifest has its own rendered path, "it.svg", but the same checksum "1" as the
  // network's first one.
  Cdn()->AddStreamingAssetsManifest(
      "Game/1", Cdn()->GetAssetManifestFromContents(R"({"assets": {"it": "it.svg"}, "crc": {"it.svg": "1"}})"));

  List(Picture, WithChecksum("1"));
  EXPECT_TRUE(Settled(Cdn()->GetTexture(It)));
  EXPECT_EQ(Settled(Cdn()->CacheBytes(It)), "file://" + (Folder() / "shipped/it.svg").string());
  // The asset itself isn't downloaded for the picture or for CacheBytes. The manifest is still
  // needed to compare the checksums.
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/1/manifest.json"));

  // Now "2" stands against the shipped "1", so the app's copy no longer serves.
  List(Picture, WithChecksum("2"));
  EXPECT_TRUE(Settled(Cdn()->GetTexture(It)));
  EXPECT_THAT(TakeDownloads(), Contains("media/it"));
}

}  // namespace
}  // namespace Ombrel::CDNServices::V1::Core
