/*
 * Runs resolvers inside a small scene, from their JSON description to the effect on their object.
 * The fixture adds a sound and a template as content, and each test spawns an object whose fields
 * decide what is loaded and when. Some tests let the load begin at the start of the component,
 * others call it and wait. Failures are checked through the log or the thrown exception.
 */
#include "app/asset-loader/AudioClipResolver.h"
#include "app/asset-loader/BaseDecorator.h"
#include "app/testing/AppTest.h"
#include "host/scene/Installer.h"
#include "host/testing/Ear.h"

namespace Ombrel::AddressableLoadingFramework::Resolvers {
namespace {

using namespace Host;
using testing::ElementsAre;
using testing::HasSubstr;

struct Weather : Object {};

struct WeatherInstaller : Installer {
  static void Describe(Description<WeatherInstaller>& d) { d.Name("WeatherInstaller"); }
  void InstallBindings(Container& container) override { container.Bind<Weather>(); }
};

// Shows whether a copy made from the template was injected: its field is set only if the scene's
// container supplied the service.
struct Kite : Component {
  static void Describe(Description<Kite>& d) { d.Name("Kite").Inject(&Kite::Wind); }
  Injected<Weather> Wind;
};

struct SharedLoaderDecorator : BaseDecorator<Loaders::AddressableLoader> {
  static void Describe(Description<SharedLoaderDecorator>& d) { d.Name("Decorator").Bases<BaseDecorator>(); }
};

struct ResolverTest : Testing::AppTest {
  ResolverTest() {
    TypeRegistry::Add<WeatherInstaller, Kite, SharedLoaderDecorator>();
    OpenScene(R"({"objects": [{"components": [{"type": "WeatherInstaller"}]}]})");
    AddContent("Bell.wav", Host::Testing::ToneFile(0.1s));
    AddContent("Kite.template.json", R"({"position": [1, 2, 3], "scale": 2, "components": [{"type": "Kite"}]})");
  }
  // An object "Hook" with the resolver of that class and these fields, and the other components after it.
  Ref<SceneObject> Hook(const std::string& resolver, const std::string& fields, const std::string& others = "") {
    // The fields go inside the resolver's own braces, so they are written without braces, and the
    // others follow as further array elements, so they begin with a comma.
    return Spawn(R"({"name": "Hook", "components": [{"type": "Ombrel.AddressableLoadingFramework.Resolvers.)" +
                 resolver + "\", " + fields + "}" + others + "]}");
  }
  void LoadAsset(Ref<SceneObject> hook) { Await(hook->Get<BaseResolver>()->LoadAsset()); }

  const std::string andSource = R"(, {"type": "Host.AudioSource"})";
};

TEST_F(ResolverTest, EachLoadAddsACopyWithTheScenesServices) {
  auto hook = Hook("SceneObjectResolver", R"("_addressableKey": "Kite", "_loadOnStart": true)");
  Step(2);
  // One load came from `_loadOnStart` and this is the second, hence two children.
  LoadAsset(hook);
  ASSERT_EQ(hook->ChildCount(), 2);
  // The template says position 1, 2, 3 and scale 2, but this resolver's copies sit at the parent's
  // origin in unit scale.
  EXPECT_EQ(hook->Child(0)->LocalPosition(), Vector3(0));
  EXPECT_EQ(hook->Child(0)->LocalScale(), Vector3(1));
  EXPECT_TRUE(hook->Child(0)->Get<Kite>()->Wind);
}

TEST_F(ResolverTest, TheOlderResolverLeavesTheTemplatesPose) {
  auto hook = Hook("AddressableSceneObjectResolver", R"("assetKey": "Kite")");
  // No load is called for, because this older class loads whenever it starts.
  Step(2);
  EXPECT_EQ(hook->Child(0)->LocalPosition(), Vector3(1, 2, 3));
}

TEST_F(ResolverTest, ASecondConfigurationForgetsTheLabels) {
  // No content carries the label "none", so the clip can only be found once the decorator's
  // configuration has emptied the list. The decorator also starts the load, as the resolver's own
  // `_loadOnStart` is off.
  auto hook = Hook("AudioClipResolver", R"("_addressableKey": "Bell", "_labels": ["none"])",
                   andSource + R"(, {"type": "Decorator", "_resolver": "", "_loadOnStart": true})");
  Step(2);
  EXPECT_EQ(hook->Get<AudioSource>()->Clip()->Name(), "Bell");
}

TEST_F(ResolverTest, AFailedLoadClearsTheTarget) {
  auto hook = Hook("AudioClipResolver", R"("_addressableKey": "Gong")", andSource);
  // A clip is set beforehand, so that an empty source afterwards proves that the failed load
  // cleared it.
  hook->Get<AudioSource>()->SetClip(Load<AudioClip>("Bell"));
  LoadAsset(hook);
  EXPECT_FALSE(hook->Get<AudioSource>()->Clip());
  // The factory logs its own warning first and then the exception from the key search.
  EXPECT_THAT(TakeLog(), ElementsAre("Failed to load Asset: Gong", HasSubstr("no matching element")));
}

TEST_F(ResolverTest, SaysWhatItLacks) {
  // A blank key stops the load before the audio source is needed, so only the key is reported.
  LoadAsset(Hook("AudioClipResolver", R"("_addressableKey": " ")"));
  EXPECT_THAT(TakeLog(), ElementsAre("Unable to Load Asset, addressableKey missing: Hook"));
  // Here the clip loads, and the missing source is noticed when it is to be handed over. That
  // exception isn't logged but reaches whoever awaits the load.
  EXPECT_THAT([&] { LoadAsset(Hook("AudioClipResolver", R"("_addressableKey": "Bell")")); },
              testing::ThrowsMessage<NullReferenceException>("Hook: Audio Source Component is Null or Missing"));
}

TEST_F(ResolverTest, OneThatGoesWhileItLoadsEndsQuietly) {
  auto hook = Hook("SceneObjectResolver", R"("_addressableKey": "Kite")");
  auto load = hook->Get<BaseResolver>()->LoadAsset();
  // Destroyed between the beginning of the load and its end, so the resolver must drop the
  // template without making a copy.
  hook->DestroyNow();
  Await(load);
  EXPECT_FALSE(The<Scenes>().Find<Kite>());
}

}  // namespace
}  // namespace Ombrel::AddressableLoadingFramework::Resolvers
