/*
 * Plays the packed bumper cars game from launch to hand-back and checks what a child sees and
 * hears and what the hub receives. The fixture prepares the round data, starts the game and waits
 * until Nibbet takes input; the tests then tap cars by their letters and step the time on. Rounds
 * may come in either order, so tests with two rounds find out which one is on from the letters of
 * the cars. Some tests go below the game and drive single cars, or ask a payload or service
 * directly.
 */
#include "games/bumper-cars/gameplay/JostleblocksGameplayController.h"
#include "games/common/testing/PackedGameTest.h"
#include "host/window/Screen.h"
#include "legacy/sdk/lifecycle/GameVersionService.h"
#include "sample/lessons/Lessons.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Jostleblocks;
using testing::Contains, testing::Each, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not,
    testing::StartsWith, testing::UnorderedElementsAre;

namespace {

using Car = Ref<JostleblocksCar>;

constexpr auto Instructions = "narr_tap_all_of_the_tiles_that_have_the_letter";
constexpr auto TwoRounds = R"([{"target_key": "s", "distractors": {"first": ["a", "m"], "second": ["x"]}},
                               {"target_key": "b", "distractors": {"first": ["d"]}}])";
// One target key and two distractors make five cars, as each round has three cars with the target.
constexpr auto OneRound = R"([{"target_key": "s", "distractors": {"first": ["a", "m"]}}])";

class BumperCars : public Ombrel::Testing::PackedGameTest {
 protected:
  // Has to run before the launch, which reads this data. Tests of a faulty game call it alone,
  // because `Begin` would wait for input that such a game doesn't reach.
  void Prepare(std::string_view rounds, DifficultySetting difficulty = DifficultySetting::Easy) {
    Choose("slow-bumper-cars");
    GameData() = {{"difficulty_setting", static_cast<int>(difficulty)}, {"round_data", ParseJson(rounds)}};
  }
  void Begin(std::string_view rounds, DifficultySetting difficulty = DifficultySetting::Easy) {
    Prepare(rounds, difficulty);
    // The arena stays the same for all rounds; its cars are looked up anew on each call of `Cars`.
    _arena = Play<JostleblocksGameplayController>()->Owner().GetBelow<JostleblocksArena>();
    WaitForGo();
  }
  void WaitForGo() {
    HurryUntil([&] { return _arena->Nibbet->AllowInteractions; });
    // Drops what was heard so far, so that later checks see only the sounds after the start of the
    // round.
    Ear.Take();
  }

  std::vector<Car> Cars() { return _arena->Owner().GetAllBelow<JostleblocksCar>(); }
  Lines Letters() {
    Lines letters;
    for (auto& car : Cars()) letters.push_back(car->Tile->Letter());
    return letters;
  }
  // Works because the rounds here have only s or b as targets and s isn't a distractor of the b
  // round.
  std::string Target() { return std::ranges::count(Letters(), "s") ? "s" : "b"; }
  Car Tap(const std::string& letter) {
    for (auto& car : Cars()) {
      // Cars that were tapped and stand still are passed over, so tapping one letter three times
      // finds three different cars.
      if (!car->IsDriving || car->Tile->Letter() != letter) continue;
      Finger.Tap(Ref(car->Owner()));
      return car;
    }
    // Ends the test with the letter in the message, where an empty reference would fail later and
    // less clearly.
    throw Exception("No car with that letter drives: " + letter);
  }
  void FindAll() {
    for (int found = 0; found < TargetsPerRound; ++found) Tap(Target());
  }

  std::vector<Vector3> Places() {
    std::vector<Vector3> places;
    for (auto& car : Cars()) places.push_back(car->Owner().Position());
    return places;
  }
  // `StepUntil` gives a number of frames, which the length of a frame turns into seconds.
  double SecondsUntil(const std::function<bool()>& condition) { return (StepUntil(condition) * Frame).count(); }

  Ref<JostleblocksArena> _arena;
};

// A whole game

TEST_F(BumperCars, EndsWithEachRoundsSlipsInTheOrderOfPlay) {
  // The s round shows three s, an a and an m, five in all; the x of the second list brings no car.
  // The b round has three b and a d.
  Begin(TwoRounds);
  Json rounds = Json::array();
  std::vector<int> attempts;
  for (bool isFirst : {true, false}) {
    // `Begin` has already waited for the first round.
    if (!isFirst) WaitForGo();
    bool isS = Target() == "s";
    EXPECT_EQ(Cars().size(), isS ? 5u : 4u);
    // The only slip of the game, so that the two rounds differ in their results whichever comes
    // first.
    if (isS) Tap("a");
    FindAll();
    rounds.push_back(
        ParseJson(isS ? R"({"target_key": "s", "slips": [{"letter": "a"}]})" : R"({"target_key": "b", "slips": []})"));
    // The three targets and, in the s round, the slip. More than three attempts is also what the
    // events report as scaffolding.
    attempts.push_back(isS ? 4 : 3);
  }
  WaitForEnd();

  EXPECT_EQ(Scoring()["rounds"], rounds);
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  auto ends = TakeEvents("UnitEnd_Round");
  ASSERT_EQ(ends.size(), 2u);
  // The events number the rounds by the order of play, and `attempts` was filled in that same
  // order.
  for (int round : {0, 1}) {
    EXPECT_EQ(ends[round]["unit_seq"], round);
    EXPECT_EQ(ends[round]["attempts"], attempts[round]);
    EXPECT_EQ(ends[round]["scaffolding"], attempts[round] > 3);
  }
  // The hand-back comes two seconds after the end that `WaitForEnd` waits for.
  EXPECT_NEAR(SecondsUntil([&] { return !HandBacks.empty(); }), 2, 0.05);
  EXPECT_THAT(HandBacks, ElementsAre(HasSubstr("end")));
}

TEST_F(BumperCars, QuittingKeepsOnlyTheFinishedRounds) {
  Begin(TwoRounds);
  FindAll();
  WaitForGo();
  // One of three targets leaves the second round begun but unfinished when the game is quit.
  Tap(Target());
  QuitInTheSecondRound();
}

// `Letters` covers all cars below the arena, so a car left over from the first round would show up
// in the second. The outer match ignores the order, since either round may come first.
TEST_F(BumperCars, ARoundShowsOnlyItsOwnCarsAndNeedsNoDistractors) {
  Begin(R"([{"target_key": "s", "distractors": {}}, {"target_key": "b", "distractors": {"first": ["d", "p", "q"]}}])");
  auto first = Letters();
  FindAll();
  WaitForGo();
  EXPECT_THAT((std::vector{first, Letters()}),
              UnorderedElementsAre(ElementsAre("s", "s", "s"), UnorderedElementsAre("b", "b", "b", "d", "p", "q")));
}

struct Spoilt {
  const char *Name, *Rounds, *Error;
};
class SpoiltBumperCars : public BumperCars, public testing::WithParamInterface<Spoilt> {};

// Launches without waiting for play, then leaves through the popup. The game has to hand back a
// cancel and not an end, and the errors have to name the cause.
TEST_P(SpoiltBumperCars, LeadToTheErrorPopupAndTheHub) {
  Prepare(GetParam().Rounds);
  Launch();
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(GetParam().Error)));
}

// The names become part of the test names, for which GoogleTest takes only letters and digits.
// Nine cars are the three targets and six distractors; the letter 7 fails on the clip nibbet_7.
INSTANTIATE_TEST_SUITE_P(
    With, SpoiltBumperCars,
    testing::Values(Spoilt{"NoRounds", "[]", "No round data. Make sure the hub recommends Jostle Blocks"},
                    Spoilt{"ARoundThatIsNull", "[null]", "Game failed to load"},
                    Spoilt{"NineCars",
                           R"([{"target_key": "s", "distractors": {"first": ["a", "b", "c", "d", "e", "f"]}}])",
                           "not enough colours for 9 cars"},
                    Spoilt{"ALetterThatNibbetCannotSay", R"([{"target_key": "7", "distractors": {}}])", "nibbet_7"}),
    [](auto& info) { return info.param.Name; });

TEST_F(BumperCars, ARoundWithoutPlacesForItsCarsLeadsThereAfterTheParade) {
  Prepare(OneRound);
  // Has places for a round of three cars only, whereas `OneRound` needs five.
  auto bundle = Bundle::PackContents({{"PlacementData.json", R"({"3": [[0, 0, 0], [0.1, 0, 0], [-0.1, 0, 0]]})"}});
  auto manifestPath = Sample::Lessons::OfProject().Named("slow-bumper-cars").ManifestPath() + "/manifest.json";
  auto manifest = ParseJson(Files::Read(Files::Path(SAMPLE_NETWORK) / manifestPath));
  manifest["assets"]["FewPlaces"] = "FewPlaces.bundle";
  // The checksum is taken from the very bytes that the server hands out below, so manifest and
  // bundle agree.
  manifest["crc"]["FewPlaces.bundle"] = std::to_string(Bundle::Checksum(bundle));
  Server.Serve("/cdn/FewPlaces.bundle", {bundle});
  Server.Serve("/cdn/" + manifestPath, {JsonText(manifest)});
  // Sends the content item to the new bundle. All of this has to be in place before the game is
  // launched.
  for (auto& item : HomeScene()["contentSets"][0]["contentItems"])
    if (item["name"] == "PlacementData") item["bundleName"] = "FewPlaces";

  Play<JostleblocksGameplayController>();
  // The popup is expected only after the flags, as the places are needed when the round itself is
  // set up.
  HurryUntil([&] { return Ear.Heard("SFX_FlagWipe"); });
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr("No placement data for car count: 5")));
}

// Feedback

TEST_F(BumperCars, EachOfThreeQuickTapsSaysTheLetter) {
  // No waiting between the taps, so a letter that replaced the one before it would be missed in
  // the count of three.
  Begin(OneRound);
  FindAll();
  EXPECT_THAT(Ear.Take(), Contains("tile_letter_s").Times(3));
}

// Follows the sign and the helping hand through two slips and a right tap. `IsForward` is true
// while the first hint points at Nibbet, false once the instructions are repeated, and true again
// after the right tap.
TEST_F(BumperCars, TheFirstSlipPointsAtNibbetAndTheSecondRepeatsTheInstructions) {
  Begin(OneRound, DifficultySetting::Hard);
  auto sign = _arena->Nibbet->Owner().Get<Animator>();
  Tap("a");
  WaitToHear("narr_if_you_want_to_hear_the_letter_youre_looking_for_tap_here");
  EXPECT_TRUE(Legacy<IHelpingHandService>()->IsVisible());
  EXPECT_TRUE(sign->Bool("IsForward"));

  // Another letter than before, because the car with the a may still stand after its tap and `Tap`
  // takes only driving cars.
  Tap("m");
  EXPECT_FALSE(Legacy<IHelpingHandService>()->IsVisible());
  WaitToHear(Instructions);
  EXPECT_FALSE(sign->Bool("IsForward"));
  EXPECT_THAT(Told("SystemEvent_Feedback", "feedback_name"),
              ElementsAre("If_You_Want_To_Hear_The_Letter_Youre_Looking_For_Tap_Here",
                          "Tap_All_Of_The_Tiles_That_Have_The_Letter_s"));

  Tap("s");
  EXPECT_TRUE(sign->Bool("IsForward"));
  // Five seconds, to show that the right tap doesn't bring Nibbet's own voice later on.
  Step(50, 0.1s);
  EXPECT_THAT(Ear.Take(), Not(Contains("nibbet_s")));
}

TEST_F(BumperCars, ARightTapEndsTheFeedbackButTheWrongCarStillFinishesAndDrivesOn) {
  Begin(OneRound);
  auto wrong = Tap("a");
  Tap("s");
  // Still in its reaction to the wrong tap, which the right one doesn't cut short. Within five
  // seconds it has to drive again, with no narration heard.
  EXPECT_FALSE(wrong->IsDriving);
  Step(50, 0.1s);
  EXPECT_TRUE(wrong->IsDriving);
  EXPECT_THAT(Ear.Take(), Each(Not(StartsWith("narr_"))));
}

TEST_F(BumperCars, TheTutorialCountsNoSlipsAndHearsNoWrongTapWhileItExplains) {
  Begin(OneRound, DifficultySetting::Tutorial);
  for (auto& car : {Tap("a"), Tap("m")}) EXPECT_TRUE(car->Tile->Animator->State().Is("NotMe"));
  FindAll();
  // Five taps but four submissions: the one on m comes while the tutorial still explains the a.
  // Its car nevertheless plays its reaction.
  EXPECT_THAT(Told("SystemEvent_Submit", "submit_type"), ElementsAre("Hint", "Hint", "Hint", "Hint"));
  WaitForEnd();
  EXPECT_THAT(Scoring()["rounds"][0]["slips"], IsEmpty());
}

TEST_F(BumperCars, TheBossCarsCheerInTurnInsteadOfSayingTheirLetters) {
  Begin(OneRound, DifficultySetting::Boss);
  Tap("a");
  FindAll();
  auto audio = GameContainer().Resolve<IJostleblocksAudioManager>();
  // The round has only three targets, so two direct calls bring the cheers to five. Each of the
  // five clips has to come once before any of them repeats.
  audio->PlayExcitedSFX();
  audio->PlayExcitedSFX();

  auto heard = Ear.Take();
  // Keeps only the voices of the tiles, among them the one for the wrong tap.
  std::erase_if(heard, [](auto& clip) { return !clip.starts_with("tile_"); });
  EXPECT_THAT(heard, UnorderedElementsAre(StartsWith("tile_disappointed"), "tile_excited_1", "tile_excited_2",
                                          "tile_excited_3", "tile_excited_4", "tile_excited_5"));
}

TEST_F(BumperCars, AnIdleChildHearsTheInstructionsAtGapsThatCountFromTheirEnd) {
  Begin(OneRound);
  for (double gap : {10, 20, 30}) {
    // Measured from the start of the round at first, and then from the sign's flip that follows
    // the instructions.
    EXPECT_NEAR(HurryUntil([&] { return Ear.Heard(Instructions); }), gap, 0.2);
    Ear.Take();
    HurryUntil([&] { return Ear.Heard("SFX_SignFlip"); });
  }
  auto prompts = TakeEvents("SystemEvent_InactivityPrompt");
  ASSERT_EQ(prompts.size(), 3u);
  EXPECT_EQ(prompts[2]["prompt_name"], "IP_Tap_all_of_the_tiles_that_have_the_letter_s");
  // The gaps added up, in milliseconds: 10, 20 and 30 seconds.
  EXPECT_EQ(prompts[2]["idle_time_duration"], 60000);
}

TEST_F(BumperCars, PokingTheRobotAfterTheLastCarBringsNoInstructionsOverThePodium) {
  Begin(OneRound);
  FindAll();
  // The poke would ask for the instructions during play. The ear isn't emptied before the check,
  // so it covers everything from the start of the round to the hand-back.
  Finger.Tap(Ref(_arena->Nibbet->Owner()));
  HurryUntil([&] { return !HandBacks.empty(); });
  EXPECT_FALSE(Ear.Heard(Instructions));
}

// The arena

TEST_F(BumperCars, ACarThatIsFoundWhileTheCraneRisesGetsAnotherDescent) {
  Begin(OneRound);
  std::vector found{Tap("s"), Tap("s")};
  // Asked for with two cars found; the same promise also has to wait for the third, which is
  // tapped 1.9 seconds later.
  auto lift = _arena->Crane->WaitUntilDoneCollecting();
  StepFor(1.9s);
  found.push_back(Tap("s"));

  StepUntil([&] { return !found[0]->Active; });
  // The first two go up together and the third is left for the next descent, which takes about
  // 1.35 seconds more.
  EXPECT_FALSE(found[1]->Active);
  EXPECT_TRUE(found[2]->Active);
  EXPECT_NEAR(SecondsUntil([&] { return lift->State() == PromiseState::Resolved; }), 1.35, 0.1);
  for (auto& car : found) {
    // Collected cars belong to the arena again and no longer hang on the crane, and they stay up
    // above it.
    EXPECT_EQ(car->Owner().Parent(), Ref(_arena->Owner()));
    EXPECT_GT(car->Owner().LocalPosition().y, 0.3f);
  }
}

TEST_F(BumperCars, TheCraneLiftsItsCarsOutOfSightAlsoOnAnUprightScreen) {
  // Set before the start, so that the game lays itself out for this shape.
  The<Screen>().SetSize({800, 1280});
  Begin(OneRound);
  // In the viewport 1 is the upper edge. Only that edge is checked, since the crane comes from
  // above.
  auto isInSight = [&](auto& part) { return _arena->GameCamera->WorldToViewport(part->Owner().Position()).y < 1; };
  EXPECT_FALSE(isInSight(_arena->Crane));

  auto car = Tap("s");
  StepFor(1s);
  // Makes sure the car was visible on its way, so that the last check says something about the
  // lift.
  EXPECT_TRUE(isInSight(car));
  StepUntil([&] { return !car->Active; });
  EXPECT_FALSE(isInSight(car));
}

TEST_F(BumperCars, CarsThatMeetHeadOnOrOnOneSpotDriveOnWithinTheWalls) {
  Begin(OneRound, DifficultySetting::Boss);
  auto cars = Cars();
  // The first two are 0.03 apart, closer than the distance at which cars bump, and the last two
  // share one spot. All four get the same heading.
  for (auto [index, x] : {std::pair{0, 0.1f}, {1, 0.07f}, {2, -0.1f}, {3, -0.1f}}) {
    cars[index]->Owner().SetLocalPosition({x, 0, 0});
    cars[index]->TargetDirection.Set(0);
  }
  for (int second = 0; second < 8; ++second) {
    auto before = Places();
    Step(10, 0.1s);
    // Checked after each of the eight seconds, so cars that lock together are noticed even if they
    // come free later.
    EXPECT_NE(Places(), before);
    for (auto& car : cars) {
      EXPECT_LT(std::abs(car->Owner().LocalPosition().x), 0.155f);
      EXPECT_LT(std::abs(car->Owner().LocalPosition().z), 0.1f);
    }
  }
  EXPECT_GT(glm::distance(cars[2]->Owner().LocalPosition(), cars[3]->Owner().LocalPosition()), 0.04f);
}

TEST_F(BumperCars, ASpinnerTurnsAtThePaceOfItsKindAndKeepsItsCourse) {
  Begin(OneRound);
  auto car = Cars().front();
  auto spinner = car->Owner().Find("Look/Bounce/Spin");
  // Degrees for a step of 0.02 seconds: 2.66 is 133 a second and 1.52 is 76.
  for (auto [kind, degreesInAStep] : {std::pair{"Always", 2.66f}, {"ReverseOnCarBump", 1.52f}}) {
    car->SetFields({{"_spinType", kind}});
    car->Setup("s", _arena->GameCamera, Vector3(0), /*speed=*/0.05f);
    EXPECT_EQ(car->Owner().Right() == Vector3(1, 0, 0), kind == std::string("Always")) << "only it starts unturned";
    auto course = car->TargetDirection.Direction();
    car->IsDriving = true;
    // A first update before the measurement, so that only the turn of a single full step is
    // compared.
    car->ManualUpdate({}, 0.02f);
    auto before = spinner->Right();
    car->ManualUpdate({}, 0.02f);

    // The distance between two unit vectors is nearly the angle in radians; at 2.66 degrees the
    // error is far below the tolerance of 0.01.
    EXPECT_NEAR(glm::degrees(glm::distance(before, spinner->Right())), degreesInAStep, 0.01f) << kind;
    // The car starts at the origin, so its normalized position is the direction in which it has
    // gone.
    EXPECT_NEAR(glm::distance(glm::normalize(car->Owner().LocalPosition()), course), 0, 0.001f) << kind;
  }
}

TEST_F(BumperCars, CarsBumpAtTheSameDistanceInAWindowOfAnotherSize) {
  Begin(OneRound);
  auto one = Cars()[0], other = Cars()[1];
  // Puts one car at the origin and the other beside it, and takes a changed course after one
  // update as a bump.
  auto bumpsAt = [&](float distance) {
    one->Setup("s", _arena->GameCamera, Vector3(0), /*speed=*/0.05f);
    other->Owner().SetLocalPosition({distance, 0, 0});
    auto course = one->TargetDirection.Direction();
    one->IsDriving = true;
    one->ManualUpdate({one, other}, 0.02f);
    return glm::distance(one->TargetDirection.Direction(), course) > 0.001f;
  };
  one->SetFields({{"_spinType", "Always"}});  // which never stops to turn
  // All three have the ratio 8 to 5, so only the number of pixels changes. The limit has to stay
  // between 0.05 and 0.07 in the arena's units.
  for (PixelSize size : {PixelSize{1280, 800}, {640, 400}, {1920, 1200}}) {
    The<Screen>().SetSize(size);
    EXPECT_TRUE(bumpsAt(0.05f)) << size.x;
    EXPECT_FALSE(bumpsAt(0.07f)) << size.x;
  }
}

TEST_F(BumperCars, TheMenuHoldsTheCarsAlsoBehindTheFlagsAndAfterASecondPress) {
  Begin(TwoRounds);
  FindAll();
  WaitToHear("SFX_FlagWipe");
  OpenMenu();
  OpenMenu();
  // Taken after both presses, with a flag on its way across; two seconds later neither cars nor
  // flag may have moved.
  auto places = Places();
  auto flag = _arena->FlagWipeLeft->Owner().Child(0);
  auto flagPlace = flag->Position();
  StepFor(2s);
  EXPECT_EQ(Places(), places);
  EXPECT_TRUE(flag->IsActive() && flag->Position() == flagPlace);

  // One answer is enough for two presses, and the wipe then runs on into the next round.
  AnswerMenu(/*quits=*/false);
  WaitForGo();
  EXPECT_FALSE(flag->IsActive());
}

TEST_F(BumperCars, EachDifficultyHasItsSpeedAndItsHelp) {
  struct Row {
    int Setting;
    float Speed;
    bool ShowsLetter, SaysLetter;
  };
  // Speed rises with the setting, while help falls away: first the letter shown, then the letter
  // spoken. The unknown setting 9 gets the values of 2.
  for (auto row : {Row{0, 0.0125f, true, true},
                   {1, 0.02f, true, true},
                   {2, 0.033f, true, true},
                   {3, 0.045f, false, true},
                   {4, 0.06f, false, false},
                   {9, 0.033f, true, true}}) {
    auto round = Make<JostleblocksRoundDataPayload>();
    round->Init(DifficultySetting(row.Setting), 0);
    EXPECT_EQ(std::tuple(round->CarSpeed, round->ShowLetter, round->SayLetterOnTap),
              std::tuple(row.Speed, row.ShowsLetter, row.SaysLetter));
  }
}

TEST_F(BumperCars, ItsActivitiesHaveItsVersions) {
  auto versions = Make<Sdk::GameVersionService>();
  for (auto id : {"48609", "48630", "48645"}) EXPECT_EQ(versions->GetGameAssetsVersion(id), "v10");
  // An id that isn't listed has no version, even right next to one that is.
  EXPECT_EQ(versions->GetGameAssetsVersion("48646"), std::nullopt);
}

}  // namespace
