/*
 * Builds the level in steps, connects the world's input events to the handlers of a mode, and
 * takes both down again. SetupWorld subscribes the handlers once the world is set up, and Dispose
 * removes them. ResetForLevel fetches and clears the score that GameEnd later packs into the final
 * payload. The rest are helpers for the modes' routines: reading the boxes, speaking, and waiting
 * before a prompt.
 */
#include "games/boombox/gameplay/GameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

GameplayController::GameplayController()
    : LevelController({.AmbientColor = "E2E2E2",
                       .RestoresLight = false,
                       .TagsToKill = {"MasterBassbangleCoreRoutine", "HelpingHandFollow",
                                      IGameWorldController::SoundWaitTag, ISoundSheetController::DancersTag}}) {}

void GameplayController::Describe(Description<GameplayController>& d) {
  d.Bases<LevelController>().Mark(Injects<&GameplayController::Prompts, &GameplayController::Reporter>());
}

// From the start to the end

auto GameplayController::SetupSteps() -> Steps {
  using Self = GameplayController;
  Log::Info("GameplayControllerSetup Called");
  // The log line is a step of its own, so Settings is read when that step runs and not when this
  // list is built.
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

// The handlers are added only after the world's setup has succeeded, so they get no input before
// that.
IPromise<> GameplayController::SetupWorld() {
  return World()
      .Setup(Owner(), GameWorldData, Entity()->Scene(), ContentSet, Settings->ColorsBlacklist)
      ->Then(this, &GameplayController::ListenToWorld, true);
}

void GameplayController::ListenToWorld(bool toListen) {
  using Self = GameplayController;
  // Adding and removing share this list, so an event hooked here is also let go in Dispose. Remove
  // must be given the same pair of object and handler as Add.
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

IPromise<> GameplayController::SetupCardSprites() {
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)
      ->Chain(this,
              [this](const Shared<SpriteDictionary>& sprites) { return GameDataService->SetCardSprites(sprites); });
}

IPromise<> GameplayController::ResetForLevel() {
  ScoreService = Container->Resolve<IScoreService>();
  ScoreService->ResetForLevel();
  return LevelController::ResetForLevel();
}

// The menu is there a moment before the score.
void GameplayController::GameEnd(GameEndType endType) {
  // The game can end before ResetForLevel has fetched the service.
  if (!ScoreService) ScoreService = Container->Resolve<IScoreService>();
  auto rounds = Make<AdaptiveScoringDataPayload<BassbangleEndActivityDataPayload>>(ScoreService->EndActivityData());
  Finish(endType, rounds, {.Score = ScoreService->LevelScore(), .FinalScore = ScoreService->LevelScore()});
}

void GameplayController::Dispose() {
  if (Prompts) GameRoutineService->KillAll(Prompts->CurrentInactivityTag());
  LevelController::Dispose();
  // This tag is known only from the settings, so it is killed here and not through the
  // constructor's TagsToKill.
  if (Settings) GameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  // World() dereferences WorldController, hence the test before the handlers are removed.
  if (IsWorldBuilt && WorldController) ListenToWorld(false);
}

// The words of the scripts

Sounds GameplayController::GetSelectedValue(bool allowEmpties, bool includeSlashes) const {
  Sounds answer;
  // With k in the first box, none in the second and t in the third, allowEmpties gives k, empty,
  // t, where index and slot agree. Without it the result is k, t, and the slots can no longer be
  // told.
  for (int slot = 0; slot < BoxCount; ++slot)
    if (allowEmpties || Machine().SlotOccupied(slot)) answer.push_back(GetSelectedValue(slot, includeSlashes));
  return answer;
}

std::string GameplayController::GetSelectedValue(int slot, bool includeSlashes) const {
  auto voxling = Machine().GetVoxlingInSlot(slot);
  if (!voxling) return "";
  return includeSlashes ? WithSlashes(voxling->Phoneme) : voxling->Phoneme;
}

void GameplayController::StopSounds(std::initializer_list<std::string> keys) {
  for (auto& key : keys) GameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
}

Routine GameplayController::SayCardWord(Duration atLeast) {
  // The wiggle is not waited for; only the voice holds the routine up.
  Card().Wiggle();
  co_yield Say(CardVoice(), atLeast);
}

// Prompts

Routine GameplayController::AwaitIdleness(Duration delay, std::string firstLine,
                                          IdlePromptEngine::KillMethod killMethod) {
  Prompts->SetKillMethod(killMethod);
  co_yield delay;
  if (delay > 0s) ReportPrompt(firstLine);
}

void GameplayController::ReportPrompt(const std::string& firstLine) {
  Reporter->InactivityPrompt(firstLine, MillisecondsAfter(Prompts->CurrentDelay()));
}

Routine GameplayController::PullTheCrankPrompt(Duration startDelay) {
  auto line = Lines().PullTheCrankToPlayANewWord;
  // Never ends by itself, so it has to be killed. With a startDelay of 0 the line is said at once
  // and unreported, and each later delay is worked out from the one before.
  for (auto delay = startDelay;; delay = IdlePromptEngine::GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, line, {this, &GameplayController::PullTheCrankKillMethod});
    co_yield Say(line);
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
