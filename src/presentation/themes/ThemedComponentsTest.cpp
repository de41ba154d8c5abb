/*
 * Tries the themed components on two small themes, `farm` and `toy`, with spawned objects and
 * stepped frames. The resolver tests spawn a loader with one sign for each key, and the signs
 * record what they were given. The loading screen tests show a screen whose art has the key "Art",
 * which only `toy` has. `toy` is active from the start, and components keep the theme they were
 * injected with, so it matters whether a test switches before or after it spawns.
 */
#include "app/states/LoadingScreenActions.h"
#include "app/testing/AppTest.h"
#include "host/assets/TextAsset.h"
#include "host/text/Label.h"
#include "host/ui/CanvasGroup.h"
#include "presentation/themes/ColorsContainer.h"
#include "presentation/themes/ThemeAssetResolver.h"
#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "presentation/themes/ThemeLoader.h"

namespace Ombrel::ThemeService {
namespace {

using namespace Host;
using ApplicationStateLoader::Loading::LoadingScreen;
using ApplicationStateLoader::Loading::LoadingScreenActions;
using testing::Contains, testing::ElementsAre, testing::IsEmpty;

// Remembers the texts that it was given, and chokes on "Boom".
struct Sign : Resolvers::ThemeAssetResolver<TextAsset> {
  static void Describe(Description<Sign>& d) { d.Name("ThemedSign").Bases<ThemeAssetResolver>(); }

  Task<> AssetLoaded(Shared<TextAsset> asset) override {
    if (asset && asset->Text() == "Boom") throw Exception("Boom");
    // "none" stands for a call without an asset, while a sign that was never called keeps an empty
    // list.
    Texts.push_back(asset ? asset->Text() : "none");
    co_return;
  }

  std::vector<std::string> Texts;
};

struct ThemedComponentsTest : Ombrel::Testing::AppTest {
  ThemedComponentsTest() {
    // The spawned JSON names its components by type, so the sign has to be registered before the
    // first spawn.
    TypeRegistry::Add<Sign>();
    AddContent("farm/Greeting.txt", "Moo");
    AddContent("farm/labels.json", R"({"*": ["farm"]})");
    AddContent("toy/Greeting.txt", "Beep");
    AddContent("toy/Bomb.txt", "Boom");
    AddContent("toy/Art.template.json", R"({"name": "Art", "position": [3, 4, 0], "rotation": [0, 0, 30]})");
    AddContent("toy/labels.json", R"({"*": ["toy"]})");
    Installers::ThemeFrameworkInstaller::InstallBindings(Services());
    Get<ThemeService>()->ConfigureTheme("toy");
  }

  // The objects "0", "1" ... with a sign for each key, below a loader of that class.
  Ref<Loaders::ThemeLoader> SpawnSigns(const std::string& loader, const Lines& keys) {
    Json paths = Json::array(), signs = Json::array();
    for (auto& key : keys) {
      // The size before the push is the name: the keys {"Bomb", "Greeting"} give the children "0"
      // and "1", and the loader finds them by these paths.
      paths.push_back(std::to_string(paths.size()));
      signs.push_back({{"name", paths.back()}, {"components", {{{"type", "ThemedSign"}, {"_addressableKey", key}}}}});
    }
    Json component{{"type", "Ombrel.ThemeService.Loaders." + loader}, {"_themeResolvers", paths}};
    return Spawn(JsonText({{"components", Json::array({component})}, {"children", signs}}))
        ->Get<Loaders::ThemeLoader>();
  }

  Task<Ref<LoadingScreen>> ShowScreen() {
    return Get<LoadingScreenActions>()->ShowAndReturnLoadingScreen(MakeTemplate(R"({
      "components": [
        {"type": "Host.Canvas"}, {"type": "Host.CanvasGroup"},
        {"type": "Ombrel.Template.PlaceAnswer.StandardThemedLoadingScreen", "_addressableKey": "Art", "_fadeTime": 0.5,
         "_canvasGroupComponent": "", "_progressTextComponent": "Progress", "_backgroundAnchor": "Anchor", "_defaultScreen": "Plain"}],
      "children": [{"name": "Plain"}, {"name": "Anchor"}, {"name": "Progress", "components": [{"type": "Host.Label"}]}]})"));
  }

  float Alpha() { return The<Scenes>().Find<CanvasGroup>()->Alpha(); }
};

TEST_F(ThemedComponentsTest, AWakingLoaderFillsItsResolversFromTheThemeOfThatMoment) {
  auto loader = SpawnSigns("AwakeThemeLoader", {"Greeting", "Unknown", " "});
  // Too late for the signs, which were injected during the spawn under `toy`: "0" gets "Beep" and
  // not "Moo".
  Get<ThemeService>()->ConfigureTheme("farm");
  Step(3);
  EXPECT_THAT(Find<Sign>("0")->Texts, ElementsAre("Beep"));
  EXPECT_THAT(Find<Sign>("1")->Texts, ElementsAre("none"));
  // A blank key stops the sign before `AssetLoaded`, so not even "none" is recorded.
  EXPECT_THAT(Find<Sign>("2")->Texts, IsEmpty());
  EXPECT_THAT(TakeLog(LogLevel::Warning), Contains("Unable to Load Asset, addressableKey missing: 2"));

  Find<Sign>("2")->SetAddressableKey("Greeting");
  // A loader can be run again, and a key set after the injection still loads from the theme of
  // that time.
  Await(loader->Load());
  EXPECT_THAT(Find<Sign>("2")->Texts, ElementsAre("Beep"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(testing::HasSubstr("Unknown")));
}

TEST_F(ThemedComponentsTest, OneFailingResolverFailsTheLoadWhileTheOthersFinish) {
  EXPECT_TRUE(SpawnSigns("ThemeLoader", {})->Load().IsDone());

  auto loader = SpawnSigns("ThemeLoader", {"Bomb", "Greeting"});
  // The plain loader does not start by itself, so these frames leave the signs empty.
  Step(3);
  EXPECT_THAT(Find<Sign>("1")->Texts, IsEmpty());
  EXPECT_THROW(Await(loader->Load()), Exception);
  // The failure of "Bomb" may end the wait before the other sign is done, so it gets some frames
  // more.
  Step(3);
  EXPECT_THAT(Find<Sign>("1")->Texts, ElementsAre("Beep"));
}

TEST_F(ThemedComponentsTest, AColourSetIsADataAsset) {
  AddContent("Colors.asset.json",
             R"({"type": "Ombrel.ThemeService.Containers.ColorsContainer", "_dropzone": "#FFFFFF"})");
  EXPECT_EQ(Load<Containers::ColorsContainer>("Colors")->Dropzone(), Color::White());
}

TEST_F(ThemedComponentsTest, TheLoadingScreenShowsTheThemesArtOnceAndFades) {
  auto screen = Await(ShowScreen());
  // Takes 0.96 to 1, so a fade that ends just short of full passes.
  EXPECT_NEAR(Alpha(), 0.98, 0.02);
  EXPECT_FALSE(Find("Plain")->IsActive());
  // The template has a position and a rotation of its own, so the zeros show that the screen lays
  // the art flat on its anchor.
  EXPECT_EQ(Find("Anchor/Art(Clone)")->LocalPosition(), Vector3(0));
  EXPECT_EQ(Find("Anchor/Art(Clone)")->LocalAngles(), Vector3(0));

  // A decimal shows only where there is one, as in 12.5%. 0.3f is not exactly 0.3, so its 30% also
  // needs rounding.
  for (auto [value, text] :
       {std::pair{0.5f, "Loading: 50%"}, {0.125f, "Loading: 12.5%"}, {0.3f, "Loading: 30%"}, {1.f, "Loading: 100%"}}) {
    screen->Report(value);
    EXPECT_EQ(Find<Label>("Progress")->Text(), text);
  }

  auto again = screen->Show();
  // Read before the wait: a second show sets the alpha back to 0 at once and fades in anew.
  EXPECT_EQ(Alpha(), 0);
  Await(again);
  // The second show has not added the art again.
  EXPECT_EQ(Find("Anchor")->Children().size(), 1);

  Await(screen->Hide());
  EXPECT_GT(Alpha(), 0);
  EXPECT_LT(Alpha(), 0.05);
}

TEST_F(ThemedComponentsTest, WithoutThemedArtThePlainScreenFadesIn) {
  // Has to come before the screen is spawned, which would otherwise keep to `toy` and find its
  // art.
  Get<ThemeService>()->ConfigureTheme("farm");
  Await(ShowScreen());
  EXPECT_TRUE(Find("Plain")->IsActive());
  EXPECT_GT(Alpha(), 0.95);
}

TEST_F(ThemedComponentsTest, ADismissalDuringTheThemedLoadEndsTheShowQuietly) {
  // Not awaited yet, so that the dismissal comes while the show is still going on.
  auto show = ShowScreen();
  Await(Get<LoadingScreenActions>()->DismissLoadingScreen(/*force=*/true));
  EXPECT_FALSE(Await(show));
  // Gives a late asset the time to turn up; no art may appear after the dismissal.
  Step(3);
  EXPECT_FALSE(The<Scenes>().Find("Art(Clone)"));
}

}  // namespace
}  // namespace Ombrel::ThemeService
