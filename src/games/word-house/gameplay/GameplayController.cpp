/*
 * Builds a level step by step and then opens rounds until the score tree is full or the player
 * data has no further round. Clicks and drags in the world reach the handlers only between the end
 * of the world's set-up and disposal. The material names are shuffled during set-up and dealt out
 * by round index; once they run out, names that were handed back as failed are used again, oldest
 * first.
 */
#include "games/word-house/gameplay/GameplayController.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

static Texts TagsThatEndWithTheGame() {
  using namespace RoutineTags;
  return {ChickIdleBreak, SliderLerp,    WA1,           WA2,         TileMorph,   DelayedSound,
          TileBlend,      SpotlightLerp, TileIdleBreak, WA2Tutorial, WaitForSound};
}

GameplayController::GameplayController() : LevelController({.TagsToKill = TagsThatEndWithTheGame()}) {}

void GameplayController::Describe(Description<GameplayController>& d) {
  d.Bases<LevelController>().Mark(Injects<&GameplayController::_tileFactory, &GameplayController::LookAtService>());
}

// Setting up

GameplayController::Steps GameplayController::SetupSteps() {
  using Self = GameplayController;
  // The order matters. The inactivity service is given the world controller, so the world comes
  // first. LoadTileInfo fills the names that SetCurrentRoundMaterial draws from, and ResetForLevel
  // resolves the ScoreService that ResetForRound needs, so both come before TryStartNextRound.
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupInactivityService},
          {this, &Self::LoadTileInfo},
          {this, &Self::ResetForLevel},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound},
          {this, &Self::HideLoadingScreen}};
}

IPromise<> GameplayController::SetupWorld() {
  // Listening starts only when the world's promise resolves, so no handler runs while the world is
  // still being built.
  return WorldController->Setup(Owner(), GameWorldData, Entity()->Scene())
      ->Then(this, &GameplayController::SetListening, true);
}

void GameplayController::SetListening(bool isListening) {
  using Self = GameplayController;
  // One list serves both for adding and for removing, so a handler added here is also taken away
  // by SetListening(false). A new event needs just one line below.
  auto listen = [&](auto& event, auto handler) {
    if (isListening)
      event.Add({this, handler});
    else
      event.Remove({this, handler});
  };
  auto& world = *WorldController;
  listen(world.HomeButtonClicked, &Self::OnHomeButtonClicked);
  listen(world.DoneButtonClicked, &Self::OnDoneButtonClicked);
  listen(world.PendulumDragged, &Self::OnPendulumDragged);
  listen(world.SliderDragged, &Self::OnSliderDragged);
  listen(world.PendulumClicked, &Self::OnPendulumClicked);
  listen(world.ChickadeeClicked, &Self::OnChickadeeClicked);
  listen(world.CuckooClicked, &Self::OnCuckooClicked);
  listen(world.GroundClicked, &Self::OnGroundClicked);
  listen(world.Slot1Clicked, &Self::OnSlot1Clicked);
  listen(world.Slot2Clicked, &Self::OnSlot2Clicked);
  listen(world.Slot3Clicked, &Self::OnSlot3Clicked);
}

IPromise<> GameplayController::SetupInactivityService() {
  Injector->Inject(GameInactivityService);
  GameInactivityService->Setup();
  GameInactivityService->WorldController = *WorldController;
  return Promise<>::Resolved();
}

IPromise<> GameplayController::LoadTileInfo() {
  return LoadTileSetupInfo()->Then(this, &GameplayController::SetupTileInfo);
}

void GameplayController::SetupTileInfo(const Shared<TileSetupInfo>& info) {
  _tileFactory->Setup(info);
  for (auto& entry : info->MaterialsMap->Entries()) TileMaterialNames.push_back(entry.Key());
  // Shuffled once per set-up, so the rounds of a level take the materials in a random order
  // without repeating an entry.
  CollectionUtilities::Shuffle(TileMaterialNames);
}

// Rounds

IPromise<> GameplayController::ResetForLevel() {
  FailedMaterials.clear();
  ScoreService = Container->Resolve<IScoreService>();
  ScoreService->ResetForLevel();
  return LevelController::ResetForLevel();
}

IPromise<> GameplayController::TryStartNextRound() {
  bool isTreeFull = WorldController->ScoreTree->View()->WordsEarnedAtMax();
  // The tree is asked first: when it is full, the short circuit keeps the player data from moving
  // on to another round. Running out of rounds with a tree that isn't full ends the level too, but
  // with isSuccess false.
  if (!isTreeFull && PlayerDataService->TryProceedToNextRound()) return StartRound();
  GameRoutineService->Run(LevelOutroSequence(/*isSuccess=*/isTreeFull));
  return Promise<>::Resolved();
}

IPromise<> GameplayController::ResetForRound() {
  PlayerDataService->ResetForRound();
  ScoreService->ResetForRound();
  SetCurrentRoundMaterial();
  return Promise<>::Resolved();
}

void GameplayController::SetCurrentRoundMaterial() {
  int round = PlayerDataService->CurrentRoundIndex();
  // With five names, rounds 0 to 4 take entries 0 to 4, and round 5 is the first to ask for a
  // failed one.
  CurrentRoundMaterial = round < std::ssize(TileMaterialNames) ? TileMaterialNames[round] : GetFailedMaterial();
}

std::string GameplayController::GetFailedMaterial() {
  if (FailedMaterials.empty()) return "";
  auto oldest = FailedMaterials.front();
  // The name leaves the queue, so each failure pays for one later round. The check for an empty
  // queue must stay ahead of front(), which is undefined without an element.
  FailedMaterials.pop_front();
  return oldest;
}

// Pausing and ending

void GameplayController::PauseWorld(bool isPaused) {
  LookAtService->SetIsPaused(isPaused);
  if (isPaused)
    WorldController->Pause();
  else
    WorldController->Resume();
}

// The back button works before there is a score.
void GameplayController::GameEnd(GameEndType endType) {
  using Record = QuillfinchEndActivityDataPayload;
  // ResetForLevel resolves the ScoreService. Before that step the game ends with a score of 0 and
  // no records.
  int score = ScoreService ? ScoreService->LevelScore() : 0;
  auto records = ScoreService ? ScoreService->EndActivityData() : std::vector<Record>();
  Finish(endType, Make<AdaptiveScoringDataPayload<Record>>(records), {.Score = score, .FinalScore = score});
}

void GameplayController::Dispose() {
  // Nothing was added before the world was built, so there is nothing to remove then. The handlers
  // go before the base class disposes of its own things.
  if (IsWorldBuilt && WorldController) SetListening(false);
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
