/*
 * Runs the content loading service, the content factory, the asset service and a few neighbours
 * against small bundles published by the tests. The fixture sets up a scene whose content set
 * mixes good items with ones that break at different stages of loading. Tests then settle promises
 * and compare values, log lines and error reports. Log lines are emptied when taken, while error
 * reports pile up through a test, which matters for the expected counts.
 */
#include "host/testing/Ear.h"
#include "host/ui/ScrollView.h"
#include "legacy/sdk/GameScrollSpeedService.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/audio/GameVolumeOutputService.h"
#include "legacy/sdk/content/ContentLoadingService.h"
#include "legacy/sdk/content/DataTables.h"
#include "legacy/sdk/content/VideoBank.h"
#include "legacy/sdk/testing/LegacyGameTest.h"

namespace {

using namespace Host;
using namespace Ombrel;
using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using testing::StartsWith;

class ContentLoading : public Ombrel::Testing::LegacyGameTest {
 protected:
  // Each item of the set stands for one way to succeed or fail: "absent" and "lost" point to
  // content that doesn't exist, "pathless" has no path, "null" holds valid JSON without an object,
  // and "bad" is JSON that breaks off. In the sound bank, "tap" lasts half a second and is
  // destroyed on completion.
  ContentLoading() {
    AddContent("Tables/near.json", R"({"blend_values": {"a": 1}})");
    PublishBundle("Tables", {{"far.json", R"({"blend_values": {"SH": 7}})"}, {"null.json", "null"}, {"bad.json", "{"}});
    PublishBundle("Menu", {{"tap.wav", Host::Testing::ToneFile(0.5s)},
                           {"Menu-SoundBank.asset.json", R"({"type": "Ombrel.AudioServices.V1.Core.SoundBank",
        "_soundConfigs": [{"_soundName": "tap", "_audioClipAssetPaths": ["tap"], "_destroyOnComplete": true},
                          {"_soundName": "hum", "_outputChannel": "Ambient"}]})"}});
    _scene = PlayScene(R"({"entityTypes": [{"name": "plain"}, {"name": "winged", "components": [{}]}],
        "contentSets": [{"name": "main", "contentItems": [
            {"name": "near", "loadType": "Resources", "contentPath": "Tables/near"},
            {"name": "absent", "loadType": "Resources", "contentPath": "Tables/absent"},
            {"name": "far", "bundleName": "Tables", "contentPath": "far"},
            {"name": "null", "bundleName": "Tables", "contentPath": "null"},
            {"name": "bad", "bundleName": "Tables", "contentPath": "bad"},
            {"name": "lost", "bundleName": "Tables", "contentPath": "nowhere"},
            {"name": "pathless", "bundleName": "Tables"}]}]})");
    Container->Bind<Sdk::IContentLoadingService>().AsSingleton();
    _content = Get<Sdk::IContentLoadingService>();
  }

  // Builds a payload directly, without a scene or content set, to test the factory alone. The path
  // comes before the bundle, and every payload has the same name, "item".
  static auto Item(std::string path, std::string bundle, std::string loadType = "AssetBundle") {
    return Make<Sdk::RuntimeContentItemPayload>("item", path, bundle, loadType);
  }

  // These two are fetched before the constructor's body runs. The loading service can't be,
  // because its binding is only made in that body.
  Shared<Sdk::IGameAssetService> _assets = Get<Sdk::IGameAssetService>();
  Shared<Sdk::IContentFactory> _factory = Get<Sdk::IContentFactory>();
  Shared<Sdk::IContentLoadingService> _content;
  Ref<Sdk::IScene> _scene;
};

TEST_F(ContentLoading, AGroupKeepsTheOrderOfItsNamesAndOutlastsACancelRequest) {
  auto tables = _content->LoadAndDeserializeJsons<Sdk::BlendData>(_scene, "main", {"far", "near"});
  // The request comes before the loads are awaited, yet both values are expected below.
  tables->RequestCancel();

  auto loaded = Settled(tables);
  EXPECT_EQ(loaded.at(0).GetPhonemeBlendValue("SH"), 7);
  // Names are matched by case: "SH" has the value 7, and "sh", which isn't in the table, gives 0.
  EXPECT_EQ(loaded.at(0).GetPhonemeBlendValue("sh"), 0);
  EXPECT_EQ(loaded.at(1).GetPhonemeBlendValue("a"), 1);
  // A Resources item that isn't found resolves to null and does not fail its group. The value is
  // read without waiting, so this group must be settled when the call returns.
  EXPECT_THAT(_content->LoadContentItems<TextAsset>(_scene->ScenePayload(), "main", {"near", "absent"})->Value(),
              ElementsAre(testing::IsTrue(), testing::IsFalse()));
  EXPECT_THAT(ErrorReports(), IsEmpty());
}

// Reports is how often one failure is logged. Failures before parsing count 2, from
// LoadContentItem and from LoadAndDeserializeJson; those found in ParseJson count 1. "absent"
// belongs to the latter, as its load succeeds with a null text.
TEST_F(ContentLoading, EveryFailureSettlesThePromiseAndIsLoggedAndReported) {
  struct Case {
    std::string Name, Failure;
    std::size_t Reports;
  };
  // Running total, because error reports aren't cleared between cases: 2, 4, 6, 8, 9, 10, 11.
  std::size_t reported = 0;
  for (auto& each : std::vector<Case>{
           {"", "Content-item name is empty/blank. Cannot load content-item: ", 2},
           {"Far", "Content-item-payload is null. Cannot load content-item: Far.", 2},
           {"pathless", "ContentFactory: Content path is null for content item: pathless", 2},
           {"lost", "ContentFactory: Asset is null. Could not find asset for item: lost at path: nowhere", 2},
           {"null", "Could not parse into Ombrel.GameSdk.V1.Data.BlendData\nOriginal:\nnull", 1},
           {"bad", "JsonDeserializationException", 1},
           {"absent", "NullReferenceException", 1}}) {
    SCOPED_TRACE(each.Name);
    EXPECT_THAT(FailureOf(_content->LoadAndDeserializeJson<Sdk::BlendData>(_scene, "main", each.Name)),
                HasSubstr(each.Failure));
    EXPECT_THAT(Logger->Take(), AllOf(SizeIs(each.Reports), testing::Each(HasSubstr(each.Failure))));
    EXPECT_THAT(ErrorReports(), AllOf(SizeIs(reported += each.Reports), testing::Each(StartsWith("ERROR: "))));
  }
}

TEST_F(ContentLoading, AMissingContentSetIsCritical) {
  // The result is ignored, as both reports are made during the call itself: one for the set, and
  // one for the item that can't be sought in it.
  _content->LoadContentItem<TextAsset>(_scene, "other", "far");
  EXPECT_THAT(ErrorReports(),
              testing::UnorderedElementsAre("CRITICAL: Could not content-set-payload: other",
                                            "ERROR: Content-set-payload is null. Cannot load content-item: far."));
}

TEST_F(ContentLoading, EntitiesAreCreatedByName) {
  // A name given twice makes two entities.
  EXPECT_THAT(Settled(_content->CreateEntities(_scene, {"plain", "plain"})), SizeIs(2));
  // "winged" has a component without a type, which makes its creation fail, and one failed member
  // fails the group.
  EXPECT_THAT(FailureOf(_content->CreateEntities(_scene, {"plain", "winged"})), StartsWith("EntityCreationException"));
  // One report comes from CreateEntity and one from the group.
  EXPECT_THAT(ErrorReports(), SizeIs(2));

  // Scene and name are both bad here; the name is checked first.
  EXPECT_THAT(FailureOf(_content->CreateEntity(nullptr, "")), HasSubstr("Entity name is empty/blank."));
  EXPECT_THAT(FailureOf(_content->CreateEntity(_scene, "Plain")), HasSubstr("Entity-type-payload is null."));
  EXPECT_THAT(FailureOf(_content->CreateEntities(_scene, {})), HasSubstr("Entity names are empty/blank."));
}

TEST_F(ContentLoading, TheFactoryThrowsForWhatIsNoItemAndFailsForWhatIsNotThere) {
  // A null payload and an unknown load type throw during the call, before there is a promise. Load
  // types are matched by case, so "resources" is unknown.
  EXPECT_THROW(_factory->Load<TextAsset>(nullptr), Sdk::ContentLoadingException);
  EXPECT_THROW(_factory->Load<TextAsset>(Item("near", "", "resources")), ArgumentException);

  EXPECT_THAT(Settled(_factory->LoadSubAssets<TextAsset>(Item("near", "", "Resources"))), SizeIs(1));
  // An asset that exists but holds nothing of the wanted type gives an empty list, whereas a path
  // that leads nowhere fails.
  EXPECT_THAT(Settled(_factory->LoadSubAssets<Sprite>(Item("far", "Tables"))), IsEmpty());
  EXPECT_THAT(FailureOf(_factory->LoadSubAssets<Sprite>(Item("nowhere", "Tables"))), HasSubstr("Assets are null."));
  // A blank bundle name fails the promise and doesn't throw.
  EXPECT_EQ(FailureOf(_factory->Load<TextAsset>(Item("far", ""))), "ArgumentNullException: assetKey");
}

TEST_F(ContentLoading, ABundleIsSharedUntilItFailsOrIsUnloaded) {
  auto cancelled = _assets->GetAssetBundle("Tables");
  // A second request during the load gets the same promise, so unloading the bundle cancels it for
  // both callers.
  EXPECT_EQ(_assets->GetAssetBundle("Tables"), cancelled);
  _assets->UnloadBundle("Tables");
  EXPECT_THAT(FailureOf(cancelled), StartsWith("PromiseCanceledException"));

  auto bundle = Settled(_assets->GetAssetBundle("Tables"));
  auto failedAtOnce = _assets->GetAssetBundle("Moon");
  EXPECT_NE(FailureOf(failedAtOnce), "");
  // A failed promise isn't kept: the next request gets a new one and can try again.
  EXPECT_NE(_assets->GetAssetBundle("Moon"), failedAtOnce);
  EXPECT_EQ(Settled(_assets->GetUrl("Tables"))->Escaped(), Web.Url("/cdn/shared/Tables.bundle"));

  _scene->Game()->Owner().DestroyNow();
  Step();
  _factory->UnloadCachedAssets();
  // With the game destroyed and the cached assets dropped, the bundle loaded above has to be
  // unloaded too.
  EXPECT_FALSE(bundle->IsLoaded());
}

TEST_F(ContentLoading, ASoundThatGoesWhenDoneIsReplacedAndKeepsItsConfiguration) {
  auto loading = _factory->LoadSoundBank(Item("Menu-SoundBank", "Menu"));
  // The two payloads are different objects with equal contents, and still share one load.
  EXPECT_EQ(_factory->LoadSoundBank(Item("Menu-SoundBank", "Menu")), loading);
  auto bank = Settled(loading);
  auto configs = bank->GetAllConfigs();
  EXPECT_EQ(configs.at(1)->OutputChannel, Sdk::GameAudioOutputChannel::Ambient);

  Lines heard;
  auto tap = Settled(_factory->LoadSound(Item("Menu-SoundBank", "Menu"), "tap"));
  tap->StateChanged.Add([&](auto, auto args) { heard.push_back(args.IsPlaying ? "started" : "stopped"); });
  // At the moment of completion the bank must still hand out the sound that has just ended; its
  // replacement may only appear afterwards.
  tap->Completed.Add(
      [&](auto, auto) { heard.push_back(bank->GetSound("tap") == tap ? "completed" : "gone too soon"); });
  tap->Play();
  // One second is longer than the half-second tone, so the sound reaches its end by itself.
  StepFor(1s);
  EXPECT_THAT(heard, ElementsAre("started", "stopped", "completed"));

  Shared<Sdk::IGameSoundConfig> config;
  // The bank now gives a new sound under the old name, with the very same configuration object as
  // before.
  EXPECT_NE(bank->GetSound("tap", config), tap);
  EXPECT_EQ(config, configs.at(0));
  // The configuration still holds the one from the call above, so this also checks that a failed
  // search clears it. The call is evaluated before the variable is read.
  EXPECT_FALSE(bank->GetSound("Tap", config) || config);
}

TEST_F(ContentLoading, AMissingBankIsEmptyAndAFailedOneStaysFailedUntilTheCacheIsCleared) {
  // An asset missing from an existing bundle gives an empty bank and one log line, not a failure.
  auto missing = Settled(_factory->LoadSoundBank(Item("Other-SoundBank", "Menu")));
  EXPECT_THAT(Logger->Take(), ElementsAre("Fatal: RuntimeSoundBank is null. Please ensure asset is correctly loaded."));
  EXPECT_FALSE(missing->HasSound("tap") || missing->GetSound("tap"));
  EXPECT_THAT(missing->GetAllConfigs(), IsEmpty());

  EXPECT_NE(FailureOf(_factory->LoadSoundBank(Item("Menu-SoundBank", "Moon"))), "");
  // This bank exists, but the same path has just failed with another bundle. The remembered
  // failure is returned until the cache is cleared, so the bundle doesn't tell the two requests
  // apart.
  EXPECT_NE(FailureOf(_factory->LoadSoundBank(Item("Menu-SoundBank", "Menu"))), "");
  _factory->UnloadCachedAssets();
  EXPECT_TRUE(Settled(_factory->LoadSoundBank(Item("Menu-SoundBank", "Menu")))->HasSound("tap"));
}

// The lists name their pictures in different orders, so the second entry shows that the order
// comes from the list: "cat" for the sprites, "dog" for the textures.
TEST_F(ContentLoading, ListsOfPicturesAndVideosComeFromABundleInTheirOrder) {
  constexpr auto drawing = R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"/>)";
  PublishBundle(
      "Lists",
      {{"cat.svg", drawing},
       {"dog.svg", drawing},
       {"Cards.asset.json", R"({"type": "Ombrel.GameSdk.V1.Data.SpriteDataObject", "Sprites": ["dog", "cat"]})"},
       {"Skins.asset.json", R"({"type": "Ombrel.GameSdk.V1.Data.TextureDataObject", "Textures": ["cat", "dog"]})"},
       {"Films.asset.json", R"({"type": "Ombrel.GameSdk.V1.Video.VideoBank",
      "Videos": [{"Name": "intro", "Clip": "first.mp4"}, {"Name": "intro", "Clip": "second.mp4"}]})"}});

  EXPECT_EQ(Settled(_factory->Load<Sdk::SpriteDataObject>(Item("Cards", "Lists")))->Sprites.at(1)->Name(), "cat");
  EXPECT_EQ(Settled(_factory->Load<Sdk::TextureDataObject>(Item("Skins", "Lists")))->Textures.at(1)->Name(), "dog");
  auto films = Settled(_factory->Load<Sdk::VideoBank>(Item("Films", "Lists")));
  // Of two videos with the same name, the first one is found.
  EXPECT_EQ(films->GetVideo("intro")->Clip, "first.mp4");
  EXPECT_FALSE(films->HasVideo("Intro"));
}

TEST_F(ContentLoading, TheAppsOutputGetsTheSoundInsideAGameSound) {
  using AudioServices::V1::Interfaces::ISound;
  using Channel = Sdk::GameAudioOutputChannel;
  // Takes the place of the app's output service and records only sounds, since mixers and audio
  // sources are not under test.
  struct Speakers : Object, virtual AudioServices::V1::Interfaces::IAudioOutputService {
    void OutputAudioMixerToChannel(Shared<Mixer>, Channel) override {}
    void OutputAudioSourceToChannel(Ref<AudioSource>, Channel) override {}
    void OutputISoundToChannel(Shared<ISound> sound, Channel channel) override {
      Routed.push_back(Format("{0} to {1}", sound ? sound->SoundName : "nothing", NameOf(channel)));
    }
    Lines Routed;
  };
  auto speakers = Make<Speakers>();
  // The binding has to be made before the game's output service is fetched, because that service
  // gets this one injected.
  Container->BindValue<AudioServices::V1::Interfaces::IAudioOutputService>(speakers);
  auto output = Get<Sdk::IGameAudioOutputService>();

  output->OutputISoundToChannel(Settled(_factory->LoadSound(Item("Menu-SoundBank", "Menu"), "tap")), Channel::Custom3);
  // A null sound must still reach the app's service, as a null.
  output->OutputISoundToChannel(nullptr, Channel::Ambient);
  EXPECT_THAT(speakers->Routed, ElementsAre("tap to Custom3", "nothing to Ambient"));
}

TEST_F(ContentLoading, ScrollViewsGetThePlatformsSpeed) {
  auto speeds = Make<Sdk::GameScrollSpeedService>(Logger);
  // The list is inactive, which must not keep it from getting its speed.
  auto root =
      Spawn(R"({"children": [{"name": "List", "active": false, "components": [{"type": "Host.ScrollView"}]}]})");
  // Android has a speed of its own. Linux has none, so it gets 25 and a warning; as the step was
  // 10 just before, 25 can't be left over from the first round.
  for (auto [platform, speed] : {std::pair(Platform::Android, 10), {Platform::Linux, 25}}) {
    The<Device>().Platform = platform;
    speeds->ApplyScrollSpeed(root);
    EXPECT_EQ(Find<ScrollView>("List")->WheelStep, speed);
  }
  EXPECT_THAT(Logger->Take(),
              ElementsAre("Warning: GameScrollSpeedService: Scroll speed not set for platform 'Linux'"));
}

}  // namespace
