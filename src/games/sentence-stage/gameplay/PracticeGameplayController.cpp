#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Vector3 HandScale{0.1f};

void BasicGameplaySettings::Describe(Description<BasicGameplaySettings>& d) {
  d.Bases<LevelSettings>()
      .Field("BossLevel", &BasicGameplaySettings::BossLevel)
      .Field("Module", &BasicGameplaySettings::Module);
}

PracticeGameplayController::PracticeGameplayController()
    : LevelController({.Banks = LevelOptions::BankSource::Bundles,
                       .AmbientIntensity = 1,
                       .AmbientColor = "695E5B",
                       .AppEvents = AppEvents::TimedToActivityService,
                       .TagsToKill = {"PhrasefestCoreCoroutine", "HelpingHandFollow"}}) {}

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  using Self = PracticeGameplayController;
  d.Bases<LevelController>().Mark(Injects<&Self::_stage, &Self::_tiles, &Self::_meter, &Self::_opening, &Self::_finale,
                                          &Self::_reporter, &Self::_tileFactory, &Self::_lookAtTargetFactory>());
}

auto PracticeGameplayController::SetupSteps() -> Steps {
  using Self = PracticeGameplayController;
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
          {this, &Self::ResetForLevel},
          {this, &Self::HideLoadingScreen},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound}};
}

IPromise<> PracticeGameplayController::SetupWorld() {
  _stage->WorldController = *_worldController;
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene(), Settings->ColorsBlacklist);
}

std::string PracticeGameplayController::ModuleName() const {
  auto ofLevel = _playerDataService->Module();
  return ofLevel.empty() ? Settings->Module : ofLevel;
}

std::vector<std::string> PracticeGameplayController::SoundBankKeys() const {
  auto keys = Settings->SoundBankKeys;
  for (auto voice : {"_Narrator_VO", "_Tile_VO"}) keys.push_back(ModuleName() + voice);
  return keys;
}

IPromise<> PracticeGameplayController::SetupHelpingHand() {
  return _helpingHandService->Initialize()->Then(this, [this] {
    _helpingHandService->SetScaleOffset(HandScale);
    _worldController->HelpingHand = _helpingHandService;
  });
}

IPromise<> PracticeGameplayController::SetupCardSprites() {
  auto item = Make<Sdk::RuntimeContentItemPayload>("SpriteDictionary", "SpriteDictionary", ModuleName() + "_Sprites");
  return _contentLoadingService->LoadContentItem<SpriteDictionary>(item)->Then(
      this, [this](auto& sprites) { _sprites = sprites; });
}

IPromise<> PracticeGameplayController::LoadTileInfo() {
  return LoadTileSetupInfo()->Then(this, [this](const Shared<TileSetupInfo>& info) {
    _tileFactory->Setup(info);
    _lookAtTargetFactory->Setup(Make<LookAtTargetModel>(info->LookAtData()));
  });
}

void PracticeGameplayController::PauseWorld(bool isPaused) {
  if (isPaused)
    _helpingHandService->Pause();
  else
    _helpingHandService->Resume();
}

void PracticeGameplayController::GameEnd(GameEndType endType) {
  int score = _playerDataService->RoundsPassed;
  Finish(endType, Make<AdaptiveScoringDataPayload<PhrasefestEndActivityDataPayload>>(_endActivityPayload),
         {.Score = score,
          .FinalScore = score,
          .NamesActivity = true,
          .ClosingLine = Format("Game is ending here, score :{0}", score)});
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
