/*
 * Plays the packed game from start to end with simulated fingers, frames and sounds, and checks
 * what a child would see and hear, what is scored and what is reported. A test builds its rounds
 * as JSON, puts them into a real lesson with Start, and then acts through helpers that wait for
 * the game to be ready before they touch it. Outcomes are read from the session, the scoring data,
 * the events and the log of heard clips. The last tests check tables and tools without playing a
 * game.
 */
#include "games/common/testing/PackedGameTest.h"
#include "games/winter-word-house/QuillfinchGameplayController.h"
#include "games/winter-word-house/Versions.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "games/winter-word-house/rounds/RoundServices.h"
#include "games/winter-word-house/timelines/AuthoringTools.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::QuillfinchTwo;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::IsSupersetOf,
    testing::Not;

namespace {

using Texts = std::vector<std::string>;

// Turns "c_t" into a tile for c, a null for the gap and a tile for t. The letters share one
// phoneme.
Json Tiles(std::string_view letters) {
  auto tiles = Json::array();
  for (char letter : letters)
    tiles.push_back(letter == '_' ? Json() : Json{{"letter", std::string{letter}}, {"phoneme", "/a/"}});
  return tiles;
}

// "_" in the tray is a box to fill.
Json Spelling(const char* action, const char* word, const char* tray, const char* choices) {
  return {{"action", action},
          {"word", word},
          {"tray", Tiles(tray)},
          {"choices", Tiles(choices)},
          {"correct_answer", Tiles(word)},
          {"blended_word_size", "Large"},
          {"word_blending_sequence", ParseJson(R"([{"word_blending_style": "Elongated", "use_slider": true}])")}};
}

// Here the choices are whole words on large tiles, and the tray has a single box. They are added
// by hand because Tiles would cut a word into letters.
Json Reading(const char* word, const char* other) {
  auto round = Spelling("read", word, "_", "");
  for (auto choice : {word, other}) round["choices"].push_back({{"letter", choice}, {"size", "Large"}});
  return round;
}

// A bonus round has no tiles to place; tapping the check mark is enough to finish it.
const Json Bonus{{"action", "bonus_card"}, {"word", "bonus"}};
const Json MissingA = Spelling("isolate", "cat", "c_t", "aoiu");

// The winter house with rounds of the test's own, in long frames.
class WinterWordHouseTest : public Ombrel::Testing::PackedGameTest {
 protected:
  // A quarter of a second, so waits in these tests should be multiples of it: 0.75s is three
  // steps.
  static constexpr Duration Frame = 0.25s;

  // Only the lesson's own words can be spoken.
  void Start(std::vector<Json> rounds, const std::string& lesson = "winter-missing-sounds") {
    Choose(lesson);
    // Replaces the chosen lesson's rounds before Play loads them.
    GameData()["round_data"] = rounds;
    _game = Play<QuillfinchGameplayController>();
  }

  // The game's parts are singletons, so this is the very object the running game uses.
  template <class T>
  T& Part() {
    return *GameContainer().Resolve<T>();
  }
  BirdHouseController& House() { return Part<IBirdHouseController>(); }
  ElkoninBoxController& Tray() { return Part<IElkoninBoxController>(); }
  QuillfinchRoundManager& Rounds() { return Part<IQuillfinchRoundManager>(); }
  int TilesOnTree() { return Part<IScoreTreeController>().GetCurrNumScoreTreeTiles(); }

  // Tests the condition before each step, so nothing moves if it already holds. It gives up after
  // 400 frames, which is 100 seconds of game time, and tells what was heard meanwhile.
  void Until(const std::function<bool()>& isSo) {
    for (int frames = 0; !isSo(); ++frames) {
      if (frames == 400) throw Exception("It has waited in vain, and heard " + testing::PrintToString(Ear.Take()));
      Step(1, Frame);
    }
  }
  void Wait(Duration time) { Step(time / Frame, Frame); }
  // A clip from before the call counts too, as long as Ear.Take has not cleared it.
  void Hear(const std::string& clip) {
    Until([&] { return Ear.Heard(clip); });
  }
  void UntilOver() {
    Until([&] { return Session()->Outcome().has_value(); });
  }

  Vector2 OnScreen(Vector3 point) { return _game->Owner().GetBelow<Camera>()->WorldToScreen(point); }
  // Finds a tile that can be dragged now, or null. Tiles already in the tray are passed over, so a
  // word with a letter twice takes two different tiles.
  LetterTile FreeTile(const std::string& text) {
    for (auto& tile : WithoutGaps(Rounds().GetCurrentRound()->GetDraggableTiles()))
      if (ValueOf(tile) == text && tile->Model()->Interactable && !Tray().IsTileInTray(tile)) return tile;
    return nullptr;
  }

  // Waits for the round with this index, from 0, and then sets it going. Bonus rounds are played
  // without this step.
  void SwingPendulum(int round) {
    Until([&] { return Rounds().GetCurrentRound() && Rounds().CurrentRoundIndex == round; });
    Finger.Tap(House().View()->PendulumObject);
  }
  void Drop(LetterTile tile, int box) {
    // Aims slightly above the middle of the box.
    Finger.Drag(RootOf(tile), OnScreen(Tray().GetTrayPositionForIndex(box) + Vector3(0, 0.02f, 0)), 3);
  }
  void Put(const std::string& text, int box) {
    Until([&] { return bool(FreeTile(text)); });
    Wait(0.75s);
    // Looked up again, since the tile found before the wait need not be the one that is free now.
    Drop(FreeTile(text), box);
  }
  // Fills the boxes from the left: "frog" puts f in box 0 and g in box 3.
  void Spell(std::string_view word) {
    for (int box = 0; char letter : word) Put({letter}, box++);
  }
  // The share runs from 0 at the slider's left end to 1 at its right end. The tests below find
  // 0.87 too short and 0.93 far enough to allow submitting.
  void PullSlider(float share) {
    Wait(1s);
    auto view = House().View();
    Finger.Drag(Ref(House().Slider()),
                OnScreen(Lerp(view->SliderLeftExtremePos->Position(), view->SliderRightExtremePos->Position(), share)),
                3);
  }
  void TapCheckMark() {
    // The check mark cannot be used until the round allows it, so this wait also carries a test
    // through cut scenes.
    Until([&] { return House().IsSubmitButtonActive(); });
    Finger.Tap(House().View()->SubmitButtonColliderObject);
  }
  void BlendAndSubmit() {
    PullSlider(0.95f);
    TapCheckMark();
  }
  // In a tutorial the slider is tapped and not dragged, once the narrator has asked for it.
  void FinishTutorial() {
    Hear("narr_BlendAsYouGo");
    Wait(5s);
    Finger.Tap(Ref(House().Slider()));
    TapCheckMark();
  }

  // The attempts of each round, once the game is over.
  Texts Attempts() {
    UntilOver();
    Texts rounds;
    // The scoring data is held in the loop's own variable, because looping over a part of a
    // temporary would leave the loop with a destroyed object.
    for (auto scoring = Scoring(); auto& round : scoring["rounds"]) {
      std::string& words = rounds.emplace_back();
      for (auto& attempt : round["attempts"])
        words += (words.empty() ? "" : " ") + attempt["attempted_word"].get<std::string>();
    }
    return rounds;
  }

  Ref<QuillfinchGameplayController> _game;
};

TEST_F(WinterWordHouseTest, TwoBonusCardsFillTheTreeAndWinTheGame) {
  Start({Bonus, Bonus});
  TapCheckMark();
  TapCheckMark();
  Hear("narr_AndWonTheGame");
  EXPECT_EQ(TilesOnTree(), 2);
  EXPECT_TRUE(Part<IQuillfinchWorldController>().View()->ConfettiSceneObject->IsActive());
  // Exactly one of the two intros must have been heard.
  EXPECT_NE(Ear.Heard("narr_WinterWelcome"), Ear.Heard("narr_WinterSnowDay"));

  EXPECT_THAT(Attempts(), ElementsAre("bonus", "bonus"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  EXPECT_EQ(Session()->Outcome()->EndType, GameEndType::Complete);
  // The hand-back must come more than 1.5 and at most 2.5 seconds after the outcome is known.
  Wait(1.5s);
  EXPECT_THAT(HandBacks, IsEmpty());
  Wait(1s);
  EXPECT_THAT(HandBacks, Not(IsEmpty()));
  EXPECT_THAT(Server.Requests(),
              Contains(testing::Field(&Host::Testing::TestServer::Request::Path, HasSubstr("/v10/"))));
}

// Two rounds are enough to fill the tree in the test above, but with eight rounds it is full at
// six. GoOnAfterRound then stops, so rounds seven and eight leave no attempts.
TEST_F(WinterWordHouseTest, TheSixthTileFillsTheTreeAndTheRoundsAfterItAreNotPlayed) {
  Start(std::vector(8, Bonus));
  for (int round = 0; round < 6; ++round) TapCheckMark();
  Hear("narr_AndWonTheGame");
  EXPECT_EQ(TilesOnTree(), 6);
  EXPECT_THAT(Attempts(), testing::SizeIs(6));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 6);
}

TEST_F(WinterWordHouseTest, OnlyWordsThatAreRightAtOnceScoreAndReachTheTree) {
  Start({Spelling("tutorial_build", "cat", "___", "tac"), Spelling("build", "frog", "____", "gorf"),
         Reading("dad", "did")},
        "winter-word-building");
  SwingPendulum(0);
  Spell("cat");
  FinishTutorial();

  SwingPendulum(1);
  // The first spelling is wrong, so the second one, though right, earns no point and no tile.
  for (auto attempt : {"forg", "frog"}) {
    Spell(attempt);
    BlendAndSubmit();
  }
  SwingPendulum(2);
  Put("dad", 0);
  TapCheckMark();

  // The outro names the number of tiles on the tree, which is two: "cat" and "dad".
  Hear("narr_Count_2");
  EXPECT_EQ(TilesOnTree(), 2);
  EXPECT_THAT(Attempts(), ElementsAre("cat", "forg frog", "dad"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  EXPECT_THAT(Reported({"score"}, "UnitEnd_Round"), ElementsAre("1", "0", "1"));
  EXPECT_THAT(Ear.Take(), Contains("narr_ThatDoesntSoundRight").Times(1));
}

TEST_F(WinterWordHouseTest, AMissingLetterCanBeSwappedAndMustBeBlendedBeforeItIsSubmitted) {
  Start({MissingA});
  EXPECT_THAT(House().View()->RootObject->Name(), HasSubstr("Winter"));
  SwingPendulum(0);
  EXPECT_THAT(Reported({"target_value", "shown_value", "possible_choices"}), ElementsAre("cat [c,,t] [a,o,i,u]"));

  Until([&] { return bool(FreeTile("i")); });
  Wait(0.75s);
  Finger.Press(RootOf(FreeTile("i")));
  Finger.MoveTo(OnScreen(Tray().GetTrayPositionForIndex(1)), 3);
  // The touch is lost above the box without a proper release, so the tile must be free again and
  // not placed.
  Finger.Lose();
  EXPECT_TRUE(FreeTile("i"));
  Put("i", 1);
  // Just short of the far end does not count as blending, so the check mark stays off.
  PullSlider(0.87f);
  EXPECT_FALSE(House().IsSubmitButtonActive());
  PullSlider(0.93f);
  EXPECT_TRUE(House().IsSubmitButtonActive());
  // Box 0 holds the given c, so the o goes to box 1 and pushes out the i. The changed word has to
  // be blended anew.
  Put("o", 0);  // the given letter keeps its box
  EXPECT_FALSE(House().IsSubmitButtonActive());
  // The lost drag has left no event. Replacing the i is reported as a removal followed by an
  // addition.
  EXPECT_THAT(Reported({"actionevent_name", "answer_value"}),
              ElementsAre("ADD [c,i,t]", "REMOVE [c,,t]", "ADD [c,o,t]"));

  // Remembered before submitting, because a wrong answer empties the box through the hatch.
  auto wrong = Tray().GetAllTilesInTray()[1];
  BlendAndSubmit();
  Put("a", 1);
  EXPECT_FALSE(RootOf(wrong)->IsActive());
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"sfx_TileFallHatch", "narr_ListenToTheSoundsInThisWord"}));
  BlendAndSubmit();
  EXPECT_THAT(Attempts(), ElementsAre("cot cat"));
  // The right word came at the second attempt, so it scores nothing.
  EXPECT_EQ(Session()->Outcome()->FinalScore, 0);
}

TEST_F(WinterWordHouseTest, TwoTilesOfTheTrayChangePlacesAndMustBeBlendedAgain) {
  Start({Spelling("build", "cat", "___", "tac")});
  SwingPendulum(0);
  Spell("act");
  PullSlider(0.95f);
  ASSERT_TRUE(House().IsSubmitButtonActive());
  Wait(1s);
  // Clears the events of spelling and blending, so the check at the end sees just the moves that
  // follow.
  TakeEvents();

  Drop(Tray().GetAllTilesInTray()[1], 1);
  EXPECT_TRUE(House().IsSubmitButtonActive()) << "it has only left its box and come back";
  Wait(1s);
  Finger.Press(RootOf(Tray().GetAllTilesInTray()[1]));
  Finger.MoveTo({640, 60}, 3);
  Finger.Lose();
  EXPECT_TRUE(House().IsSubmitButtonActive()) << "nobody has taken it out";
  Wait(1s);
  // The c goes to box 0 and the a takes its place in box 1, so "act" becomes "cat" with two MOVE
  // events. Both already show the finished word.
  Drop(Tray().GetAllTilesInTray()[1], 0);
  EXPECT_FALSE(House().IsSubmitButtonActive());
  EXPECT_THAT(Reported({"actionevent_name", "selected_value", "answer_dropzone", "answer_value"}),
              ElementsAre("MOVE a answer_box_1 [c,a,t]", "MOVE c answer_box_0 [c,a,t]"));
}

TEST_F(WinterWordHouseTest, AnIdleChildIsRemindedButNotInTheMenuAndADragAddsNoIdleTime) {
  Start({MissingA});
  SwingPendulum(0);
  Put("a", 1);
  Wait(5s);
  Ear.Take();
  OpenMenu();
  // Longer than the ten idle seconds that bring the reminder, so it would be heard here if the
  // menu did not stop the count.
  Wait(12s);
  EXPECT_THAT(Ear.Take(), IsEmpty());

  AnswerMenu(/*quits=*/false);
  // The reported 10000 is made up of the five seconds before the menu and the play after it.
  // Neither the drag nor the twelve seconds in the menu are part of it.
  Hear("narr_BlendToCheck");
  EXPECT_THAT(Reported({"prompt_name", "idle_time_duration"}),
              ElementsAre("IP_DragSliderAndBlendOutLoudToCheckAnswer 10000"));
}

TEST_F(WinterWordHouseTest, TheMenuHoldsACutSceneAndQuittingEndsIt) {
  Start({Bonus});
  // This sound shows that the cut scene is under way, so the menu opens in the middle of it.
  Hear("sfx_DoorOpen");
  OpenMenu();
  Ear.Take();
  Wait(6s);
  EXPECT_THAT(Ear.Take(), IsEmpty());
  AnswerMenu(/*quits=*/false);
  Hear("narr_YouveEarnedABonusWord");

  OpenMenu();
  AnswerMenu(/*quits=*/true);
  // Attempts waits for the outcome, so this also checks that quitting ends the session.
  EXPECT_THAT(Attempts(), IsEmpty());
  Wait(6s);
  EXPECT_FALSE(Ear.Heard("narr_TapTheCheckmark"));
}

// Faulty lessons

TEST_F(WinterWordHouseTest, ALessonWithoutRoundsFailsToLoad) {
  Choose("winter-missing-sounds");
  GameData()["round_data"] = Json::array();
  // Launch and not Play, because SetupGame throws and the game never gets to start.
  Launch();
  Hear("narr_ActivityFailed");
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("has no rounds")));
}

TEST_F(WinterWordHouseTest, AKeyThatTheAudioMapLacksEndsTheGameWithAnException) {
  Start({MissingA});
  // Puts an empty narrator map in place of the loaded one, so the next spoken line fails and the
  // error ends up in OnGameFailed.
  Part<IQuillfinchAudioManager>().RegisterAudioMap(QuillfinchConstants::NarratorVoAudioMap, {});
  SwingPendulum(0);
  UntilOver();
  EXPECT_EQ(Session()->Outcome()->EndType, GameEndType::Exception);
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("has no key")));
}

TEST_F(WinterWordHouseTest, ATutorialWhoseLettersDoNotSpellItsWordEndsWithoutAPoint) {
  auto round = Spelling("tutorial_isolate", "cot", "c_t", "oa");
  // The tray and answer still spell "cot", so the tutorial can be finished while its word cannot
  // be matched.
  round["word"] = "cat";
  Start({round});
  SwingPendulum(0);
  Put("o", 1);
  FinishTutorial();
  EXPECT_THAT(Attempts(), ElementsAre("cot"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 0);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("do not spell \"cat\"")));
}

TEST_F(WinterWordHouseTest, ARoundThatLacksALetterEndsBeforeTheHatchLeavesTooFewTiles) {
  // The choices have no a, so no attempt could ever be right. The round ends after the first one
  // and is not repeated.
  Start({Spelling("build", "cat", "___", "cot")});
  SwingPendulum(0);
  Spell("cot");
  BlendAndSubmit();
  EXPECT_THAT(Attempts(), ElementsAre("cot"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 0);
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("do not spell \"cat\"")));
}

// The cheats

TEST_F(WinterWordHouseTest, AJumpInTheMiddleOfTheHelpLeavesNothingOfItRunning) {
  Start({MissingA, MissingA, Reading("sun", "run")});
  SwingPendulum(0);
  Put("o", 1);
  BlendAndSubmit();
  Hear("tweeble_Uhhunh");

  // A page made here works as well as the one on the panel, since it looks the running game up by
  // its scene.
  auto cheats = Make<QuillfinchDebugOptions>();
  // Beyond the three rounds, so it is clamped to index 2, the last one.
  cheats->QuillfinchRoundNumber = 99;
  cheats->GoToQuillfinchTwoRound();
  Wait(8s);
  EXPECT_FALSE(Ear.Heard("narr_ThatDoesntSoundRight"));
  SwingPendulum(2);
  Put("sun", 0);
  TapCheckMark();
  // The skipped round in the middle leaves no entry, not even an empty one.
  EXPECT_THAT(Attempts(), ElementsAre("cot", "sun"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 1);
}

TEST_F(WinterWordHouseTest, TheRoundIsPlayedAgainInTheOtherHouseAndATreeWithATileTooManyIsFull) {
  Start({Bonus});
  Until([&] { return House().IsSubmitButtonActive(); });
  _game->SwapBirdHouseTheme("Autumnal");
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Invalid bird house theme")));
  // A theme that is refused must leave the current round as it was.
  EXPECT_TRUE(House().IsSubmitButtonActive());

  _game->SwapBirdHouseTheme("spring");
  // Waits until the check mark is active, and so finishes the replay in the spring house.
  TapCheckMark();
  EXPECT_THAT(House().View()->RootObject->Name(), Not(HasSubstr("Winter")));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Setting to: Spring")));
  Hear("narr_AndWonTheGame");
  // The round that was cut off and its replay each leave a tile, one more than a single round
  // needs. The tree must still count as full, though the score is 1.
  EXPECT_EQ(TilesOnTree(), 2);
  EXPECT_THAT(Attempts(), ElementsAre("", "bonus"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 1);
}

// Tables and tools

TEST_F(WinterWordHouseTest, TheTestersDecoderAnswersWithWhatItWasGivenAndNamesWhatItLacks) {
  auto decoder = Spawn(R"({"components": [{"type": "Ombrel.Keldra.Reading.QuillfinchTwo.QuillfinchTesterDecoder",
    "_references": [{"_name": "CuckooTransform", "_transform": "Bird"}]}], "children": [{"name": "Bird"}]})")
                     ->Get<QuillfinchTesterDecoder>();
  auto ask = [&](const char* key) {
    TimelineLookupReference reference;
    reference.Key = key;
    reference.Type = TimelineReferenceType::Transform;
    return decoder->GetObject(reference);
  };
  EXPECT_EQ(ask("CuckooTransform").As<SceneObject>(), Find("Bird"));
  // A key the decoder knows but was given no object for yields nothing and logs a missing
  // reference.
  EXPECT_FALSE(ask("ChickadeeTransform"));
  // Keys are matched with their case, so this one is logged as not found.
  EXPECT_FALSE(ask("cuckooTransform"));
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Missing Reference"), HasSubstr("key was not found")));
}

TEST(WinterWordHouseVersionsTest, SevenOfItsActivitiesHaveOlderCode) {
  auto versions = GameSdk::Metadata::QuillfinchTwoVersionProvider().GetVersions();
  ASSERT_EQ(versions.size(), 2);
  // 37 activities in the first group and 7 in the second.
  EXPECT_EQ(versions[0].ActivityIds.size() + versions[1].ActivityIds.size(), 44);
  EXPECT_THAT(versions[0].ActivityIds, testing::AllOf(Contains(45094), Not(Contains(45093))));
  EXPECT_EQ(versions[1].GameCodeVersion, "v9");
}

// A tray of three has a middle box, while a tray of four names its second and third. When isSingle
// is false, the first and last lines turn plural but the inner ones stay singular.
TEST(WinterWordHouseNarratorTest, NamesABoxByItsPlaceInTheTray) {
  using enum NarratorVo;
  auto sentences = [](int traySize, bool isSingle) {
    std::vector<NarratorVo> lines;
    for (int slot = 0; slot < traySize; ++slot)
      lines.push_back(GetNarratorVoKeyForSlot(slot, traySize, NarratorLetterSlotVoType::TheXLetterIs, isSingle));
    return lines;
  };
  EXPECT_THAT(sentences(3, true), ElementsAre(TheFirstLetterIs, TheMiddleLetterIs, TheLastLetterIs));
  EXPECT_THAT(sentences(4, false),
              ElementsAre(TheFirstLettersAre, TheSecondLetterIs, TheThirdLetterIs, TheLastLettersAre));
  EXPECT_THAT(sentences(2, true), ElementsAre(TheFirstLetterIs, DragTheFirstLetterOfTheWord));
}

TEST(WinterWordHouseAudioMapTest, RefusesUnknownKeysRepeatedKeysAndKeysWithoutAValue) {
  auto add = [](Texts keys, Texts values) {
    QuillfinchAudioMap map;
    map.AudioKeys = keys;
    map.AudioValues = values;
    // A fresh manager for each case, so keys registered by one cannot disturb the next.
    Make<QuillfinchAudioManager>()->RegisterAudioMap(QuillfinchConstants::NarratorVoAudioMap, map);
  };
  // An empty value is accepted. What is refused is a key in the wrong case, a repeated key, or
  // more keys than values.
  EXPECT_NO_THROW(add({"Here", "Listen"}, {"a", ""}));
  EXPECT_THROW(add({"here"}, {"a"}), ArgumentException);
  EXPECT_THROW(add({"Here", "Here"}, {"a", "b"}), ArgumentException);
  EXPECT_THROW(add({"Here", "Listen"}, {"a"}), OutOfRangeException);
}

}  // namespace
