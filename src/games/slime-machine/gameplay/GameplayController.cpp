/*
 * Sets up a level, starts its rounds or its outro, and supplies the slime's textures and colour
 * for the level being played. The setup steps build the world, connect its click and drag events
 * to this controller and end by trying to start the first round. Dispose takes the event handlers
 * off again and kills the core routines. Which level is played is asked of PlayerDataService each
 * time and not stored here.
 */
#include "games/slime-machine/gameplay/GameplayController.h"

#include "games/slime-machine/machine/MaterialChangers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

constexpr float HandScale = 0.5f;

static Words TagsOfTheGame() {
  using namespace Tags;
  // Handed to the base class as TagsToKill. LevelOutroSequence runs under Outro, for example, so
  // removing that entry would take the outro out of this cleanup.
  return {WA1Sequence,
          WA2Sequence,
          DelayedSound,
          MovementSfx,
          "HelpingHandFollow",
          TutorialHand,
          Outro,
          Jump,
          LightAttract,
          DelayedFlipperAttract,
          AutoPlay,
          DelayedVoxlingAttract,
          TutorialPrompt,
          "BT_AddSunRay",
          DunkSplash,
          SlimeGush,
          SlimeSplash,
          SlimeDetach,
          SlimeEffects,
          LightAttractFlash,
          GroupLookAt,
          "OutroVO",
          "IntroVO",
          Onset,
          AttractWiggle,
          OutroFailedLightShow,
          StackSfx,
          LookAtKill,
          PromptWait};
}

GameplayController::GameplayController() : LevelController({.TagsToKill = TagsOfTheGame()}) {}

void GameplayController::Describe(Description<GameplayController>& d) {
  d.Bases<LevelController>().Mark(
      Injects<&GameplayController::ScoreService, &GameplayController::GameInactivityService>());
}

// Setting up

auto GameplayController::SetupSteps() -> Steps {
  using Self = GameplayController;
  // SetupHelpingHand and SetupInactivityService both use World(), so they must stay behind
  // SetupWorldController. TryStartNextRound stays last because it begins play.
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetupWorldData},
          {this, &Self::ResetPlayerData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, [this] { Log::Info("SetupPhonemeBlendValues Called {0}", Settings->PhonemeBlendValuesDataName); }},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupOnsetDelay},
          {this, &Self::SetupHelpingHand},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupInactivityService},
          {this, &Self::ResetForLevel},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::HideLoadingScreen},
          {this, &Self::TryStartNextRound}};
}

IPromise<> GameplayController::SetupWorld() {
  World().Settings = Settings;
  auto built = World().Setup(Owner(), GameWorldData, Entity()->Scene(), ContentSet, Settings->ColorsBlacklist);
  // The handlers are added only once the world is built; the argument true means add, and Dispose
  // passes false to remove them.
  return built->Then(this, &GameplayController::ListenToWorld, true);
}

void GameplayController::ListenToWorld(bool toListen) {
  using Self = GameplayController;
  // Adding and removing go through the same list, so an event hooked here is also released in
  // Dispose. Both directions must build the same pair of object and method, or the removal would
  // not match what was added.
  auto hook = [&](auto& event, auto handler) { toListen ? event.Add({this, handler}) : event.Remove({this, handler}); };
  hook(World().HomeButtonClicked, &Self::OnHomeButtonClicked);
  hook(World().DoneButtonClicked, &Self::OnDoneButtonClicked);
  hook(World().LeverClicked, &Self::OnLeverClicked);
  hook(World().LeverDragged, &Self::OnLeverDragged);
  hook(World().VoxlingDragged, &Self::OnVoxlingDragged);
}

IPromise<> GameplayController::SetupOnsetDelay() {
  Log::Info("SetupOnsetDelay Called {0}", Settings->OnsetDelayDataName);
  auto store = [this](const OnsetDelayDataPayload& delays) { return GameDataService->SetOnsetDelay(delays); };
  return LoadJson<OnsetDelayDataPayload>(Settings->OnsetDelayDataName)->Chain(this, store);
}

void GameplayController::SetupHelpingHand() {
  HelpingHandService->SetScaleOffset(Vector3(HandScale));
  // The world gets the same hand as this controller, so the scale set above applies to it there
  // too.
  World().HelpingHand = *HelpingHandService;
}

IPromise<> GameplayController::SetupInactivityService() {
  GameInactivityService->Setup();
  // The service is given the world here, which is why this step cannot run before the world
  // controller exists.
  GameInactivityService->WorldController = World();
  return Promise<>::Resolved();
}

// Rounds

IPromise<> GameplayController::ResetForRound() {
  PlayerDataService->ResetForRound();
  ScoreService->ResetForRound();
  return Promise<>::Resolved();
}

IPromise<> GameplayController::TryStartNextRound() {
  // With no round left the outro is started but not waited for, and the promise returned is
  // already resolved.
  if (PlayerDataService->TryProceedToNextRound()) return StartRound();
  StartOutro();
  return Promise<>::Resolved();
}

void GameplayController::StartOutro() {
  // Whether the level is won is read from the meter now, at the start, and passed to the sequence
  // as a fixed value.
  GameRoutineService->Run(LevelOutroSequence(Machine().SunRaysAtMax()), Tags::Outro);
}

// The level's slime

template <class T>
T GameplayController::OfThisLevel(T levelOne, T levelTwo, T boss, T otherwise) const {
  // The checks run in another order than the parameters: level one, then boss, then level two. A
  // boss game thus takes the boss value even if it also counts as level two. The last value serves
  // when none of the three applies.
  if (PlayerDataService->IsLevelOneGame()) return levelOne;
  if (PlayerDataService->IsBossGame()) return boss;
  return PlayerDataService->IsLevelTwoGame() ? levelTwo : otherwise;
}

Shared<Texture> GameplayController::GetLevelTexture() const {
  // Besides returning the texture, this recolours the materials through the changer, so it is not
  // a plain getter. GetLevelTextureSlimeBits leaves the materials as they are.
  auto changer = World().SceneTransform()->GetBelow<SlimeMaterialChanger>();
  if (PlayerDataService->IsLevelOneGame()) changer->MakeMaterialsPink();
  if (PlayerDataService->IsBossGame()) changer->MakeMaterialsGreen();
  if (PlayerDataService->IsLevelTwoGame()) changer->MakeMaterialsCyan();
  // The arguments go in the order level one, level two, boss, hence pink, cyan, green. Outside
  // these levels the result is an empty texture pointer, which callers must expect.
  return OfThisLevel(changer->PinkTexture, changer->CyanTexture, changer->GreenTexture, {});
}

Shared<Texture> GameplayController::GetLevelTextureSlimeBits() const {
  auto changer = World().SceneTransform()->GetBelow<SlimeMaterialChanger>();
  return OfThisLevel(changer->PinkTextureSlimeBits, changer->CyanTextureSlimeBits, changer->GreenTextureSlimeBits, {});
}

Color GameplayController::GetLevelColor() const {
  // The fallback has alpha 0, so it is fully transparent and not a visible black.
  return OfThisLevel(SlimeColorPink, SlimeColorCyan, SlimeColorGreen, Color(0, 0, 0, 0));
}

// The end

void GameplayController::GameEnd(GameEndType endType) {
  int score = ScoreService->LevelScore();
  // The score of the level is passed as both Score and FinalScore, next to the detailed data from
  // the score service.
  Finish(endType, Make<AdaptiveScoringDataPayload<BlobtimeEndActivityDataPayload>>(ScoreService->EndActivityData()),
         {.Score = score, .FinalScore = score});
}

void GameplayController::Dispose() {
  // Disposal may come before the world exists, and both calls inside need it. They run before the
  // base class disposes of its own part.
  if (IsWorldBuilt && WorldController) {
    Machine().Dispose();
    ListenToWorld(false);
  }
  // The tag to kill is stored in the settings, so nothing can be looked up when these were not
  // loaded.
  if (Settings) GameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
