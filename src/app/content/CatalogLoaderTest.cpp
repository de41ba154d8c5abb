#include "app/content/CatalogLoader.h"

#include "app/content/CdnConfig.h"
#include "app/testing/AppTest.h"
#include "host/assets/Packer.h"

namespace Ombrel::ApplicationContentLoading {
namespace {

using namespace Host;
using namespace Exceptions;
using testing::ElementsAre;
using testing::StartsWith;

struct CatalogLoaderTest : Testing::AppTest {
  // A catalogue with one text under that key.
  std::string Pack(const std::string& key) {
    Files::Replace(Folder() / "source" / key / (key + ".txt"), key);
    return Packer({Folder() / "source" / key}).WriteTo(Folder() / "packed" / key);
  }
  bool Knows(const std::string& key) { return bool(The<Assets>().Locate(key)); }

  Injected<CatalogLoader> loader = Get<CatalogLoader>();
  std::string pond = Pack("pond");
};

TEST_F(CatalogLoaderTest, TheLastUnloadRemovesACatalogueAndALoadPutsItBackUnfetched) {
  Await(loader->LoadCatalogs({pond, pond}));
  EXPECT_THAT(TakeLog(), ElementsAre("Loaded Catalog: <color=lime>" + pond + "</color>",
                                     StartsWith("Tried to load Duplicate Catalog")));
  Await(loader->UnloadCatalog(pond));
  EXPECT_EQ(Load<TextAsset>("pond")->Text(), "pond");

  Await(loader->UnloadCatalogs({pond, pond}));
  EXPECT_FALSE(Knows("pond"));
  Files::Delete(pond);
  Await(loader->LoadCatalog(pond));
  EXPECT_TRUE(Knows("pond"));
  EXPECT_THAT(TakeLog(), ElementsAre(StartsWith("Unloaded Catalog"), StartsWith("Tried to unload Catalog"),
                                     StartsWith("Reloaded Catalog")));

  loader->Dispose();
  EXPECT_FALSE(Knows("pond"));
}

TEST_F(CatalogLoaderTest, TheLaterOfTwoOverlappingLoadsFailsAndLeavesNothingBehind) {
  auto first = loader->LoadCatalog(pond), second = loader->LoadCatalog(pond);
  EXPECT_THROW(Await(second), CatalogLoadFailedException);
  Await(first);
  Await(loader->UnloadCatalog(pond));
  EXPECT_FALSE(Knows("pond"));
}

TEST_F(CatalogLoaderTest, AListEndsAtItsFirstFailure) {
  EXPECT_THAT([&] { Await(loader->LoadCatalogs({pond, "/missing.json", Pack("farm")})); },
              testing::ThrowsMessage<CatalogLoadFailedException>(
                  StartsWith("Failed to load catalog: <color=lime>/missing.json</color>\n\n")));
  EXPECT_TRUE(Knows("pond"));
  EXPECT_FALSE(Knows("farm"));

  Await(loader->LoadCatalogDirectory(Folder() / "packed/farm"));
  EXPECT_TRUE(Knows("farm"));
}

TEST_F(CatalogLoaderTest, RefusesWhatItCannotLoadOrUnload) {
  EXPECT_THROW(Await(loader->LoadCatalog(" ")), NullOrEmptyCatalogLoadPathException);
  EXPECT_THROW(Await(loader->UnloadCatalog("")), NullOrEmptyCatalogUnloadPathException);
  EXPECT_THROW(Await(loader->UnloadCatalog(pond)), CatalogNotFoundUnloadException);
  EXPECT_THROW(Await(loader->LoadCatalogDirectory(Folder() / "missing")), IOException);

  CancelSource source;
  auto load = loader->LoadCatalog(pond, false, source);
  source.Cancel();
  EXPECT_THROW(Await(load), CatalogLoadFailedException);
  Step(2);
  EXPECT_FALSE(Knows("pond"));
}

}  // namespace
}  // namespace Ombrel::ApplicationContentLoading
