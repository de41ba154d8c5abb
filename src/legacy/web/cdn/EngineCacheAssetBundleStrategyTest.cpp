/*
 * Runs the bundle strategy through the CDN service against a test server. The manifest of
 * "Game/77" includes "shared", whose own manifest lists the bundle "Pond", so a first request
 * walks from one to the other and then to the bundle. Tests publish these files, ask for the
 * bundle, and check the text inside, the downloads, the log or the failure. Taking the downloads
 * or the log empties it, so a later check sees only what came after.
 */
#include "host/assets/Bundle.h"
#include "host/assets/TextAsset.h"
#include "host/frame/Application.h"
#include "host/looks/Sprite.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;

namespace Ombrel::CDNServices::V1::Core {
namespace {

struct BundleStrategyTest : Ombrel::Testing::LegacyWebTest {
  // Publishes only the outer manifest. The included one comes from List, so a request made before
  // that call fails for want of a manifest value.
  BundleStrategyTest() { Publish("Game/77/manifest.json", R"({"include": ["shared"]})"); }

  // The included manifest lists the bundle, with that checksum if there is one.
  void List(const std::string& bytes, std::optional<std::string> crc, Server::Fault fault = Server::Fault::None) {
    Json manifest{{"assets", {{"Pond", "shared/Pond.bundle"}}}};
    if (crc) manifest["crc"]["shared/Pond.bundle"] = *crc;
    Publish("shared/manifest.json", JsonText(manifest));
    Publish("shared/Pond.bundle", bytes, fault);
    // Drops the manifests already read, so that a test can list a second time without a restart
    // and the next request sees the new one.
    Cdn()->UnloadAllManifests();
  }
  void ListSaying(const std::string& greeting, Server::Fault fault = Server::Fault::None) {
    List(Saying(greeting), ChecksumOf(Saying(greeting)), fault);
  }
  // The text lies in a folder and has an extension, yet Greeting finds it by the bare name
  // "greeting".
  std::string Saying(const std::string& greeting) { return Bundle::PackContents({{"texts/greeting.txt", greeting}}); }
  static std::string ChecksumOf(const std::string& bytes) { return std::to_string(Bundle::Checksum(bytes)); }
  std::string Greeting() { return Settled(Cdn()->GetAssetBundle(Pond))->Load<TextAsset>("greeting")->Text(); }
  // Counts the entries of the first folder under "bundles". At least one bundle must have been
  // cached before, or there is no folder to look into.
  int VersionsOnDisk() {
    std::filesystem::directory_iterator name(The<Application>().DataFolder / "bundles");
    return static_cast<int>(std::distance(std::filesystem::directory_iterator(name->path()), {}));
  }
  Injected<CDNService> Cdn() { return Get<CDNService>(); }

  // Gives the promise key "Game/77/Pond", which shows up in the log and is what unloading goes by.
  const CDNRequest Pond{"Game/77", "Pond"};
};

TEST_F(BundleStrategyTest, ABundleIsDownloadedOnceForEachChecksumAndOneVersionStays) {
  ListSaying("hello");
  // Both calls return the same promise, and Greeting shares it too, so three requests cost one
  // download of the bundle.
  EXPECT_EQ(Cdn()->GetAssetBundle(Pond), Cdn()->GetAssetBundle(Pond));
  EXPECT_EQ(Greeting(), "hello");
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/77/manifest.json", "shared/manifest.json", "shared/Pond.bundle"));

  // The opened bundle and the manifests are forgotten but the disk is kept: the manifests are
  // fetched again, the bundle is not.
  Restart();
  EXPECT_EQ(Greeting(), "hello");
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/77/manifest.json", "shared/manifest.json"));

  Restart();
  ListSaying("good day");
  EXPECT_EQ(Greeting(), "good day");
  EXPECT_THAT(TakeDownloads(), Contains("shared/Pond.bundle"));
  // The version with the checksum of "hello" has made way for that of "good day".
  EXPECT_EQ(VersionsOnDisk(), 1);
}

TEST_F(BundleStrategyTest, NeitherACacheKeyNorAFileOfABundleLeadsOutOfItsFolder) {
  const auto data = The<Application>().DataFolder;
  Files::Replace(data / "precious/file", "kept");
  // From bundles, name and version, three steps up lead back to the data folder, so the second
  // entry points at the file just written. It must stay "kept" while the bundle still opens.
  auto bytes = Bundle::PackContents({{"greeting.txt", "hello"}, {"../../../precious/file", "lost"}});
  Publish("shared/Pond.bundle", bytes);

  for (auto& key : Lines{"..", ".", "../precious", (data / "precious").string()}) {
    // Written out here because List sets no cache keys. These go by the asset's key, checksums by
    // the bundle's path.
    Json manifest{{"assets", {{"Pond", "shared/Pond.bundle"}}},
                  {"crc", {{"shared/Pond.bundle", ChecksumOf(bytes)}}},
                  {"cache_keys", {{"Pond", key}}}};
    Publish("shared/manifest.json", JsonText(manifest));
    Restart();
    EXPECT_EQ(Greeting(), "hello") << key;
    EXPECT_EQ(Files::Read(data / "precious/file"), "kept") << key;
  }
  // Four cache keys make four folders directly under "bundles": none is merged with another or put
  // elsewhere.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(data / "bundles"), {}), 4);
}

TEST_F(BundleStrategyTest, ABundleGivesItsAssetsByKeyPathAndClassAndTheSpritesOfASheet) {
  auto bytes = Bundle::PackContents(
      {{"art/pets.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"/>)"},
       {"art/pets.sheet.json", R"({"sprites": {"cat": {"texture": "pets"}, "dog": {"texture": "pets"}}})"},
       {"Lamp.template.json", R"({"name": "Lamp"})"}});
  List(bytes, ChecksumOf(bytes));
  auto bundle = Settled(Cdn()->GetAssetBundle(Pond));

  EXPECT_TRUE(bundle->Load<Template>("Lamp"));
  // Class and case both count: "Lamp" is a template and no sprite, and "lamp" names nothing.
  EXPECT_FALSE(bundle->Load<Sprite>("Lamp") || bundle->Load<Template>("lamp"));
  // The path goes without its extension and gives the sheet's sprites, cat before dog. They are
  // the same objects that the form "sheet[sprite]" gives one by one.
  EXPECT_THAT(bundle->LoadAll<Sprite>("art/pets"),
              ElementsAre(bundle->Load<Sprite>("pets[cat]"), bundle->Load<Sprite>("pets[dog]")));
  EXPECT_THAT(bundle->LoadAll<Template>("Lamp"), SizeIs(1));
  EXPECT_THAT(bundle->LoadAll<Sprite>("Lamp"), IsEmpty());
}

TEST_F(BundleStrategyTest, WithoutAListedChecksumTheInfoFileSaysItOrTheBundleGoesUntested) {
  List(Saying("hello"), {});
  EXPECT_EQ(Greeting(), "hello");
  EXPECT_THAT(Logger->Take(), Contains(StartsWith("Warning: CDNServices.EngineCacheBundleStrategy: No crc detected")));

  // Without this the next request would share the promise already resolved and still say "hello".
  Cdn()->UnloadAllBundles();
  List(Saying("good day"), {});
  Publish("shared/Pond.json", JsonText({{"name", "Pond"}, {"crc", ChecksumOf(Saying("good day"))}}));
  EXPECT_EQ(Greeting(), "good day");

  Cdn()->UnloadAllBundles();
  // An info file that can't be read fails the request, whereas an absent one only brings the
  // warning above.
  Publish("shared/Pond.json", "<html>");
  EXPECT_THAT(FailureOf(Cdn()->GetAssetBundle(Pond)), StartsWith("JsonDeserializationException"));
}

TEST_F(BundleStrategyTest, EveryFailureSettlesThePromiseAndTheNextRequestStartsAgain) {
  struct Case {
    std::string Bytes, Crc, Failure;
    Server::Fault Fault = Server::Fault::None;
  };
  auto good = Saying("hello");
  EXPECT_THAT(FailureOf(Cdn()->GetAssetBundle(Pond)), StartsWith("ManifestValueMissingException"));
  EXPECT_THAT(Logger->Take(),
              Contains(StartsWith("Fatal: Get asset manifest failed to load with promiseKey: Game/77/Pond")));

  // In turn: a checksum that doesn't match, a download cut short, bytes that match their checksum
  // but are no bundle, and 4294967296, which is 2 to the 32nd and so one more than 32 bits can
  // hold.
  for (auto& each : std::vector<Case>{{good, "12345", "MissingAssetException"},
                                      {good, ChecksumOf(good), "MissingAssetException", Server::Fault::CutOff},
                                      {"<html>", ChecksumOf("<html>"), "InvalidBundleException"},
                                      {good, "4294967296", "InvalidBundleException"}}) {
    List(each.Bytes, each.Crc, each.Fault);
    EXPECT_THAT(FailureOf(Cdn()->GetAssetBundle(Pond)), StartsWith(each.Failure)) << each.Crc;
  }
  // Four cases but three messages: one of the failures is not logged as a failed fetch.
  EXPECT_THAT(Logger->Take(),
              AllOf(SizeIs(3), Each("Fatal: Fetching asset bundle failed at " + Web.Url("/cdn/shared/Pond.bundle"))));

  // Nothing is unloaded first, so this passes only if the failed promises have left the table.
  ListSaying("hello");
  EXPECT_EQ(Greeting(), "hello");
}

TEST_F(BundleStrategyTest, ADownloadThatIsCancelledOrUnloadedFailsAsCancelled) {
  ListSaying(std::string(1000, 'x'), Server::Fault::Stall);
  auto cancelled = Cdn()->GetAssetBundle(Pond);
  // Waits until part of the bundle has come, so that the cancel meets a download under way.
  PollUntil([&] { return cancelled->GetProgress() > 0.4f; });
  cancelled->RequestCancel();
  EXPECT_THAT(FailureOf(cancelled), StartsWith("PromiseCanceledException"));

  auto unloaded = Cdn()->GetAssetBundle(Pond);
  // Takes the promise out of the table while its download is still stalled, so the next request
  // gets a promise of its own.
  Cdn()->UnloadBundle("Game/77", "Pond");
  auto newer = Cdn()->GetAssetBundle(Pond);
  Web.Release();
  PollUntil([&] { return newer->State() != PromiseState::Pending; });
  EXPECT_TRUE(unloaded->Error().Is<PromiseCanceledException>());
  EXPECT_TRUE(newer->Value());
  // The older promise has failed by now, but the table drops a key only if it still holds the
  // promise that failed, so the newer one stays.
  EXPECT_EQ(Cdn()->GetAssetBundle(Pond), newer);
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

TEST_F(BundleStrategyTest, UnloadingClosesTheBundleAndTakesItsAssetsAlongUnlessTheyArePreserved) {
  ListSaying("hello");
  auto open = [&] { return Settled(Cdn()->GetAssetBundle(Pond)); };
  auto bundle = open();
  auto text = bundle->Load<TextAsset>("greeting");

  Cdn()->UnloadBundlePreserve("Game/77", "Pond");
  EXPECT_FALSE(bundle->Load<TextAsset>("greeting"));
  // The preserved text is found again as the same object when the bundle is reopened; after the
  // full unload below, a new one is made.
  EXPECT_EQ(open()->Load<TextAsset>("greeting"), text);

  EXPECT_EQ(Cdn()->UnloadBundleAsnyc("Game/77", "Pond")->State(), PromiseState::Resolved);
  EXPECT_NE(open()->Load<TextAsset>("greeting"), text);
}

TEST_F(BundleStrategyTest, ABundleThatWasCachedAheadNeedsNoDownload) {
  List(Saying("hello"), {});
  // Caching ahead insists on a checksum, while opening goes on without one and warns.
  EXPECT_EQ(FailureOf(Cdn()->CacheBundle(Pond)),
            "MissingChecksumException: No checksum supplied for the key => shared/Pond.bundle");
  List(Saying("hello"), "1");
  EXPECT_THAT(FailureOf(Cdn()->CacheBundle(Pond)), StartsWith("MissingAssetException"));

  ListSaying("hello");
  Settled(Cdn()->CacheBundle(Pond));
  // Discards the downloads made so far, so that the last check covers the opening alone.
  TakeDownloads();
  EXPECT_EQ(Greeting(), "hello");
  EXPECT_THAT(TakeDownloads(), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::CDNServices::V1::Core
