/*
 * Makes tiles, tokens and Voxlings through their factories, saves pictures of them at rest and in
 * motion, and checks their sizes, their reach, their errors and the log. BeginRow sets the left
 * end and the scale of a row; the Add methods make a piece at that scale, and Place awaits it,
 * sets it down and moves on to the right. The order of the calls is therefore the order on the
 * picture. The test of missing templates uses a fixture without the kit's content, and the last
 * two tests check plain functions.
 */
#include "host/physics/BoxCollider.h"
#include "host/testing/Pictures.h"
#include "reading-kit/phonemes/PhonemeSettings.h"
#include "reading-kit/pieces/ShuffleByKey.h"
#include "reading-kit/testing/ReadingKitTest.h"
#include "reading-kit/tokens/Token2d.h"
#include "reading-kit/tokens/TokenExceptions.h"

namespace Ombrel::Reading::Pieces {

namespace {

using namespace Host;
using namespace TileService;
using namespace TokenService;
using namespace VoxlingService;
using Host::Testing::SavePicture;
using testing::IsEmpty;

// Lays pieces out in rows before a camera, from the left to the right.
struct PiecesTest : Ombrel::Testing::ReadingKitTest {
  PiecesTest() {
    Spawn(R"({"position": [0, 0, -10], "components": [
      {"type": "Host.Camera", "background": "#BFE6F5", "lens": {"orthographic": true, "halfHeight": 4}}]})");
  }

  void BeginRow(float y, float pieceScale) {
    next = {-6.3f, y, 0};
    scale = Vector3(pieceScale);
  }
  // Sets the left edge of the piece at next.x, taking its origin for its middle, and leaves a gap
  // of 0.12 after it. A tile of width 1 moves next.x on by 1.12; a Voxling of that width by 1.37,
  // as it gets a quarter more room.
  template <class T>
  Ref<T> Place(Task<Ref<T>> making) {
    auto piece = Await(making);
    // The box has its size in the figure's own units, so the scale of "Figure" has to be
    // multiplied in; that scale must be in place when the piece has been made.
    float width =
        piece->Owner().template GetBelow<BoxCollider>()->Size().x * piece->Owner().FindBelow("Figure")->Scale().x;
    piece->Owner().SetPosition(next + Vector3(width / 2, 0, 0));
    next.x += width * (std::is_same_v<T, Voxling3d> ? 1.25f : 1) + 0.12f;
    return piece;
  }
  Ref<Voxling3d> AddVoxling(VoxlingType3d skin = VoxlingType3d::Random) {
    auto data = Make<VoxlingData3D>(skin);
    data->Scale = scale;
    return Place(Get<IVoxlingFactory>()->CreateVoxling3d(data));
  }
  Ref<ITile> AddTile(const std::string& text, bool isWide = false) {
    auto data = Make<TileData>(text);
    data->Scale = scale;
    // Text that names no member of PhonemeType gives None instead of failing, so whole words can
    // be passed as well.
    data->PhonemeType = ParseEnum<Phonemes::PhonemeType>(text).value_or(Phonemes::PhonemeType::None);
    auto factory = Get<ITileFactory>();
    return Place(isWide ? factory->CreateLargeFontTile(data, nullptr) : factory->CreateTile(data, nullptr));
  }
  Ref<IToken> AddToken(const std::string& text, TokenType type = TokenType::ThreeD) {
    auto data = Make<TokenData>(text);
    data->Scale = scale;
    data->TokenType = type;
    auto token = Place(Get<ITokensFactory>()->CreateToken(data, nullptr));
    token->SetText(text);
    return token;
  }

  Vector3 next{0}, scale{1};
};

// The picture is for the eye; what the test itself demands is a log without warnings after every
// skin, text length and token state has been shown.
TEST_F(PiecesTest, AllSkinsSizesAndMouthsSideBySide) {
  BeginRow(2.4f, 31);
  for (auto skin : MembersOf<VoxlingType3d>())
    if (skin != VoxlingType3d::Random) AddVoxling(skin);
  BeginRow(0.95f, 27);
  // Only these ten speak later; the Voxlings of the first row stay at rest.
  std::vector<Ref<Voxling>> speakers;
  for (auto sound : {"m", "s", "e", "a", "o", "oo", "f", "l", "th", "sh"})
    speakers.emplace_back(AddVoxling())->SetPhoneme(Phonemes::PhonemeSettings::GetPhonemeTypeFromText(sound));
  BeginRow(-0.7f, 30);
  for (auto text : {"a", "g", "sh", "wh", "cat", "jump", "sheep", "butterfly"}) AddTile(text);
  BeginRow(-2.05f, 24);
  for (auto text : {"I", "go", "sun", "frog", "plant", "rainbow", "sunflower"}) AddTile(text, true);
  BeginRow(-3, 25);
  for (auto text : {"b", "ch", "fish", "green", "elephant"}) AddToken(text);
  for (auto text : {"y", "hop", "rabbit"}) AddToken(text, TokenType::Teaching);
  BeginRow(-3.9f, 23);
  for (auto state : MembersOf<Token2d::State>()) AddToken("pig", TokenType::TwoD).As<Token2d>()->SetState(state);

  // Forget starts each animation without waiting for its end, so all of them are under way when
  // the picture is taken four frames later.
  for (auto& speaker : speakers) speaker->PlayAnimation(VoxlingAction::SayWordLinkedSequential).Forget();
  Step(4);
  SavePicture("ReadingKit");
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(PiecesTest, AllAnimationsSideBySide) {
  // The animations are gathered first and started together once the last piece stands, so that
  // each has run equally long in a picture.
  std::vector<std::function<Task<>()>> plays;
  for (auto action : MembersOf<VoxlingAction>()) {
    // Eight Voxlings fill a row: the first begins at height 2 with no plays gathered, the next at
    // 0.2 with eight.
    if (plays.size() % 8 == 0) BeginRow(plays.empty() ? 2 : 0.2f, 33);
    auto voxling = AddVoxling();
    voxling->SetPhoneme(Phonemes::PhonemeType::o);
    plays.push_back([=] { return voxling->PlayAnimation(action); });
  }
  // These two show a state rather than an action, so they add nothing to plays and don't count
  // towards the eight.
  AddVoxling()->SetState(VoxlingState::Selected);
  AddVoxling()->SetState(VoxlingState::Correct);
  BeginRow(-1.6f, 22);
  for (auto type : MembersOf<TilesAnimationType>()) {
    if (type == TilesAnimationType::None || type == TilesAnimationType::Still) continue;
    auto tile = AddTile("f");
    // A letter on the back tells the two sides apart when an animation turns the tile.
    tile->BackTextRenderer()->SetText("b");
    plays.push_back([=] { return tile->PlayAnimation(type); });
  }
  BeginRow(-3.5f, 30);
  // The token is made in the capture, so it takes its place in the row now and not when the
  // animation starts.
  for (auto type : MembersOf<TokenAnimationType>())
    plays.push_back([=, token = AddToken("r")] { return token->PlayAnimation(type); });
  AddTile("g")->SetGlowActive(true);

  for (auto& play : plays) play().Forget();
  StepFor(0.42s);
  SavePicture("ReadingKitMoving");
  // The second picture shows the moment 1.02 seconds after the start, since the steps add up.
  StepFor(0.6s);
  SavePicture("ReadingKitMovingLater");
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

// Three words share a parent, while a fourth tile outside it shows the size that "sit" has when
// nothing holds it back.
TEST_F(PiecesTest, TheWordsOfARowAreAsSmallAsTheWidest) {
  auto row = Spawn(R"({"name": "Row"})");
  std::vector<Ref<ITile>> tiles;
  for (auto text : {"map", "sit", "wow"}) tiles.push_back(AddTile(text));
  for (auto& tile : tiles) tile->Owner().SetParent(row);
  auto alone = AddTile("sit");
  auto sizeOf = [](const Ref<ITile>& tile) { return tile->TextRenderer()->Boxes().FontSize(); };

  Step(2);
  EXPECT_LT(sizeOf(tiles[0]), sizeOf(alone));
  for (auto& tile : tiles) EXPECT_EQ(sizeOf(tile), sizeOf(tiles[0])) << tile->Text();
  // The size must also grow again: once the wider words are gone, the row has to reach the size of
  // the lone tile, which fails if a text is refitted from its shrunken size.
  for (auto& tile : tiles) tile->SetText("sit");
  Step(2);
  for (auto& tile : tiles) EXPECT_EQ(sizeOf(tile), sizeOf(alone));
}

// The Voxlings are moved from their places in the row to x = -2.5, 0 and 2.5, and a sequence plays
// over them for two seconds before their arms are measured.
TEST_F(PiecesTest, VoxlingsThatStandSideBySideReachEachOthersHands) {
  BeginRow(-1, 50);
  VoxlingList row{AddVoxling(), AddVoxling(), AddVoxling()};
  for (int i : {0, 1, 2}) row[i]->Owner().SetPosition({2.5f * (i - 1), -1, 0});
  auto data = Make<VoxlingSequenceDataNormalRead>(row, Host::Testing::Tone("moo", 1s), Phonemes::PhonemeType::oo);
  Get<IVoxlingSequenceFactory>()->CreateVoxlingSequencePlayerNormalRead(data)->PlaySequence().Forget();
  StepFor(2s);
  SavePicture("ReadingKitLinked");
  auto arm = [&](int i, std::string_view name) {
    return row[i]->Owner().FindBelow(name)->Get<Renderer>()->WorldBounds();
  };
  // Hands meet if the right end of one Voxling's ArmR lies beyond the left end of the next one's
  // ArmL.
  for (int i : {0, 1}) EXPECT_GT(arm(i, "ArmR").Max().x, arm(i + 1, "ArmL").Min().x);
}

TEST_F(PiecesTest, TheToysFrameSurroundsTheLongestTileFromBothSides) {
  AddSharedContent({"toy-vehicles"});
  BeginRow(-1, 50);
  // Still leaves the front in view and Flip brings the back, so the frame is measured on both
  // sides of a tile.
  for (auto animation : {TilesAnimationType::Still, TilesAnimationType::Flip}) {
    // The frame is wider than the tile that Place measures, so each tile gets extra room on its
    // left.
    next.x += 1.5f;
    auto tile = AddTile("butterfly");
    tile->BackTextRenderer()->SetText("sheep");
    auto frame = Load<Template>("ToyTileFrame")->Copy(tile->Owner().FindBelow("ctrl_body"));
    frame->SetActive(true);
    // The bounds are in world space, so the animation has to end before they are compared.
    Await(tile->PlayAnimation(animation));

    auto board = frame->GetBelow<Renderer>()->WorldBounds();
    auto block = tile->Owner().FindBelow("Block")->Get<Renderer>()->WorldBounds();
    for (int axis : {0, 1}) {
      // The frame must stand out by 0.13 to 0.23 on the left, right, top and bottom alike.
      EXPECT_NEAR(block.Min()[axis] - board.Min()[axis], 0.18, 0.05);
      EXPECT_NEAR(board.Max()[axis] - block.Max()[axis], 0.18, 0.05);
    }
  }
  SavePicture("FramedTiles");
}

using PiecesWithoutContentTest = Ombrel::Testing::AppTest;

TEST_F(PiecesWithoutContentTest, EachFactoryHasItsErrorsForAMissingTemplateAndForOneWithoutAPiece) {
  auto loader = Get<AddressableLoadingFramework::Loaders::AddressableLoader>();
  // Each lambda makes a new factory and a new record, so it can be run again after content has
  // been added.
  auto tile = [&] { Await(Make<TileFactory>(loader)->CreateLargeFontTile(Make<TileData>("a"), nullptr)); };
  auto token = [&] { Await(Make<TokensFactory>(loader)->CreateToken(Make<TokenData>("a"), nullptr)); };
  auto voxling = [&] {
    Await(Make<VoxlingFactory>(loader)->CreateVoxling3d(Make<VoxlingData3D>(VoxlingType3d::Bear)));
  };
  EXPECT_THROW(tile(), TileServiceInvalidTileSizeAddressableKeyException);
  EXPECT_THROW(token(), TokenServiceInvalidTokenSizeAddressableKeyException);
  EXPECT_THROW(voxling(), VoxlingServiceAddressableFailedToLoadException);

  // Empty templates can be loaded but hold no piece. A tile reports this with the same exception
  // as a missing template, a Voxling with another one.
  AddContent("Tile_Letter_1.template.json", "{}");
  AddContent("VoxlingShared_Bear.template.json", "{}");
  EXPECT_THROW(tile(), TileServiceInvalidTileSizeAddressableKeyException);
  EXPECT_THROW(voxling(), VoxlingServiceVoxlingFailedToInstantiateException);
}

TEST_F(PiecesTest, WaitsAreWholeMillisecondsWithHalvesToTheEvenOne) {
  // Half a millisecond goes down to 0 and one and a half go up to 2, the even neighbours; a
  // negative time becomes no wait.
  EXPECT_EQ(WholeMilliseconds(0.0005f), 0s);
  EXPECT_DOUBLE_EQ(WholeMilliseconds(0.0015f).count(), 0.002);
  EXPECT_EQ(WholeMilliseconds(-1), 0s);
}

TEST_F(PiecesTest, ASeedAlwaysShufflesAlike) {
  std::vector list{1, 2, 3, 4, 5, 6, 7, 8};
  // No element may be lost or doubled. The comparison with seed 8 shows that the seed has a say in
  // the order.
  EXPECT_THAT(ShuffleByKey(list, 7), testing::UnorderedElementsAreArray(list));
  EXPECT_EQ(ShuffleByKey(list, 7), ShuffleByKey(list, 7));
  EXPECT_NE(ShuffleByKey(list, 7), ShuffleByKey(list, 8));
}

}  // namespace

}  // namespace Ombrel::Reading::Pieces
