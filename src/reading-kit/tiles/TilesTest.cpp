/*
 * Checks tiles from their making to their readings, on real templates and with a clock that is
 * stepped frame by frame. The fixture makes tiles through the factory and players through the
 * sequence factory, then measures when a colour, a sound or the end of a task comes. The expected
 * times are sums of time stamps, animation lengths from the table and the frames that the players
 * wait in between, so a change to one of these shifts them.
 */
#include "host/looks/SpriteRenderer.h"
#include "reading-kit/testing/ReadingKitTest.h"

namespace Ombrel::Reading::TileService {

namespace {

using namespace Host;
using enum TileMaterialColor;
using Animation = TilesAnimationType;
using Host::Testing::Tone;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::ThrowsMessage;

// Slightly more than a sixtieth of a second, the step between expected times such as 0.617 and
// 0.633, so a time may be off by one frame.
constexpr double AFrame = 0.018;

struct TilesTest : Ombrel::Testing::ReadingKitTest {
  // The sound serves both as the text and as the name of the phoneme, so it must be a name in
  // PhonemeType.
  Ref<ITile> MakeTile(const std::string& sound, TileMaterialColor color = Blue) {
    auto data = Make<TileData>(sound);
    data->PhonemeType = *ParseEnum<Phonemes::PhonemeType>(sound);
    data->TileMaterialColor = color;
    return Await(factory->CreateTile(data, nullptr));
  }
  // Three different colours, so a reset in the wrong order shows, and none of them yellow, the
  // colour that the timed readings light up in.
  TileList MakeShip() { return {MakeTile("sh", Blue), MakeTile("i", Red), MakeTile("p", Green)}; }
  static Shared<Material> FaceOf(Ref<ITile> tile) {
    return tile->Owner().FindBelow("Block")->Get<Renderer>()->SharedMaterial();
  }
  static std::vector<TileMaterialColor> ColorsOf(const TileList& tiles) {
    std::vector<TileMaterialColor> colors;
    for (auto& tile : tiles) colors.push_back(tile->Color());
    return colors;
  }
  // Gives the number of frames that it took.
  int StartClockWithTheSound() {
    // Shared with the callback, which stays registered and may run after this function has
    // returned.
    auto hasBegun = std::make_shared<bool>(false);
    Get<AudioService::AudioService>()->AddOnSoundPlayedCallback([=](auto) { *hasBegun = true; });
    int frames = StepUntil([&] { return *hasBegun; });
    // Starting here makes the measured times comparable with the stamps, which count from the
    // start of the clip.
    StartClock();
    return frames;
  }
  // Seconds since the clock was started. The tile must not be yellow yet, or the time says
  // nothing.
  double TimeWhenYellow(Ref<ITile> tile) {
    return TimeWhen([&] { return tile->Color() == Yellow; });
  }

  Injected<ITileFactory> factory = Get<ITileFactory>();
  Injected<ITileSequenceFactory> readings = Get<ITileSequenceFactory>();
};

TEST_F(TilesTest, ATextChoosesItsTemplateAndFitsOnIt) {
  struct Row {
    std::string Text, Standard, Wide;
  };
  // "é" takes two bytes in UTF-8 yet gets the template for one letter, so letters are counted and
  // not bytes. "watermelons" has eleven and falls back to the largest size.
  for (auto& row : {Row{"é", "Tile_Size_1_Supports_2_Letters", "Tile_Letter_1"},
                    {"wh", "Tile_Size_1_Supports_2_Letters", "Tile_Letter_2"},
                    {"mum", "Tile_Size_2_Supports_4_Letters", "Tile_Letter_3"},
                    {"swamp", "Tile_Size_3_Supports_5_Letters", "Tile_Letter_5"},
                    {"summer", "Tile_Size_4_Supports_9_Letters", "Tile_Letter_6"},
                    {"watermelons", "Tile_Size_4_Supports_9_Letters", "Tile_Letter_9"}}) {
    auto standard = Await(factory->CreateTile(Make<TileData>(row.Text), nullptr));
    auto wide = Await(factory->CreateLargeFontTile(Make<TileData>(row.Text), nullptr));
    EXPECT_EQ(standard->Owner().Name(), row.Standard + "(Clone)");
    EXPECT_EQ(wide->Owner().Name(), row.Wide + "(Clone)");
    for (auto& tile : {standard, wide}) {
      EXPECT_EQ(tile->Text(), row.Text);
      auto block = tile->Owner().FindBelow("Block")->Get<Renderer>()->WorldBounds();
      // The drawn text must be narrower than the block, also for the eleven letters on the largest
      // template.
      EXPECT_LT(tile->TextRenderer()->WorldBounds().Size.x, block.Size.x) << row.Text;
    }
  }
  // The longest text, "ship", decides for the whole set.
  EXPECT_EQ(TileHelpers::GetLargestTileSizeForSet({"a", "ship", "at"}), TileSize::TileFourLetter);
  EXPECT_EQ(TileData("").TileSize, TileSize::TileNineLetter);
  EXPECT_EQ(TileHelpers::DetermineTileAddressableKey(TileSize{12}, true), "Tile_Letter_9");
}

TEST_F(TilesTest, RandomColoursAreWrittenBackAndNoneRepeatsUntilAllHaveCome) {
  // Uses up one colour, so that the reset has something to undo. Without it the eight draws below
  // would span two rounds and could repeat a colour.
  MakeTile("a", Random);
  factory->ResetRandomlyExhaustiveColorList();
  std::set<TileMaterialColor> drawn;
  for (int i = 0; i < 8; ++i) {
    auto data = Make<TileData>("a");
    Await(factory->CreateTile(data, nullptr));
    drawn.insert(data->TileMaterialColor);
  }
  // The set sorts by enum value, so the order here is that of the enum and not of the draws.
  EXPECT_THAT(drawn, ElementsAre(Blue, Cyan, Green, Orange, Pink, Purple, Red, Yellow));
}

TEST_F(TilesTest, NoTileComesOfAParentThatWentDuringTheLoad) {
  auto parent = SceneObject::Create("Anchor");
  // Not awaited yet, so the parent goes while the template is still loading.
  auto making = factory->CreateTile(Make<TileData>("a"), parent);
  parent->Destroy();
  EXPECT_THROW(Await(making), OperationCancelledException);
  // The failed call must not leave a stray tile in the scene either.
  EXPECT_FALSE(The<Scenes>().Find<Tile>());
}

TEST_F(TilesTest, ATappedTileMouthsItsSoundAndGoesIdleWhateverCameMeanwhile) {
  auto tile = MakeTile("sh");
  StartClock();
  auto tapped = tile->PlayAnimation(Animation::Tapped);
  StepFor(0.4s);
  // While the sound is mouthed, "Speech" takes the place of the resting "Mouth".
  EXPECT_TRUE(Shows(*tile, "Speech") && !Shows(*tile, "Mouth"));
  EXPECT_EQ(tile->Owner().FindBelow("Speech")->Get<SpriteRenderer>()->Sprite->Name(), "MouthJ");
  EXPECT_GT(tile->Owner().FindBelow("Hop")->LocalPosition().y, 0.3f);

  // Breaks into the tap, which must put back the mouth, the height of the hop and the blend value.
  Await(tile->PlayAnimation(Animation::Still));
  Step(15);
  EXPECT_TRUE(Shows(*tile, "Mouth") && !Shows(*tile, "Speech"));
  EXPECT_EQ(tile->Owner().FindBelow("Hop")->LocalPosition().y, 0);
  EXPECT_EQ(AnimatorOf(*tile)->Float("Blend"), 0);
  // Still does not cut the first task short: it ends at the 1.633 s of its own row and then sends
  // the tile to Idle, although Still loops.
  EXPECT_NEAR(TimeWhen([&] { return tapped.IsDone(); }), 1.633, AFrame);
  EXPECT_EQ(tile->CurrentAnimationType(), Animation::Idle);
}

TEST_F(TilesTest, EveryAnimationReachesItsStateAndEndsAsItsRowSays) {
  auto tile = MakeTile("a");
  for (auto& [type, info] : TilesAnimationSettings::TileAnimationData) {
    auto playing = tile->PlayAnimation(type);
    Step(2);
    // None has an empty key and so no state to compare with.
    if (type != Animation::None) EXPECT_EQ(AnimatorOf(*tile)->State().Name(), info.AnimatorKey);
    Await(playing);
    // Three endings: Flip leaves None, a looping type stays as it is, and the others go back to
    // Idle.
    auto end = type == Animation::Flip ? Animation::None : tile->DoesAnimationLoop(type) ? type : Animation::Idle;
    EXPECT_EQ(tile->CurrentAnimationType(), end) << NameOf(type);
  }
  auto last = tile->PlayAnimation(Animation::Dropped);
  // A tile destroyed in the middle of an animation must still let the waiting task finish, and
  // without a warning.
  tile->SceneObject()->Destroy();
  Await(last);
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(TilesTest, EffectsAreTheTilesOwnAndLastUntilTheNextAnimationOrColour) {
  // Both start with the same colour, so an effect written into a material they share would show on
  // the twin.
  auto tile = MakeTile("a"), twin = MakeTile("a");
  Await(tile->PlayAnimation(Animation::PersistentSelect));
  EXPECT_TRUE(tile->OuterLineActive() && tile->OutlineActive() && Shows(*tile, "Highlight"));
  EXPECT_FALSE(twin->OutlineActive());
  Await(tile->PlayAnimation(Animation::PersistentCorrectAnswer));
  EXPECT_FALSE(tile->OuterLineActive() || tile->OutlineActive());
  EXPECT_TRUE(Shows(*tile, "Gleam"));

  // Ten divided by the scale gives 5 for 2 and 0.5 for 20, while a scale of 0 gives 12 instead of
  // a division by zero.
  for (auto [scale, factor] : {std::pair{2.f, 5.f}, {0, 12}, {20, 0.5f}}) {
    tile->SetScaleRoot(Vector3(scale), 1s);
    EXPECT_EQ(FaceOf(tile)->NumberOf(Pieces::BodyEffects::GleamScaleFactorShaderPropertyName), factor);
  }
  // The colour it already has, so the gleam stays; the change to AnimalToken below takes it away.
  tile->SetColor(Blue);
  EXPECT_TRUE(tile->GleamActive());
  tile->SetColor(AnimalToken);
  EXPECT_FALSE(tile->GleamActive());
  EXPECT_NE(FaceOf(tile)->MainColor(), FaceOf(twin)->MainColor());
}

TEST_F(TilesTest, AColourWithoutAMaterialTakesTheFirstOrFails) {
  auto tile = MakeTile("a", Red);
  // Random has no material of its own, so the tile takes the first in the list, that of Blue, and
  // logs the colour it missed.
  tile->SetColor(Random);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Random")));
  EXPECT_EQ(FaceOf(tile)->MainColor(), FaceOf(MakeTile("a", Blue))->MainColor());

  // An entry for Red that names no material is an error, unlike a colour without an entry, which
  // falls back.
  tile->SetFields(ParseJson(R"({"_tileColorMaterials": {"_colorMaterials": [{"Color": "Red"}]}})"));
  EXPECT_THROW(tile->SetColor(Red), TileServiceNullMaterialException);
  // With no entries there is no first material to fall back on; the missing colour is logged
  // before the exception reaches the caller.
  tile->SetFields(ParseJson(R"({"_tileColorMaterials": {}})"));
  EXPECT_THROW(tile->SetColor(Green), TileServiceEmptyColorMaterialsListException);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Green")));
}

TEST_F(TilesTest, AnElongatedReadLightsEachTileAtItsStampAndEndsWithTheLastAnimation) {
  auto tiles = MakeShip();
  auto data = Make<TileSequenceDataElongatedRead>(tiles, Tone("ship", 2s), std::vector{0.3f, 0.8f, 1.4f}, Yellow);
  auto reading = readings->CreateTileSequencePlayerElongatedRead(data)->PlaySequence();
  // The four frames that the player lets the tiles settle in before it starts the clip.
  EXPECT_EQ(StartClockWithTheSound(), 4);
  EXPECT_NEAR(TimeWhenYellow(tiles[0]), 0.30, AFrame);
  EXPECT_EQ(AnimatorOf(*tiles[0])->Float("Blend"), 68);
  // A frame follows each highlight, so delays add up: 0.3 + 0.017 + 0.5 is about 0.82, and the
  // third tile comes at about 1.43 instead of 1.4.
  EXPECT_NEAR(TimeWhenYellow(tiles[1]), 0.82, 0.01);
  EXPECT_NEAR(TimeWhenYellow(tiles[2]), 1.43, 0.01);
  // The last tap starts at 1.43 s and lasts 1.633 s, so the colours return at 3.07 s, well after
  // the clip of 2 s.
  EXPECT_NEAR(TimeWhen([&] { return tiles[0]->Color() == Blue; }), 3.07, 0.01);
  EXPECT_TRUE(reading.IsDone());
  EXPECT_THAT(ColorsOf(tiles), ElementsAre(Blue, Red, Green));
}

TEST_F(TilesTest, FallingStampsWaitNothingAndAnEmptiedListSkipsTheRest) {
  auto tiles = MakeShip();
  auto data = Make<TileSequenceDataElongatedRead>(tiles, Tone("ship", 1s), std::vector{0.5f, 0.2f, 0.9f}, Yellow);
  auto reading = readings->CreateTileSequencePlayerElongatedRead(data)->PlaySequence();
  StartClockWithTheSound();
  // The second stamp lies before the first, so there is no wait and the tile lights up one frame
  // after 0.5 s.
  EXPECT_NEAR(TimeWhenYellow(tiles[1]), 0.52, AFrame);
  Await(reading);

  reading = readings->CreateTileSequencePlayerElongatedRead(data)->PlaySequence();
  StepFor(0.3s);
  // The first tile's wait of 0.5 s is still running. The player holds that tile and lights it up,
  // but then finds no list to go on with or to reset, so it stays yellow.
  data->Tiles.clear();
  Await(reading);
  EXPECT_THAT(ColorsOf(tiles), ElementsAre(Yellow, Red, Green));
}

TEST_F(TilesTest, OnsetAndRimeLightUpStepByStep) {
  auto tiles = MakeShip();
  std::vector<TileList> steps{{tiles[0]}, {tiles[1], tiles[2]}};
  auto data = Make<TileSequenceDataOnsetRimeRead>(steps, std::vector{0.1f, 0.6f}, Tone("ship", 3s), Yellow);
  auto reading = readings->CreateTileSequencePlayerOnsetRimeRead(data)->PlaySequence();
  StartClockWithTheSound();
  EXPECT_NEAR(TimeWhenYellow(tiles[0]), 0.1, AFrame);
  // 0.1 s, one frame after the first group, then the 0.5 s between the stamps. The last tile
  // follows one frame later, as tiles within a group are a frame apart.
  EXPECT_NEAR(TimeWhenYellow(tiles[1]), 0.617, 0.01);
  EXPECT_NEAR(TimeWhenYellow(tiles[2]), 0.633, 0.01);
  // The last tap is over at about 2.27 s, so here the clip of 3 s decides the end.
  EXPECT_NEAR(TimeWhen([&] { return reading.IsDone(); }), 3.01, AFrame);
  EXPECT_THAT(ColorsOf(tiles), ElementsAre(Blue, Red, Green));
}

TEST_F(TilesTest, ANormalReadWaitsOutItsClipEvenIfThatIsStopped) {
  auto tiles = MakeShip();
  auto player =
      readings->CreateTileSequencePlayerNormalRead(Make<TileSequenceDataNormalRead>(tiles, Tone("ship", 2s), Yellow));
  StartClock();
  auto reading = player->PlaySequence();
  // No frame has been stepped yet: the call itself runs up to the first wait, by which all tiles
  // are lit.
  EXPECT_THAT(ColorsOf(tiles), ElementsAre(Yellow, Yellow, Yellow));
  EXPECT_EQ(AnimatorOf(*tiles[0])->Float("Blend"), 4);
  // Stops the sound, but the end time was fixed when the clip started, so the reading still takes
  // its 2 s.
  player->DeInit();
  EXPECT_NEAR(TimeWhen([&] { return reading.IsDone(); }), 2, AFrame);
  EXPECT_THAT(ColorsOf(tiles), ElementsAre(Blue, Red, Green));
}

TEST_F(TilesTest, ASegmentedReadGoesByTheAnimationsNotByTheClips) {
  // One clip longer than its tap, one missing and one shorter, so that going by the clips would
  // give another time.
  std::vector<Shared<AudioClip>> clips{Tone("sh", 5s), nullptr, Tone("p", 0.1s)};
  auto player = readings->CreateTileSequencePlayerSegmentedRead(Make<TileSequenceDataSegmentedRead>(MakeShip(), clips));
  player->PlaySequence().Forget();
  StartClock();
  // Two taps of 1.633 s and the frames between them make about 3.3 s, though the first clip lasts
  // 5 s and the second tile is silent.
  EXPECT_NEAR(TimeWhen([&] { return ear.Heard("p"); }), 3.31, AFrame);
  EXPECT_THAT(ear.Take(), ElementsAre("sh", "p"));
}

TEST_F(TilesTest, ARecordThatCannotBeReadIsRefused) {
  auto tiles = MakeShip();
  auto clip = Tone("ship", 1s);
  std::vector<float> two{0, 1}, three{0, 1, 2};
  using Refusal = TileServiceInvalidDataOnSequencePlayer;
  // The record is checked when the player is made, so the refusal comes without playing anything.
  auto elongated = [&](auto... fields) {
    readings->CreateTileSequencePlayerElongatedRead(Make<TileSequenceDataElongatedRead>(fields...));
  };
  // Three tiles with two stamps; the lines below give a missing clip and a colour that cannot be
  // worn.
  EXPECT_THAT([&] { elongated(tiles, clip, two, Yellow); }, ThrowsMessage<Refusal>(HasSubstr("TimeStamps.Count")));
  EXPECT_THROW(elongated(tiles, nullptr, three, Yellow), Refusal);
  EXPECT_THROW(elongated(tiles, clip, three, Random), Refusal);
  EXPECT_THROW(readings->CreateTileSequencePlayerNormalRead(Make<TileSequenceDataNormalRead>(TileList(), clip, Red)),
               Refusal);
  EXPECT_THROW(
      readings->CreateTileSequencePlayerSegmentedRead(Make<TileSequenceDataSegmentedRead>(tiles, std::vector{clip})),
      Refusal);
  // The three tiles form a single group, so two stamps are one too many.
  EXPECT_THROW(readings->CreateTileSequencePlayerOnsetRimeRead(
                   Make<TileSequenceDataOnsetRimeRead>(std::vector<TileList>{tiles}, two, clip, Red)),
               Refusal);
}

}  // namespace

}  // namespace Ombrel::Reading::TileService
