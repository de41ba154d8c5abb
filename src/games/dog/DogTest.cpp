/*
 * Plays whole lessons of the dog through a simulated finger and judges them by what is heard,
 * logged, scored and shown. A round runs in a fixed order: the dog opens its mouth, `Feed` drags a
 * bone there, the creatures become draggable, and `Answer` fills boxes and submits. The helpers
 * wait for a sound or a state before they act, so a test reads as a list of the child's moves.
 * `DogWorldTest` builds a second world beside a running game, to time its pieces and spoil its
 * data.
 */
#include "games/common/testing/PackedGameTest.h"
#include "games/dog/single-guided/PracticeGameplayController.h"
#include "host/physics/Physics.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr auto SingleSound = "dog-middle-sound", WholeWord = "dog-whole-word";

// A lesson of the dog with rounds of the test's own, played at ten frames a second.
class DogTest : public Ombrel::Testing::PackedGameTest {
 protected:
  // Its word is one that the lesson has sounds for, whatever its phonemes: "d a d".
  static Json Round(const std::string& word, std::string_view phonemes) {
    // The phonemes are split at the spaces and put between slashes, so "k a t" becomes "/k/",
    // "/a/", "/t/". Positions count from 0, which makes 1 the middle sound.
    return {{"action", "isolate_medial"}, {"word", word}, {"phonemes", Slashed(Split(phonemes, ' '))}, {"position", 1}};
  }
  static Json Cat() { return Round("cat", "k a t"); }
  static Json Sun() { return Round("sun", "s u n"); }

  // Kept apart from `Start` so that a test can change the settings in between, before the level is
  // played.
  void Prepare(const std::string& lesson, std::vector<Json> rounds) {
    Choose(lesson);
    GameData()["round_data"] = rounds;
  }
  void Start() { Game = Play<AnyLevel>(); }
  void Start(const std::string& lesson, std::vector<Json> rounds) {
    Prepare(lesson, std::move(rounds));
    Start();
  }

  // These give the seconds that have passed.
  double UntilDone(const IPromise<>& promise) {
    // A failed promise ends the wait as well, so the tests that expect a failure can use this too.
    return HurryUntil([&] { return promise->State() != PromiseState::Pending; });
  }
  double UntilHeard(const std::string& clip) {
    // Forgets the sounds so far, so a clip counts only if it is heard from now on. Waiting for one
    // that has already begun would miss it.
    Ear.Take();
    return HurryUntil([&] { return Ear.Heard(clip); });
  }
  double UntilEnd() {
    return HurryUntil([&] { return Game->HasEnded(); });
  }

  IGameWorldController& World() { return Game->World(); }
  Vector2 OnScreen(Vector3 point) { return Vector2(Find<Camera>("Camera")->WorldToScreen(point)); }
  Vector2 At(const std::string& name) { return OnScreen(Find(name)->Position()); }
  Vector2 Box(int box) { return At(Format("Box{0}", box)); }
  // Far enough from the middle box that a creature dropped here is reported as sent "home".
  Vector2 Floor() { return At("Box1") - Vector2(0, 260); }

  Bone TopBone() {
    UntilHeard("sfx_DogHeadTurnMouthOpen");
    auto bone = World().Bones().GetTopIdleBone();
    // The open mouth does not mean that the bone can be taken yet, and a drag on a locked bone
    // would do nothing.
    HurryUntil([&] { return bone->IsDraggableEnabled(); });
    return bone;
  }
  void Feed() {
    Finger.Drag(OnScreen(TopBone()->Position()), At("DogMouth"));
    UntilHeard("sfx_DogBoneChew");
  }
  // Once the game lets it.
  void Move(const Creature& voxling, Vector2 to) {
    // Creatures are locked at times, such as during feedback, and a drag made then would be lost.
    // The pause after the drag lets the creature settle before the next move.
    HurryUntil([&] { return voxling->IsDraggableEnabled(); });
    Finger.Drag(OnScreen(voxling->CenterPosition()), to);
    Pass(0.6s);
  }
  void Move(const std::string& sound, int box) { Move(World().GetVoxlingBySound(sound), Box(box)); }
  void Touch(const std::string& sound) { Finger.Tap(OnScreen(World().GetVoxlingBySound(sound)->CenterPosition())); }
  void Submit() { Finger.Tap(Find("CheckButton")); }
  void UntilTurn() {
    HurryUntil([&] {
      // One draggable creature is enough, because under the helping hand others stay locked
      // through the child's turn.
      return std::ranges::any_of(World().Voxlings().GetAllVoxlings(),
                                 [](auto& each) { return each->IsDraggableEnabled(); });
    });
  }
  // Into the boxes that the sounds stand for; "-" leaves one as it is.
  void Answer(std::string_view sounds) {
    UntilTurn();
    for (int box = 0; auto& sound : Split(sounds, ' ')) {
      // The box number goes up for "-" as well: "- - n" passes boxes 0 and 1, puts "n" into box 2
      // and submits.
      if (sound != "-") Move(sound, box);
      ++box;
    }
    Submit();
  }

  static Json Column(const std::vector<Json>& events, const std::string& field) {
    auto column = Json::array();
    // Events without the field are skipped, so a column can be shorter than the list of events,
    // and equal places in two columns need not belong to the same event.
    for (auto& event : events)
      if (event.contains(field)) column.push_back(event[field]);
    return column;
  }
  int CardsOnBoard() {
    float board = Find("CardHolder")->Position().x;
    auto words = The<Scenes>().FindAll<WorldLabel>();
    return std::ranges::count_if(words, [&](auto& word) { return word->Owner().Position().x > board - 0.1f; });
  }

  using AnyLevel = Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::GameplayController<>;
  Ref<AnyLevel> Game;
};

// The whole word

TEST_F(DogTest, TwoWordsOfThreeRightAtOnceWinTheLevel) {
  Start(WholeWord, {Cat(), Round("dog", "d o g"), Sun()});
  Feed();
  Answer("k t a");
  // The "k" of the first attempt is still in box 0, so moving the other two makes "k a t".
  Answer("- a t");
  Feed();
  Answer("d o g");
  Feed();
  Answer("s u n");
  HurryUntil([&] { return Find("LevelEnd")->IsActive(); });

  EXPECT_NEAR(UntilEnd(), 5, 0.15);
  EXPECT_TRUE(Ear.Heard("sfx_CelebrationLoop"));
  // Only a word that is right at the first attempt earns a card and a point. "cat" took two
  // attempts, which leaves "dog" and "sun".
  EXPECT_EQ(CardsOnBoard(), 2);
  EXPECT_EQ(Game->ScoreService->LevelScore(), 2);
  EXPECT_EQ(Session()->Outcome()->EndType, GameEndType::Complete);
  auto rounds = Scoring()["rounds"];
  ASSERT_EQ(rounds.size(), 3);
  EXPECT_EQ(rounds[0], ParseJson(R"({"word": "cat", "phonemes": ["/k/", "/a/", "/t/"], "action": 9, "position": 1,
    "attempts": [{"selected_phonemes": ["/k/", "/t/", "/a/"]}, {"selected_phonemes": ["/k/", "/a/", "/t/"]}]})"));
  EXPECT_EQ(rounds[1]["attempts"].size(), 1);
  EXPECT_EQ(rounds[2]["attempts"].size(), 1);
}

TEST_F(DogTest, TheAnswerFollowsTheBoxesUntilTheChildQuits) {
  Start(WholeWord, {Cat(), Round("dog", "d o g")});
  Feed();
  auto& rule = *Game->ValidityStrategy;
  Move("a", 0);
  // The box is taken, so "a" is pushed out: this one move is reported as a REMOVE and an ADD.
  Move("k", 0);
  Move("t", 1);
  Move("t", 2);
  Move("a", 1);
  EXPECT_TRUE(rule.AreVoxlingsReadyForSubmission());
  Move(World().GetVoxlingBySound("t"), Floor());
  EXPECT_FALSE(rule.AreVoxlingsReadyForSubmission());
  Move("t", 2);
  EXPECT_TRUE(rule.IsAnswerCorrect());

  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "actionevent_name"), Json({"ADD", "REMOVE", "ADD", "ADD", "MOVE", "ADD", "REMOVE", "ADD"}));
  // Eight entries as above, but of other events. The bone comes first, then the seven moves; the
  // "a" that was pushed out has no destination of its own. The single false below is the occupied
  // box that "k" went to.
  EXPECT_EQ(Column(events, "destination_object_name"),
            Json({"hound_mouth", "left_answer_box", "left_answer_box", "center_answer_box", "right_answer_box",
                  "center_answer_box", "home", "right_answer_box"}));
  EXPECT_EQ(Column(events, "destination_empty"), Json({true, true, false, true, true, true, true, true}));

  auto layer = World().Voxlings().GetAllVoxlings()[0]->Transform()->Layer();
  // The creatures' layer does not collide with itself while the game runs. The setting belongs to
  // the physics and not to the level, so quitting has to put it back.
  EXPECT_FALSE(The<Physics>().Collide(layer, layer));
  OpenMenu();
  AnswerMenu(/*quits=*/true);
  EXPECT_TRUE(The<Physics>().Collide(layer, layer));
  EXPECT_EQ(Session()->Outcome()->EndType, GameEndType::Cancel);
  // No answer was submitted, so the request lists no rounds.
  EXPECT_THAT(TakeLog(), Contains(testing::ContainsRegex(R"(Cancel Activity Request: .*"rounds": ?\[\])")));
  EXPECT_NEAR(HurryUntil([&] { return !HandBacks.empty(); }), 2, 0.35);
  EXPECT_EQ(HandBacks.front(), "cancel");
}

TEST_F(DogTest, TheThirdHelpLeadsThroughAWordThatHasASoundTwice) {
  Start(WholeWord, {Round("dog", "d a d"), Cat()});
  Feed();
  Answer("a d d");
  Answer("d d a");
  Answer("- d a");
  // The fourth answer is given with the helping hand and counts as "Hint", while the three wrong
  // ones before it are "Normal".
  Answer("- a d");
  // The dog turns again for the next round, by which time the events of this one have been sent.
  UntilHeard("sfx_DogHeadTurnMouthOpen");

  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "feedback_name"),
            Json({"DragSoundsInOrder", "ListenThenDragSoundsInOrder", "DragSoundsWithHelpingHand"}));
  EXPECT_EQ(Column(events, "submit_type"), Json({"Normal", "Normal", "Normal", "Hint"}));
  EXPECT_EQ(Column(events, "scaffolding"), Json({true}));
  EXPECT_EQ(std::ranges::count(Column(events, "actionevent_name"), "AUTOREMOVE"), 3);
}

TEST_F(DogTest, ABoneThatMissesIsReportedAndCanBeTappedAfterwards) {
  Start(WholeWord, {Cat(), Sun()});
  auto bone = TopBone();
  TakeLog();
  Finger.Drag(OnScreen(bone->Position()), Box(2));
  // After the miss the bone goes back to its place and is locked on the way.
  HurryUntil([&] { return bone->IsDraggableEnabled(); });
  Finger.Tap(OnScreen(bone->Position()));

  auto events = TakeEvents("PlayerAction_Interact");
  EXPECT_EQ(Column(events, "name"), Json({"drag_begin", "drag_end", "touch_tap"}));
  // Neither the beginning of the drag nor the tap has a destination, so the column has one entry
  // for three events.
  EXPECT_EQ(Column(events, "destination_object_name"), Json({"home"}));
}

class LostTouchTest : public DogTest, public testing::WithParamInterface<const char*> {};

TEST_P(LostTouchTest, SendsBoneAndCreatureHomeFromTheirGoals) {
  auto loseAt = [&](Vector3 from, Vector2 to) {
    Finger.Press(OnScreen(from));
    Finger.MoveTo(to);
    // The touch is lost over the goal and not released there, so it must not count as a drop.
    Finger.Lose();
  };
  Start(GetParam(), {Cat(), Sun()});
  auto bone = TopBone();
  // Clears what was heard so far, so that the check for chewing below covers the lost touch alone.
  Ear.Take();
  loseAt(bone->Position(), At("DogMouth"));
  HurryUntil([&] { return bone->IsDraggableEnabled(); });
  EXPECT_FALSE(Ear.Heard("sfx_DogBoneChew"));
  Finger.Drag(OnScreen(bone->Position()), At("DogMouth"));
  UntilHeard("sfx_DogBoneChew");

  UntilTurn();
  auto voxling = World().GetVoxlingBySound("a");
  loseAt(voxling->CenterPosition(), Box(1));
  EXPECT_FALSE(World().Goals().GetGoalOf(voxling));
  // The same creature, dropped properly, gets its goal: the lost touch has left it free to be
  // dragged again.
  Move(voxling, Box(1));
  EXPECT_TRUE(World().Goals().GetGoalOf(voxling));
}

INSTANTIATE_TEST_SUITE_P(, LostTouchTest, testing::Values(WholeWord, SingleSound));

TEST_F(DogTest, ATouchEndsAnIdlePromptAndGivesTheCardBack) {
  Start(WholeWord, {Cat(), Sun()});
  Feed();
  UntilHeard("narr_PutTheSoundsInOrder");
  EXPECT_FALSE(World().IsCardClickable());
  Ear.Take();
  // The touch cuts the prompt short. The word, which would be heard if the prompt went on, does
  // not come in the next five seconds.
  Touch("k");
  Pass(5s);
  EXPECT_FALSE(Ear.Heard("tile_word_cat"));

  Finger.Tap(At("Holder"));
  EXPECT_TRUE(Ear.Heard("tile_word_cat"));
  EXPECT_EQ(Column(TakeEvents(), "prompt_name"), Json({"IP_DragVoxling"}));
}

TEST_F(DogTest, AChildWhoseTapStopsTheQuestionIsStillPrompted) {
  Start(WholeWord, {Cat(), Sun()});
  Feed();
  UntilHeard("tile_word_cat");
  Touch("k");
  // Long enough for one idle prompt and too short for a second, as the list below must hold
  // exactly one.
  Pass(14s);
  EXPECT_EQ(Column(TakeEvents(), "prompt_name"), Json({"IP_DragVoxling"}));
}

TEST_F(DogTest, TheMenuHoldsTheWalkingCreaturesHoweverOftenItIsOpened) {
  Start(WholeWord, {Cat(), Sun()});
  Feed();
  // Catches the creatures while they are still on their way to their places.
  Pass(0.5s);
  OpenMenu();
  OpenMenu();
  auto walker = World().Voxlings().GetAllVoxlings()[0];
  auto place = walker->RootPosition();
  Pass(15s);
  EXPECT_EQ(walker->RootPosition(), place);

  // One answer has to undo both openings, or the child's turn would not come.
  AnswerMenu(/*quits=*/false);
  UntilTurn();
  EXPECT_TRUE(walker->View()->Animator->IsEnabled());
}

// A single sound

TEST_F(DogTest, TwoWrongSoundsBringTheHandAndCostTheCard) {
  Start(SingleSound, {Sun(), Cat()});
  Feed();
  Answer("s");
  Answer("- - n");
  UntilTurn();
  // After the second wrong sound the hand shows the way, and a creature with a wrong sound can no
  // longer be dragged. The "u" still can, and its submission counts as "Hint".
  EXPECT_TRUE(World().HelpingHand().IsVisible());
  EXPECT_FALSE(World().GetVoxlingBySound("s")->IsDraggableEnabled());
  Answer("- u");
  UntilHeard("sfx_DogHeadTurnMouthOpen");

  auto events = TakeEvents();
  EXPECT_EQ(Column(events, "feedback_name"), Json({"ListenThenDragSound", "DragSoundWithHelpingHand"}));
  EXPECT_EQ(Column(events, "feedback_level"), Json({1, 2}));
  EXPECT_EQ(Column(events, "submit_type"), Json({"Normal", "Normal", "Hint"}));
  // Looks for the event by its trigger type; one without that field gives null, which does not
  // match.
  auto end = std::ranges::find(events, "UnitEnd_Round", [](auto& each) { return each["trigger_type"]; });
  ASSERT_NE(end, events.end());
  EXPECT_EQ(Json({(*end)["score"], (*end)["attempts"], (*end)["scaffolding"]}), Json({0, 3, true}));
  // The right sound came at the third attempt, so the round scores 0 and its card does not reach
  // the board.
  EXPECT_EQ(CardsOnBoard(), 0);
}

TEST_F(DogTest, TheOtherBoxesFillAlsoWithASoundThatComesTwice) {
  Start(SingleSound, {Round("sun", "d d a"), Cat()});
  Feed();
  Answer("- d");
  UntilHeard("voxlings_slow_sun");
  // The child placed one "d" in the middle. The game adds the other "d" and the "a" itself, and
  // must not take the placed creature twice.
  EXPECT_THAT(World().GetVoxlingPlacedPhonemes(), ElementsAre("/d/", "/d/", "/a/"));

  UntilEnd();  // with no creature of an earlier round to celebrate
  EXPECT_TRUE(Ear.Heard("narr_WonTheGame"));
}

TEST_F(DogTest, AQuickChildIsNotPromptedDuringTheFeedback) {
  Start(SingleSound, {Sun(), Cat()});
  Feed();
  UntilTurn();
  auto pushedOut = World().GetVoxlingBySound("s");
  // Drags at once, without the pause that `Move` makes, so "u" pushes "s" out of the middle box
  // and the answer is submitted straight after.
  Finger.Drag(OnScreen(pushedOut->CenterPosition()), Box(1));
  Finger.Drag(OnScreen(World().GetVoxlingBySound("u")->CenterPosition()), Box(1));
  Submit();
  UntilHeard("voxlings_slow_sun");
  // Though pushed out a moment ago, "s" now stands in a box of its own, as the other boxes fill up
  // after a right answer, and it is locked there.
  EXPECT_EQ(pushedOut->State(), VoxlingState::Placed);
  EXPECT_FALSE(pushedOut->IsDraggableEnabled());

  UntilEnd();
  EXPECT_EQ(Column(TakeEvents(), "prompt_name"), Json::array());
}

TEST_F(DogTest, TheNarratorGivesWayToACreatureThatIsTouched) {
  Start(SingleSound, {Sun(), Cat()});
  Feed();
  UntilHeard("narr_DragItToTheBox");
  Touch("s");
  EXPECT_TRUE(Ear.Heard("voxling_phoneme_s"));
  // `Heard` tells that a clip has sounded, `Hears` that it is sounding now: the narrator was heard
  // but has stopped.
  EXPECT_FALSE(Ear.Hears("narr_DragItToTheBox"));
  Pass(14s);
  EXPECT_EQ(Column(TakeEvents(), "prompt_name"), Json({"IP_DragVoxling"}));
}

TEST_F(DogTest, AChildWhoseTapStopsTheCallToSubmitIsRemindedOfIt) {
  Start(SingleSound, {Sun(), Cat()});
  Feed();
  Move("u", 1);
  Touch("s");
  EXPECT_TRUE(World().IsCardClickable());
  Pass(14s);
  // With a sound in the box the reminder is to submit, and not to drag a creature as in the test
  // above.
  EXPECT_EQ(Column(TakeEvents(), "prompt_name"), Json({"IP_Submit"}));
}

TEST_F(DogTest, ATapLocksNoBoneAndTheSecondMissIsExplained) {
  Start(SingleSound, {Sun(), Cat()});
  auto bone = TopBone();
  Finger.Tap(OnScreen(bone->Position()));
  // Holding the first bone for a moment makes the search for the top idle bone give the next one.
  // The tap must have left that one draggable too.
  bone->SetState(BoneState::Held);
  auto other = World().Bones().GetTopIdleBone();
  bone->SetState(BoneState::Idle);
  EXPECT_TRUE(other != bone && other->IsDraggableEnabled());

  // The first miss brings the line about hunger, and the second brings the explanation.
  Finger.Drag(OnScreen(bone->Position()), Box(2));
  UntilHeard("narr_TheDogIsHungry");
  Finger.Drag(OnScreen(bone->Position()), Box(2));
  UntilHeard("narr_AllTheWay");
  HurryUntil([&] { return bone->IsDraggableEnabled(); });
  Finger.Drag(OnScreen(bone->Position()), At("DogMouth"));
  EXPECT_FALSE(bone->IsDraggableEnabled());
}

TEST_F(DogTest, MissingLinesHoldNoRoundUp) {
  Prepare(SingleSound, {Sun(), Cat()});
  ControllerSettings()["instruction_vo_keys"] = Json::object();
  // Makes the key for "u" into "lost_u", for which there is no clip. The error is logged, but the
  // round has to go on and score its point.
  ControllerSettings()["voxling_vo_keys"]["phoneme_format"] = "lost_{0}";
  Start();
  Feed();
  Answer("- u");
  UntilEnd();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("lost_u")));
  EXPECT_EQ(Game->ScoreService->LevelScore(), 1);
}

TEST_F(DogTest, ACardForWhichTheBoardHasNoRoomJustGoes) {
  Start(SingleSound, {Sun(), Cat()});
  // Fills the board with empty cards until it refuses one, so the card won below finds no slot.
  while (World().ScoreBoard().TryPlaceCard(nullptr)) {
  }
  Feed();
  Answer("- u");
  UntilEnd();
  EXPECT_THAT(TakeLog(LogLevel::Warning), Contains(HasSubstr("Card could not be placed on ScoreBoard.")));
  // The card that found no room is gone from the scene, and its label with it.
  EXPECT_THAT(The<Scenes>().FindAll<WorldLabel>(), testing::IsEmpty());
}

TEST_F(DogTest, ALevelOfOneRoundIsWonUnplayed) {
  Start(SingleSound, {Sun()});
  UntilEnd();
  EXPECT_TRUE(Ear.Heard("narr_WonTheGame"));
  EXPECT_EQ(Scoring()["rounds"], Json::array());
}

TEST_F(DogTest, ALostLevelCountsItsCardsAndEndsAsComplete) {
  // An empty list still starts the level, which ends as lost with no cards. A list that is absent
  // altogether fails the start, as tested further down.
  Start(SingleSound, {});
  UntilEnd();
  EXPECT_TRUE(Ear.Heard("narr_Earned_0"));
  EXPECT_EQ(Session()->Outcome()->EndType, GameEndType::Complete);
}

// What can't be played

TEST_F(DogTest, AWordOfFourSoundsBringsTheErrorPopup) {
  // Four phonemes where the world has room for three. The level starts and the dog can be fed, and
  // the failure comes only when the creatures are to be made.
  Start(WholeWord, {Round("sun", "s t u n"), Cat()});
  Feed();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("mismatching number of spawn areas")));
}

TEST_F(DogTest, SoDoesAStartWithoutRounds) {
  Choose(WholeWord);
  GameData().erase("round_data");
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Game Failed to start failed.")));
}

TEST_F(DogTest, SoDoesAMissingMaterial) {
  Choose(WholeWord);
  RemoveItems(HomeScene(), [](auto& name) { return name == "CardMaterial"; });
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Could not load CardMaterial")));
}

// A second world, which no level drives, beside that of a running game.
class DogWorldTest : public DogTest {
 protected:
  // The running game supplies the content set and the sound keys, while the world data is loaded
  // afresh. Tests can then change it without touching the first world.
  DogWorldTest() {
    Start(WholeWord, {Cat(), Sun()});
    auto contentSet = Game->Entity()->Scene()->ScenePayload()->ContentSets.front();
    auto data = GameContainer().Resolve<Sdk::IContentLoadingService>()->LoadAndDeserializeJson<GameWorldData>(
        contentSet, "DogWorldData");
    UntilDone(data);
    Supplies = {.Data = data->Value(), .ContentSet = contentSet, .SFXKeys = Game->Settings->SFXKeys};
  }

  IPromise<> Build(IGameWorldController::Supplies supplies) {
    Second = Make<IGameWorldController>();
    // `Setup` uses the injected services, so the injection has to come first.
    GameContainer().Injector().Inject(Second);
    auto built = Second->Setup(Game->Owner(), Game->Entity()->Scene(), std::move(supplies));
    UntilDone(built);
    return built;
  }

  IGameWorldController::Supplies Supplies;
  Injected<IGameWorldController> Second;
};

TEST_F(DogWorldTest, ItsPiecesKeepTheirTimesAndPlaces) {
  Build(Supplies);
  // The first child is the dog of the running game, and the second belongs to the world built
  // here.
  auto dog = Find("DogSpawn")->Child(1);
  EXPECT_FALSE(dog->IsActive());
  // At ten frames a second a time can be a frame of 0.1 out, which the tolerance covers; the
  // longer wait for the bones is given two.
  EXPECT_NEAR(UntilDone(Second->WalkDogToRestPosition()), 4, 0.11);
  EXPECT_EQ(dog->Position(), Find("DogRest")->Position());
  EXPECT_NEAR(UntilDone(Second->GenerateBones(3)), 6.4, 0.21);

  auto fed = Second->Bones().GetTopIdleBone();
  fed->SetState(BoneState::FeedReady);
  EXPECT_NEAR(UntilDone(Second->ConsumeBoneInDogMouth(fed)), 0.5, 0.11);
  EXPECT_LT(glm::distance(fed->Position(), dog->Find("Rig/Swallow")->Position()), 1e-4);

  auto thrown = Second->Bones().GetTopIdleBone();
  auto itsPlace = thrown->Position();
  Second->MoveBoneToScreenPosProjectedOnDefaultPlane(thrown, Box(2));
  UntilDone(Second->ReturnBoneToSpawnRegion(thrown));
  // A returned bone ends 0.01 above the place it was taken from.
  EXPECT_LT(glm::distance(thrown->Position(), itsPlace + Vector3(0, 0.01, 0)), 1e-4);

  Second->GenerateCard("pig", nullptr);
  UntilDone(Second->MoveCardToRoundEndPosition(0.2s));
  // The new card was added to the game's object last, so it is the last child.
  auto card = Game->Owner().Children().back();
  EXPECT_EQ(card->GetBelow<WorldLabel>()->Text(), "pig");
  EXPECT_LT(glm::distance(card->Position(), Find("Slot_01")->Position()), 1e-4);
}

TEST_F(DogWorldTest, ItNamesWhatItMisses) {
  const std::pair<std::function<void(GameWorldData&)>, std::string> cases[] = {
      {[](auto& data) { data.NewCameraPath = "Lost"; }, "Camera transform not found. Exiting."},
      {[](auto& data) { data.LevelEndAreaData.LevelEndAreaGoPath = "Lost"; },
       "Level-end transform not found. Exiting."},
      {[](auto& data) { data.DogData.DogViewData.VoxlingGoalPositionPaths.clear(); },
       "No goal hitboxes set for voxlings. Exiting."},
      {[](auto& data) { data.DogData.DogViewData.BoneGoalHitboxPath = "Lost"; }, "Hitbox not found. Exiting."},
      {[](auto& data) { data.LevelEndAreaData.RoundEndPosition = "Lost"; }, "Round end position not found. Exiting."}};
  for (auto& [spoil, message] : cases) {
    // Each case spoils a fresh copy, so one fault does not carry over to the next and the expected
    // message is the first to come up.
    auto supplies = Supplies;
    spoil(supplies.Data);
    EXPECT_EQ(Build(supplies)->Error().Message(), message);
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr(message)));
  }
}

TEST_F(DogTest, ASlowWordWithoutAProfileOfItsOwnTakesABuiltInOne) {
  auto data = Make<GameDataService>();
  // The first table leads from a word to a blend value and the second from that value to its
  // intervals: "cat" gives 1, and 1 gives 0.1, 0.2, 0.3. "dog" is in neither and falls back to a
  // built-in profile.
  data->SetElongatedWordBlendValues({{{"cat", 1}}, {{1, {0.1f, 0.2f, 0.3f}}}});
  auto intervalsOf = [&](const std::string& word) {
    // `value` throws if there are no intervals, so a word without a profile fails the test and is
    // not read as an empty list.
    return data->GetElongatedSequencePhonemeIntervals(data->GetElongatedSequenceBlendValue(word)).value();
  };
  EXPECT_THAT(intervalsOf("cat"), ElementsAre(0.1f, 0.2f, 0.3f));
  EXPECT_THAT(intervalsOf("dog"), ElementsAre(0.5f, 0.8f, 0.65f));
  EXPECT_FALSE(data->GetElongatedSequencePhonemeIntervals(6));
}

}  // namespace
