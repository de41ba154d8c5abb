/*
 * Plays a small word game from its entry scene to its hand-back, to test the level controller
 * together with the entry, scoring, world and animator classes around it. The fixture builds a
 * packet and a content bundle in memory, and a test may alter the packet before starting the app
 * with it. Answers then go through the controller to the score and on to the next round until the
 * outro ends the game. The checks read the analytics events, the session's outcome, the lighting
 * and the hand-backs. A parameterized group breaks one packet value at a time and expects the
 * error popup.
 */
#include "games/common/Bindings.h"
#include "games/common/data/ScoreKeeper.h"
#include "games/common/entry/EntryManager.h"
#include "games/common/gameplay/LevelController.h"
#include "games/common/testing/PackedGameTest.h"
#include "games/common/world/NamedAnimator.h"
#include "games/common/world/WorldSetup.h"
#include "host/frame/Application.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;
using testing::Contains, testing::ElementsAre, testing::HasSubstr;

namespace {

// A whole small game: each round has a word.

struct WordRound {
  static void Describe(Description<WordRound>& d) { d.Field("Word", &WordRound::Word); }
  std::string Word;
};
struct RoundRecord {
  static void Describe(Description<RoundRecord>& d) {
    d.Field("Word", &RoundRecord::Word).Field("Attempts", &RoundRecord::Attempts);
  }
  std::string Word;
  std::vector<std::string> Attempts;
};

struct PondLevel final : LevelOf<WordRound> {};
class PondData final : public LevelStore<PondLevel> {};
class PondPlayer final : public RoundWalker<PondData> {};

class PondScore final : public ScoreKeeper<PondPlayer, std::string, RoundRecord> {
  RoundRecord MakeRecord(const Attempts& attempts) const override {
    return {_playerDataService->CurrentRound().Word, attempts};
  }
};

class PondEntry final : public EntryManager<PondData> {
 public:
  PondEntry() : EntryManager({.SessionName = "Pond"}) {}
};

class PondWorld final : public WorldSetup {
 public:
  PondWorld() : WorldSetup(Failures::Logged) {}
  IPromise<> Setup(Place transform, Ref<Sdk::IScene> scene, const WorldData& data) {
    return Build(transform, scene,
                 {{this, &PondWorld::SetupCameras, data.CameraPath}, {this, &PondWorld::SetupShadowFactory, data}});
  }

  std::vector<bool> Pauses;
};

struct PondSettings final : LevelSettings {};

class PondController final : public LevelController<PondSettings, WorldData, PondWorld, PondPlayer> {
 public:
  PondController() : LevelController({.AmbientColor = "E2E2E2", .AppEvents = AppEvents::TimedToActivityService}) {}
  using LevelController::_inactivityService, LevelController::_worldController;

  // A wrong word counts as an attempt and leaves the round open; a right one closes it. In the
  // round "log", the answers "dog" and "log" give one wrong attempt and a record with both words.
  void Answer(const std::string& word) {
    bool isRight = word == _playerDataService->CurrentRound().Word;
    if (!isRight) Score->AddWrongAttempt();
    Score->AddAnswered(word);
    if (!isRight) return;
    // Must come before the next round starts, because MakeRecord takes the word from CurrentRound.
    Score->PopulateEndActivityRoundData();
    TryStartNextRound();
  }
  void GameEnd(GameEndType endType) override {
    Finish(endType, Make<AdaptiveScoringDataPayload<RoundRecord>>(Score->EndActivityData()),
           {.Score = Score->LevelScore(), .FinalScore = Score->LevelScore(), .NamesActivity = true});
  }

  Injected<PondScore> Score;
  int Prompts = 0;

 private:
  Steps SetupSteps() override {
    using Self = PondController;
    // The order matters: the old light is saved before it is changed, the world data is loaded
    // before SetupWorld reads it, and Score is resolved before TryStartNextRound, whose round
    // intro resets it.
    return {{this, &Self::SavePreviousLightingSettings},
            {this, &Self::SetNewAmbientLightColor},
            {this, &Self::SetupWorldData},
            {this, &Self::SetupWorldController},
            {this, &Self::SetupSounds},
            {this, &Self::SetupBackButton},
            {this, &Self::SetupInactivityService},
            {this, [this] { Score = _container->Resolve<PondScore>(); }},
            {this, &Self::ResetForLevel},
            {this, &Self::HideLoadingScreen},
            {this, &Self::TryStartNextRound}};
  }
  IPromise<> SetupWorld() override { return _worldController->Setup(Owner(), Entity()->Scene(), _gameWorldData); }
  // Keeps the calls in order, so that a test can see that they come in pairs.
  void PauseWorld(bool isPaused) override { _worldController->Pauses.push_back(isPaused); }

  IPromise<> PlayRoundIntroSequence() override {
    Score->ResetForRound();
    // SetupInactivityService leaves the timer stopped, so without this restart no prompt would
    // come.
    _inactivityService->RestartTimer();
    return Promise<>::Resolved();
  }
  // Ends as complete whatever the argument, since the base passes false whenever the rounds run
  // out.
  IPromise<> PlayLevelOutroSequence(bool) override {
    GameEnd(GameEndType::Complete);
    return Promise<>::Resolved();
  }
  IPromise<> OnInactiveThresholdReached() override {
    ++Prompts;
    return Promise<>::Resolved();
  }
};

class PondBootstrap final : public ReadingGameBootstrap {
  void SetupBindings(IContainer& container) override {
    ReadingGameBootstrap::SetupBindings(container);
    BindShadows(container);
    // Data and player are singletons so that the controller and the score see the same current
    // round.
    container.Bind<PondData>().AsSingleton();
    container.Bind<PondPlayer>().AsSingleton();
    container.Bind<PondScore>();
    container.Bind<PondWorld>();
  }
};

// The first scene is the entry and the second the level, tied together by home_scene. Component
// and scene types are left out here and filled in by the fixture. "Blind" is loaded only when a
// test names it in place of "Data".
constexpr auto PondPacket = R"({"gameFormat": "Generic", "scenes": [
  {"sceneName": "Entry", "sceneSettings": {"entity_type_name": "Entry"},
   "entityTypes": [{"name": "Entry", "components": [{"settingsType": "Ombrel.Games.Common.EntrySettings",
     "settings": {"audio_mixer_format": "Mixer{0}", "home_scene": "Home"}}]}],
   "contentSets": [{"contentItems": [
     {"name": "MixerVoiceOver", "bundleName": "AudioMixers", "contentPath": "AudioMixer-VoiceOver"}]}]},
  {"sceneName": "Home", "sceneSettings": {"entity_type_name": "Gameplay"}, "preloadBundles": ["World"],
   "entityTypes": [
     {"name": "Gameplay", "prefabContentName": "World", "components": [{"settings": {"game_world_data_name": "Data"}}]},
     {"name": "Round"}, {"name": "Square"}],
   "contentSets": [{"contentItems": [{"name": "World", "bundleName": "World", "contentPath": "World"},
                                     {"name": "Data", "bundleName": "World", "contentPath": "Data"},
                                     {"name": "Blind", "bundleName": "World", "contentPath": "Blind"}]}]}]})";

// The camera's name is the one that Data.json gives as its path. The frog sits until "Hop" is
// triggered, and its state in the air carries the tag "Up".
constexpr auto World = R"({"children": [{"name": "Camera"}, {"name": "Frog", "components": [{"type": "Host.Animator",
  "chart": {"parameters": {"Hop": "Trigger"},
            "states": {"Sit": {"transitions": [{"to": "Air", "when": "Hop"}]}, "Air": {"tags": ["Up"]}}}}]}]})";

class LevelGameTest : public Ombrel::Testing::PackedGameTest {
 protected:
  LevelGameTest() {
    TypeRegistry::Add<PondBootstrap, PondEntry, PondController, PondSettings>();
    Packet = ParseJson(PondPacket);
    Packet["bootstrapTypes"] = Json::array({TypeInfo::Of<PondBootstrap>().Name});
    for (auto& scene : Packet["scenes"])
      scene.update({{"sceneType", "Ombrel.Games.Common.EntityScene"},
                    {"sceneSettingsType", "Ombrel.Games.Common.EntitySceneData"}});
    // The names come from the registered types themselves, so the packet follows if a class here
    // is renamed.
    EntryScene()["entityTypes"][0]["components"][0]["componentType"] = TypeInfo::Of<PondEntry>().Name;
    HomeScene()["entityTypes"][0]["components"][0].update(
        {{"componentType", TypeInfo::Of<PondController>().Name}, {"settingsType", TypeInfo::Of<PondSettings>().Name}});
    PublishBundle("World", {{"World.template.json", World},
                            {"Blind.json", R"({"camera_path": "Nowhere"})"},
                            {"Data.json", R"({"camera_path": "Camera", "round_shadow_prefab_key": "Round",
                                              "shadow_square_prefab_key": "Square"})"}});
  }

  // The packet is published here and not in the constructor, so changes that a test makes to
  // Packet beforehand take effect.
  void Start(std::string_view gameData = R"({"round_data": [{"word": "frog"}, {"word": "log"}, {"word": "bog"}]})") {
    PublishFile("packet", "packet.json", JsonText(Packet));
    Enter(gameData);
  }
  Ref<PondController> StartAndWait() {
    Start();
    WaitForLevel();
    return The<Scenes>().Find<PondController>();
  }
  static Color Ambient() { return Lighting::OfOpenScene()->AmbientColor; }
};

TEST_F(LevelGameTest, GoesFromItsEntryThroughItsRoundsToItsEnd) {
  auto pond = StartAndWait();
  EXPECT_FALSE(The<Scenes>().Find<PondEntry>());
  EXPECT_EQ(TakeEvents("UnitStart_Activity").at(0)["unit_name"], "Pond");
  auto lit = Ambient();
  EXPECT_EQ(lit, Color::Parse("#E2E2E2"));

  // "frog" and "log" finish the first two rounds, with "dog" as a miss in between, so one round is
  // still open and the level isn't passed yet.
  for (auto word : {"frog", "dog", "log"}) pond->Answer(word);
  EXPECT_FALSE(pond->Score->HasPlayerPassedLevel());
  pond->Answer("bog");
  EXPECT_TRUE(pond->Score->HasPlayerPassedLevel());

  EXPECT_EQ(Scoring()["activity_id"], "77");
  EXPECT_EQ(Scoring()["rounds"][1], ParseJson(R"({"word": "log", "attempts": ["dog", "log"]})"));
  EXPECT_EQ(Session()->Outcome()->FinalScore, 2);
  // Dispose has put back the light that was saved before the level set its own.
  EXPECT_NE(Ambient(), lit);

  // Quitting calls GameEnd a second time, but Finish returns early once there is an outcome, so
  // there is still just one end event.
  AnswerMenu(/*quits=*/true);
  EXPECT_THAT(TakeEvents("UnitEnd_Activity"), testing::SizeIs(1));
  StepUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("end"));
}

// The first TryProceedToNextRound already fails, so the outro ends the game within the last set-up
// step.
TEST_F(LevelGameTest, ALevelWithoutRoundsGoesStraightToItsOutro) {
  Start(R"({"rounds": []})");
  StepUntil([&] { return !HandBacks.empty(); });
  EXPECT_THAT(HandBacks, ElementsAre("end"));
}

TEST_F(LevelGameTest, TheMenuHoldsEverythingThroughASecondTapAndATimeInTheBackground) {
  auto pond = StartAndWait();
  OpenMenu();
  OpenMenu();
  auto frog = Find<Animator>("Frog");
  auto passes = frog->Passes();
  The<Application>().SetPaused(true);
  Step();
  The<Application>().SetPaused(false);
  // Long enough for a prompt if the timer were running: the same 11 seconds bring exactly one
  // after the menu is closed.
  StepFor(11s);
  EXPECT_EQ(frog->Passes(), passes);
  EXPECT_EQ(pond->Prompts, 0);

  AnswerMenu(/*quits=*/false);
  StepFor(11s);
  EXPECT_GT(frog->Passes(), passes);
  EXPECT_EQ(pond->Prompts, 1);
  // Two taps and a time in the background reach the world as one pause and one resume.
  EXPECT_THAT(pond->_worldController->Pauses, ElementsAre(true, false));
}

TEST_F(LevelGameTest, PausesAndGoesOnWithTheApp) {
  auto pond = StartAndWait();
  // The menu is closed here, so the controller pauses by itself and may resume by itself.
  The<Application>().SetPaused(true);
  Step();
  EXPECT_TRUE(pond->IsPaused());
  The<Application>().SetPaused(false);
  Step();
  EXPECT_FALSE(pond->IsPaused());
  EXPECT_THAT(TakeEvents("SystemEvent_ActivityUnpause"), testing::SizeIs(2));  // the app's and the game's
}

TEST_F(LevelGameTest, ANamedAnimatorSpeaksTheWordsOfItsContent) {
  enum class Name { Jump, InTheAir, Unknown };
  StartAndWait();
  NamedAnimator<Name> frog(Find<Animator>("Frog"), {{Name::Jump, "Hop"}, {Name::InTheAir, "Up"}});
  frog.SetTrigger(Name::Jump);
  // The trigger is set but the animator hasn't stepped yet, so the frog is still sitting.
  EXPECT_FALSE(frog.IsCurrentTag(Name::InTheAir));
  StepUntil(frog.UntilTag(Name::InTheAir), 1s);
  // A name without an entry in the table gives an empty text.
  EXPECT_EQ(frog.TextOf(Name::Unknown), "");
}

// Name becomes the test's suffix, Path is a JSON pointer into the packet, Value is the JSON text
// put there, and Message is a part of an error that must be logged.
struct Flaw {
  const char *Name, *Path, *Value, *Message;
};

class FlawedLevelGameTest : public LevelGameTest, public testing::WithParamInterface<Flaw> {};

TEST_P(FlawedLevelGameTest, EndsAtTheErrorPopupWhoseButtonCancels) {
  // Has to precede Start, which publishes the packet. A path whose last key is absent, such as
  // sound_bank_keys, gets created.
  Packet[Json::json_pointer(GetParam().Path)] = ParseJson(GetParam().Value);
  Start();
  LeaveByErrorPopup();
  EXPECT_THAT(HandBacks, ElementsAre("cancel"));
  EXPECT_THAT(TakeErrors(), Contains(HasSubstr(GetParam().Message)));
}

// The first two flaws stop the entry, the others the home scene. "NoCamera" switches the data to
// "Blind", whose camera path "Nowhere" isn't in the world; the step fails, and OnSetupFailed puts
// "Game failed to load: " before the message.
INSTANTIATE_TEST_SUITE_P(
    Flaws, FlawedLevelGameTest,
    testing::Values(Flaw{"NoMixer", "/scenes/0/contentSets", "[]",
                         "Game Failed to start failed. (GameEntryManager) Exception = No AudioMixers loaded!"},
                    Flaw{"NoHomeScene", "/scenes/1/sceneName", R"("Elsewhere")", "Game Failed to start failed."},
                    Flaw{"NoEntity", "/scenes/1/sceneSettings/entity_type_name", R"("Nobody")",
                         "no entity type \"Nobody\""},
                    Flaw{"NoCamera", "/scenes/1/entityTypes/0/components/0/settings/game_world_data_name", R"("Blind")",
                         "Game failed to load: Camera transform not found. Exiting."},
                    Flaw{"NoBank", "/scenes/1/entityTypes/0/components/0/settings/sound_bank_keys", R"(["Voices"])",
                         "Game failed to load: Could not find soundbank payload with name: Voices"}),
    [](auto& info) { return info.param.Name; });

}  // namespace
