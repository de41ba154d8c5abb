#include "games/boombox/gameplay/ModeController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

ModeController::ModeController(GameplayActionType tutorialAction, GameplayActionType playAction)
    : LevelController({.AmbientColor = "E2E2E2",
                       .RestoresLight = false,
                       .TagsToKill = {"MasterBassbangleCoreRoutine", "HelpingHandFollow", Storyteller::SoundWaitTag,
                                      ISoundSheetController::DancersTag, Storyteller::DelayedSoundTag}}),
      _tutorialAction(tutorialAction),
      _playAction(playAction) {}

void ModeController::Describe(Description<ModeController>& d) {
  d.Bases<LevelController>().Mark(
      Injects<&ModeController::_stage, &ModeController::_prompts, &ModeController::_reporter>());
}

// From the start to the end

auto ModeController::SetupSteps() -> Steps {
  using Self = ModeController;
  Log::Info("GameplayControllerSetup Called");
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetNewAmbientLightColor},
          {this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, [this] { Log::Info("SetupPhonemeBlendValues Called {0}", Settings->PhonemeBlendValuesDataName); }},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupCardSprites},
          {this, &Self::SetupBackButton},
          {this, &Self::ResetForLevel},
          {this, &Self::HideLoadingScreen}};
}

IPromise<> ModeController::SetupWorld() {
  _stage->Settings = Settings;
  return World()
      .Setup(Owner(), _gameWorldData, Entity()->Scene(), _contentSet, Settings->ColorsBlacklist)
      ->Then(this, &ModeController::ListenToWorld, true);
}

void ModeController::ListenToWorld(bool toListen) {
  using Self = ModeController;
  auto hook = [&](auto& event, auto handler) { toListen ? event.Add({this, handler}) : event.Remove({this, handler}); };
  auto& world = World();
  hook(world.VoxlingDragged, &Self::OnVoxlingDragged);
  hook(world.LeverDragged, &Self::OnLeverDragged);
  hook(world.SubmitButtonClicked, &Self::OnSubmitButtonClicked);
  hook(world.WordCardClicked, &Self::OnWordCardClicked);
  hook(world.LeverClicked, &Self::OnLeverClicked);
  hook(world.ShelfClicked, &Self::OnShelfClicked);
  hook(world.CubbyClicked, &Self::OnCubbyClicked);
  hook(world.Slot1Clicked, &Self::OnSlot1Clicked);
  hook(world.Slot2Clicked, &Self::OnSlot2Clicked);
  hook(world.Slot3Clicked, &Self::OnSlot3Clicked);
}

IPromise<> ModeController::SetupCardSprites() {
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)
      ->Chain(this,
              [this](const Shared<SpriteDictionary>& sprites) { return _gameDataService->SetCardSprites(sprites); });
}

// The menu is there a moment before the score.
void ModeController::GameEnd(GameEndType endType) {
  if (!_scoreService) _scoreService = _container->Resolve<IScoreService>();
  auto rounds = Make<AdaptiveScoringDataPayload<BassbangleEndActivityDataPayload>>(_scoreService->EndActivityData());
  Finish(endType, rounds, {.Score = _scoreService->LevelScore(), .FinalScore = _scoreService->LevelScore()});
}

void ModeController::Dispose() {
  if (_prompts) _gameRoutineService->KillAll(_prompts->CurrentInactivityTag());
  LevelController::Dispose();
  if (Settings) _gameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  if (_isWorldBuilt && _worldController) ListenToWorld(false);
}

// Scripts

Routine ModeController::SayCardWord(Duration atLeast) {
  Card().Wiggle();
  co_yield _stage->Say(_stage->CardVoice(), atLeast);
}

// Prompts

Routine ModeController::AwaitIdleness(Duration delay, std::string firstLine, IdlePromptEngine::KillMethod killMethod) {
  _prompts->SetKillMethod(killMethod);
  co_yield delay;
  if (delay > 0s) ReportPrompt(firstLine);
}

void ModeController::ReportPrompt(const std::string& firstLine) {
  _reporter->InactivityPrompt(firstLine, MillisecondsAfter(_prompts->CurrentDelay()));
}

Routine ModeController::PullTheCrankPrompt(Duration startDelay) {
  auto line = Lines().PullTheCrankToPlayANewWord;
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, line, {this, &ModeController::PullTheCrankKillMethod});
    co_yield _stage->Say(line);
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
