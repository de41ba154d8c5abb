/*
 * Plays the packed game with a simulated finger and clock, and checks what is heard, scored and
 * reported. Prepare sets the round data, Start launches the game, and the waits step frames until
 * a clip is heard or a state is reached. The board is looked up once in Start, but the creature
 * changes with the round, so WaitForLanes has to run before a round's first slide. Clips and
 * events pile up until they are taken, so a test takes them first where it wants to check just
 * what follows.
 */
#include "games/common/testing/PackedGameTest.h"
#include "games/sound-sleds/gameplay/TonesledGameplayController.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Tonesled;
using testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::Not,
    testing::UnorderedElementsAre;

namespace {

constexpr auto Instructions = "vo_narr1_drag_the_sound_to_the_lane_with_the_matching_letter";

// "m/m s t" is a round for m, with the distractors s and t; "k/c" among them has the sound c.
Json Rounds(const std::vector<std::string>& rounds) {
  Json all = Json::array();
  for (auto& round : rounds) {
    auto keys = Split(round, ' ');
    Json others = Json::array();
    for (std::size_t i = 1; i < keys.size(); ++i) {
      // A distractor without a slash splits into one part, which is front and back at once, so "s"
      // becomes the letter s with the phoneme s.
      auto parts = Split(keys[i], '/');
      others.push_back({{"letter", parts.front()}, {"phoneme", parts.back()}});
    }
    // A second set that is not to be dealt: were its z counted, "m/m s" would have three letters
    // and the AnEmptyLane case would not fail.
    auto unused = ParseJson(R"([{"letter": "z", "phoneme": "z"}])");
    all.push_back({{"target_key", keys[0]}, {"distractors", {{"letters", others}, {"another set", unused}}}});
  }
  return all;
}

class SoundSleds : public Ombrel::Testing::PackedGameTest {
 protected:
  void Prepare(const std::vector<std::string>& rounds, const std::string& flag = "") {
    Choose("six-sleds");
    GameData() = {{"round_data", Rounds(rounds)}};
    if (!flag.empty()) GameData()[flag] = true;
  }
  void Start() { _board = Play<TonesledGameplayController>()->Owner().GetBelow<TonesledBoard>(); }
  void Begin(const std::vector<std::string>& rounds, const std::string& flag = "") {
    Prepare(rounds, flag);
    Start();
    WaitForLanes();
  }

  double HurryTo(const std::string& clip) {
    // Clips heard earlier are dropped first; otherwise an old one could end the wait at once. What
    // is heard during the wait stays for the test to check.
    Ear.Take();
    return HurryUntil([&] { return Ear.Heard(clip); });
  }
  void WaitForLanes() {
    HurryTo("SFX_TokensRaise");
    // These 1.5 s outlast the intro, which for three lanes waits 3 * 0.1 s + 1 s = 1.3 s.
    Step(15, 0.1s);
    // The creature whose turn it is hangs below the drop point by now, so the one of the last
    // round is replaced here.
    _creature = _board->CenterDropPoint()->GetBelow<TonesledVoxling>();
  }
  void WaitForTurn() {
    HurryUntil([&] { return _creature->AllowInteractions; });
    Step(10, 0.1s);
  }
  void HurryToEnd() {
    HurryUntil([&] { return Session()->Outcome().has_value(); });
  }

  std::vector<Ref<TonesledToken>> Tokens() { return _board->Owner().GetAllBelow<TonesledToken>(); }
  // The lane after the target's, wrapping round: for a target in lane 2 it is (2 + 1) % 3 = 0.
  Ref<TonesledToken> WrongToken() { return Tokens()[(_board->TargetToken->LaneIndex + 1) % 3]; }
  void SlideTo(Ref<TonesledToken> token) { Finger.Drag(_creature, token); }
  void SlideRight() { SlideTo(_board->TargetToken); }
  void SlideWrong() {
    SlideTo(WrongToken());
    WaitForTurn();
  }
  float BoosterSpeed(const std::string& lane) {
    return _board->Owner().Find("Floor/Plan/" + lane + "/Booster")->Get<Animator>()->Speed;
  }
  bool IsAtLaunchSlot() { return _creature->RootPosition() == _board->Owner().Find("Queue/0")->Position(); }

  Ref<TonesledBoard> _board;
  Ref<TonesledVoxling> _creature;
};

// A whole game

TEST_F(SoundSleds, OneWrongLaneCostsItsTileAndTheWin) {
  Begin({"m/m s t", "s/s a m", "a/a t s", "t/t m a"});
  Json rounds = Json::array();
  std::vector<Ref<TonesledTile>> tiles;
  // Just the last of the four rounds gets a wrong slide, so three are right at the first attempt
  // and the final score is 3.
  for (int round = 0; round < 4; ++round) {
    if (round > 0) WaitForLanes();
    Json attempts = Json::array();
    if (round == 3) {
      attempts.push_back({{"letter", WrongToken()->Letter}});
      SlideWrong();
    }
    attempts.push_back({{"letter", _creature->Letter}});
    rounds.push_back({{"target_key", _creature->Letter + "/" + _creature->Letter}, {"attempts", attempts}});
    tiles.push_back(_creature->Tile);
    SlideRight();
  }

  HurryTo("SFX_TokensSink");
  WaitToHear("vo_narr1_keep_practicing");
  // try_emplace keeps the first frame in which a tile shows Lose. The tile of the failed round is
  // not among them, and the other three start about 6 frames apart, at 0, 6 and 12 from the first.
  std::map<std::string, int> frameOfLose;
  for (int frame = 0; frame < 30; ++frame, Step())
    for (auto& tile : tiles)
      if (tile->Animator->State().Is("Lose")) frameOfLose.try_emplace(tile->Letter, frame);
  ASSERT_EQ(frameOfLose.size(), 3u);
  for (int i : {0, 1, 2}) {
    EXPECT_EQ(tiles[i]->Owner().Parent(), _board->Owner().Find(Format("Lift/Row4/{0}/Seat", i)));
    EXPECT_NEAR(frameOfLose.at(tiles[i]->Letter) - frameOfLose.at(tiles[0]->Letter), 6 * i, 1);
  }

  HurryToEnd();
  EXPECT_EQ(Scoring()["rounds"], rounds);
  EXPECT_EQ(Session()->Outcome()->FinalScore, 3);
  auto ends = TakeEvents("UnitEnd_Round");
  ASSERT_EQ(ends.size(), 4u);
  EXPECT_EQ(std::pair(ends[2]["attempts"], ends[2]["scaffolding"]), std::pair(Json(1), Json(false)));
  EXPECT_EQ(std::pair(ends[3]["attempts"], ends[3]["scaffolding"]), std::pair(Json(2), Json(true)));
}

TEST_F(SoundSleds, QuittingKeepsOnlyTheFinishedRounds) {
  Begin({"m/m s t", "s/s a m"});
  SlideRight();
  WaitForLanes();
  SlideWrong();
  QuitInTheSecondRound();
}

TEST_F(SoundSleds, ALetterThatWasATargetBeforeGoesStraightToItsHolder) {
  Begin({"m/m s t", "m/m a s"});
  SlideRight();
  HurryTo("vo_narr1_chant_m");
  WaitForLanes();
  SlideRight();
  HurryTo("vo_narr1_whoa_way_to_go_you_won_the_game");
  EXPECT_THAT(Ear.Take(), Each(Not(testing::AnyOf("vo_narr1_chant_m", "vo_narr1_lets_try_another_one"))));
  EXPECT_TRUE(_creature->Tile->Correct);
}

struct Spoilt {
  const char* Name;
  std::vector<std::string> Rounds;
  const char* Error;
};
class SpoiltSoundSleds : public SoundSleds, public testing::WithParamInterface<Spoilt> {};

TEST_P(SpoiltSoundSleds, LeadToTheErrorPopupAndTheHub) {
  Prepare(GetParam().Rounds);
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(GetParam().Error)));
}

// 7 is no string, so the braces in SevenRounds call the vector's constructor with a count and a
// value and make seven equal rounds. AnEmptyLane has two letters, the target among them, for three
// lanes.
INSTANTIATE_TEST_SUITE_P(With, SpoiltSoundSleds,
                         testing::Values(Spoilt{"NoRounds", {}, "has no rounds"},
                                         Spoilt{"NoSlash", {"m s t"}, R"(key "m" has no "/")"},
                                         Spoilt{"AnEmptyLane", {"m/m s"}, "fewer letters than there are lanes"},
                                         Spoilt{"SevenRounds", {7, "m/m s t"}, "no room for 7 rounds"},
                                         Spoilt{"NoAnimal", {"7/s m t"}, R"("7" has no animal)"}),
                         [](auto& info) { return info.param.Name; });

TEST_F(SoundSleds, ALineThatIsMissingInAFeedbackBringsTheErrorPopup) {
  // The round itself starts as usual; the missing line is first needed for the feedback to the
  // wrong slide.
  Begin({"a/ay s t"});
  SlideTo(WrongToken());
  Step(40, 0.1s);
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("Game failed to load")));
}

// The board

TEST_F(SoundSleds, TheTargetIsAlwaysDealtAndNeverMistakenForALetterOfTheSameSound) {
  // The nine letters are more than the three lanes can take. The distractor k has the sound c as
  // well, so a target looked up by its sound alone could turn out to be k.
  Begin({"c/c k/c s a t m n o p"});
  auto round = GameContainer().Resolve<TonesledGameDataPayload>()->RoundData.front();
  std::set<int> lanes;
  // The lanes are dealt at random; with a fair shuffle the chance that 30 deals leave some lane
  // without the target is about 1 in 64,000.
  for (int deal = 0; deal < 30; ++deal) {
    _board->SetupRound(*round, _creature);
    Lines letters;
    for (auto& token : Tokens()) letters.push_back(token->Letter);
    EXPECT_THAT(letters, UnorderedElementsAre("c", "k", "s"));
    EXPECT_EQ(_board->TargetToken->Letter, "c");
    lanes.insert(_board->TargetToken->LaneIndex);
  }
  EXPECT_EQ(lanes.size(), 3u);
}

TEST_F(SoundSleds, BetweenTwoLanesTheEarlierIsMeant) {
  Begin({"m/m s t"});
  // The middle lane is at x = 0, so half of the first lane's x is as far from the one as from the
  // other. The 5s in y and z below show that these do not count.
  float between = Tokens()[0]->Owner().Position().x / 2;
  EXPECT_EQ(_board->GetClosestToken({between, 0, 0}), Tokens()[0]);
  EXPECT_EQ(_board->GetClosestToken({between + 0.001f, 5, 5}), Tokens()[1]);
}

TEST_F(SoundSleds, ATokenSaysItsNameUnlessItIsLockedOrHasTwoLetters) {
  Begin({"m/m sh t"});
  TakeEvents();
  Ear.Take();
  // Three taps and the one on the locked target give four events, but only m and t are heard,
  // since sh has two letters. The lanes are shuffled, so the clips are compared in no order.
  for (auto& token : Tokens()) Finger.Tap(token);
  _board->ToggleTokensTappable(false);
  Finger.Tap(_board->TargetToken);

  EXPECT_THAT(Ear.Take(),
              UnorderedElementsAre("SFX_TokenTap", "vo_narr1_letter_m", "SFX_TokenTap", "vo_narr1_letter_t"));
  auto taps = TakeEvents();
  ASSERT_EQ(taps.size(), 4u);
  EXPECT_EQ(taps[3]["object_name"], "letter_tile_m");
  EXPECT_EQ(taps[3]["object_value"], "/m/");
  EXPECT_EQ(taps[3]["is_interactable"], false);
}

// The creature

TEST_F(SoundSleds, TheBoosterFollowsTheFingerAndBesideTheLanesTheCreatureGoesHome) {
  Begin({"m/m s t"});
  TakeEvents();
  Finger.Press(_creature);
  Finger.MoveTo(Tokens()[0]);
  StepFor(0.5s);
  // After 0.5 s at 5 per second the speed would be 2.5, but it is held at 1.5.
  EXPECT_EQ(BoosterSpeed("Left"), 1.5f);
  Finger.MoveTo(Tokens()[2], 1);
  StepFor(0.1s);
  // In 0.1 s the speeds change by 5 * 0.1 = 0.5: the left one falls from 1.5 to 1, the right one
  // rises from 0 to 0.5.
  EXPECT_NEAR(BoosterSpeed("Left"), 1, 0.1);
  EXPECT_NEAR(BoosterSpeed("Right"), 0.5, 0.1);

  Finger.MoveBy({350, 0});
  Finger.Release();
  StepFor(1s);
  EXPECT_EQ(BoosterSpeed("Right"), 0);
  EXPECT_TRUE(IsAtLaunchSlot());
  auto events = TakeEvents();
  ASSERT_EQ(events.size(), 2u);
  EXPECT_EQ(events[1]["object_name"], "voxling_m");
  EXPECT_EQ(events[1]["destination_object_name"], "home");
}

TEST_F(SoundSleds, ACreatureWhoseTouchIsLostOverALaneGoesHome) {
  Begin({"m/m s t"});
  TakeEvents();
  Finger.Press(_creature);
  Finger.MoveTo(WrongToken());
  StepFor(0.5s);
  // A lost touch is not a release: though the finger is over a lane, nothing launches, and a later
  // slide still works.
  Finger.Lose();
  StepFor(1s);
  EXPECT_TRUE(IsAtLaunchSlot());
  EXPECT_FALSE(Ear.Heard("SFX_VoxlingLaunch"));
  EXPECT_EQ(TakeEvents().back()["destination_object_name"], "home");
  SlideRight();
  HurryTo("SFX_CorrectAnswer");
}

TEST_F(SoundSleds, TheRightSlideStopsAtItsTokenEvenIfALongFrameJumpsPastIt) {
  Begin({"m/m s t"});
  SlideRight();
  WaitToHear("SFX_VoxlingLaunch");
  // Long frames can skip the moment when the creature is at its token; the 1 ms frame then gives
  // the game one more update with hardly any time passing.
  Step(1, 0.3s);
  Step(1, 0.25s);
  Step(1, 1ms);
  EXPECT_TRUE(Ear.Heard("SFX_CorrectAnswer"));
}

TEST_F(SoundSleds, EveryColourOfACreatureHasItsLaneLights) {
  Begin({"m/m s t"});
  auto lights = GameContainer().Resolve<IDiscoLightUpdateService>();
  // A time above zero means that the colour has a pattern for the lane; the colour that fails is
  // printed.
  for (auto color : {"red", "blue", "teal", "yellow", "green", "pink", "purple", "orange"})
    EXPECT_GT(lights->StartTargetGroupWithNewLanePattern(2, color), 0s) << color;
}

TEST_F(SoundSleds, TheMenuHoldsASlideAlsoAfterASecondPress) {
  Begin({"m/m s t"});
  SlideTo(WrongToken());
  WaitToHear("SFX_VoxlingLaunch");
  StepFor(0.2s);
  OpenMenu();
  // The second press must not undo the pause, and one answer must be enough to end it.
  OpenMenu();
  auto place = _creature->RootPosition();
  StepFor(2s);
  EXPECT_EQ(_creature->RootPosition(), place);
  EXPECT_TRUE(_board->TrailParticle()->IsPaused());

  AnswerMenu(/*quits=*/false);
  EXPECT_TRUE(_creature->Animator->IsEnabled());
  EXPECT_TRUE(_board->TrailParticle()->IsPlaying());
  WaitForTurn();
  EXPECT_TRUE(IsAtLaunchSlot());
}

// Help

TEST_F(SoundSleds, TheThirdWrongLaneLeadsToAWalkThroughThatTakesNoOtherLane) {
  Begin({"m/m s t"});
  SlideWrong();
  SlideWrong();
  SlideTo(WrongToken());
  HurryUntil([&] { return _creature->AllowInteractions; });
  EXPECT_TRUE(Ear.Heard("vo_narr1_tap_to_hear_this_sound"));
  Finger.Tap(_creature);
  WaitForTurn();
  EXPECT_FALSE(Ear.Heard("vo_narr1_lets_find_it"));

  // During the walk-through a wrong lane sends the creature home and is not counted: three wrong
  // attempts and the right one make the four scored below.
  SlideTo(WrongToken());
  StepFor(1s);
  EXPECT_TRUE(IsAtLaunchSlot());
  EXPECT_TRUE(Legacy<IHelpingHandService>()->IsVisible());
  EXPECT_FALSE(_board->TargetToken->AllowTaps);

  SlideRight();
  HurryToEnd();
  Lines told;
  for (auto& event : TakeEvents())
    for (auto field : {"submit_type", "feedback_name"})
      if (event.contains(field)) told.push_back(event[field]);
  EXPECT_THAT(told, ElementsAre("Normal", "WAF_UhOh", "Normal", "WAF_OopsTryAgain", "Normal",
                                "WAF_UhOhLetsDoThisTogether", "Hint"));
  EXPECT_EQ(Scoring()["rounds"][0]["attempts"].size(), 4u);
}

TEST_F(SoundSleds, AGuidedFirstRoundScoresAsAHintAndAQuickChildIsNotPromptedAfterIt) {
  Begin({"m/m s t"}, "force_mechanical_tutorial");
  WaitForTurn();
  Finger.Tap(_creature);
  HurryTo("vo_narr1_drag_the_sound_to_this_lane");
  // HurryTo clears what was heard, so the check for the prompt below is about the time after this
  // slide.
  SlideRight();
  HurryTo("vo_narr1_whoa_way_to_go_you_won_the_game");
  EXPECT_FALSE(Ear.Heard("vo_narr1_drag_the_sound_to_this_lane"));
  EXPECT_THAT(Told("SystemEvent_Submit", "submit_type"), ElementsAre("Hint"));
}

TEST_F(SoundSleds, AnIdleChildIsPromptedUntilItTouchesTheCreature) {
  Begin({"m/m s t"});
  HurryTo(Instructions);
  EXPECT_THAT(Told("SystemEvent_InactivityPrompt", "prompt_name"), ElementsAre(std::string("IP_") + Instructions));
  // A touch starts the wait anew, so the next prompt comes about 10 s later.
  Finger.Tap(_creature);
  EXPECT_NEAR(HurryTo(Instructions), 10, 0.2);
}

// The teaching

TEST_F(SoundSleds, EachLetterIsTaughtOnceWhenItsTurnHasComeAndXByItsEnding) {
  Prepare({"x/x s t", "x/x m t"}, "should_teach_phonemes");
  Start();
  HurryTo("vo_narr1_here_is_the_letter_x");
  EXPECT_THAT(Ear.Take(), Each(Not(HasSubstr("welcome"))));
  auto token = The<Scenes>().Find<TonesledTeachingToken>();
  Finger.Tap(token);
  HurryTo("vo_narr1_tap_to_find_out_what_animal_ends_with_the_sound_x");
  HurryUntil([&] { return token->AllowTaps; });
  EXPECT_TRUE(token->IsShowingLetter);

  Finger.Tap(token);
  HurryTo("vo_narr1_alright_lets_play_the_game");
  // Both rounds have the target x, yet the chorus and the two chants come once before the game
  // begins.
  EXPECT_THAT(Ear.Take(), ElementsAre("vo_animal_chorus_x", "vo_narr1_chant_x", "vo_narr1_say_it_with_me",
                                      "vo_narr1_chant_x", "vo_narr1_alright_lets_play_the_game"));
  Step(11, 0.1s);
  EXPECT_FALSE(token);
}

TEST_F(SoundSleds, TheTeachingGoesOnWithoutItsChant) {
  Prepare({"m/m s t"}, "should_teach_phonemes");
  Start();
  // The audio keys are in the container only after Start. The {0} becomes the letter, so the clip
  // asked for is no_chant_m, which does not exist; the error is logged and the teaching goes on.
  GameContainer().Resolve<TonesledAudio>()->ChantX = "no_chant_{0}";
  HurryUntil([&] { return Legacy<IHelpingHandService>()->IsVisible(); });
  Finger.Tap(The<Scenes>().Find<TonesledTeachingToken>());
  HurryTo("vo_narr1_alright_lets_play_the_game");
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("no_chant_m")));
}

TEST_F(SoundSleds, ItsActivitiesHaveItsVersions) {
  auto versions = Make<Sdk::GameVersionService>();
  for (auto id : {"43243", "44612", "44625", "49765"}) EXPECT_EQ(versions->GetGameCodeVersion(id), "1.0");
  EXPECT_EQ(versions->GetGameCodeVersion("44613"), std::nullopt);
}

}  // namespace
