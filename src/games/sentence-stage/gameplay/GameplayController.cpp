/*
 * Gives a level its frame: the list of setup steps, the assets they load, the pausing of the hand,
 * and the end with its score. Several steps use what earlier ones stored, above all the world
 * controller and the tile info. The module's name runs through the loading, as the voice banks and
 * the card sprites are both found by it.
 */
#include "games/sentence-stage/gameplay/GameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Vector3 HandScale{0.1f};

void BasicGameplaySettings::Describe(Description<BasicGameplaySettings>& d) {
  d.Bases<LevelSettings>()
      .Field("BossLevel", &BasicGameplaySettings::BossLevel)
      .Field("Module", &BasicGameplaySettings::Module);
}

GameplayController::GameplayController()
    : LevelController({.Banks = LevelOptions::BankSource::Bundles,
                       .AmbientIntensity = 1,
                       .AmbientColor = "695E5B",
                       .AppEvents = AppEvents::TimedToActivityService,
                       .TagsToKill = {"PhrasefestCoreCoroutine", "HelpingHandFollow"}}) {}

void GameplayController::Describe(Description<GameplayController>& d) {
  using Self = GameplayController;
  d.Bases<LevelController>().Mark(Injects<&Self::_tileFactory, &Self::_sounds, &Self::_lookAtTargetFactory>());
}

GameplayController::Steps GameplayController::SetupSteps() {
  using Self = GameplayController;
  // The order matters. SetupHelpingHand writes into the world controller, so that has to be set up
  // before it; SetupLookAtFactory reads what LoadTileInfo stored; and the loading screen is hidden
  // only after the loading steps, just before the intro.
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetNewAmbientLightColor},
          {this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupHelpingHand},
          {this, &Self::SetupInactivityService},
          {this, &Self::SetupCardSprites},
          {this, &Self::LoadTileInfo},
          {this, &Self::SetupLookAtFactory},
          {this, &Self::ResetForLevel},
          {this, &Self::HideLoadingScreen},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound}};
}

IPromise<> GameplayController::SetupWorld() {
  return WorldController->Setup(Owner(), GameWorldData, Entity()->Scene(), Settings->ColorsBlacklist);
}

std::string GameplayController::ModuleName() const {
  // The player data's module wins, and the one from the settings is used only when that is empty.
  // The player data must therefore know its module before banks or sprites are asked for.
  auto ofLevel = PlayerDataService->Module();
  return ofLevel.empty() ? Settings->Module : ofLevel;
}

std::vector<std::string> GameplayController::SoundBankKeys() const {
  // A copy, so the two voice banks aren't added to the settings themselves. A module "M" adds
  // "M_Narrator_VO" and "M_Tile_VO".
  auto keys = Settings->SoundBankKeys;
  for (auto voice : {"_Narrator_VO", "_Tile_VO"}) keys.push_back(ModuleName() + voice);
  return keys;
}

IPromise<> GameplayController::SetupHelpingHand() {
  // The world gets the hand only once it is initialized and scaled.
  return HelpingHandService->Initialize()->Then(this, [this] {
    HelpingHandService->SetScaleOffset(HandScale);
    WorldController->HelpingHand = HelpingHandService;
  });
}

IPromise<> GameplayController::SetupCardSprites() {
  auto item = Make<Sdk::RuntimeContentItemPayload>("SpriteDictionary", "SpriteDictionary", ModuleName() + "_Sprites");
  return ContentLoadingService->LoadContentItem<SpriteDictionary>(item)->Then(this, &GameplayController::SetSprites);
}

IPromise<> GameplayController::LoadTileInfo() {
  // The info is both kept for SetupLookAtFactory and given to the tile factory, which needs it
  // before it can make tiles.
  return LoadTileSetupInfo()->Then(this, [this](const Shared<TileSetupInfo>& info) {
    _tileSetupInfo = info;
    _tileFactory->Setup(info);
  });
}

void GameplayController::SetupLookAtFactory() {
  // _tileSetupInfo is null until LoadTileInfo has finished, so this can't run earlier.
  _lookAtTargetFactory->Setup(Make<LookAtTargetModel>(_tileSetupInfo->LookAtData()));
}

void GameplayController::PauseWorld(bool isPaused) {
  if (isPaused)
    HelpingHandService->Pause();
  else
    HelpingHandService->Resume();
}

void GameplayController::GameEnd(GameEndType endType) {
  // RoundsPassed grows only for sentences that were right at once outside the tutorial. Three of
  // those and one solved on the second try give a score of 3, sent as both score and final score.
  int score = PlayerDataService->RoundsPassed;
  Finish(endType, Make<AdaptiveScoringDataPayload<PhrasefestEndActivityDataPayload>>(EndActivityPayload),
         {.Score = score,
          .FinalScore = score,
          .NamesActivity = true,
          .ClosingLine = Format("Game is ending here, score :{0}", score)});
}

void GameplayController::OnActivityEnded() {
  LogService->Info("Activity ended successfully.");
  Dispose();
}

void GameplayController::OnActivityEndFailed(const Error& exception) {
  LogService->Fatal(Format("Activity End failed, with exception: {0}", exception.Message()));
  // A failed end is logged as fatal but closes the level just as a successful one does. Dispose
  // comes last, after the error has been read.
  Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
