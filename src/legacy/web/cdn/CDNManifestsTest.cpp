/*
 * Tests how manifests are fetched, shared, searched and turned into addresses, by way of a
 * CDNService and files published on the test's web address. The tests check results and failures,
 * and often also which files were downloaded, since sharing and search order show only there. The
 * last two cover the equality of requests and the built-in table of bundle versions.
 */
#include "legacy/web/cdn/BundleVersionProvider.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/testing/LegacyWebTest.h"

using namespace Host;
using namespace testing;

namespace Ombrel::CDNServices::V1::Core {
namespace {

struct CDNManifestsTest : Ombrel::Testing::LegacyWebTest {
  Injected<CDNService> Cdn = Get<CDNService>();
};

TEST_F(CDNManifestsTest, AVersionGoesInFrontOfEveryManifestAndOfPathsThatHaveNone) {
  Cdn->SetRoot(Host::Address(Web.Url("/cdn/")), "v/10/");
  Publish("v10/v3/manifest.json", R"({"assets": {"plain": "a/b.json", "rooted": "/a/b.json", "old": "v9/a.json",
    "dotted": "/v9.1/a.json", "alike": "vx/a.json", "bare": "v/a.json"}, "include": ["Pinned"]})");
  // The override, read as "v9", applies to the assets this manifest lists; the manifest itself is
  // still fetched under "v10".
  Publish("v10/Pinned/manifest.json", R"({"assets": {"pinned": "c.json"}, "version_override": "v/9"})");

  for (auto [key, path] : std::map<std::string, std::string>{{"plain", "v10/a/b.json"},
                                                             {"rooted", "v10/a/b.json"},
                                                             {"old", "v9/a.json"},
                                                             {"dotted", "v9.1/a.json"},
                                                             {"alike", "v10/vx/a.json"},
                                                             {"bare", "v10/v/a.json"},
                                                             {"pinned", "v9/c.json"}})
    EXPECT_EQ(Settled(Cdn->GetUrl({"v3", key}))->Escaped(), Web.Url("/cdn/" + path));
}

TEST_F(CDNManifestsTest, VariablesAreFilledInTheirOrderThoseOfTheRequestFirst) {
  // Replaced below, but {home} keeps its first place in the order, so the "{platform}" in its
  // later value is still filled.
  Cdn->SetVariable("{home}", "unset");
  Cdn->SetVariable("{platform}", "android");
  Cdn->SetVariable("{voice}", "ann");
  Cdn->SetVariable("{home}", "games/{platform}");
  // No version is set here, so the override leaves no trace in the paths expected below.
  Publish("games/android/manifest.json", R"({"assets": {"hello": "{home}/{voice}.ogg"}, "version_override": "v2"})");

  EXPECT_EQ(Settled(Cdn->GetUrl({"{home}", "hello"}))->Path(), "/cdn/games/android/ann.ogg");
  EXPECT_EQ(Settled(Cdn->GetUrl({"{home}", "hello", PathVariables{{"{voice}", "bob"}}}))->Path(),
            "/cdn/games/android/bob.ogg");

  // An empty value leaves an empty manifest path, which fails before any fetch: the one download
  // below is from the earlier calls.
  Cdn->SetVariable("{home}", "");
  EXPECT_EQ(FailureOf(Cdn->GetText({"{home}", "hello"})), "Exception: CDNService: Manifest path cannot be null!");
  EXPECT_THAT(TakeDownloads(), ElementsAre("games/android/manifest.json"));
}

TEST_F(CDNManifestsTest, IncludesAreSearchedDepthFirstPastFailuresAndRings) {
  // An empty JSON list is accepted as an empty table.
  Publish("A/manifest.json", R"({"assets": [], "include": ["Gone", "B", "D"]})");
  // The empty path for "cat" must not count as a find, or the search would end here instead of in
  // C.
  Publish("B/manifest.json", R"({"assets": {"cat": ""}, "include": ["A", "C"]})");
  Publish("C/manifest.json", R"({"assets": {"cat": "c.png"}, "crc": {"c.png": 7}, "cache_keys": {"cat": "pets/cat"}})");
  Publish("D/manifest.json", R"({"assets": {"dog": "d.png"}})");

  CDNRequest cat("A", "cat"), dog("A", "dog");
  auto found = Settled(Cdn->GetAssetManifestResult("A", cat));
  EXPECT_EQ(found.Checksum(), "7");
  EXPECT_EQ(Cdn->GetCacheKey(cat, found), "pets/cat");
  // The start at A is not marked as tried, so B leads into A once more. That pass skips Gone and B
  // and tries D, and only when it has failed does B go on to C. A's manifest was kept, so it is
  // downloaded once.
  EXPECT_THAT(TakeDownloads(), ElementsAre("A/manifest.json", "Gone/manifest.json", "B/manifest.json",
                                           "D/manifest.json", "C/manifest.json"));

  // No cache key is listed for "dog", so its rendered path serves.
  EXPECT_EQ(Cdn->GetCacheKey(dog, Settled(Cdn->GetAssetManifestResult("A", dog))), "d.png");
  EXPECT_EQ(FailureOf(Cdn->GetText({"A", "cow"})),
            "ManifestValueMissingException: CdnServices: Manifest is missing a key for cow!");
}

TEST_F(CDNManifestsTest, OneFetchServesAllAndOnlyAGoodManifestIsKept) {
  // Nothing is published yet, so this fetch fails; the second call must still get the same pending
  // promise.
  auto first = Cdn->GetAssetManifest("Game/12");
  EXPECT_EQ(Cdn->GetAssetManifest("Game/12"), first);
  EXPECT_THAT(FailureOf(first), StartsWith("MissingAssetException"));
  EXPECT_THAT(Logger->Take(), Contains("Fatal: CDNService: Could not load asset manifest with path: " +
                                       Web.Url("/cdn/Game/12/manifest.json")));

  // One text breaks off, the other is valid JSON without a manifest. Each round needs a new fetch,
  // which shows that the failure before it was not kept.
  for (auto broken : {"{\"assets\":", "null"}) {
    Publish("Game/12/manifest.json", broken);
    EXPECT_THAT(FailureOf(Cdn->GetAssetManifest("Game/12")), StartsWith("JsonDeserializationException"));
    EXPECT_THAT(Logger->Take(), ElementsAre(StartsWith("Fatal: CDNService: AssetManifest Deserialization Exception")));
  }

  Publish("Game/12/manifest.json", "{}");
  auto kept = Settled(Cdn->GetAssetManifest("Game/12"));
  EXPECT_EQ(Cdn->GetAssetManifest("Game/12")->Value(), kept);
  // One missing, two broken and one good; the repeated call for the good one added none.
  EXPECT_THAT(TakeDownloads(), SizeIs(4));
}

TEST_F(CDNManifestsTest, AManifestThatComesAfterItsUnloadAnswersItsCallersAndIsNotKept) {
  Publish("Game/12/manifest.json", "{}");
  auto late = Cdn->GetAssetManifest("Game/12");
  Cdn->UnloadManifest("Game/12");

  EXPECT_TRUE(Settled(late));
  // Pending means that a new fetch has begun; a kept manifest would have answered at once.
  EXPECT_EQ(Cdn->GetAssetManifest("Game/12")->State(), PromiseState::Pending);
}

TEST_F(CDNManifestsTest, CancellingEndsTheSearchForAllWhoWaitForThatManifest) {
  Publish("A/manifest.json", R"({"include": ["B", "C"]})");
  // With A already kept, "mine" goes straight on to B, where it meets "theirs" on one shared
  // promise.
  Settled(Cdn->GetAssetManifest("A"));
  auto mine = Cdn->GetText({"A", "cat"}), theirs = Cdn->GetText({"B", "dog"});

  mine->RequestCancel();
  EXPECT_TRUE(mine->Error().Is<PromiseCanceledException>());
  EXPECT_TRUE(theirs->Error().Is<PromiseCanceledException>());
  Step();
  // Had the cancel been taken for a failed include, the search would have gone on to C.
  EXPECT_THAT(TakeDownloads(), Not(Contains("C/manifest.json")));
  EXPECT_THAT(Logger->Take(), IsEmpty());
}

TEST_F(CDNManifestsTest, RequestsAreEqualWhenTheOtherHasAllTheirVariablesOrNone) {
  CDNRequest plain("A", "cat"), one("A", "cat", PathVariables{{"{a}", "1"}}),
      two("A", "cat", PathVariables{{"{b}", "2"}, {"{a}", "1"}});
  // The order of the variables does not matter, and a request without any equals both of the
  // others.
  EXPECT_TRUE(one.Equals(two) && two.Equals(plain) && plain.Equals(two));
  // The comparison has a direction: "one" lacks the {b} of "two", so "two" does not equal "one".
  EXPECT_FALSE(two.Equals(one) || plain.Equals({"A", "dog"}));
}

TEST_F(CDNManifestsTest, BundleVersionsComeFromTheBuiltInTable) {
  EXPECT_EQ(Make<Keldra::Reading::BundleVersionProvider>()->GetVersion("ResultsScene"), "");
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("No config at path: BundleVersionProviderConfig",
                                                    "No BundleVersionProvider for key: ResultsScene"));

  // The table is read only on construction, so a new provider is needed to see this content.
  AddContent("BundleVersionProviderConfig.json", R"({"ResultsScene": "v3"})");
  EXPECT_EQ(Make<Keldra::Reading::BundleVersionProvider>()->GetVersion("ResultsScene"), "v3");
}

}  // namespace
}  // namespace Ombrel::CDNServices::V1::Core
