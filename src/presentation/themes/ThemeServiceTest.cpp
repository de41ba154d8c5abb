/*
 * Runs the theme service on two small themes, labelled `test-sea` and `test-toy`. Both have a
 * picture and a text under the same key, "bg", so the colour or the text that comes back tells
 * which theme answered. The fixture leaves the theme unset, and each test configures what it
 * needs.
 */
#include "app/asset-loader/ImageSpriteResolver.h"
#include "app/testing/AppTest.h"
#include "host/testing/Pictures.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "presentation/themes/ThemedAssetLoader.h"

namespace Ombrel::ThemeService {
namespace {

using namespace Host;
using AddressableLoadingFramework::Loaders::IAddressableLoader;
using AddressableLoadingFramework::Resolvers::ImageSpriteResolver;
using testing::ElementsAre;
using testing::HasSubstr;

struct ThemeServiceTest : Testing::AppTest {
  ThemeServiceTest() {
    Installers::ThemeFrameworkInstaller::InstallBindings(Services());
    // The binding has to be in place before the service is asked for.
    themes = Get<ThemeService>();
    AddTheme("sea", "#0000FF");
    AddTheme("toy", "#FF0000");
  }
  void AddTheme(const std::string& name, const std::string& color) {
    AddContent(name + "/bg.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8">)"
                                 R"(<rect width="8" height="8" fill=")" +
                                     color + R"("/></svg>)");
    // The picture and the text share the key "bg"; the class asked for tells them apart.
    AddContent(name + "/bg.txt", name);
    // For "sea" this gives {"*": ["test-sea"]}, so the label is not the bare folder name.
    AddContent(name + "/labels.json", R"({"*": ["test-)" + name + R"("]})");
  }

  Injected<ThemeService> themes;
};

TEST_F(ThemeServiceTest, TheThemesPictureStillShowsAfterTheRelease) {
  Spawn(R"({"components": [{"type": "Host.Canvas"}], "children": [{"name": "Back", "components": [
    {"type": "Host.RectTransform", "anchor": "stretch"}, {"type": "Host.Image"},
    {"type": "Ombrel.AddressableLoadingFramework.Resolvers.ImageSpriteResolver"}]}]})");
  themes->ConfigureTheme("test-toy");
  auto resolver = Find<ImageSpriteResolver>("Back");
  Await(resolver->Configure(Get<IAddressableLoader>(), "bg"));
  Await(resolver->LoadAsset());
  Ref<Sprite> shown = Await(themes->LoadAssetAsync<Sprite>("bg"));
  Ref<TextAsset> kept = Await(themes->LoadAssetAsyncAndPersist<TextAsset>("bg"));
  // One load is the resolver's, the other the direct one above.
  EXPECT_EQ(The<Assets>().LoadCount(*shown), 2);

  themes->ReleaseNonPersistentAssets();
  Step(2);
  // The canvas is looked at only after the count is down to 0, so the red it still shows does not
  // hang on a load that was left over.
  EXPECT_EQ(The<Assets>().LoadCount(*shown), 0);
  EXPECT_EQ(The<Assets>().LoadCount(*kept), 1);
  EXPECT_EQ(Host::Testing::ColorAt(100, 100), "#FF0000");
}

TEST_F(ThemeServiceTest, TellsNoThemeNoSuchClassAndNoSuchKeyApart) {
  themes->ConfigureTheme(" ");
  EXPECT_EQ(themes->LoadAssetAsync<TextAsset>("bg").Failure().Message(), "Theme Identifier is Null or WhiteSpace");
  themes->ConfigureTheme("test-toy");
  // The theme has no template, so `Locate` finds nothing and the load gives none. It does have a
  // text, so there the unknown key "fg" throws.
  EXPECT_FALSE(Await(themes->LoadAssetAsync<Template>("bg")));
  EXPECT_THROW(Await(themes->LoadAssetAsync<TextAsset>("fg")), InvalidOperationException);
}

TEST_F(ThemeServiceTest, TheThemeIsTheLastLabel) {
  themes->ConfigureTheme("test-toy");
  // The labels become {"test-sea", "test-toy"}: the first one wins here, and the union below finds
  // one text for each.
  EXPECT_EQ(Await(themes->LoadAssetAsync<TextAsset>("bg", {"test-sea"}, MergeMode::FirstLabel))->Text(), "sea");
  EXPECT_EQ(Await(themes->GetResourceLocations<TextAsset>({"test-sea"}, MergeMode::Union)).size(), 2);
}

TEST_F(ThemeServiceTest, AThemedLoaderKeepsToTheThemeOfItsFirstAnswer) {
  auto loader = Make<Internal::ThemedAssetLoader>(themes, nullptr, MergeMode::Intersection);
  EXPECT_FALSE(Await(loader->Load<TextAsset>("bg")));
  // The themed loader turns the service's exception into log lines and gives none.
  EXPECT_THAT(TakeLog(), ElementsAre("Failed to GetResourceLocations", HasSubstr("Theme Identifier"),
                                     "Failed to GetResourceLocations for Themed Asset: bg"));

  themes->ConfigureTheme("test-sea");
  // This first answer fixes the locations, so the later switch to `test-toy` still gives "sea".
  Await(loader->PreloadResourceLocations<TextAsset>());
  themes->ConfigureTheme("test-toy");
  EXPECT_EQ(Await(loader->Load<TextAsset>("bg"))->Text(), "sea");

  themes->ClearTheme();
  // The locations are known by now, so the failure comes from `LoadAt`, which still wants some
  // theme, and the message is another one than above.
  EXPECT_FALSE(Await(loader->Load<TextAsset>("bg")));
  EXPECT_THAT(TakeLog(), ElementsAre("Failed to load Themed Asset: bg", HasSubstr("Theme Identifier")));
}

}  // namespace
}  // namespace Ombrel::ThemeService
