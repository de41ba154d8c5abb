/*
 * Plays whole rounds of timed words through the activity, stepping frames and tapping tiles as a
 * child would. Race builds a round from the shared words plus a patch, Tap waits for a fitting
 * tile, and the checks read the lamps, the sounds heard and the scores reported. The expected
 * times follow from the launch constants in the workspace controller.
 */
#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/timed-words/TimedWordIDRoundController.h"

namespace {

using namespace Host;
using namespace Ombrel::WordLayouts;
using namespace Ombrel::WordLayouts::Widgets::TimedWordID;
using namespace testing;
using Host::Ref;

// The spaces around cat, the second correct word and the blank prompt of mat are deliberate edge
// cases: the tile shows "cat", pig is dropped, and mat remains a distractor.
constexpr auto Words = R"({
  "CorrectWordTileDatas": [{"Word": " cat ", "PromptVO": "TimedWords_Prompt_cat", "CorrectAnswerVO": "Word_cat"},
                           {"Word": "pig", "PromptVO": "TimedWords_Prompt_pig"}],
  "WordTileDatas": [{"Word": "hat"}, {"Word": "mat", "PromptVO": " "}, {"Word": "cut"}]})";

struct TimedWords : Ombrel::Testing::TemplateTest {
  using Tile = Ref<WordTileView>;

  TimedWords() { Ombrel::AddActivityContent("timed-words"); }

  static Json Race(std::string_view changes = "{}") {
    Json words = ParseJson(Words);
    // A merge patch replaces a list as a whole, so a changed word list has to be written out in
    // full.
    words.merge_patch(ParseJson(changes));
    return Round("TimedWordsRound", "TimedWords", JsonText(words));
  }

  Ref<TimedWordIDWorkspaceView> View() { return Shown<TimedWordIDWorkspaceView>(); }
  std::vector<Tile> TilesThat(std::function<bool(WordTileView&)> holds) {
    std::vector<Tile> tiles;
    for (auto& lane : View()->Lanes())
      if (holds(*lane->Tile())) tiles.push_back(lane->Tile());
    return tiles;
  }
  std::vector<Tile> Riding() {
    return TilesThat([](auto& tile) { return tile.State().Launched; });
  }

  // The next one that shows the target, or another word.
  Tile Tap(bool isTarget) {
    // The word is read from the tile's face, so this finds what the child sees and not what the
    // data says.
    auto isWanted = [&](auto& tile) { return tile.IsInteractive() && (tile.Tile()->Text() == "cat") == isTarget; };
    StepUntil([&] { return !TilesThat(isWanted).empty(); });
    Tile tile = TilesThat(isWanted).front();
    Child.Tap(tile);
    return tile;
  }
  void Hear(std::string clip) {
    StepUntil([&] { return Ear.Heard(clip); });
  }
  // StepUntil counts frames, 60 to the second.
  double SecondsUntil(std::function<bool()> condition) { return StepUntil(condition) / 60.0; }

  int LitLamps() {
    auto lamps = Shown<Ombrel::ReadingZoomcartTheme::ScoreBoard>()->Owner().Children();
    return std::ranges::count_if(lamps, [](auto& lamp) { return lamp->Find("Glow")->IsActiveInHierarchy(); });
  }
  int ObjectsNamed(std::string name) {
    return std::ranges::count_if(The<Scenes>().Current().Root().Tree(),
                                 [&](auto& each) { return each->Name().starts_with(name); });
  }
};

TEST_F(TimedWords, ThreeRightTapsWinTheRoundOnce) {
  Play({Race(), Race()});
  auto first = View();
  for (int lamps : {1, 2, 3}) {
    Tap(true);
    EXPECT_EQ(LitLamps(), lamps);
  }
  EXPECT_EQ(first->Scoreboard().CorrectCount, 3);
  // The score comes some seconds after the last tap, because Loop first waits for the four lanes
  // to end.
  EXPECT_LT(SecondsUntil([&] { return !Scores().empty(); }), 11);
  EXPECT_THAT(TilesThat([](auto& tile) { return tile.Owner().IsActive(); }), IsEmpty());
  EXPECT_FALSE(ReplayButton()->IsActive());

  WaitForTurn();
  EXPECT_FALSE(first);
  EXPECT_EQ(Ends, 0);
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
  EXPECT_THAT(Ear.Take(), Not(Contains("TimedWordID_WAF3_Global")));
  EXPECT_EQ(LitLamps(), 0);
  // A view keeps the loaded toy and its playing copy, which makes two; more would mean that the
  // first round had left its own behind.
  EXPECT_EQ(ObjectsNamed("zoom"), 2);
  EXPECT_EQ(ObjectsNamed("Race"), 1);
}

TEST_F(TimedWords, ThreeWrongTapsShowTheWordAndScoreNothing) {
  Play({Race()});
  Tap(true);
  Tap(false);
  Tap(false);
  Tap(false);
  // One right and three wrong taps, on the same row of lamps.
  EXPECT_EQ(LitLamps(), 4);
  EXPECT_FALSE(ReplayButton()->IsActive());

  Hear("TimedWordID_WAF3_Global");
  Hear("Word_cat");
  // Lane 1 carries the demonstration, and the other tiles must be face down by then.
  EXPECT_THAT(TilesThat([](auto& tile) { return tile.State().Flipped; }), ElementsAre(View()->GetWordTileView(1)));
  EXPECT_EQ(View()->GetWordTileView(1)->Tile()->Text(), "cat");
  // The input change comes after the demonstration, so nothing may be scored while the word is
  // being named.
  EXPECT_THAT(Scores(), IsEmpty());

  WaitForTheEnd();
  // One entry for each retry event that the round controller raises, with the attempt first and
  // its score second.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0), Pair(2, 0)));
  EXPECT_EQ(Ends, 1);
}

TEST_F(TimedWords, CarsSetOffInTurnAndComeBackWithTheOtherKindOfWord) {
  Play({Race()});
  std::map<int, std::string> firstWords;
  for (int lane = 0; lane < 4; ++lane) firstWords[lane] = Trim(View()->GetWordTileView(lane)->Data->Word);
  EXPECT_THAT(firstWords, UnorderedElementsAre(Pair(_, "cat"), Pair(_, "hat"), Pair(_, "mat"), Pair(_, "cut")));

  StepUntil([&] { return Riding().size() == 1; });
  Tile first = Riding().front();
  // The spacing is 12.5 s times 0.25, held between launches on different lanes.
  for (std::size_t count : {2, 3, 4}) EXPECT_NEAR(SecondsUntil([&] { return Riding().size() == count; }), 3.125, 0.04);
  // Three gaps of 3.125 s have passed since the first car left, so 9.375 s of its 13 s are gone
  // and about 3.6 s remain.
  EXPECT_NEAR(SecondsUntil([&] { return !first->Owner().IsActive(); }), 12.5 + 0.5 - 3 * 3.125, 0.1);

  // The fourth car left 9.375 s after the first, so at 17 s it has been under way for about 7.6 s
  // and has had its word changed too.
  StepFor(4s);
  for (auto [lane, word] : firstWords)
    EXPECT_NE(View()->GetWordTileView(lane)->Data->IsCorrect(), word == "cat") << word;
}

TEST_F(TimedWords, AThirdWordRidesFaceDownAndKeepsItsWord) {
  Play({Race()});
  StepUntil([&] { return Riding().size() == 1; });
  Tile held = Riding().front();
  StepUntil([&] { return held->IsInteractive(); });
  // Holds the first open tile in place, so that it still counts as face up when the third tile
  // reaches its flip point.
  held->ResumeMove(30s);
  held->PauseMove();
  auto isOpen = [](auto& tile) { return tile.IsInteractive(); };
  StepUntil([&] { return TilesThat(isOpen).size() == 2; });

  auto isThird = [](auto& tile) { return tile.State().Launched && !tile.State().Flipped; };
  StepUntil([&] { return !TilesThat(isThird).empty(); });
  Tile third = TilesThat(isThird).front();
  auto word = third->Data;
  StepUntil([&] { return !third->State().Launched || third->State().Flipped; });
  EXPECT_FALSE(third->State().Flipped);
  // A tile that was not turned leaves the hide handler early, before its word would be exchanged.
  EXPECT_EQ(third->Data, word);
}

TEST_F(TimedWords, ATappedTileStandsStillAndARightOneThenHurries) {
  Play({Race()});
  for (bool isTarget : {false, true}) {
    Tile tile = Tap(isTarget);
    Vector3 place = tile->Owner().Position();
    EXPECT_FALSE(tile->IsInteractive());
    EXPECT_EQ(Shown<TimedWordIDWorkspaceController>()->GetWordTileCorrectCount(), isTarget ? 1 : 0);
    // The second of standstill is PauseDelay, and it holds for right and wrong taps alike.
    EXPECT_NEAR(SecondsUntil([&] { return tile->Owner().Position() != place; }), 1, 0.06);
    // The wrong tile finishes at its usual pace, while SpeedupMove brings the right one home in
    // about a third of that time.
    EXPECT_NEAR(SecondsUntil([&] { return !tile->State().Launched; }), isTarget ? 4 : 12, 0.4);
  }
}

TEST_F(TimedWords, AChildThatStopsAfterAWrongTapIsRemindedOfTheWord) {
  Play({Race()});
  Tap(false);
  StepFor(3s);
  // Drops what was heard so far, including the prompt that the first miss brings after a quarter
  // second, so that the check below can only find the reminder.
  Ear.Take();
  EXPECT_NEAR(SecondsUntil([&] { return Ear.Heard("TimedWords_Prompt_cat"); }), 8.8, 0.3);
}

TEST_F(TimedWords, APromptIsDroppedWhileAnotherPlaysButNotAfterThatWasStopped) {
  Play({Race()});
  StepFor(4s);
  Ear.Take();
  auto game = Shown<TimedWordIDWorkspaceController>();
  Child.Tap(ReplayButton());
  StepFor(0.6s);
  Child.Tap(ReplayButton());
  StepFor(0.1s);
  // The second tap falls into the running line, so PlayVO drops it and the clip is heard once.
  EXPECT_THAT(Ear.Take(), Contains("TimedWords_Prompt_cat").Times(1));
  // The dropped prompt still raised its end event, which offers the button again.
  EXPECT_TRUE(IsUsable(ReplayButton()));

  // Stopping the channel from outside ends the sound, so IsSpeaking must no longer hold back the
  // next prompt.
  Get<Ombrel::AudioService::AudioService>()->StopMixerChannel(Ombrel::AudioService::MixerGroupNames::Narrator);
  Await(game->PlayPromptVO());
  Step(2);
  EXPECT_TRUE(Ear.Heard("TimedWords_Prompt_cat"));
}

TEST_F(TimedWords, APromptEndsWithItsRound) {
  // The second round asks for pig, so a cat prompt heard there could only come from the first.
  Play({Race(R"({"CorrectCount": 1})"),
        Race(R"({"CorrectWordTileDatas": [{"Word": "pig", "PromptVO": "TimedWords_Prompt_pig"}]})")});
  Tap(true);
  auto game = Shown<TimedWordIDWorkspaceController>();
  // Asks for the prompt in each frame until the score arrives, so that a line is likely to be
  // playing when the round is taken down.
  for (; Scores().empty(); Step()) game->PlayPromptVO().Forget();
  StepUntil([&] { return !game; });
  EXPECT_FALSE(Ear.Hears("TimedWords_Prompt_cat"));
}

TEST_F(TimedWords, ARetryBeginsWithAnEmptyScoreboard) {
  Play({Race(R"({"CorrectCount": 1})")});
  for (int miss = 0; miss < 3; ++miss) Tap(false);
  Hear("Word_cat");

  // The retry comes in the middle of the demonstration, whose run StartLoop has to cancel.
  Await(Shown<TimedWordIDRoundController>()->RetryRound());
  EXPECT_EQ(LitLamps(), 0);
  // Launches at about 0, 3.1, 6.3 and 9.4 s put four cars on the lanes by 12 s, before the first
  // has finished its 12.5 s.
  StepFor(12s);
  EXPECT_THAT(Riding(), SizeIs(4));
  EXPECT_THAT(TilesThat([](auto& tile) { return tile.State().Speeding; }), IsEmpty());
  Tap(true);
  WaitForTheEnd();
  // A single result: the run that was cut off must not report its three misses as well.
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
}

TEST_F(TimedWords, AnyCorrectCountCostsNoMemory) {
  // The largest 32-bit int. The count is compared with the score and never sets the length of a
  // list.
  Play({Race(R"({"CorrectCount": 2147483647})")});
  Tap(true);
  EXPECT_FALSE(Shown<TimedWordIDWorkspaceController>()->IsCorrect());
}

struct UnplayableTimedWords : TimedWords, WithParamInterface<const char*> {};

TEST_P(UnplayableTimedWords, CancelTheActivity) {
  Open(JsonText(Settings({Race(GetParam())})));
  WaitForTheEnd();
  EXPECT_EQ(Cancels, 1);
  // The three refusals begin with the same words, so one check fits them all.
  EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr("A round of timed words needs")));
}

// The last case has three entries but only two words, which shows that empty ones are removed
// before counting.
INSTANTIATE_TEST_SUITE_P(All, UnplayableTimedWords,
                         Values(R"({"CorrectCount": 0})", R"({"CorrectWordTileDatas": []})",
                                R"({"WordTileDatas": [{"Word": "hat"}, null, {"Word": "mat"}]})"));

}  // namespace
