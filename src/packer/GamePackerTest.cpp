// What the packer makes of a game's folder is read here by the app's own client.
#include "host/assets/TextAsset.h"
#include "host/frame/Application.h"
#include "host/json/DataReader.h"
#include "host/sound/AudioClip.h"
#include "legacy/framework/sound-banks/SoundBank.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"
#include "legacy/web/cdn/CDNService.h"
#include "legacy/web/testing/LegacyWebTest.h"
#include "packer/ActivityPacker.h"

namespace Ombrel {
namespace {

using namespace Host;
using AudioServices::V1::Core::SoundBank;
using CDNServices::V1::Core::CDNService;
using testing::AllOf, testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::ThrowsMessage;

constexpr auto PondPicture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>)";
// The length has to be given: the literal has zero bytes, and without it the string would end at
// the first, after ".snd".
const std::string Sound = std::string(".snd\0\0\0\x18\0\0\0\4\0\0\0\2\0\0\x1f\x40\0\0\0\1\0\0\0\0", 28);

// Gives a version to the two ids that the lessons below have. An id that is not here, such as 5,
// has none.
struct PondVersions : Sdk::IGameVersionProvider {
  std::vector<Sdk::GameVersions> GetVersions() const override { return {{{990001, 990002}, "v10", "v1", "1.0"}}; }
};

struct PondData {
  static void Describe(Description<PondData>& d) { d.Field("Word", &PondData::Word); }
  std::string Word;
};
// The mark ties PondData to "game_data" in a lesson's settings. A packet that names this class as
// its controller thereby has that member checked.
struct PondGame : Component {
  static void Describe(Description<PondGame>& d) { d.Name("PondGame").Mark(Reads<PondData>("game_data")); }
};
struct PondSounds {
  static void Describe(Description<PondSounds>& d) {
    d.Field("Greeting", &PondSounds::Greeting).Field("WordFormat", &PondSounds::WordFormat);
  }
  std::string Greeting, WordFormat;
};
// It has to be an Object and registered by name, because the packet's "settingsType" picks the
// class for its "settings" at run time.
struct PondSettings : Object {
  static void Describe(Description<PondSettings>& d) {
    d.Name("PondSettings").Field("SoundKeys", &PondSettings::SoundKeys);
  }
  PondSounds SoundKeys;
};

struct GamePackerTest : Testing::LegacyWebTest {
  GamePackerTest() {
    // This comes before any packing, since a packet that names an unregistered class is refused.
    TypeRegistry::Add<PondVersions, PondGame, PondSettings>();
    Author("shared/content/words/subject.json", R"({"byWord": ["bank"], "forGames": ["games"]})");
    Author("shared/content/words/games/voxling_phoneme_a.wav", Sound);
    // The lessons below say "cat" and "dog". Neither says "star", which gets in only where an
    // asset or a sound names it.
    for (auto word : {"cat", "dog", "star"}) {
      Author(Format("shared/content/words/bank/Picture_{0}.svg", word), PondPicture);
      Author(Format("shared/content/words/bank/tile_word_{0}.wav", word), Sound);
    }
    Author("shared/content/legacy/Table.txt", "shared");
    // No packet item names Mixers. Its description alone must be enough to have the bundle made.
    Author("shared/content/legacy/Mixers.bundle.json", "{}");
    Author("shared/content/legacy/Mixers/Mixer.txt", "");
    // "$items" stands inside a list here, so its entries are to follow "Table" directly, not as a
    // list within the list. The empty default lets a game leave them out.
    Author("shared/content/legacy/OneScene.json", R"({"defaults": {"items": []}, "scenes": [{
      "entityTypes": [{"components": [{"componentType": "$controller", "settings": "$settings"}]}],
      "contentSets": [{"contentItems": [{"contentPath": "Table", "bundleName": "Tables"}, "$items"]}]}]})");

    // These values hold for all lessons of the game. Each lesson file below adds its own "word" to
    // the same "settings".
    Author("pond/activity.json",
           R"({"uses": ["legacy", "words"], "lessons": {"about": "", "box_art": "Box", "legacy": true,
      "packet": {"skeleton": "OneScene", "controller": "Host.Camera", "settings": {"rounds": 3, "hintType": "none"},
                 "items": [{"contentPath": "Stage", "bundleName": "World"}]}}})");
    Author("pond/content/box-art/Box.svg", PondPicture);
    Author("pond/content/World/Ripple.txt", "");
    // The sprite lies in the shared words and not in the World folder, so the bundle has to fetch
    // it from there.
    Author("pond/content/World/Stage.template.json",
           R"({"components": [{"type": "Host.SpriteRenderer", "sprite": "Picture_star"}]})");
    // No item names Voices and nothing describes it yet. Tests that want this bundle add a
    // "Voices.bundle.json".
    Author("pond/content/Voices/hello.wav", Sound);
    Author("pond/cats.lesson.json",
           R"({"id": 990001, "packet": {"settings": {"word": "cat"}}, "files": {"Video": "cat.mp4"}})");
    Author("pond/dogs.lesson.json", R"({"id": 990002, "packet": {"settings": {"word": "dog"}}})");
    Author("pond/web/cat.mp4", "film");
    Files::MakeFolder(roots.Made / "pond");
    Web.ServeFolder("/cdn", network);
  }
  void Author(const std::string& path, std::string_view bytes) { Files::Replace(roots.Written / path, bytes); }
  // Can be called again after files have changed, and packs into the same network folder. The
  // variables fill the marks that the manifests leave in their paths.
  void Pack() {
    Restart();
    ActivityPacker("pond", roots).WriteTo(network);
    Cdn()->SetVariable("{gameVersion}", "v10");
    Cdn()->SetVariable("{videoExtension}", "mp4");
  }
  Injected<CDNService> Cdn() { return Get<CDNService>(); }
  Shared<AssetBundle> Open(const std::string& key, const std::string& lesson = "Game/990001") {
    return Settled(Cdn()->GetAssetBundle({lesson, key}));
  }

  ActivityContent::Roots roots{Folder() / "activities", Folder() / "made"};
  Files::Path network = Folder() / "network";
};

TEST_F(GamePackerTest, ALessonsPacketIsTheSkeletonWithTheGamesValuesAndItsOwn) {
  Pack();
  // The skeleton's "defaults" are gone, the settings of game and lesson are merged, and "Stage"
  // has taken the place of "$items".
  EXPECT_EQ(ParseJson(Settled(Cdn()->GetText({"Game/990002", "packet"}))), ParseJson(R"({"scenes": [{
    "entityTypes": [{"components": [{"componentType": "Host.Camera",
                                     "settings": {"rounds": 3, "hintType": "none", "word": "dog"}}]}],
    "contentSets": [{"contentItems": [{"contentPath": "Table", "bundleName": "Tables"},
                                      {"contentPath": "Stage", "bundleName": "World"}]}]}]})"));
  // The manifest has this film as "cat.{videoExtension}", so it is found only if the variable is
  // filled in again.
  EXPECT_EQ(Files::Read(Settled(Cdn()->CacheBytes({"Game/990001", "Video"}))), "film");
}

TEST_F(GamePackerTest, ABundleHoldsItsFolderWhatThePacketExpectsInItAndAllThatThoseName) {
  Pack();
  EXPECT_TRUE(Open("World")->Load<Template>("Stage"));
  EXPECT_TRUE(Open("World")->Load<TextAsset>("Ripple"));
  EXPECT_TRUE(Open("Tables")->Load<TextAsset>("Table"));
  EXPECT_TRUE(Open("Mixers")->Load<TextAsset>("Mixer"));
  // World is opened twice but fetched once. It has a file of the game's own and so lies below the
  // game's name and version, while the other two come from the shared folder.
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/990001/manifest.json", HasSubstr("games/pond/v10/World-"),
                                           HasSubstr("games/shared/Tables-"), HasSubstr("games/shared/Mixers-")));

  // Both lessons need the same files in these bundles, which gives them the same names. What the
  // first lesson fetched serves the second, and only its manifest is new.
  for (auto key : {"World", "Tables", "Mixers"}) Open(key, "Game/990002");
  EXPECT_THAT(TakeDownloads(), ElementsAre("Game/990002/manifest.json"));
}

TEST_F(GamePackerTest, ASoundBankIsMadeOfPatternsWithOnlyTheWordsOfItsLesson) {
  // "*" gives fields to the other sounds: "hello" states just its loop and still gets the output
  // channel. "any" is one sound with two clips.
  Author("pond/content/Voices.bundle.json", R"({"holds": ["Picture_*"], "sounds": {
    "*": {"_outputChannel": "VoiceOver"}, "tile_word_*": {}, "voxling_*": {}, "hello": {"_loop": true},
    "any": {"_audioClipAssetPaths": ["hello", "tile_word_star"]}}})");
  Pack();
  auto voices = Open("Voices");
  auto bank = voices->Load<SoundBank>("Voices-SoundBank");
  auto hello = bank->GetSoundConfig("hello");
  EXPECT_TRUE(hello->Loop);
  EXPECT_EQ(NameOf(hello->OutputChannel), "VoiceOver");
  EXPECT_EQ(bank->GetSoundConfig("any")->AudioClipCount(), 2);
  // A bank is of use only if the clips it names can be loaded from its own bundle.
  for (auto& config : bank->GetAllConfigs())
    EXPECT_TRUE(voices->Load<AudioClip>(*config->SelectedAudioClipAssetPath()));

  EXPECT_TRUE(bank->HasSound("voxling_phoneme_a"));
  // The words' files follow the lesson: "cat" has its sound and picture here and "dog" has
  // neither, while the bank of the other lesson has "dog".
  EXPECT_TRUE(bank->HasSound("tile_word_cat") && voices->Load<Asset>("Picture_cat"));
  EXPECT_FALSE(bank->HasSound("tile_word_dog") || voices->Load<Asset>("Picture_dog"));
  EXPECT_TRUE(Open("Voices", "Game/990002")->Load<SoundBank>("Voices-SoundBank")->HasSound("tile_word_dog"));
}

TEST_F(GamePackerTest, AChangedFileReplacesItsBundleOnTheDevice) {
  Pack();
  Open("Tables");
  // The new text gives the bundle other bytes under the same key. The device must then serve the
  // new file and keep no second "Table.txt" beside it.
  Author("shared/content/legacy/Table.txt", "changed");
  Pack();
  EXPECT_EQ(Open("Tables")->Load<TextAsset>("Table")->Text(), "changed");
  std::filesystem::recursive_directory_iterator cached(The<Application>().DataFolder);
  EXPECT_EQ(std::ranges::count(cached, "Table.txt", [](auto& file) { return file.path().filename().string(); }), 1);
}

TEST_F(GamePackerTest, AGameWithoutAVersionTableHasNoVersionInItsPaths) {
  // With cats gone, the one lesson left has an id without a version. That is allowed, because no
  // lesson of the game has one.
  Files::Delete(roots.Written / "pond/cats.lesson.json");
  Author("pond/dogs.lesson.json", R"({"id": 5})");
  Pack();
  Open("World", "Game/5");
  EXPECT_THAT(TakeDownloads(), Contains(HasSubstr("games/pond/World-")));
}

TEST_F(GamePackerTest, WhatIsWrongIsNamed) {
  const struct {
    std::string Path, Text, Complaint;
  } cases[] = {
      {"pond/dogs.lesson.json", R"({"id": 990002, "legacy": false})", "all lessons of a legacy game"},
      {"pond/dogs.lesson.json", R"({"id": 5})", "not in the game's version table"},
      {"pond/dogs.lesson.json", R"({"id": 990002, "packet": {"controller": "Pond.Gone"}})", "not registered"},
      {"pond/dogs.lesson.json", R"({"id": 990002, "packet": {"setings": {}}})", "no mark \"$setings\""},
      {"pond/dogs.lesson.json", R"({"id": 990002, "packet": {"items": "$more"}})", "no value for \"$more\""},
      {"pond/dogs.lesson.json", R"({"id": 990002, "packet": {"items": ["$items"]}})", "holds itself"},
      {"pond/dogs.lesson.json",
       R"({"id": 990002, "packet": {"items": {"bundleName": "World", "contentPath": "Boat"}}})", "no asset \"Boat\""},
      {"pond/content/More.bundle.json", R"({"sounds": {"moo": {}}})", "no asset \"moo\""},
      {"pond/content/More.bundle.json", R"({"sounds": {"hello": {"loop": true}}})", "has no such field"},
      {"pond/content/World/Boat.template.json", R"({"template": "Raft"})", "Raft"},
      {"pond/content/World/more/Ripple.txt", "", "has the key, class and labels of"},
  };
  // Each wrong file is deleted after its turn. Once the dogs lesson is gone that way, cats remains
  // as the lesson that the later rows are packed with. It also has a version, which is what makes
  // the id 5 a mistake here.
  for (auto& wrong : cases) {
    Author(wrong.Path, wrong.Text);
    EXPECT_THAT([&] { Pack(); }, ThrowsMessage<Exception>(AllOf(HasSubstr(wrong.Path), HasSubstr(wrong.Complaint))));
    Files::Delete(roots.Written / wrong.Path);
  }
}

TEST_F(GamePackerTest, ALessonSaysOnlyWhatItsGameReadsAndCanPlay) {
  // The skeleton names the class of its settings, so the check can read the packet's "settings" as
  // PondSettings and notice members that the class doesn't have.
  Author("shared/content/legacy/OneGame.json", R"({"defaults": {"settingsType": "PondSettings"}, "scenes": [
    {"componentType": "$controller", "settingsType": "$settingsType", "settings": "$settings"}]})");
  Author("pond/activity.json", R"({"uses": ["legacy", "words"], "lessons": {
    "about": "", "box_art": "Box", "legacy": true, "words": ["dog"],
    "packet": {"skeleton": "OneGame", "controller": "PondGame", "settingsType": "PondSettings", "settings": {}}}})");
  // This bank is what the cases are measured by: it has "hello", and "tile_word_dog" for the one
  // word that the game lists.
  Author("pond/content/Voices.bundle.json", R"({"sounds": {"*": {}, "tile_word_*": {}}})");
  Files::Delete(roots.Written / "pond/cats.lesson.json");

  // A null complaint means that the lesson must pack. In that first case "tile_word_{0}" is a
  // pattern for sounds, so it isn't looked up as a sound itself.
  const std::pair<const char*, const char*> cases[] = {
      {R"("packet": {"settings": {"sound_keys": {"greeting": "hello", "word_format": "tile_word_{0}"}}},
          "settings": {"game_data": {"word": "dog"}})",
       nullptr},
      {R"("settings": {"game_data": {"word": "cow"}})", "settings.game_data.word: the game has no sound for \"cow\""},
      {R"("settings": {"game_data": {"wrod": "dog"}})",
       "settings.game_data.wrod: nothing reads this; did you mean \"word\"?"},
      {R"("packet": {"settings": {"sound_key": {}}})", "packet.settings.sound_key: nothing reads this"},
      {R"("packet": {"settings": {"sound_keys": {"greeting": "helo"}}})", "no sound \"helo\"; did you mean \"hello\"?"},
  };
  for (auto& [members, complaint] : cases) {
    // Doubled braces come out as single ones, so the members land inside an object that already
    // has its id.
    Author("pond/dogs.lesson.json", Format(R"({{"id": 990002, {0}}})", members));
    if (complaint)
      EXPECT_THAT([&] { Pack(); },
                  ThrowsMessage<Exception>(AllOf(HasSubstr("dogs.lesson.json: "), HasSubstr(complaint))));
    else
      EXPECT_NO_THROW(Pack());
  }
}

}  // namespace
}  // namespace Ombrel
