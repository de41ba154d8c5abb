/*
 * Plays the carousel game with a scripted finger and checks the sounds, the reported events, the
 * scores and the scene. Rounds are made as JSON by the builders at the top. Begin starts the game
 * and finds the carousel, and the helpers of the CarouselGame fixture then drive it, waiting for
 * clips, tiles or mascots. HurryTo and Told use up what they have read, so the order of calls
 * within a test matters. The CarouselData tests check round data and a few rules without a running
 * game.
 */
#include "games/carousel/SpinnertextGameplayController.h"
#include "games/common/testing/PackedGameTest.h"
#include "host/physics/Physics.h"
#include "host/pointers/Pointers.h"
#include "legacy/framework/json/JsonService.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Spinnertext;
using JsonServices::Default::V1::Core::JsonService;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::UnorderedElementsAre;

namespace {

using TileRef = Ref<SpinnertextTile>;

Json Word(const std::string& word) { return {{"word", word}, {"text", word}}; }

// Each character becomes a sound of its own, so "cat" gives three entries. Sounds of several
// letters have to be put in with Changed.
Json LettersOf(std::string_view letters) {
  auto list = Json::array();
  for (char letter : letters) list.push_back({{"phoneme", std::string(1, letter)}, {"text", std::string(1, letter)}});
  return list;
}

// The order of the words matters, since building begins with the second. The six distractors are
// used in pairs, and none of them occurs in the words of these tests, so a wrong tile can be named
// by its letter.
Json BuildRound(const std::vector<std::string>& words) {
  Json round{{"action", "build_word"}};
  for (auto& word : words) {
    round["words"][word] = Word(word);
    round["phonemes"][word] = LettersOf(word);
    round["distractors"][word] = LettersOf("jkvwyz");
  }
  return round;
}

// Starts from a build round and swaps the letter distractors for the four words that a find round
// needs.
Json FindRound(const std::string& word = "cat") {
  auto round = BuildRound({word});
  round["action"] = "identify_word";
  round["distractors"][word] = {Word("dog"), Word("cow"), Word("pig"), Word("hen")};
  return round;
}

// Works on a copy, so one base round can serve several changes. The path "/phonemes/cat/1/text"
// reaches the text of the second sound of "cat".
Json Changed(Json round, const std::string& path, Json value) {
  round[Json::json_pointer(path)] = std::move(value);
  return round;
}

class CarouselGame : public Ombrel::Testing::PackedGameTest {
 protected:
  // Kept apart from Begin so that a test can still spoil the data before the launch. The first of
  // the four speeds is 0, the standstill before the first press.
  void Prepare(const std::vector<Json>& rounds) {
    Choose("carousel-spell");
    GameData() = {{"round_data", rounds}, {"speed_multipliers", {0, 30, 60, 90}}};
  }
  void Begin() {
    Play<SpinnertextGameplayController>();
    _carousel = The<Scenes>().Find<Carousel>();
  }
  void Begin(const std::vector<Json>& rounds) {
    Prepare(rounds);
    Begin();
  }
  void HurryTo(const std::string& clip) {
    HurryUntil([&] { return Ear.Heard(clip); });
    // What was heard is cleared, so the next call for the same clip waits until it is played anew.
    Ear.Take();
  }
  Ref<AudioSource> Playing(const std::string& clip) {
    for (auto& source : The<Scenes>().FindAll<AudioSource>())
      if (source->IsPlaying() && source->Clip()->Name() == clip) return source;
    return nullptr;
  }
  Ref<SceneObject> Part(std::string_view path) { return _carousel->Owner().Find(path); }
  // Gives one line for each event, with the values of the named fields in the order asked for.
  // Fields that an event lacks are left out, so an event with none of them gives an empty line.
  // The events are taken, and the next call sees only later ones.
  Lines Told(std::string_view triggerType, const std::vector<std::string>& fields) {
    Lines told;
    for (auto& event : TakeEvents(triggerType)) {
      std::string line;
      for (auto& field : fields) line += event.contains(field) ? " " + JsonText(event[field]) : "";
      told.emplace_back(Trim(Replace(line, "\"", "")));
    }
    return told;
  }

  // Building

  TileRef GroundTile(char letter, bool isDraggable = true) {
    // Whether a tile can be dragged is part of the search, since a letter that still has to wait
    // its turn stands on the ground as well.
    for (auto& tile : Part("Ground")->GetAllBelow<SpinnertextTile>())
      if (tile->Text == std::string(1, letter) && tile->IsDraggableEnabled() == isDraggable) return tile;
    return nullptr;
  }
  TileRef WaitForTile(char letter) {
    HurryUntil([&] { return bool(GroundTile(letter)); });
    return GroundTile(letter);
  }
  void Place(char letter) {
    constexpr int QuickHand = 17;  // frames: some 1200 pixels a second
    Finger.Drag(Ref(WaitForTile(letter)->Owner()), Vector2(640, 380), QuickHand);
  }
  // Waits for the first letter only. Each following one must be free as soon as Place returns. A
  // failed ASSERT leaves this helper, not the test that called it.
  void Build(std::string_view word) {
    WaitForTile(word.front());
    for (char letter : word) {
      ASSERT_TRUE(GroundTile(letter)) << letter << " has to wait until the letter before it has landed";
      Place(letter);
    }
    Step(6, 0.1s);
    Finger.Tap(Ref(_carousel->GetCurrentMascot()->Owner()));
    HurryTo("narr_whats_that_word");
  }

  // Finding

  Ref<SceneObject> Button() { return Part("Drawer/Tray/GreenButton"); }
  void WaitForGo() {
    HurryTo("narr_go");
    // Another 1.2 seconds after the clip was heard, before the test goes on.
    Step(12, 0.1s);
  }
  void Press() {
    Finger.Tap(Button());
    StepFor(0.22s);
  }
  void PressAt(const std::string& word) {
    auto before = _carousel->LastEnteredMascot();
    HurryUntil([&] {
      auto mascot = _carousel->LastEnteredMascot();
      // True only in the step in which a new mascot enters and it carries the word. The exchange
      // stores every newcomer, so a mascot that was already there when the wait began does not
      // count.
      return std::exchange(before, mascot) != mascot && mascot->Word == word;
    });
    Press();
  }
  void Hit(int times, const std::string& word = "cat") {
    for (int hit = 0; hit < times; ++hit) {
      // While the ring stands still no mascot enters, and waiting for one would not end.
      _carousel->CurrentSpeed() == 0 ? Press() : PressAt(word);
      HurryTo("sfx_checkmark");
    }
  }
  void WaitForButton() {
    // Some time passes first, because a button that has not yet begun to hide still has its full
    // height and would end the wait too early.
    Step(3, 0.1s);
    HurryUntil([&] { return Button()->LocalScale().y == 1; });
  }
  void WaitForBonus() {
    HurryTo("narr_keep_going");
    WaitForButton();
  }
  void WaitForPhotos() {
    HurryUntil([&] { return Part("Flat/PhotoButton")->IsActive(); });
  }
  void TapThroughPhotos() {
    WaitForPhotos();
    // Taps again for as long as the button is there, as a single tap may come too early to be
    // taken.
    HurryUntil([&] {
      if (Part("Flat/PhotoButton")->IsActive()) Finger.Tap(Part("Flat/PhotoButton"));
      return !Part("Flat/PhotoButton")->IsActive();
    });
  }

  Ref<Carousel> _carousel;
};

// A whole game

TEST_F(CarouselGame, EndsWithEachRoundsWordsAndSlipsAndTheSumOfTheirScores) {
  Begin({BuildRound({"sun", "cat", "pig", "hen", "dog", "bus"}), FindRound()});
  // The second word of the data comes first and the first one last, hence "sun" at the end.
  for (auto word : {"cat", "pig", "hen"}) Build(word);
  // This is the fourth word, "dog". Words three and four share the second pair of distractors, "v"
  // and "w", so a "v" lies ready. The slip shows as the 1 in the fourth expected line.
  Place('v');
  for (auto word : {"dog", "bus", "sun"}) Build(word);
  WaitForGo();
  EXPECT_THAT(Told("UnitEnd_Round", {"unit_name", "scaffolding", "attempts"}),
              ElementsAre("build_round true 0", "build_round true 0", "build_round false 0", "build_round false 1",
                          "build_round false 0", "build_round false 0"));

  Hit(3);
  // One miss among six hits, which the question's "6 1" below confirms. The wrong press in the
  // bonus phase is counted apart, as "0 1".
  PressAt("cow");
  WaitForButton();
  Hit(3);
  WaitForBonus();
  PressAt("dog");
  TapThroughPhotos();
  WaitForEnd();

  // The slips name the wrong word of the find round, but neither the wrong letter of the build
  // round nor the miss in the bonus phase.
  EXPECT_EQ(Scoring()["rounds"], ParseJson(R"([{"word": "sun,cat,pig,hen,dog,bus", "slips": []},
                                               {"word": "cat", "slips": [{"selected_word": "cow"}]}])"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 7);
  EXPECT_THAT(Told("UnitEnd_Question", {"unit_name", "correct_answers", "wrong_answers"}),
              ElementsAre("identify_question 6 1", "identify_bonus 0 1"));
  // Half a second later the flash must have its plain white back on the shared material.
  Step(5, 0.1s);
  EXPECT_EQ(Part("Flat/Flash")->Get<Renderer>()->SharedMaterial()->MainColor(), Color::White());
}

TEST_F(CarouselGame, QuittingPutsTheCollisionsOfLayersBack) {
  auto tiles = Layer::Named("GeneralUserLayer1").value(), others = Layer::Named("Default").value();
  // Set against the value that the game uses, so that putting back the old state can be told from
  // merely switching everything on.
  The<Physics>().SetCollide(others, others, false);
  auto collisions = [&] {
    return std::pair(The<Physics>().Collide(tiles, tiles), The<Physics>().Collide(others, others));
  };
  Begin({FindRound()});
  WaitForGo();
  EXPECT_EQ(collisions(), std::pair(false, true));

  OpenMenu();
  AnswerMenu(/*quits=*/true);
  EXPECT_EQ(collisions(), std::pair(true, false));
  EXPECT_THAT(Scoring()["rounds"], IsEmpty());
}

TEST_F(CarouselGame, GoesOnWithoutASoundThatHasNoKeyOrNoClip) {
  // The game has to be running first, as the keys are changed in its own container. They are
  // spoilt before the lines are due.
  Begin({FindRound()});
  auto& lines = GameContainer().Resolve<GameAudioData>()->NarratorVOITWKeys;
  lines.NarrItwFindTheWordFormat = "";
  lines.NarrItwGetReady = "narr_lost";
  WaitForGo();
  Hit(1);
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("narr_lost")));
}

// A way to break the data: one JSON patch operation, and a part of the error message it must lead
// to.
struct Spoilt {
  const char* Name;
  Json Data;
  const char* Error;
};
class SpoiltCarousel : public CarouselGame, public testing::WithParamInterface<Spoilt> {};

TEST_P(SpoiltCarousel, LeadsToTheErrorPopupBeforeAnyRound) {
  Prepare({FindRound(), BuildRound({"sun", "cat"})});
  // A JSON patch is a list of operations, so the single one is wrapped in an array.
  GameData() = GameData().patch(Json::array({GetParam().Data}));
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(GetParam().Error)));
}

Json Without(const std::string& path) { return {{"op", "remove"}, {"path", path}}; }

// The paths fit the rounds of the test above: round 0 is the find round, round 1 the build round.
// Index 3 is the last of four distractor words and index 5 the last of six letters, so each
// removal leaves one too few.
INSTANTIATE_TEST_SUITE_P(
    Data, SpoiltCarousel,
    testing::Values(Spoilt{"NoRounds", Without("/round_data"), "no rounds"},
                    Spoilt{"NoSpeeds", Without("/speed_multipliers"), "speed multipliers"},
                    Spoilt{"TooFewWords", Without("/round_data/0/distractors/cat/3"), "\"cat\" needs 4 distractors"},
                    Spoilt{"NoLastPair", Without("/round_data/1/distractors/sun/5"), "\"sun\" needs 6 distractors"}),
    [](auto& info) { return info.param.Name; });

// Building a word

TEST_F(CarouselGame, TheFirstWordIsAskedForAgain) {
  Begin({BuildRound({"sun", "cat"})});
  WaitForTile('c');
  // Forgets the first prompt, so that only a repeated one can end the next wait.
  Ear.Take();
  HurryTo("narr_cat_drag_the_tiles_prompt");
}

TEST_F(CarouselGame, AWordsLettersStandInTheMiddleOfThePierWithAsMuchRoomBetweenAnyTwo) {
  // A middle tile with three letters is wider than its neighbours, which tells equal gaps from
  // equal distances between centres.
  Begin({Changed(BuildRound({"cat"}), "/phonemes/cat/1/text", "are")});
  WaitForTile('c');
  std::vector<Bounds> tiles;
  for (auto& tile : Part("Ground")->GetAllBelow<SpinnertextTile>())
    tiles.push_back(tile->Owner().Get<Collider>()->WorldBounds());
  std::ranges::sort(tiles, {}, [](const Bounds& tile) { return tile.Min().x; });
  // The outer edges lie equally far from x = 0, so the row as a whole is centred.
  EXPECT_NEAR(tiles.front().Min().x, -tiles.back().Max().x, 1e-4);
  for (std::size_t i = 1; i < tiles.size(); ++i) EXPECT_NEAR(tiles[i].Min().x - tiles[i - 1].Max().x, 0.043, 1e-4);
}

TEST_F(CarouselGame, ATileSpeaksWhenTappedAndGoesHomeWhenDroppedBesideTheMascot) {
  Begin({BuildRound({"sun", "cat"})});
  auto tile = WaitForTile('c');
  // The second letter is not free before the first has landed, yet below it still speaks when
  // tapped.
  EXPECT_FALSE(GroundTile('a'));
  auto home = tile->RootPosition();
  TakeEvents();

  Finger.Tap(Ref(tile->Owner()));
  EXPECT_TRUE(Ear.Heard("voxling_phoneme_c"));
  Finger.Tap(Ref(GroundTile('a', /*isDraggable=*/false)->Owner()));
  EXPECT_TRUE(Ear.Heard("voxling_phoneme_a"));
  Finger.Drag(Ref(tile->Owner()), Vector2(200, 400));
  HurryTo("sfx_tile_home");
  Step(6, 0.1s);
  EXPECT_LT(glm::distance(tile->RootPosition(), home), 1e-4);

  // The finger is lost over the very point where the next drag succeeds, so it is the loss that
  // sends the tile home and not the place.
  Finger.Press(Ref(tile->Owner()));
  Finger.MoveTo(Vector2(780, 420));
  Finger.Lose();
  Step(6, 0.1s);
  EXPECT_LT(glm::distance(tile->RootPosition(), home), 1e-4);

  Finger.Drag(Ref(tile->Owner()), Vector2(780, 420));
  EXPECT_FALSE(tile->IsDraggableEnabled());
  EXPECT_EQ(_carousel->GetCurrentMascotTargets().front()->Tile(), tile);
  // The list is complete, so the tap on the "a" that still had to wait leaves no line in it.
  EXPECT_THAT(Told("", {"name", "object_value", "destination_object_name", "submit_type"}),
              ElementsAre(HasSubstr("tap c"), "drag_begin c", "drag_end home", "drag_begin c", "drag_end home",
                          "drag_begin c", "drag_end tile_shelf", "Hint"));
}

TEST_F(CarouselGame, TheSecondWrongTileOnASlotLeavesOnlyTheRightOneAndTheNextSlotBeginsAnew) {
  Begin({BuildRound({"sun", "cat", "pig", "hen"})});
  for (auto word : {"cat", "pig"}) Build(word);
  WaitForTile('h');
  TakeEvents();

  // The "v" is a distractor, while "e" belongs to the word but not to this slot. Both count as
  // wrong here.
  for (char wrong : {'v', 'e'}) Place(wrong);
  WaitForTile('h');
  EXPECT_TRUE(Ear.Heard("narr_h_to_the_carousel_prompt"));
  EXPECT_FALSE(GroundTile('v'));
  Place('h');
  Ear.Take();
  HurryTo("narr_hen_drag_the_tiles_prompt");
  // The first wrong tile on the second slot is told as WAF_1 again, so the count is kept for each
  // slot and not for the word.
  Place('w');
  Build("en");
  WaitForTile('s');

  auto told = Told("", {"feedback_name", "is_correct", "answer_value", "target_value", "score", "attempts"});
  // Events with none of these fields gave empty lines. They go first, so that the two reports of a
  // submit stand side by side for unique.
  std::erase(told, "");
  told.erase(std::unique(told.begin(), told.end()), told.end());  // a submit is told twice
  EXPECT_THAT(told, ElementsAre("false v h", "WAF_1", "false e h", "WAF_2", "true h h", "false w e", "WAF_1",
                                "true e e", "true n n", "0 3", "sun", "s"));
}

TEST_F(CarouselGame, ALetterWithAStarIsSilentAndOnlyTheWordIIsACapital) {
  Begin({Changed(BuildRound({"sun", "pig", "i"}), "/phonemes/pig/0/phoneme", "p*")});
  // The star is a mark in the data only: the sound id comes out as "p" without it, and the tile
  // stays mute when tapped.
  auto silent = WaitForTile('p');
  Finger.Tap(Ref(silent->Owner()));
  EXPECT_EQ(silent->SoundId, "p");
  EXPECT_FALSE(Ear.Heard("voxling_phoneme_p"));

  Build("pig");
  // The data has a small "i". The tile, the slot and the finished word must all show the capital.
  WaitForTile('I');
  EXPECT_EQ(_carousel->GetCurrentMascot()->FinalWordTile->Text, "I");
  EXPECT_EQ(_carousel->GetCurrentMascotTargets().front()->Text, "I");
}

// Finding a word

TEST_F(CarouselGame, TheFirstPressCountsOnceAndSetsTheRingGoing) {
  Begin({FindRound()});
  WaitForGo();
  int answers = 0;
  _carousel->OnCorrectAnswer.Add([&] { ++answers; });
  EXPECT_EQ(Part("Ring")->LocalAngles().y, 0);
  TakeEvents();

  Press();
  // Comes while the first press is still being dealt with and must not count as a second answer.
  Press();
  EXPECT_EQ(answers, 1);
  EXPECT_THAT(Told("", {"object_name", "is_interactable"}), ElementsAre("green_button true", "green_button false"));

  EXPECT_LT(_carousel->CurrentSpeed(), 30);
  StepFor(0.5s);
  // The tolerance spans 60 to 61.26. Measuring again half a second later shows that the ring has
  // settled there and is not just passing through.
  EXPECT_NEAR(_carousel->CurrentSpeed(), 60.63, 0.63);
  StepFor(0.5s);
  EXPECT_NEAR(_carousel->CurrentSpeed(), 60.63, 0.63);
  EXPECT_NEAR(Playing("music_carousel")->Pitch(), 1.36, 0.01);
}

TEST_F(CarouselGame, PracticeHoldsTheSpeedAndForgivesMissesButLaterTheSecondMissSlowsItDown) {
  Begin({FindRound()});
  WaitForGo();
  Hit(1);
  // Still practice, so the miss makes no sound, and it is missing from the submits checked at the
  // end.
  PressAt("cow");
  EXPECT_FALSE(Ear.Heard("sfx_miss"));

  std::vector<int> steps;
  // The first "cat" ends the practice with the speed still at step 2. The next raises it to 3, the
  // last of the four speeds, and the third cannot go higher. The first "cow" is let off and the
  // second takes the ring down to 2.
  for (auto word : {"cat", "cat", "cat", "cow", "cow"}) {
    PressAt(word);
    Step(12, 0.1s);
    WaitForButton();
    steps.push_back(_carousel->CurrentSpeedThreshold());
  }
  EXPECT_THAT(steps, ElementsAre(2, 3, 3, 3, 2));
  EXPECT_NEAR(_carousel->CurrentSpeed(), 60, 7.5);
  EXPECT_THAT(Told("SystemEvent_IdentifySubmit", {"is_correct"}), ElementsAre("true", "true", "false", "false"));
}

TEST_F(CarouselGame, AnIdleChildIsRemindedAndAPressCutsThatOff) {
  Begin({FindRound()});
  WaitForGo();
  TakeEvents();
  HurryTo("narr_cat_tap_the_button_prompt");
  EXPECT_THAT(JsonText(TakeEvents()), HasSubstr("IP_NarrItwTapTheButtonWhenYouSeeTheWordFormat"));
  // Makes sure that the reminder is still running, or its silence after the press would prove
  // nothing.
  ASSERT_TRUE(Playing("narr_cat_tap_the_button_prompt"));
  Press();
  EXPECT_FALSE(Playing("narr_cat_tap_the_button_prompt"));
}

TEST_F(CarouselGame, TwoQuickMissesEndTheBonusPhaseOnceAndThePhotosAreOfferedAgain) {
  Begin({FindRound()});
  WaitForGo();
  Hit(6);
  WaitForBonus();
  PressAt("cow");
  // Raised directly, because the second miss must arrive before the game has dealt with the first.
  // The closing line may then be heard only once.
  _carousel->OnWrongAnswer.Raise();
  WaitForPhotos();
  EXPECT_THAT(Ear.Take(), Contains("narr_you_did_it").Times(1));
  // Each pass waits for a fresh playing of the clip, so two passes prove the repetition.
  for (int time = 0; time < 2; ++time) HurryTo("narr_tap_the_photo");
}

TEST_F(CarouselGame, TheButtonDropsAPressDuringAPressAndAShowBeatsARunningHide) {
  Begin({FindRound()});
  WaitForGo();
  auto button = Button()->Get<RotateButton>();
  int presses = 0;
  button->OnButtonTapped.Add([&] { ++presses; });
  Finger.Tap(Button());
  // No time passes between the two taps, so the second falls into the first press and is dropped.
  Press();
  EXPECT_EQ(presses, 1);

  auto middle = ScriptedFinger::Uncovered(Button());
  // Each tap takes two frames of 0.1 seconds. The second one falls into the press begun by the
  // first, so together they raise the count from 1 to 2.
  for (int tap = 0; tap < 2; ++tap) {  // in slow frames
    The<Pointers>().Press(0, middle);
    Step(1, 0.1s);
    The<Pointers>().Release(0, middle);
    Step(1, 0.1s);
  }
  StepFor(0.3s);
  EXPECT_EQ(presses, 2);

  auto shown = Button()->Position();
  button->Hide(/*playSFX=*/false);
  // Called in the same frame as Hide. A second later the button must stand where it was, at full
  // height, with nothing left of the hiding.
  button->Show();
  StepFor(1s);
  EXPECT_EQ(Button()->Position(), shown);
  EXPECT_EQ(Button()->LocalScale().y, 1);
}

TEST_F(CarouselGame, APhotoWithoutACaptionStaysPlainAndDoesNotShowTheLastWord) {
  Begin({FindRound("cat"), FindRound("bus")});
  std::vector<bool> hasCaption;
  for (auto word : {"cat", "bus"}) {
    WaitForGo();
    EXPECT_FALSE(Part("Ring/Photo3")->IsActive());
    Hit(6, word);
    WaitForBonus();
    PressAt("cow");
    WaitForPhotos();
    // The "bus" round has no caption to load, which the error below confirms. A caption here would
    // be the "cat" left over from the first round.
    hasCaption.push_back(bool(Part("Ring/Photo3/Card/Caption")->Get<SpriteRenderer>()->Sprite));
    TapThroughPhotos();
  }
  WaitForEnd();
  EXPECT_THAT(hasCaption, ElementsAre(true, false));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Photo_Word_bus")));
}

// Its data

class CarouselData : public Host::Testing::HostTest {
 protected:
  static Shared<SpinnertextRoundDataPayload> Prepared(const Json& json) {
    // Goes through the JSON service, so the reading of the fields is tested along with Prepare.
    auto round = Make<JsonService>()->Deserialize<SpinnertextRoundDataPayload>(JsonText(json));
    round->Prepare(/*mascotCount=*/6);
    return round;
  }
};

TEST_F(CarouselData, AnActionIsAModeBehindAnOptionalTutorialPrefix) {
  auto tutorial = Prepared(Changed(FindRound(), "/action", "tutorial2_identify_word"));
  EXPECT_EQ(tutorial->GameplayMode(), GameMode::identify_word);
  EXPECT_TRUE(tutorial->IsTutorial());
  EXPECT_FALSE(Prepared(FindRound())->IsTutorial());
}

TEST_F(CarouselData, ARoundThatCouldNotBePlayedIsRefused) {
  // The cases are a mode in the wrong case, a prefix without a mode, no words, a word unlike its
  // key, no distractors, a word too long to build and a word without sounds.
  for (auto& round : {Changed(FindRound(), "/action", "Identify_Word"), Changed(FindRound(), "/action", "tutorial"),
                      Changed(FindRound(), "/words", Json::object()), Changed(FindRound(), "/words/cat", Word("cot")),
                      Changed(FindRound(), "/distractors", Json::object()), BuildRound({"cat", "plant"}),
                      Changed(BuildRound({"sun", "cat"}), "/phonemes/sun", Json::array())})
    EXPECT_THROW(Prepared(round), Exception) << round;
  // The long word does no harm here: six words are built, starting with the second, so "a" to "f"
  // fill the round and "plant" is not reached.
  EXPECT_NO_THROW(Prepared(BuildRound({"plant", "a", "b", "c", "d", "e", "f"})));
}

TEST_F(CarouselData, TheTargetRidesFirstAndOnceMoreButNeverBesideItself) {
  std::set<int> places;
  // The place is random. If the three places are equally likely, the chance that 40 draws miss one
  // of them is below one in a million.
  for (int draw = 0; draw < 40; ++draw) {
    Lines words;
    for (auto& word : Prepared(FindRound())->AllWords) words.push_back(word.Word);
    ASSERT_THAT(words, UnorderedElementsAre("cat", "cat", "dog", "cow", "pig", "hen"));
    EXPECT_EQ(words.front(), "cat");
    places.insert(std::find(words.begin() + 1, words.end(), "cat") - words.begin());
  }
  // Place 1 would be right beside the first target. So would place 5, since the six mascots ride
  // in a ring and the last is next to the first.
  EXPECT_THAT(places, ElementsAre(2, 3, 4));
}

TEST_F(CarouselData, BuildingBeginsWithTheSecondWordAndTakesNewDistractorsEveryOtherTime) {
  auto round = Prepared(BuildRound({"sun", "cat", "pig"}));
  Lines turns;
  // With fewer words than turns the words come round again: "cat", "pig", "sun", then "cat" once
  // more. Turns 0 and 1 use the first pair of distractors, 2 and 3 the second, 4 and 5 the third.
  for (int finished = 0; finished < WordsPerBuildRound; ++finished) {
    auto pair = round->DistractorsToBuild(finished);
    turns.push_back(round->KeyToBuild(finished) + " " + pair.at(0).Text + pair.at(1).Text);
  }
  EXPECT_THAT(turns, ElementsAre("cat jk", "pig jk", "sun vw", "cat vw", "pig yz", "sun yz"));
}

TEST_F(CarouselData, AShelfIsWiderOnlyForALongFirstOrLastSound) {
  using enum Mascot::TileLayoutGroup;
  // Length is counted in letters of a sound. "sh o ck" is long at both ends and still gets the
  // layout for a long first sound, while the long middle of "s ea t" changes nothing. Two sounds
  // get the default even with a long first one.
  for (auto [sounds, layout] : {std::pair("sh i p", MSS),
                                {"sh o ck", MSS},
                                {"d u ck", SSM},
                                {"s ea t", Default},
                                {"f r o g", SSSS},
                                {"sh e", Default}})
    EXPECT_EQ(Mascot::GetLayoutGroup(Split(sounds, ' ')), layout) << sounds;
}

TEST_F(CarouselData, OneOfItsActivitiesHasOlderAssets) {
  auto versions = Make<Sdk::GameVersionService>();
  for (auto id : {"44626", "45062", "45063", "45065", "45090", "50139", "50153"})
    EXPECT_EQ(versions->GetGameAssetsVersion(id), "v10") << id;
  // The odd one out in the middle of the range, so the version cannot be worked out from the size
  // of the number. An unknown activity gives no version.
  EXPECT_EQ(versions->GetGameAssetsVersion("45064"), "v9");
  EXPECT_EQ(versions->GetGameAssetsVersion("45091"), std::nullopt);
}

}  // namespace
