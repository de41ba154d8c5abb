/*
 * Prepares a story level through an ordered list of steps and closes it with a passing result. The
 * world controller is the meeting point: the steps hand it the helping hand and the pictures, and
 * the subclass builds its story on top in SetupStory.
 */
#include "games/read-along/gameplay/GameplayController.h"

#include "games/read-along/projector/ProjectorController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

GameplayController::GameplayController()
    : LevelController({.Banks = Common::LevelOptions::BankSource::Bundles,
                       .AmbientColor = "E2E2E2",
                       .AppEvents = Common::AppEvents::TimedToLearningAnalytics}) {}

GameplayController::Steps GameplayController::SetupSteps() {
  using Self = GameplayController;
  // The order matters. The hand and the pictures are given to the world controller, so its step
  // comes before theirs, and SetupStory follows once both are in place.
  return {{this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetNewAmbientLightColor},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupHelpingHand},
          {this, &Self::SetupInactivityService},
          {this, &Self::ResetForLevel},
          {this, &Self::SetupCardSprites},
          {this, &Self::SetupStory},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound},
          {this, &Self::HideLoadingScreen}};
}

IPromise<> GameplayController::SetupWorld() {
  return WorldController->Setup(Owner(), GameWorldData, Entity()->Scene(), Settings);
}

void GameplayController::SetupHelpingHand() {
  HelpingHandService->SetScaleOffset(Vector3(0.6f));
  WorldController->HelpingHand = HelpingHandService;
}

IPromise<> GameplayController::SetupCardSprites() {
  // The promise covers loading as well as handing over, so whoever waits for it finds the pictures
  // on the projector.
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)
      ->Chain(this, [this](const Shared<SpriteDictionary>& pictures) {
        return WorldController->ProjectorController->SetSprites(pictures);
      });
}

void GameplayController::PauseWorld(bool isPaused) {
  // A pause that arrives before the hand is set does nothing.
  if (auto& hand = WorldController->HelpingHand) isPaused ? hand->Pause() : hand->Resume();
}

void GameplayController::GameEnd(GameEndType endType) {
  // The result counts as passing whatever the end type is.
  Finish(endType, Make<GameData::ReadingWithPimmEndActivityDataPayload>(endType, /*isPassingScore=*/true),
         {.NamesActivity = true});
}

void GameplayController::Dispose() {
  // The sound service may still be unset when a level is dropped early. The routine service is
  // used without a test and has to exist.
  if (GameAudioService) GameAudioService->StopAll();
  GameRoutineService->KillAll();
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
