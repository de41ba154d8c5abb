/*
 * Plays whole rounds through a simulated finger and checks what is heard, where the tiles lie and
 * how the game's promise ends. The fixture builds the stage and the bindings once per test; its
 * Play makes a new tool with an id of its own and starts it. Helpers translate boxes and slider
 * positions into screen points, so the tests can speak of boxes and words. Recordings have a fixed
 * length, which makes the times in the tests predictable.
 */
#include "content/ActivityContent.h"
#include "host/assets/Resources.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "legacy/game-kit/testing/SpeakingGameTest.h"
#include "legacy/phonics-tool/PhonicsAssessmentToolManager.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::PhonicsAssessment;
using Promises::V1::Core::PromiseState;
using testing::ElementsAre;
using testing::FloatNear;
using testing::HasSubstr;

namespace {

constexpr float TileWidth = 0.03f;

// The tool on its bench in the meadow. Each recording lasts half a second.
class PhonicsToolTest : public Ombrel::Testing::SpeakingGameTest {
 protected:
  PhonicsToolTest() {
    AddSharedContent({"legacy/phonics-tool"});
    // What isn't in this list can't be heard; "tile_exclamatory_cat" is left out, and the last
    // test relies on that.
    LoadLines({"voxling_phoneme_c", "voxling_phoneme_a", "voxling_phoneme_t", "voxling_phoneme_o", "voxling_phoneme_d",
               "voxling_phoneme_cat", "voxling_phoneme_cot", "tile_elongated_cat", "tile_partially_blended_cat"},
              0.5s);
    BindPhonicsAssessmentTool(*Container);
    auto stage = The<Resources>().Load<Template>("PhonicsToolStage")->Copy();
    Parts = {.Parent = stage,
             .ObjectTemplate = The<Resources>().Load<Template>("PhonicsTool"),
             .Camera = stage->GetBelow<Camera>(),
             .TileSetupInfo = The<Resources>().Load<TileSetupInfo>("TileSetupInfo"),
             .TileMaterialNames = {"teal", "orange"}};
    Container->Injector().Inject(Parts.TileSetupInfo);
    // The set-up has to be injected and initialized before the tile factory gets it, and the tool
    // is later given the same one.
    Parts.TileSetupInfo->Init(stage);
    Get<ITileFactory>()->Setup(Parts.TileSetupInfo);
  }

  // A dot in the tray is a box to fill.
  static RoundData Round(RoundType type, std::string word, std::string tray, const Lines& choices) {
    auto tile = [](std::string letters) { return QuillfinchTileData{letters, "/" + letters + "/"}; };
    RoundData round{.RoundType = type, .Word = word};
    // A tray of "c.." becomes a given c and two empty boxes.
    for (char each : tray) round.Tray.push_back(each == '.' ? std::nullopt : std::optional(tile({each})));
    for (char each : word) round.CorrectAnswer.push_back(tile({each}));
    for (auto& each : choices) round.Choices.push_back(tile(each));
    return round;
  }
  IPromise<> Play(std::vector<RoundData> rounds) {
    // Counts up from "1", so one test can start several tools in the same manager.
    auto id = std::to_string(++_tools);
    Parts.RoundsData = std::make_shared<std::vector<RoundData>>(std::move(rounds));
    Get<IPhonicsAssessmentToolManager>()->CreatePhonicsAssessmentTool(id, Parts);
    Tool = Get<IPhonicsAssessmentToolManager>()->GetPhonicsTool(id);
    Boxes = Tool->ElkoninBoxController();
    return Tool->PlayGame();
  }

  LetterTile Choice(const std::string& letters) {
    // Skips tiles that are in the tray, so a word with two d's gets its second one on the second
    // call. There must be a match, as the result is dereferenced unchecked.
    return *std::ranges::find_if(Boxes->DraggableTiles(),
                                 [&](auto& tile) { return ValueOf(tile) == letters && !Boxes->IsTileInTray(tile); });
  }
  Vector2 Seen(Vector3 point) { return Parts.Camera->WorldToScreen(point); }
  void Drag(const LetterTile& tile, float toBox, float height = 0) {
    // Boxes are 1.25 tile widths apart around the middle of the tray. Of three boxes, box 1 is at
    // 0 and box 2 at 1 × 1.25 × 0.03 = 0.0375.
    float x = (toBox - (Boxes->TrayTiles().size() - 1) / 2.f) * 1.25f * TileWidth;
    Child.Drag(RootOf(tile), Seen(Boxes->View()->TrayParent->Position() + Vector3(x, 0.025f + height, 0)));
    // Time for the tile to reach its box or its home.
    StepFor(0.8s);
  }
  void Slide(float part) {
    auto view = Boxes->View();
    // 0 is the left limit and 1 the right one.
    Child.Drag(view->SliderSceneObjectParent,
               Seen(glm::mix(view->SliderLeftLimit->Position(), view->SliderRightLimit->Position(), part)));
    StepFor(0.3s);
  }
  void Submit() {
    // Forgets the sounds heard so far, so that the next Take holds only what followed the
    // submission.
    Ear.Take();
    Child.Tap(Boxes->View()->SubmitButtonSceneObjectParent);
  }
  std::string Tray() { return Format("{0}", fmt::join(Boxes->GetTileTrayWord(), "|")); }

  ToolParts Parts;
  Shared<IPhonicsAssessmentTool> Tool;
  Shared<IElkoninBoxController> Boxes;
  Host::Testing::Finger Child{*this};

 private:
  int _tools = 0;
};

TEST_F(PhonicsToolTest, AWrongWordIsReadAndTakenApartAndTheRightOneIsBlended) {
  auto round = Round(RoundType::BuildAWord, "cat", "c..", {"a", "t", "o"});
  round.WordBlendingSequence = {{WordBlendingStyle::PhonemeReading, 3, 0, true},
                                {WordBlendingStyle::PartialBlending, 2, 1, true},
                                {WordBlendingStyle::Elongated, 0, 0, true}};
  auto game = Play({round});
  auto o = Choice("o"), t = Choice("t");
  Drag(o, 1);
  Host::Testing::SavePicture("PhonicsTool");
  Drag(t, 2);
  // Expects the tiles at -1.25, 0 and 1.25 widths, which leaves a quarter of a width between
  // neighbours.
  for (int box = 0; box < 3; ++box)
    EXPECT_THAT(RootOf(Boxes->TrayTiles()[box])->LocalPosition().x / TileWidth, FloatNear(1.25f * (box - 1), 0.001f));

  // Just too short a pull: the submission is ignored and nothing is read. The pull to 0.91 below
  // is enough.
  Slide(0.89f);
  Submit();
  EXPECT_THAT(Ear.Take(), ElementsAre());
  Slide(0.91f);
  Submit();
  double emptied = SecondsUntil([&] { return Tray() == "c||"; });
  // Three recordings of 0.5 seconds, then the waits of 1.2 and 0.8.
  EXPECT_NEAR(emptied, 3.5, 0.1);
  EXPECT_THAT(Ear.Take(), ElementsAre("voxling_phoneme_c", "voxling_phoneme_o", "voxling_phoneme_t"));
  // Input comes back after the last wait of 0.5 seconds, 4 seconds after the submission.
  EXPECT_NEAR(emptied + SecondsUntil([&] { return t->Model()->Interactable; }), 4, 0.1);
  Step(2);
  // The o is not in "cat" and vanishes, whereas the t is part of the answer and returns to its
  // home.
  EXPECT_FALSE(RootOf(o)->IsActive());
  EXPECT_LT(glm::distance(RootOf(t)->Position(), Boxes->AnchorOf(t)->Position()), 0.0001f);

  Drag(Choice("a"), 1);
  Drag(t, 2);
  Slide(1);
  auto first = RootOf(Boxes->TrayTiles()[0]);
  Submit();
  StepUntil([&] { return Ear.Heard("tile_elongated_cat"); });
  StepFor(0.5s);
  // The c has moved in from -1.25, so the tiles draw together while the whole word sounds.
  EXPECT_NEAR(first->LocalPosition().x / TileWidth, -0.75, 0.001);
  Settled(game);
  EXPECT_THAT(Ear.Take(), ElementsAre("voxling_phoneme_c", "voxling_phoneme_a", "voxling_phoneme_t",
                                      "tile_partially_blended_cat", "voxling_phoneme_t", "tile_elongated_cat"));
  // The clean-up destroys the round's tiles, which empties this reference.
  EXPECT_FALSE(first);
  EXPECT_EQ(TakeLog(LogLevel::Warning), Lines{});
}

TEST_F(PhonicsToolTest, TilesSwapInTheTrayGiveWayToANewOneAndGoHomeFromOutside) {
  Play({Round(RoundType::BuildAWord, "cat", "c..", {"a", "t", "o"})});
  auto a = Choice("a"), t = Choice("t"), o = Choice("o");
  struct Move {
    LetterTile Tile;
    float Box, Height;
    std::string Tray;
  };
  // The moves build on each other. Box 0 holds the given c, so the a lands in box 1 instead. Moved
  // onto the a, the t swaps places with it, as both are in the tray. The o comes from outside and
  // sends the a home. A drop 0.06 above the row misses the tray.
  for (auto& [tile, box, height, tray] : std::vector<Move>{{a, 0, 0, "c|a|"},
                                                           {a, 2, 0, "c||a"},
                                                           {t, 1, 0, "c|t|a"},
                                                           {t, 2, 0, "c|a|t"},
                                                           {o, 1, 0, "c|o|t"},
                                                           {a, 1, 0.06f, "c|o|t"}}) {
    Drag(tile, box, height);
    EXPECT_EQ(Tray(), tray);
  }
  // The finger is lost while it holds the a over the t, which must not count as a drop.
  Child.Press(RootOf(a));
  Child.MoveTo(RootOf(t));
  Child.Lose();
  StepFor(0.8s);
  EXPECT_EQ(Tray(), "c|o|t");

  Slide(1);
  Drag(t, 2, 0.06f);
  EXPECT_EQ(Tray(), "c|o|");
  for (auto& tile : {a, t}) EXPECT_LT(glm::length(RootOf(tile)->LocalPosition()), 0.0001f);

  // The tray has a gap again, so even a full pull doesn't enable the button and the submission
  // stays silent.
  Slide(1);
  Submit();
  EXPECT_THAT(Ear.Take(), ElementsAre());
}

TEST_F(PhonicsToolTest, AWordWithALetterTwiceCanStillBeBuiltAfterAWrongAnswer) {
  auto game = Play({Round(RoundType::BuildAWord, "dad", "...", {"d", "a", "d"})});
  // Both d's and the a belong to the answer, so all three go home after "dda" and can be used
  // again.
  for (std::string word : {"dda", "dad"}) {
    for (int box = 0; box < 3; ++box) Drag(Choice({word[box]}), box);
    Slide(1);
    Submit();
    // Longer than the 4 seconds that a wrong answer of three letters takes.
    StepFor(4.5s);
  }
  EXPECT_EQ(game->State(), PromiseState::Resolved);
}

TEST_F(PhonicsToolTest, EachKindOfRoundIsPlayedInTurnInAColourOfItsOwn) {
  auto game = Play({Round(RoundType::IsolateTheLetter, "cat", "c.t", {"a", "o"}),
                    Round(RoundType::BuildAWord, "cot", "c.t", {"a", "o"}),
                    Round(RoundType::FindTheWord, "cat", ".", {"cot", "cat"})});
  Lines colours, tapsHeard;
  for (std::string answer : {"a", "o", "cat"}) {
    colours.push_back(Tool->RoundManager()->CurrentRoundTileMaterialName());
    Ear.Take();
    // Only the first round answers this tap. In the second the given c is still silent, and in the
    // third the single box is empty, so there is nothing to tap.
    if (auto given = Boxes->TrayTiles()[0]) Child.Tap(RootOf(given));
    tapsHeard.push_back(Format("{0}", fmt::join(Ear.Take(), "")));
    // The middle box: 3 / 2 gives box 1, and 1 / 2 gives box 0.
    Drag(Choice(answer), Boxes->TrayTiles().size() / 2);
    Slide(1);
    Submit();
  }
  EXPECT_EQ(game->State(), PromiseState::Resolved);
  EXPECT_THAT(tapsHeard, ElementsAre("voxling_phoneme_c", "", ""));
  // There are two materials, so only the first two rounds are sure to differ; the third starts a
  // new shuffle.
  EXPECT_NE(colours[0], colours[1]);
}

TEST_F(PhonicsToolTest, AWordToFindNeedsATileOfItsOwnOnlyInASingleBox) {
  EXPECT_THAT(FailureOf(Play({Round(RoundType::FindTheWord, "cat", ".", {"cot"})})), HasSubstr("a choice for each"));
  // Both tools stand at the same spot of the stage, so the failed one is hidden before the next is
  // played.
  Boxes->View()->RootTransform->SetActive(false);

  // With three boxes the word is built from letters, and no tile with the whole word is needed.
  auto game = Play({Round(RoundType::FindTheWord, "cat", "c.t", {"a", "o"})});
  Drag(Choice("a"), 1);
  Slide(1);
  Submit();
  EXPECT_EQ(game->State(), PromiseState::Resolved);
}

TEST_F(PhonicsToolTest, ARoundThatCannotBePlayedFailsTheGame) {
  auto playable = Round(RoundType::BuildAWord, "a", ".", {"a"});
  // The second round has a type without a class. The game starts all the same and fails only when
  // that round's turn comes.
  auto game = Play({playable, Round(RoundType::TutorialIsolateTheLetter, "a", ".", {"a"})});
  Drag(Choice("a"), 0);
  Slide(1);
  Submit();
  EXPECT_THAT(FailureOf(game), HasSubstr("You need to implement this round type still: TutorialIsolateTheLetter"));

  // In turn: no choice for the t, two a's needed but one offered, no box left to fill, and no box
  // at all.
  for (auto& [word, tray] : {std::pair("cat", "c.."), {"dada", "d.d."}, {"cat", "cat"}, {"", ""}}) {
    EXPECT_THAT(FailureOf(Play({Round(RoundType::BuildAWord, word, tray, {"a"})})), HasSubstr("needs an empty box"))
        << tray;
    EXPECT_FALSE(Parts.Parent->GetBelow<WorldLabel>());
  }
  // Without rounds, reading the first one throws, and that too arrives as a failed promise.
  EXPECT_NE(FailureOf(Play({})), "");
}

TEST_F(PhonicsToolTest, AnIdNamesOneTool) {
  Play({Round(RoundType::BuildAWord, "a", ".", {"a"})});
  int objects = Parts.Parent->ChildCount();
  auto tools = Get<IPhonicsAssessmentToolManager>();
  EXPECT_THROW(tools->CreatePhonicsAssessmentTool("1", Parts), ArgumentException);
  // The refused call must not have copied the template into the stage.
  EXPECT_EQ(Parts.Parent->ChildCount(), objects);

  TakeLog();
  EXPECT_FALSE(tools->GetPhonicsTool("2"));
  EXPECT_THAT(TakeLog(), ElementsAre("Phonics Assessment Tool not found for id: 2"));
}

TEST_F(PhonicsToolTest, ASoundWithDelaysCanBeCancelledAndAMissingOneTakesNoTime) {
  Play({});
  auto audio = Tool->AudioManager();
  auto delayed = audio->PlayWithDelays(PhonemeSoundKeys::Normal, "/a/", 1s, 0.25s);
  EXPECT_NEAR(SecondsUntil([&] { return Ear.Heard("voxling_phoneme_a"); }), 1, 0.05);
  // Half a second of recording and then the 0.25 seconds of waiting after it.
  EXPECT_NEAR(SecondsUntil([&] { return delayed->State() == PromiseState::Resolved; }), 0.75, 0.05);

  delayed = audio->PlayWithDelays(WordSoundKeys::Elongated, "cat", 1s, 0s);
  // Comes during the first wait, before the sound has begun.
  delayed->RequestCancel();
  EXPECT_THAT(FailureOf(delayed), HasSubstr("PromiseException"));

  EXPECT_EQ(audio->Play(WordSoundKeys::Exclamatory, "cat")->State(), PromiseState::Resolved);
  EXPECT_EQ(audio->GetSoundClipDuration(WordSoundKeys::Exclamatory, "cat"), 0s);
}

}  // namespace
