/*
 * Writes a small activity, "builder", and three shared subjects into the test's own folder, packs
 * them with `ActivityPacker`, and loads the result back through the host's `Assets`. The fixture's
 * files are all correct. Each test packs them as they are or uses `Author` to change something
 * first, then looks at the catalogues' keys or at the exception's text. Written files and made
 * files have separate roots, as in a project.
 */
#include "packer/ActivityPacker.h"

#include "app/Types.h"
#include "host/assets/Assets.h"
#include "host/assets/TextAsset.h"
#include "host/json/DataReader.h"
#include "host/testing/HostTest.h"

namespace Ombrel {
namespace {

using namespace Host;
namespace fs = std::filesystem;
using testing::AllOf, testing::HasSubstr, testing::ThrowsMessage, testing::UnorderedElementsAre;

// Serves for all pictures here; it only has to load.
constexpr auto Picture = R"(<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"/>)";

// A small activity: its scene reads the settings, and a round's template the round.
struct QuizSettings {
  static void Describe(Description<QuizSettings>& d) {
    d.Field("prompt", &QuizSettings::Prompt)
        .Field("tries", &QuizSettings::Tries)
        .Field("rounds", &QuizSettings::Rounds);
  }
  std::string Prompt;
  int Tries = 0;
  std::vector<Json> Rounds;
};
struct LetterData {
  static void Describe(Description<LetterData>& d) {
    d.Field("RoundControllerType", &LetterData::RoundControllerType).Field("letter", &LetterData::Letter);
  }
  std::string RoundControllerType, Letter;
};
struct Quiz : Component {
  static void Describe(Description<Quiz>& d) {
    // The marks tell the lesson check what reads what: settings are held against `QuizSettings`,
    // and a file such as `BigCard.json` against `LetterData`.
    d.Name("Quiz").Mark(Reads<QuizSettings>()).Mark(ReadsFile<LetterData>("Card"));
  }
};
// A round that names this template is checked against `LetterData`, which is how "leter" is found
// below.
struct LetterRound : Component {
  static void Describe(Description<LetterRound>& d) { d.Name("LetterRound").Mark(Reads<LetterData>()); }
};

struct ActivityPackerTest : Host::Testing::HostTest {
  ActivityPackerTest() {
    RegisterAppTypes();
    TypeRegistry::Add<Quiz, LetterRound>();
    AddContent("Quiz.scene.json", R"({"objects": [{"components": [{"type": "Quiz"}]}]})");
    AddContent("Quiz_State.asset.json",
               R"({"type": "Ombrel.ApplicationFramework.ActivityConfiguration", "_mainScene": "Quiz"})");
    AddContent("LetterRound.template.json", R"({"components": [{"type": "LetterRound"}]})");

    // The activity uses only "tiles" and gets "words" through it. Nothing uses "meadow", so a
    // template that builds on Meadow must fail.
    Author("shared/content/tiles/subject.json", R"({"uses": ["words"]})");
    Author("shared/content/tiles/Tile.template.json",
           R"({"components": [{"type": "Host.SpriteRenderer", "sprite": "Picture_star"}]})");
    Author("shared/content/meadow/Meadow.template.json", "{}");
    // Files in `bank` come by word: "The Cat sat." brings Picture_cat and Word_cat, whatever the
    // case, but not Picture_dog. Those in `games` are for legacy games, so Blends appears in no
    // catalogue here.
    Author("shared/content/words/subject.json", R"({"byWord": ["bank"], "forGames": ["games"]})");
    Author("shared/content/words/games/Blends.txt", "");
    for (auto word : {"cat", "dog", "star"}) Author(Format("shared/content/words/bank/Picture_{0}.svg", word), Picture);
    // Lies under the made root, unlike the pictures of the same folder, so a subject has to be put
    // together from both.
    Files::Replace(roots.Made / "shared/words/bank/Word_cat.txt", "");
    Files::MakeFolder(roots.Made / "builder");

    // What stands under "lessons" holds for each lesson: neither lesson file names its box art or
    // its configuration.
    Author("builder/activity.json", R"({"uses": ["tiles"], "lessons": {"about": "", "box_art": "BoxArt_Pets",
      "settings": {"ActivityConfigurationAddressableKey": "Quiz_State"}}})");
    Author("builder/content/box-art/BoxArt_Pets.svg", Picture);
    Author("builder/content/RedTile.template.json", R"({"template": "Tile"})");
    Author("builder/cats.lesson.json", R"({"id": 1, "settings": {"prompt": "The Cat sat."}})");
    // The folder's name gives its files the label "round_0". Both Layouts have the same key, and
    // only the label tells them apart.
    Author("builder/content/lessons/cats/@round_0/Layout.txt", "first");
    Author("builder/content/lessons/cats/@round_1/Layout.txt", "second");
    // Names a key outright, where the cats' prompt has only a word.
    Author("builder/dogs.lesson.json", R"({"id": 2, "settings": {"prompt": "Picture_dog"}})");
    Author("builder/content/lessons/dogs/@round_1/Layout.txt", "another");
    Author("builder/web/films/intro.mp4", "film");
  }
  // Takes a path below the written root and replaces a file that is there already.
  void Author(const std::string& path, std::string_view bytes) { Files::Replace(roots.Written / path, bytes); }
  void Pack() {
    Restart();
    ActivityPacker("builder", roots).WriteTo(network);
  }

  // Loading the catalogue also makes it known to `Assets`, so later calls of `Load` and `Locate`
  // in a test depend on which catalogues were read before.
  std::vector<std::string> KeysIn(const std::string& catalogue) {
    std::vector<std::string> keys;
    for (auto& location : Await(The<Assets>().LoadCatalogue(network / "catalogues" / catalogue))->Locations())
      keys.push_back(location.PrimaryKey());
    return keys;
  }

  ActivityContent::Roots roots{Folder() / "activities", Folder() / "made"};
  Files::Path network = Folder() / "network";
};

TEST_F(ActivityPackerTest, ALessonGetsItsOwnFilesAndOfTheSharedOnlyWhatItNeeds) {
  Pack();
  EXPECT_THAT(KeysIn("cats.box.json"), UnorderedElementsAre("BoxArt_Pets"));
  // RedTile and the two Layouts are the lesson's own. RedTile builds on Tile, and Tile shows
  // Picture_star; the word "Cat" brings the last two.
  EXPECT_THAT(KeysIn("cats.json"),
              UnorderedElementsAre("RedTile", "Layout", "Layout", "Tile", "Picture_star", "Picture_cat", "Word_cat"));

  EXPECT_TRUE(Await(The<Assets>().Load<Template>("RedTile").Loaded()));
  // Asked before the dogs' catalogue is loaded, because that one has a Layout for "round_1" too.
  auto layout = The<Assets>().Locate({"round_1"}, MergeMode::Intersection).at(0);
  EXPECT_EQ(Await(The<Assets>().Load<TextAsset>(layout).Loaded<TextAsset>())->Text(), "second");

  EXPECT_THAT(KeysIn("dogs.json"), testing::Contains("Picture_dog"));
  // RedTile's bundle came with the cats' lesson. A separate copy for the dogs would still have a
  // size to download.
  EXPECT_EQ(The<Assets>().DownloadSize({The<Assets>().Locate("RedTile")}), 0) << "lessons share their bundles";
  EXPECT_EQ(Files::Read(network / "web/builder/films/intro.mp4"), "film");
}

TEST_F(ActivityPackerTest, PackedFilesAreForAllToReadAndReplaceTheOldOnes) {
  // Counts folders as well as files, and the loop at the end asks both for their permissions.
  auto packed = [&] { return std::vector<Files::Path>(fs::recursive_directory_iterator(network), {}); };
  Pack();
  auto count = packed().size();
  Author("shared/content/tiles/Tile.template.json", "{}");
  Pack();
  // The changed Tile makes for changed bundles. If the old ones stayed beside them, the count
  // would grow.
  EXPECT_EQ(packed().size(), count);
  for (auto& file : packed()) EXPECT_NE(fs::status(file).permissions() & fs::perms::others_read, fs::perms::none);
}

TEST_F(ActivityPackerTest, WhatIsWrongIsNamed) {
  // Each case adds one file that the fixture doesn't have, so deleting it afterwards restores a
  // correct activity.
  const struct {
    std::string Path, Text, Complaint;
  } cases[] = {
      {"builder/content/Land.template.json", R"({"template": "Meadow"})", "there is no Host.Template \"Meadow\""},
      {"builder/content/Tile.template.json", "{}", "has the key, class and labels of"},
      {"builder/content/lessons/cows/Layout.txt", "", "there is no lesson \"cows\""},
      {"builder/content/lessons/dogs/Hint.json", R"({"sound": "Word_cta"})", "sound: the lesson gets no \"Word_cta\""},
      {"builder/content/lessons/dogs/BigCard.json", R"({"leter": "d"})", "leter: nothing reads this; did you mean"},
      {"builder/content/Pond.template.json.in", R"({"template": "Meadow"})", "there is no Host.Template \"Meadow\""},
      {"shared/content/tiles/red/subject.json", R"({"uses": ["wrds"]})", "there is no shared subject \"wrds\""},
      {"builder/pigs.lesson.json", R"({"id": 3, "box_art": "BoxArt_Pigs"})", "there is no box art"},
  };
  for (auto& wrong : cases) {
    Author(wrong.Path, wrong.Text);
    // For "Pond.template.json.in" this is "Pond.template.json", the file made from it. The message
    // must still name the written one, ending in ".in".
    auto made = roots.Made / "builder" / Files::Path(wrong.Path).stem();
    if (wrong.Path.ends_with(".in")) Files::Replace(made, wrong.Text);
    EXPECT_THAT([&] { Pack(); }, ThrowsMessage<Exception>(AllOf(HasSubstr(wrong.Path), HasSubstr(wrong.Complaint))));
    // Without this, the next case would fail on the mistake of this one.
    Files::Delete(roots.Written / wrong.Path);
    Files::Delete(made);
  }
}

TEST_F(ActivityPackerTest, ALessonIsReadByTheComponentsThatItReachesAndNamesOnlyWhatItGets) {
  // The journey's "$(column)" counts as a reader of "column"; `LetterData` has no such field, yet
  // the first case must pass.
  Author("builder/any.journey", "drag Card to Column$(column)");
  // Each pair is the inside of the lesson's settings and the expected complaint; null means that
  // it must pack. In the spelling cases the parts are put together: "c", "a_e" and "k" make
  // "cake", which fits "Cake", while "c", "u" and "b" make "cub", not "cup". "c" before the suffix
  // "at" gives "cat", not "mat".
  const std::pair<const char*, const char*> cases[] = {
      {R"("rounds": [{"RoundControllerType": "LetterRound", "letter": "d", "column": 1}])", nullptr},
      {R"("promt": "Find the dog")", "settings.promt: nothing reads this; did you mean \"prompt\"?"},
      {R"("tries": "many")", "settings.tries: a whole number was expected"},
      {R"("prompt": ["Find the dog"], "rounds": 2)", "settings.rounds: a list was expected"},
      {R"("rounds": [{}, {"RoundControllerType": "LetterRound", "leter": "d"}])",
       "settings.rounds[1].leter: nothing reads this"},
      {R"("rounds": [{"RoundControllerType": "LeterRound", "letter": "d"}])", "the lesson gets no \"LeterRound\""},
      {R"("prompt": "Word_cta")", "settings.prompt: the lesson gets no \"Word_cta\"; did you mean \"Word_cat\"?"},
      {R"("prompt": "Picture_cow")", "words.txt"},
      {R"("rounds": [{"RoundControllerType": "LetterRound", "Phoneme": "shh"}])", "did you mean \"sh\"?"},
      {R"("rounds": [{"WholeWord": {"Text": "Cake"}, "SinglePhonemes": [{"Text": "c"}, {"Text": "a_e"}, {"Text": "k"}]}])",
       nullptr},
      {R"("rounds": [{"WholeWord": {"Text": "cup"}, "SinglePhonemes": [{"Text": "c"}, {"Text": "u"}, {"Text": "b"}]}])",
       "settings.rounds[0]: SinglePhonemes make \"cub\", not \"cup\""},
      {R"("rounds": [{"Word": "mat", "CorrectAnswer": "c", "Suffix": "at"}])", "make \"cat\", not \"mat\""},
      {R"("prompt": "{web}/intro.mp4")", "settings.prompt: web/intro.mp4 is neither a file nor a film"},
  };
  for (auto& [settings, complaint] : cases) {
    // Doubled braces stand for single ones, and {0} takes the fragment. Each round overwrites the
    // same lesson, so nothing needs to be cleaned up between cases.
    Author("builder/dogs.lesson.json", Format(R"({{"id": 2, "settings": {{{0}}}}})", settings));
    if (complaint)
      EXPECT_THAT([&] { Pack(); },
                  ThrowsMessage<Exception>(AllOf(HasSubstr("builder/dogs.lesson.json: "), HasSubstr(complaint))));
    else
      EXPECT_NO_THROW(Pack());
  }
}

}  // namespace
}  // namespace Ombrel
