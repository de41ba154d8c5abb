/*
 * Checks the shared loader against a few text assets: how labels and keys select, what a release
 * does to a running load, and which loads a cancellation reaches. The last test puts a factory on
 * top of the same loader to see when it searches again. Two folders hold a file of the same name
 * with different text, so the text tells which one was picked.
 */
#include "app/asset-loader/AddressableLoader.h"

#include "app/asset-loader/AddressableAssetFactory.h"
#include "app/testing/AppTest.h"

namespace Ombrel::AddressableLoadingFramework::Loaders {
namespace {

using namespace Host;
using testing::ElementsAre;
using testing::HasSubstr;

struct AddressableLoaderTest : Testing::AppTest {
  AddressableLoaderTest() {
    AddContent("a/word.txt", "cat");
    AddContent("b/word.txt", "dog");
    AddContent("b/rhyme.txt", "frog");
    AddContent("b/labels.json", R"({"*": ["round_2"]})");
  }

  Injected<AddressableLoader> loader = Get<AddressableLoader>();
};

TEST_F(AddressableLoaderTest, LabelsSelectAndTheKeyPicks) {
  // Only folder b has the label, so its "dog" is chosen over the "cat" in a.
  EXPECT_EQ(Await(loader->LoadAssetAsync<TextAsset>("word", {"round_2"}))->Text(), "dog");
  // Keys are case-sensitive. With labels the search among the locations fails, and without them
  // the host rejects the key, hence two kinds of exception.
  EXPECT_THROW(Await(loader->LoadAssetAsync<TextAsset>("Word", {"round_2"})), InvalidOperationException);
  EXPECT_THROW(Await(loader->LoadAssetAsync<TextAsset>("Word")), UnknownKeyException);
  EXPECT_EQ(loader->LoadAssetAsync<TextAsset>(AssetLocation()).Failure().Message(), "Resource location is null");
}

TEST_F(AddressableLoaderTest, ALoadThatEndsAfterTheReleaseArrivesButIsNotCounted) {
  auto load = loader->LoadAssetAsync<TextAsset>("rhyme");
  // The handle was recorded when the load began, so this releases it before the asset has arrived.
  loader->ReleaseNonPersistentAssets();
  EXPECT_EQ(The<Assets>().LoadCount(*Await(load)), 0);
}

TEST_F(AddressableLoaderTest, DisallowingCancelsTheLoadsSinceTheLastAllowing) {
  auto earlier = loader->LoadAssetAsync<TextAsset>("word");
  // Puts a new cancel source in place, which leaves the earlier load with the old one, out of
  // reach of the cancellation below.
  loader->AllowLoading(true);
  auto running = loader->LoadAssetAsync<TextAsset>("rhyme");
  loader->AllowLoading(false);

  EXPECT_TRUE(running.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(loader->LoadAssetAsync<TextAsset>("word").Failure().Message(), "Task cancelled");
  // With labels, the location is found first and the token stops the load afterwards.
  EXPECT_EQ(loader->LoadAssetAsync<TextAsset>("word", {"round_2"}).Failure().Message(), "Task cancelled");
  // Searching still works while loading is disallowed, and finds the two texts of folder b.
  EXPECT_EQ(Await(loader->GetResourceLocations({"round_2"})).size(), 2);
  EXPECT_TRUE(Await(earlier));

  loader->AllowLoading(true);
  EXPECT_TRUE(Load<TextAsset>("rhyme"));
}

TEST_F(AddressableLoaderTest, AFactoryAsksUntilItFindsSomethingAndThenKeepsTheAnswer) {
  Labels labels{"round_3"};
  auto factory = Make<Factories::AddressableAssetFactory>(loader, &labels, MergeMode::Intersection);
  // Nothing has this label yet, so the factory keeps an empty answer and will search again at the
  // next load.
  EXPECT_FALSE(Await(factory->Load<TextAsset>("word")));
  EXPECT_THAT(TakeLog(), ElementsAre("Failed to GetResourceLocations for Asset: word"));

  AddContent("a/labels.json", R"({"*": ["round_3"]})");
  EXPECT_EQ(Await(factory->Load<TextAsset>("word"))->Text(), "cat");

  // The label covers this file as well, but the factory already holds a non-empty answer from
  // before it was added.
  AddContent("a/late.txt", "");
  EXPECT_FALSE(Await(factory->Load<TextAsset>("late")));
  EXPECT_THAT(TakeLog(), ElementsAre("Failed to load Asset: late", HasSubstr("no matching element")));

  factory->Dispose();
  EXPECT_TRUE(labels.empty());
}

}  // namespace
}  // namespace Ombrel::AddressableLoadingFramework::Loaders
