/*
 * Plays lessons of the first word-house with a simulated finger, and checks what is heard, scored
 * and reported. A typical test starts with rounds of its own, pulls the pendulum to open each
 * round, puts tiles into boxes, blends, taps the check mark and reads the result with Attempts.
 * The helpers step frames until the game is ready for the next touch, so their order matters: each
 * builds on the state that the one before it left.
 */
#include "games/common/testing/PackedGameTest.h"
#include "games/word-house/levels/PracticeTwoGameplayController.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Quillfinch;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsSupersetOf, testing::Not;

namespace {

// A lesson's world with rounds of the test's own, in long frames.
class WordHouseTest : public Ombrel::Testing::PackedGameTest {
 protected:
  void Start(const std::string& lesson, std::string_view rounds, Json settings = Json::object()) {
    Choose(lesson);
    GameData()["round_data"] = ParseJson(rounds);
    // The settings are merged key by key, so those that a test doesn't name keep the lesson's
    // values. This has to happen before Play, which starts the game with them.
    ControllerSettings().update(settings);
    Play<QuillfinchGameplayControllerBase>();
  }

  // Gives up after 400 frames of 0.25s, which is 100 seconds of game time. The condition is tried
  // before the first step, so one that already holds costs no time.
  void Until(const std::function<bool()>& isSo) {
    for (int frames = 0; !isSo(); ++frames) {
      if (frames == 400) throw Exception("It has waited in vain, and heard " + testing::PrintToString(Ear.Take()));
      Step(1, 0.25s);
    }
  }
  // The quotient is the number of frames: Wait(1s) makes 4 steps, and Wait(0.5s) makes 2.
  void Wait(Duration time) { Step(time / 0.25s, 0.25s); }
  void Hear(const std::string& clip) {
    // Earlier clips are dropped, so a line that was spoken before has to come again. Later checks
    // in the test no longer see what was dropped.
    Ear.Take();
    Until([&] { return Ear.Heard(clip); });
  }

  static Place Part(std::string_view name) {
    return The<Host::Scenes>().Find<AnimalSprites>()->Owner().FindBelow(name);
  }
  static BirdHouseController& House() { return *Part("Target")->Get<TileDropTarget>()->BirdHouse; }
  static Ref<QuillfinchTile> FreeTile(const std::string& text) {
    // Tiles with the same text are told apart by their state. Once the first d of "dad" sits in
    // its box it has a target, and the search goes on to the second.
    for (auto& tile : Part("Homes")->GetAllBelow<QuillfinchTile>())
      if (tile->SoundId == text && !tile->InputBlocked && !tile->CurrentTarget) return tile;
    return nullptr;
  }
  static Vector2 OnScreen(Vector3 point) { return House().WorldController->MainCamera()->WorldToScreen(point); }

  void UntilHandShows() {
    // The order of the two conditions matters: House searches below the owner of AnimalSprites, so
    // it can be asked only when the scene has them.
    Until(
        [] { return The<Host::Scenes>().Find<AnimalSprites>() && House().WorldController->HelpingHand->IsVisible(); });
  }
  void PullPendulum() {
    UntilHandShows();
    Finger.Tap(Part("Bob"));
  }
  void Hold(Ref<QuillfinchTile> tile, Place place) {
    Wait(1s);
    // The tile's place on the screen is worked out after the wait, and only once, so the tile
    // should have come to rest by then.
    Finger.Press(OnScreen(tile->CenterPosition()));
    Finger.MoveTo(OnScreen(place->Position() + Vector3(0, 0.025f, 0)), 2);
  }
  void Drop(Ref<QuillfinchTile> tile, Place place) {
    Hold(tile, place);
    Finger.Release();
  }
  // The boxes count from 0. Waiting for a free tile lets this follow directly on the pendulum or
  // on a wrong try, while the tiles are not yet ready to be dragged.
  void Put(const std::string& text, int box) {
    Until([&] { return bool(FreeTile(text)); });
    Drop(FreeTile(text), House().View()->GetWordTileLocator(box));
  }
  // Takes one tile for each character: "cat" fills boxes 0, 1 and 2. A tile with two letters, such
  // as "ck", needs a Put of its own.
  void Spell(std::string_view word) {
    for (int box = 0; char letter : word) Put({letter}, box++);
  }
  void HoldSliderAtItsEnd() {
    Finger.Press(Part("Slider"));
    Finger.MoveTo(OnScreen(Part("SliderRight")->Position()), 2);
  }
  // The enabled button is the sign that the game has accepted the blend; a tap before that would
  // do nothing.
  void Blend() {
    Wait(0.5s);
    HoldSliderAtItsEnd();
    Finger.Release();
    Until([] { return House().DoneButtonEnabled(); });
    Wait(1s);
  }
  void TapCheckMark() { Finger.Tap(Part("DoneButton")); }
  // Suits lessons with a slider. The tests of the reading lesson call Put and TapCheckMark without
  // a blend between them.
  void Submit(std::string_view word) {
    Spell(word);
    Blend();
    TapCheckMark();
  }
  void TapCheckMarkWhenAsked() {
    Hear("narr_TapTheCheckmark");
    UntilHandShows();
    TapCheckMark();
  }

  // Waits for the session's outcome, so that the last round is in the scoring. Each round becomes
  // one string: the tries add, dda and dad give "add dda dad", and a round without tries gives an
  // empty string.
  Texts Attempts() {
    Until([&] { return Session()->Outcome().has_value(); });
    Texts rounds;
    // The loop's own variable holds the JSON, so the references to its rounds stay valid until the
    // loop ends.
    for (auto scoring = Scoring(); auto& round : scoring["rounds"]) {
      std::string& words = rounds.emplace_back();
      for (auto& attempt : round["attempts"])
        words += (words.empty() ? "" : " ") + attempt["attempted_word"].get<std::string>();
    }
    return rounds;
  }
};

TEST_F(WordHouseTest, TheMissingLetterIsDraggedIntoItsBoxAndTheRoundIsRecorded) {
  Start("missing-teams", R"([{"word": "ship", "action": 2, "letter": "i", "distractors": ["a"]}])");
  PullPendulum();
  Until([] { return bool(FreeTile("i")); });
  // Since "sh" is a single tile, ship takes three boxes, and the gap for the i is box 1.
  EXPECT_THAT(House().GetCombinedTileStringArray(), ElementsAre("sh", "", "p"));
  EXPECT_NEAR(House().BoxedTiles()[0]->RootPosition().y, Part("Box1")->Position().y, 0.0001);
  EXPECT_THAT(Reported({"unit_name", "target_value", "shown_value"}, "UnitStart_Round"),
              ElementsAre("gameplay_round ship [sh,,p]"));

  Put("i", 1);
  EXPECT_THAT(Reported({"name", "actionevent_name", "destination_object_name", "answer_value"}),
              ElementsAre("touch_tap", "drag_begin", "drag_end answer_box", "ADD [sh,i,p]"));
  Blend();
  TapCheckMark();
  EXPECT_THAT(Attempts(), ElementsAre("ship"));
  // The record repeats the round as it was given and adds the attempts. The letters, which the
  // start data left out, appear as an empty list.
  EXPECT_EQ(Scoring()["rounds"][0], ParseJson(R"({"word": "ship", "action": 2, "distractors": ["a"], "letters": [],
                                                 "letter": "i", "attempts": [{"attempted_word": "ship"}]})"));
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"narr_Earned1Word", "sfx_SingleFail", "sfx_SingleLaugh"}));
}

TEST_F(WordHouseTest, TheMissingTileCompletesItsWordHoweverTheRoundNamesIt) {
  Start("missing-teams",
        R"([{"word": "ship", "action": 2, "letter": "P"}, {"word": "duck", "action": 2, "letter": "k"}])");
  // The round asks for "k", but duck is split into d, u and ck, so the tile to place is "ck".
  // Likewise "P" is met by the tile "p", while the record keeps the capital.
  for (auto tile : {"p", "ck"}) {
    PullPendulum();
    Put(tile, 2);
    Blend();
    TapCheckMark();
  }
  EXPECT_THAT(Attempts(), ElementsAre("ship", "duck"));
  EXPECT_EQ(Scoring()["rounds"][0]["letter"], "P");
}

// Each round offers its own letters and one more. Wrong words can therefore be a new order, as
// "god" is for dog, or use the extra letter, as "cam" does for cat.
constexpr auto FourWords = R"([{"word": "cat", "action": "build", "letters": ["c", "a", "t"], "distractors": ["m"]},
  {"word": "dog", "action": "build", "letters": ["d", "o", "g"], "distractors": ["i"]},
  {"word": "dad", "action": "build", "letters": ["d", "a", "d"], "distractors": ["s"]},
  {"word": "pin", "action": "build", "letters": ["p", "i", "n"], "distractors": ["o"]}])";

TEST_F(WordHouseTest, OnlyAWordThatIsRightAtOnceEarnsACardAndALostLevelIsComplete) {
  Start("build-a-bird-word", FourWords);
  for (auto& tries : std::vector<Texts>{{"cat"}, {"god", "dog"}, {"add", "dda"}}) {
    PullPendulum();
    for (auto& word : tries) Submit(word);
  }
  // After two wrong words the game leads the way, so the right one needs no Blend here, and the
  // tap waits until the voice asks for it.
  Spell("dad");
  TapCheckMarkWhenAsked();
  PullPendulum();
  Submit("pin");

  EXPECT_THAT(Attempts(), ElementsAre("cat", "god dog", "add dda dad", "pin"));
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"narr_Earned2Words", "sfx_GroupFail", "sfx_GroupGiggle"}));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  // Dog was right only at the second try, so its round scores 0 and counts as helped. Cat and pin,
  // right at once, make up the final score of 2.
  EXPECT_THAT(Reported({"score", "attempts", "scaffolding"}, "UnitEnd_Round"),
              ElementsAre("1 1 false", "0 2 true", "0 3 true", "1 1 false"));
  Until([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("end"));
}

TEST_F(WordHouseTest, TheCheckMarkWaitsForTheSliderAfterEachChangeAndAFullTreeEndsTheLevelEarly) {
  // With two nests for four rounds, the second card fills the tree. Dad and pin are never started,
  // which the last check confirms.
  Start("build-a-bird-word", FourWords, {{"total_amount_of_nests", 2}});
  PullPendulum();
  Spell("cam");
  EXPECT_FALSE(House().DoneButtonEnabled());
  Blend();
  // Replacing the m undoes the blend, so the tap that follows is not taken as a try. That is why
  // the first round records only "cat".
  Put("t", 2);
  TapCheckMark();
  EXPECT_FALSE(House().DoneButtonEnabled());
  Blend();
  TapCheckMark();
  PullPendulum();
  Submit("dog");

  EXPECT_THAT(Attempts(), ElementsAre("cat", "dog"));
  EXPECT_TRUE(Ear.Heard("narr_AndWonTheGame"));
  // The start data says "build", while the record holds the action as a number.
  EXPECT_EQ(Scoring()["rounds"][1]["action"], 3);
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  EXPECT_THAT(Reported({"target_value"}, "UnitStart_Round"), ElementsAre("cat", "dog"));
}

TEST_F(WordHouseTest, ASliderThatIsCaughtOnItsWayBackFollowsTheFinger) {
  Start("build-a-bird-word", FourWords);
  PullPendulum();
  Spell("c");
  Wait(1s);
  float left = House().View()->SliderLeftExtreme->Position().x, right = Part("SliderRight")->Position().x;
  auto sliderX = [] { return House().SliderLocator()->Position().x; };
  HoldSliderAtItsEnd();
  Finger.Release();
  Step(3);
  // The rest of the test means something only if the slider is caught between its ends, so the
  // test stops here if it has not left the right one or has already reached the left one.
  ASSERT_THAT(sliderX(), testing::AllOf(testing::Gt(left + 0.002f), testing::Lt(right - 0.002f)));

  HoldSliderAtItsEnd();
  StepFor(0.5s);
  EXPECT_NEAR(sliderX(), right, 0.001);
  Finger.Release();
  Wait(1s);
  EXPECT_NEAR(sliderX(), left, 0.001);
}

TEST_F(WordHouseTest, EachChangeOfTheBoxesIsReportedForWhatItIs) {
  Start("build-a-bird-word", FourWords);
  PullPendulum();
  Spell("ca");
  auto c = House().BoxedTiles()[0];
  // Drops the reports of placing c and a, so that only the three moves below are compared.
  TakeLog();

  // The scene counts its boxes from 1, so Box3 is the empty one on the right. The second drop
  // lands on a and is reported as two changes, a removed and c added; the third takes c out of the
  // boxes.
  Drop(c, Part("Box3"));
  Drop(c, Part("Box2"));
  Drop(c, Part("Homes"));
  EXPECT_THAT(Reported({"actionevent_name", "selected_value", "answer_dropzone"}),
              ElementsAre("MOVE c answer_box_right", "REMOVE a answer_box_center", "ADD c answer_box_center",
                          "REMOVE c ground"));
  Wait(1s);
  EXPECT_LT(glm::length(c->Owner().LocalPosition()), 0.0001f);
  EXPECT_TRUE(c->IsDraggableEnabled());

  Hold(c, Part("Box2"));
  // A touch that is lost, not released, must not leave the tile in the box over which it was held.
  Finger.Lose();
  EXPECT_TRUE(House().BoxedTiles().empty());
}

TEST_F(WordHouseTest, TheFirstHelpGivesWayToATouchAndIdleTimeCountsFromTheLastTouch) {
  Start("build-a-bird-word", FourWords);
  PullPendulum();
  Submit("tac");
  Hear("narr_ListenToTheSoundsInThisWord");
  TakeLog();
  for (int taps = 0; taps < 3; ++taps) Finger.Tap(Part("Tweeble")->Child(0));
  Hear("narr_DragTheFirstLetter");
  // Hear emptied the ear when it began to wait, so this covers the time from the last tap to the
  // idle prompt: the help that was broken off must not have gone on.
  EXPECT_THAT(Ear.Take(), Not(Contains("narr_DragTheLettersThatStand")));

  Spell("cat");
  Hear("narr_BlendToCheck");
  Blend();
  Hear("narr_IfYouThinkTheseLettersMakeTheWord");
  // The idle time depends on what is to be done next: 10000 for the first letter, 2000 for the
  // slider and 5000 for the check mark.
  EXPECT_THAT(Reported({"prompt_name", "idle_time_duration"}, "SystemEvent_InactivityPrompt"),
              IsSupersetOf({"IP_narr_DragTheFirstLetter 10000", "IP_narr_BlendToCheck 2000",
                            "IP_narr_IfYouThinkTheseLettersMakeTheWord 5000"}));
}

TEST_F(WordHouseTest, TheCallToTapTheCheckMarkEndsWithTheTap) {
  Start("missing-teams", R"([{"word": "ship", "action": "isolate", "letter": "i", "distractors": ["a", "o"]}])");
  PullPendulum();
  for (auto wrong : {"a", "o"}) {
    Put(wrong, 1);
    Blend();
    TapCheckMark();
  }
  Put("i", 1);
  Hear("narr_TapTheCheckmark");
  TapCheckMark();
  // The clip has just been heard, so the question here is whether it still plays after the tap.
  EXPECT_FALSE(Ear.Hears("narr_TapTheCheckmark"));
  EXPECT_THAT(Attempts(), ElementsAre("shap shop ship"));
}

TEST_F(WordHouseTest, TheSecondHelpLeadsThroughAWordWhoseLastTileHasTwoLetters) {
  Choose("missing-teams");
  // The lesson's controller is exchanged by name in the scene data, which must be done between
  // Choose and Play. Start leaves no room for that.
  HomeScene()["entityTypes"][0]["components"][0]["componentType"] = TypeInfo::Of<PracticeTwoGameplayController>().Name;
  GameData()["round_data"] =
      ParseJson(R"([{"word": "duck", "action": 3, "letters": ["d", "u", "ck"], "distractors": ["s"]}])");
  Play<PracticeTwoGameplayController>();
  PullPendulum();
  // The tries are lists of tiles because Spell would look for a c and a k where there is one tile
  // "ck".
  for (auto& tiles : std::vector<Texts>{{"ck", "u", "d"}, {"s", "d", "ck"}}) {
    for (int box = 0; auto& text : tiles) Put(text, box++);
    Blend();
    TapCheckMark();
  }
  Spell("du");
  Put("ck", 2);
  EXPECT_TRUE(Ear.Heard("narr_AreTheLastLettersInTheWord"));
  EXPECT_FALSE(Ear.Heard("narr_ThatsAlmostRight"));
  TapCheckMarkWhenAsked();
  EXPECT_THAT(Attempts(), ElementsAre("ckud sdck duck"));
  // Each expected entry needs a match of its own, so there must be two normal submissions, one for
  // each wrong try, besides the one that the help led to.
  EXPECT_THAT(Reported({"submit_type"}), IsSupersetOf({"Normal", "Normal", "Hint"}));
}

TEST_F(WordHouseTest, AWordOfOneLetterOutlastsBeingSoundedOutEvenWithoutItsSounds) {
  // Only two sound banks are loaded, so the drawn-out sound of the letter is missing. The error
  // expected at the end names it, and the round has to finish without it.
  Start("read-for-the-bird", R"([{"word": "a", "action": "read", "distractors": ["big", "dig"]}])",
        {{"sound_bank_keys", Json::array({"WordHouseVoices", "WordHouseEffects"})}});
  PullPendulum();
  for (auto wrong : {"big", "dig"}) {
    Put(wrong, 1);
    TapCheckMark();
  }
  Put("a", 1);
  // BoxedTiles lists the filled boxes only, so the tile in box 1 is its first entry.
  auto word = House().BoxedTiles().at(0);
  Hear("narr_TapTheCheckmark");
  UntilHandShows();
  EXPECT_TRUE(word->Owner().IsActiveInHierarchy());
  EXPECT_NEAR(word->RootPosition().x, Part("Box2")->Position().x, 0.001);
  TapCheckMark();

  EXPECT_THAT(Attempts(), ElementsAre("big dig a"));
  EXPECT_TRUE(Ear.Heard("narr_NoWords"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("tile_elongated_a")));
}

TEST_F(WordHouseTest, TheAnswerChangesItsPlaceFromRoundToRoundIfItCan) {
  Start("read-for-the-bird", R"([{"word": "cat", "action": "read", "distractors": ["hat"]},
    {"word": "pig", "action": "read", "distractors": ["big"]},
    {"word": "sun", "action": "read", "distractors": ["run"]},
    {"word": "mop", "action": "read", "distractors": []}, {"word": "hen", "action": "read", "distractors": ["hen"]}])");
  std::vector<int> slots;
  for (auto word : {"cat", "pig", "sun", "mop", "hen"}) {
    PullPendulum();
    Put(word, 1);
    slots.push_back(*House().BoxedTiles().at(0)->HomeSlot);
    TapCheckMark();
  }
  // Only the first three rounds are compared. Mop has no second tile to change places with, and
  // both of hen's tiles bear the same word; those rounds only have to be playable.
  EXPECT_NE(slots[0], slots[1]);
  EXPECT_NE(slots[1], slots[2]);
}

TEST_F(WordHouseTest, AWorldWithoutItsScoreCameraAndItsIconIsPlayedAllTheSame) {
  Start("missing-teams", R"([{"word": "ship", "action": "isolate", "letter": "i"}])");
  auto& world = The<Host::Scenes>().Find<QuillfinchGameplayControllerBase>()->Owner();
  for (auto path : {"NestScene/Camera", "Garden/ReadAloud"}) world.Find(path)->Destroy();

  PullPendulum();
  Put("i", 1);
  Blend();
  TapCheckMark();
  EXPECT_THAT(Attempts(), ElementsAre("ship"));
}

TEST_F(WordHouseTest, StartDataWithoutRoundsBringsTheErrorPopup) {
  Choose("missing-letter");
  // A missing list stops the game before any round, so the way out is the popup, and the game
  // counts as cancelled.
  GameData().erase("round_data");
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Game Failed to start failed.")));
  EXPECT_TRUE(WasCancelled());
}

TEST_F(WordHouseTest, AnEmptyListOfRoundsGoesStraightToTheTree) {
  // An empty list, unlike a missing one, is a valid start: no round is recorded, and the tree
  // still has its say.
  Start("missing-letter", "[]");
  EXPECT_THAT(Attempts(), testing::IsEmpty());
  EXPECT_TRUE(Ear.Heard("narr_NoWords"));
}

}  // namespace
