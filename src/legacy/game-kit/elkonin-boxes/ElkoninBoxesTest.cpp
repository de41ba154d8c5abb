/*
 * Checks a tray's row, its slider, the blending of a word and the handling of a pressed tile, on
 * tiles from the real factory. The fixture turns a short string into a row and reads the places
 * back in tile widths, so the expected numbers can be worked out by hand. Sounds go into a list
 * instead of being heard, which lets a test compare what was played and in which order.
 */
#include "content/ActivityContent.h"
#include "host/assets/Resources.h"
#include "legacy/game-kit/elkonin-boxes/TileHandling.h"
#include "legacy/game-kit/elkonin-boxes/WordBlender.h"
#include "legacy/game-kit/testing/GameKitTest.h"
#include "legacy/game-kit/tiles/TileFactory.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Elkonin;
using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

namespace {

// Each recording lasts a second.
struct NotedSounds : Object, ITraySounds {
  IPromise<> Play(PhonemeSoundKeys key, const std::string& soundId) override { return Note(NameOf(key), soundId); }
  IPromise<> Play(WordSoundKeys key, const std::string& word) override { return Note(NameOf(key), word); }
  Duration GetSoundClipDuration(PhonemeSoundKeys, const std::string&) override { return 1s; }
  Duration GetSoundClipDuration(WordSoundKeys, const std::string&) override { return 1s; }

  IPromise<> Note(const std::string& key, const std::string& variable) {
    // The note is the key's name and the argument, such as "Elongated sat".
    Played.push_back(key + " " + variable);
    // The wait is as long as GetSoundClipDuration tells. The blender times its slider by that
    // length and its next sound by this promise.
    return Waits->Run(1s);
  }

  Ref<IWaitPromiseService> Waits;
  std::vector<std::string> Played;
};

// A row around the origin. Places are told in widths of a small tile.
class ElkoninBoxesTest : public Ombrel::Testing::GameKitTest {
 protected:
  static constexpr float Width = 0.03f;

  ElkoninBoxesTest() {
    AddSharedContent({"legacy/characters"});
    auto info = The<Resources>().Load<TileSetupInfo>("TileSetupInfo");
    Container->Injector().Inject(info);
    info->Init(Spawn("{}"));
    Get<ITileFactory>()->Setup(info);
    Row->Initialize(*info);
    Sounds->Waits = Get<IWaitPromiseService>();
  }

  // A dot is a gap, a capital a tile of twice the width, and "s" can be drawn out.
  LetterTiles MakeTiles(std::string_view letters) {
    LetterTiles tiles;
    for (char letter : letters) {
      // A gap stays a null entry, which the row takes for a slot to fill.
      if (tiles.emplace_back(); letter == '.') continue;
      auto model = Make<ElkoninTileModel>();
      tiles.back() = Get<ITileFactory>()->Create(Vector3(0), std::isupper(letter) ? 2 : 0, model, Tray, false, "");
      model->SetupModel(std::string(1, letter), Format("/{0}/", letter), letter == 's', 0, true, "");
    }
    return tiles;
  }
  void Fill(std::string_view letters) { Row->Setup(Tray->Child(0), MakeTiles(letters)); }
  // The tolerance is in tile widths too, and a differing number of places also fails.
  auto AreAt(std::vector<float> places) { return Pointwise(FloatNear(0.001f), std::move(places)); }
  std::vector<float> Places() {
    std::vector<float> places;
    // Gaps are left out, so "c.T" gives two places.
    for (auto& tile : WithoutGaps(Row->Slots())) places.push_back(RootOf(tile)->Position().x / Width);
    return places;
  }

  Ref<SceneObject> Tray = Spawn(R"({"children": [{"name": "Tracker"}]})");
  Shared<TrayRow> Row = Make<TrayRow>();
  Shared<NotedSounds> Sounds = Make<NotedSounds>();
};

TEST_F(ElkoninBoxesTest, ARowIsCentredByItsEdgesAndTakesDropsOnlyWhereItBeganEmpty) {
  // Widths of 1, 1 and 2 and two gaps of 0.25 make 4.5, so the first centre lies at 0.5 - 2.25 and
  // the last at 3.5 - 2.25.
  Fill("c.T");
  EXPECT_THAT(Places(), AreAt({-1.75f, 1.25f}));

  Fill(".a.");
  auto dropped = MakeTiles("x").front();
  // The tile was made at 0, as far from slot 0 at -1.25 as from slot 2 at 1.25. Slot 1 is nearer
  // but began with a tile.
  EXPECT_EQ(Row->NearestFillableSlot(dropped), 0);
  RootOf(dropped)->SetPosition({0.1f * Width, 0, 0});
  EXPECT_EQ(Row->NearestFillableSlot(dropped), 2);

  Row->Put(2, dropped);
  Row->TweenTilesToTrayPositions(0.2s, 0.5s);
  // The glide runs from 0.5s to 0.7s, so this stops halfway through it, and the kill must still
  // bring the tile home.
  StepFor(0.6s);
  Row->KillTrayTweenSequences();
  EXPECT_THAT(Places(), AreAt({0, 1.25f}));
  EXPECT_THAT(Row->Word(), ElementsAre("", "a", "x"));
}

TEST_F(ElkoninBoxesTest, EachBoxOfARepeatedLetterGetsATileOfItsOwn) {
  Fill(".a..");
  auto choices = MakeTiles("xdd");
  // Slot 0 takes the first d, so slot 2 gets the second. No choice has a q, which leaves slot 3
  // empty.
  auto correct = Row->CorrectTiles(choices, {{"d"}, {"a"}, {"d"}, {"q"}});
  EXPECT_TRUE((correct == LetterTiles{choices[1], Row->Slots()[1], choices[2], nullptr}));
}

TEST_F(ElkoninBoxesTest, TheSliderClosesTheGapsBehindItWithAClickThatTheWayBackArmsAgain) {
  Fill("cat");
  struct Stop {
    float Slider;
    std::vector<float> Tiles;
    bool Clicks;
  };
  // The tiles belong at -1.25, 0 and 1.25. Each stop goes on from the one before, so their order
  // matters. At -0.5 c joins a, and at 1 a joins t. The way back to -0.5 passes the place of a but
  // not that of c, so at 0.5 only a clicks again.
  for (auto& [slider, tiles, clicks] : std::vector<Stop>{{-1.1f, {-1.1f, 0, 1.25f}, false},
                                                         {-0.5f, {-1, 0, 1.25f}, true},
                                                         {0.1f, {-0.9f, 0.1f, 1.25f}, false},
                                                         {1, {-0.75f, 0.25f, 1.25f}, true},
                                                         {2, {-0.75f, 0.25f, 1.25f}, false},
                                                         {-0.5f, {-1, 0, 1.25f}, false},
                                                         {0.5f, {-0.75f, 0.25f, 1.25f}, true}}) {
    EXPECT_EQ(Row->Push(slider * Width), clicks) << slider;
    EXPECT_THAT(Places(), AreAt(tiles)) << slider;
  }
}

TEST_F(ElkoninBoxesTest, ABlendingRuleSoundsItsTilesAndSweepsNoFurtherThanTheRow) {
  using enum WordBlendingStyle;
  struct Case {
    std::string Word;
    WordBlendingRule Rule;
    Lines Heard;
    float SliderEnd;
  };
  // The right edges in "sat" are -0.75, 0.5 and 1.75, in "at" -0.125 and 1.125. An end of 0 means
  // that the slider never moved, for want of UseSlider or of a second tile. Indices such as 9 and
  // -1 are brought back into the row.
  for (auto& [word, rule, heard, end] : std::vector<Case>{
           {"sat", {PhonemeReading, 2, 0, true}, {"Elongated /s/", "Normal /a/"}, 1.75f},
           {"sat", {PartialBlending, 2, 1, true}, {"PartiallyBlended sat", "Normal /t/"}, 0.5f},
           {"sat", {Elongated, 0, 0, true}, {"Elongated sat"}, 1.75f},
           {"sat", {Elongated, 0, 0, false}, {"Elongated sat"}, 0},
           {"at", {PhonemeReading, 9, 0, true}, {"Normal /a/", "Normal /t/"}, 1.125f},
           {"at", {PartialBlending, -1, 9, true}, {"PartiallyBlended at", "Normal /a/", "Normal /t/"}, -0.125f},
           {"a", {Elongated, 0, 0, true}, {"Elongated a"}, 0}}) {
    Fill(word);
    auto slider = Spawn("{}");
    WordBlender::Parts parts{Row, slider, Sounds, Get<IWaitPromiseService>(), Get<IGameRoutineService>()};
    auto blender = Make<WordBlender>(parts, word);
    Settled(blender->PlayBlendingSequence(rule));
    // The promise follows the sounds and not the slider, hence a further step before the slider's
    // place is read.
    Step(2);
    EXPECT_EQ(std::exchange(Sounds->Played, {}), heard);
    EXPECT_NEAR(slider->Position().x / Width, end, 0.001) << word;
  }
}

TEST_F(ElkoninBoxesTest, APressSoundsItsTileOnceWhetherItIsATapAHoldOrALift) {
  int withoutJump = 0;
  auto handling = Make<TileHandling>(Get<IGameRoutineService>(), Sounds, [&](auto, auto) { ++withoutJump; });
  struct Case {
    Duration Held;
    bool IsLifted, IsInteractable;
    int Sounds, WithoutJump;
  };
  auto tile = MakeTiles("s").front();
  // The limit for a hold is 0.25s. After 0.1s the release or the lift makes the sound. After 0.3s
  // the timeout has made it, with a jump, so a lift adds none.
  for (auto each : {Case{0.1s, false, true, 1, 0}, Case{0.3s, false, true, 1, 0}, Case{0.1s, true, true, 1, 1},
                    Case{0.3s, true, true, 1, 0}, Case{0.3s, true, false, 0, 0}}) {
    tile->Model()->Interactable = each.IsInteractable;
    handling->Press(tile, {5, 5});
    StepFor(each.Held);
    if (each.IsLifted) handling->Lift(tile);
    EXPECT_EQ(handling->Release(tile).has_value(), !each.IsLifted);
    EXPECT_EQ(handling->Drop(tile), each.IsLifted && each.IsInteractable);
    // Long enough for a timeout that is still running to sound the tile a second time.
    StepFor(0.5s);
    // The tile's sound can be drawn out, yet a press plays the normal one.
    EXPECT_EQ(std::exchange(Sounds->Played, {}), Lines(each.Sounds, "Normal /s/"));
    EXPECT_EQ(std::exchange(withoutJump, 0), each.WithoutJump);
  }
  // Each sound has started a loop of idle breaks that does not end by itself.
  handling->Dispose();
}

}  // namespace
