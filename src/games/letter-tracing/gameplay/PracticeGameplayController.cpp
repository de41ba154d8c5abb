/*
 * Runs the level around the paint canvas. The setup steps load the data, find and inject the
 * canvas, and at last start its intro; from then on the canvas leads, and its `Finished` event
 * brings control back to end the game. In between, the inactivity service calls in when the child
 * is idle, and a prompt is chosen by what is being traced and how long the idling has lasted.
 */
#include "games/letter-tracing/gameplay/PracticeGameplayController.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/scene/Scenes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay {

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<LevelController>().Mark(
      Injects<&PracticeGameplayController::_sounds, &PracticeGameplayController::_tracing>());
}

PracticeGameplayController::PracticeGameplayController()
    : LevelController({.AmbientIntensity = 1,
                       .AmbientColor = "695E5B",
                       .AppEvents = Common::AppEvents::TimedToActivityService,
                       .TagsToKill = {"ScrivenpathCoreRoutine", "HelpingHandFollow"}}) {}

// Setting up

PracticeGameplayController::Steps PracticeGameplayController::SetupSteps() {
  using Self = PracticeGameplayController;
  // The order carries dependencies. `SetupVoxlingAnimationValues` stores what
  // `VoxlingPair::Choose` reads later, and `SetupReferences` finds the canvas that
  // `TryStartNextRound` uses without checking it.
  return {{this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SetupLevelData},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupVoxlingAnimationValues},
          {this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetNewAmbientLightColor},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupReferences},
          {this, &Self::SetupInactivityService},
          {this, &Self::ResetForLevel},
          {this, &Self::HideLoadingScreen},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound}};
}

IPromise<> PracticeGameplayController::SetupWorld() {
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene(), _contentSet, Settings->ColorsBlacklist)
      ->Then(this, [this] {
        // Added once the world's setup has succeeded; `Dispose` takes it off again.
        _worldController->HomeButtonClicked.Add({this, &PracticeGameplayController::OnHomeButtonClicked});
      });
}

IPromise<> PracticeGameplayController::SetupVoxlingAnimationValues() {
  using TextureData = GameData::VoxlingAnimatedTextureDataPayload;
  auto store = [this](const TextureData& data) { return _gameDataService->SetVoxlingAnimatedTextureData(data); };
  return LoadJson<TextureData>(Settings->VoxlingAnimatedTextureDataName)->Chain(this, store);
}

void PracticeGameplayController::SetupReferences() {
  PaintCanvasRef = The<Host::Scenes>().Find<PaintCanvas>();
  Log::Info("Paint Canvas Ref: {0}", PaintCanvasRef->Text());
  Log::Info("Injector: {0}", FullTypeName(typeid(Ioc::Interfaces::IInjector)));
  // The canvas comes from the scene with its injected members still to be filled. That has to
  // happen before `SetupLetters` and `PlayIntro` are called on it.
  _injector->Inject(PaintCanvasRef);
  PaintCanvasRef->Finished.Add({this, &PracticeGameplayController::OnFinished});
}

IPromise<> PracticeGameplayController::TryStartNextRound() {
  _sounds->PlaySound("GLT__BG_music");
  PaintCanvasRef->SetupLetters();
  // The intro runs as a routine of its own, so the round is started without waiting for its end.
  _gameRoutineService->Run(PaintCanvasRef->PlayIntro());
  return StartRound();
}

// An idle child

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  _gameRoutineService->Run(HandleInactivity());
  return Promise<>::Resolved();
}

Routine PracticeGameplayController::HandleInactivity() {
  // The timer rests while the prompt is given, so that a long question does not count as idling.
  // The prompt and the idle time are both taken before the question, and the time logged below is
  // therefore how long the child had been idle when this began.
  _inactivityService->PauseTimer(true);
  auto prompt = ChoosePrompt();
  auto idleTime = _inactivityService->InactivityTimer();
  if (prompt.AsksForTheAnimal) {
    co_yield _sounds->Say(PaintCanvas::AnimalQuestion(*_tracing->Painter()), 0s, 0.2s);
    // Neither the prompt nor its log entry follows then, and the timer needs no resuming.
    if (_inactivityService->IsCounting()) co_return;  // the child has begun to colour, which restarts the timer
  }
  _sounds->PlaySound(prompt.Sound);
  _learningAnalyticsService->LogInactivityPrompt(prompt.Name, idleTime);
  _inactivityService->PauseTimer(false);
}

PracticeGameplayController::Prompt PracticeGameplayController::ChoosePrompt() const {
  int level = _inactivityService->InactivityLevel();
  // The dot goes first, whatever the level, since a dot is tapped and the other prompts would
  // mislead. For the rest the level decides: the animal's question comes at level 3, "trace the
  // letter" at level 2, and any other level gets the usual prompt of the picture or the letter.
  if (_tracing->Painter()->IsAtDot()) return {"IP_TAP_HERE", "narr_tap_here"};
  if (_tracing->Painter()->IsAnimal) {
    if (level == 3) return {"IP_COLOR_HERE_TO_FIND_OUT", "narr_color_here_to_find_out", /*AsksForTheAnimal=*/true};
    return {"IP_COLOR_THE_ANIMAL", "narr_color_the_animal"};
  }
  if (level == 2) return {"IP_TRACE_THE_LETTER", "narr_trace_the_letter"};
  return {"IP_DRAG_THE_VOXLING_TO_THE_STAR", "narr_drag_the_voxling_to_the_star"};
}

// The world's hand

Shared<IHelpingHandService> PracticeGameplayController::WorldsHand() const {
  // Null before there is a world controller, and also when that has no hand. The callers test for
  // it, so they may be called at any time.
  return _worldController ? _worldController->HelpingHand : nullptr;
}

void PracticeGameplayController::SetHelpingHandOnForDot() {
  if (auto hand = WorldsHand()) hand->Show(PaintCanvasRef->VoxlingMover->Owner().Position(), false);
}

void PracticeGameplayController::TurnHelpingHandOn() {
  if (auto hand = WorldsHand()) hand->Show();
}

void PracticeGameplayController::TurnHelpingHandOff() {
  if (auto hand = WorldsHand()) hand->Hide();
}

void PracticeGameplayController::PauseWorld(bool isPaused) {
  if (auto hand = WorldsHand()) isPaused ? hand->Pause() : hand->Resume();
}

// Ending

void PracticeGameplayController::OnFinished() {
  _learningAnalyticsService->LogEndActivity(GameEndType::Complete, 1);
  GameEnd(GameEndType::Complete);
}

void PracticeGameplayController::OnQuit() {
  _learningAnalyticsService->LogEndActivity(GameEndType::Cancel, 0);
  GameEnd(GameEndType::Cancel);
}

void PracticeGameplayController::GameEnd(GameEndType endType) {
  // `OnFinished` and `OnQuit` have logged the end already, each with its own value, so `Finish` is
  // told not to log it a second time.
  Finish(endType, Make<GameData::ScrivenpathEndActivityDataPayload>(endType, /*isPassingScore=*/true),
         {.LogsEndActivity = false, .NamesActivity = true, .PayloadLine = ""});
}

void PracticeGameplayController::OnHomeButtonClicked(Ref<Object>, Shared<ClickableEventArgs>) {
  Dispose();
  Log::Info("Game is ending here");
}

void PracticeGameplayController::Dispose() {
  // A level can be disposed of before its world exists. The handler is removed before the base
  // class disposes of its own things.
  if (_worldController)
    _worldController->HomeButtonClicked.Remove({this, &PracticeGameplayController::OnHomeButtonClicked});
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay
