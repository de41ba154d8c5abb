/*
 * Answers taps on the curtains, the ear and the check mark, and runs the sequences that follow.
 * Each handler logs the tap before it checks whether the button is on, then ends the running
 * prompt and starts its routine. The curtains lead to the ear, the ear reads the sentence and
 * opens building, and the check mark leads to JudgeAnswer, which goes on to the rating or to the
 * feedback on a mistake. _waCounter, the round's count of wrong answers, links them: it picks the
 * reading speed, the submit type and the rating.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr int RoundsWithHandOnEar = 2;

void PracticeGameplayController::LogTap(const ClickArgs& args, bool isInteractable, const std::string& objectName) {
  _learningAnalyticsService->LogTap(args->PointerData->Position, isInteractable, objectName);
}

// A visible hand ties the idle prompt to InactivityState, so hiding it and setting None go
// together. ExpectNext also restarts the timer.
void PracticeGameplayController::EndPrompting() {
  _stage->Hand().Hide();
  ExpectNext(InactivityStates::None);
}

// The curtains

void PracticeGameplayController::OnCurtainButtonClicked(Sender, ClickArgs args) {
  InterruptInactivityVO();
  Log::Info("Curtain button clicked.");
  LogTap(args, true, "curtains");
  // The button is switched off on the next step, so a second tap is logged but can't start
  // CurtainSequence again.
  if (!_worldController->CurtainButtonTransform->IsActive()) return;

  _worldController->CurtainButtonTransform->SetActive(false);
  EndPrompting();
  _tiles->DestroyStageTile();
  Log::Info("Bench Targets Length is {0}", _playerDataService->CorrectAnswer().size());
  _stage->OpenCurtains();
  _stage->Start(CurtainSequence());
}

Routine PracticeGameplayController::CurtainSequence() {
  _tiles->SetupTiles();
  _reporter->RoundStarted(IsTutorialRound(), RoundIndex(), _playerDataService->SplitSentenceWithPunctuation(),
                          _tiles->GetPossibleTargetsInOrder());
  co_yield 2s;

  _stage->Cue("SpeakerLButton");
  _stage->Cue("SpeakerRReset");
  _stage->PlaySound("DSA_Speakes_Swivel_SFX");
  // The tutorial speaks two lines before the ear is switched on; in other rounds that happens
  // right after the speakers' cues.
  if (IsTutorialRound())
    _stage->Start(PlayTutorialSequence());
  else
    PointHelpingHandAtEar();
}

Routine PracticeGameplayController::PlayTutorialSequence() {
  co_yield _stage->Say("narr_lets_practice");
  co_yield VoDelay;
  co_yield _stage->Say("narr_first_listen_to_the_sentence");
  PointHelpingHandAtEar();
}

// The ear

void PracticeGameplayController::PointHelpingHandAtEar() {
  _stage->RestartTimer();
  _worldController->ToggleEarButton(true, /*glow=*/true);
  // With RoundIndex() 0 or 1 the hand points at the ear; from 2 on the ear only glows.
  // InactivityState then stays None, and ChooseInactivityState asks for the ear by itself while it
  // is unpressed in this round.
  if (RoundIndex() >= RoundsWithHandOnEar) return;
  _stage->PointHandAt(_worldController->EarButtonTransform->Position());
  ExpectNext(InactivityStates::EarButton);
}

void PracticeGameplayController::OnEarButtonClicked(Sender, ClickArgs args) {
  Log::Info("Ear button clicked.");
  LogTap(args, _worldController->EarButtonEnabled, "listen_button");
  if (!_worldController->EarButtonEnabled) return;

  EndPrompting();
  _worldController->StopAllAudio();
  // The handle is kept so that OnSubmitButtonClicked can kill the reading.
  _earButtonSequence = _stage->Start(EarButtonSequence());
}

Routine PracticeGameplayController::EarButtonSequence() {
  // Building stays blocked until the speech is over. Outside the tutorial it is allowed again at
  // the end; in the tutorial PlayWAFeedbackTwoStepTwo takes over from here.
  SetBuildingAllowed(false);
  _earButtonPressedThisRound = true;
  // With no mistake yet the sentence is read from "narr_sentence_regular_", after one or more from
  // "narr_sentence_slow_".
  co_yield _stage->Say((_waCounter < 1 ? "narr_sentence_regular_" : "narr_sentence_slow_") +
                       _playerDataService->SentenceFormat());
  co_yield _stage->Breathe();

  // The exchange comes first in the condition, so a press in the tutorial sets the flag too,
  // though the line isn't spoken there.
  if (!std::exchange(_earButtonPressed, true) && !IsTutorialRound())
    co_yield _stage->Say("narr_drag_the_words_to_the_stage_in_order_to_build_the_sentence");

  if (IsTutorialRound()) {
    co_yield _stage->Say("narr_now_drag_the_words_in_order_to_build_it");
    co_yield VoDelay;
    _stage->Start(PlayWAFeedbackTwoStepTwo());
  } else {
    _stage->RestartTimer();
    SetBuildingAllowed(true);
  }
}

// The check mark

// It can be tapped while the ear's sentence is read, which then must not free the tiles again.
void PracticeGameplayController::OnSubmitButtonClicked(Sender, ClickArgs args) {
  Log::Info("Submit button clicked.");
  LogTap(args, _worldController->SubmitButtonEnabled, "done_button");
  if (!_worldController->SubmitButtonEnabled) return;

  _gameRoutineService->KillRoutine(_earButtonSequence);
  WaPromptSlider = false;
  LockEverything();
  _worldController->StopAllAudio();
  EndPrompting();
  _tiles->TurnSpareTilesToStage(true);
  JudgeAnswer();
}

void PracticeGameplayController::JudgeAnswer() {
  using SubmitType = PhrasefestReporter::SubmitType;
  // Both values are taken before _waCounter goes up, so the first submission of a round still
  // counts as the first try.
  bool isCorrect = _tiles->CheckAnswer(), isFirstTry = _waCounter == 0;
  _reporter->Submit(isCorrect, isFirstTry ? SubmitType::Normal : SubmitType::Hint, _tiles->GetCurrentAnswer(),
                    _playerDataService->SplitSentenceWithPunctuation());
  _roundAttempts.push_back({_tiles->GetCurrentAnswer()});

  if (isCorrect) {
    Log::Info("Answer correct.");
    // A sentence that is right only after a mistake, or in the tutorial, adds nothing to the
    // score.
    if (isFirstTry && !IsTutorialRound()) ++_playerDataService->RoundsPassed;
    // Hands over all attempts of the round and leaves the list empty for the next. One wrong and
    // then one right answer make a single entry with two attempts.
    _endActivityPayload.push_back({std::exchange(_roundAttempts, {})});
    _reporter->RoundEnded(_waCounter);
    _stage->Start(PlayCAFluentAudio());
  } else {
    Log::Info("Answer wrong.");
    ++_waCounter;
    _stage->Start(HandleWAFeedback());
  }
}

// The words read themselves and dance. The level is won as soon as all lights are on, even with rounds left.
Routine PracticeGameplayController::PlayCAFluentAudio() {
  Slider().ReachedEnd = false;
  auto prefix = "tile_sentence_" + _playerDataService->SentenceFormat() + "_";
  // TargetIndex starts at 0 and the sound names at 1, so the tile on the first target asks for the
  // name ending in "_1".
  co_yield _tiles->ReadBenchAloud(
      [prefix](auto& tile) { return prefix + std::to_string(tile.CurrentTarget->TargetIndex + 1); });

  _stage->PlaySound("sfx_ca_bell");
  _stage->Cue("LightT_Celebrate");
  for (auto& tile : _tiles->BenchTiles()) {
    int place = tile->CurrentTarget->TargetIndex;
    Log::Info("Setting tile position for tile {0}  {1}", tile->Owner().Name(), place);
    tile->SetInt("PosInt", place);
    tile->SetBool(TileBool::Passed, _waCounter == 0);
    tile->SetTrigger("MeterReact");
  }
  co_yield _stage->Say("DSA_CA_Tile_Dance_SFX");
  _stage->Cue("LightT_Off");
  // Awaited, so that the next round or the finale can't begin while the meter is still rating.
  co_yield _meter->Rate(_waCounter, IsTutorialRound());

  Callback<> endGame{this, &PracticeGameplayController::OnFinalePlayed};
  // Called whether or not the level is passed; its result counts only when it isn't.
  bool hasNextRound = _playerDataService->TryProceedToNextRound();
  if (_playerDataService->HasPassedLevel()) {
    _stage->Start(_finale->PlayLevelPassed(endGame));
  } else if (hasNextRound) {
    ResetForRound();
    _stage->Start(PrepareNextRound());
  } else {
    _stage->Start(_finale->PlayLevelNotPassed(endGame));
  }
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
