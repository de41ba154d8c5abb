#include "games/read-along/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

Routine PracticeGameplayController::TransitionToEndPage() {
  _projector->SetEndText();
  _projector->ToggleReadOutLoudIcon(false);
  DisableAllInputs();
  co_yield 1s;
  SetNextButton(true);
  PointAt(_projector->FFButton);
  PlaySound(Lines().TheEnd);
}

// After the first reading Pimm offers a second; after that one he says goodbye.
void PracticeGameplayController::RepeatStorySequence() {
  if (std::exchange(_firstPlaythrough, false)) {
    PlayStoryAgain();
    Run(PlayPopupSequence());
  } else {
    TurnToGoodbye();
    Run(GameEndSequence());
  }
}

// Nothing but the page's turn waits for the title's picture.
void PracticeGameplayController::PlayStoryAgain() {
  _sentenceCounter = 0;
  _projector->SetNextMaterial(0)->Then(this, [this] {
    if (!HasEnded() && _sentenceCounter == 0) TurnPage();
  });
}

Routine PracticeGameplayController::PlayPopupSequence() {
  RestartTimer();
  co_yield DelayBetweenVO;
  for (auto line : {&Lines().WeDidIt, &Lines().HipHippityHurray, &Lines().StorySpecificPimmLiked}) {
    co_yield Say(*line);
    RestartTimer();
    co_yield DelayBetweenVO;
  }

  _endDialogueVisible = true;
  PlaySound("Window_Up_SFX");
  _projector->ActivateEndDialogue();
  co_yield DelayBetweenVO;
  if (_endButtonsLocked) co_return;
  PlaySound(Lines().LetsReadTheStoryAgain);
  PointAt(_worldController->YesButton->Owner());
  RestartTimer();
}

// The answer

void PracticeGameplayController::OnYesButtonPressed() {
  if (TryAnswer("ReplayYesButton")) Run(YesButtonSequence());
}

void PracticeGameplayController::OnNoButtonPressed() {
  if (TryAnswer("ReplayNoButton")) Run(NoButtonSequence());
}

bool PracticeGameplayController::TryAnswer(const std::string& objectName) {
  if (std::exchange(_endButtonsLocked, true)) return false;
  LogTap(objectName, true);
  DisableHelpingHand();
  StopVoices();
  PlaySound("Button_Click_SFX");
  RestartTimer();
  return true;
}

Routine PracticeGameplayController::CloseEndDialogue() {
  _endDialogueVisible = false;
  RestartTimer();
  PlaySound("Window_Down_SFX");
  _projector->DeactivateEndDialogue();
  co_yield DelayBetweenVO;
  _projector->ToggleEndDialogueGO(false);
}

Routine PracticeGameplayController::YesButtonSequence() {
  co_yield Say(Lines().YepYippityYes);
  co_yield CloseEndDialogue();
  co_yield DelayBetweenVO;
  Run(PlaySubsequentTitleSequence());
}

// This time Pimm reads the title alone, without its words on show.
Routine PracticeGameplayController::PlaySubsequentTitleSequence() {
  co_yield PlaySplitAudio();
  co_yield DelayBetweenVO;
  co_yield Say(Lines().LetsGoToTheFirstPage);
  RestartTimer();
  PointAt(_projector->FFButton);
  SetNextButton(true);
}

Routine PracticeGameplayController::NoButtonSequence() {
  co_yield Say(Lines().NoppityNo);
  TurnToGoodbye();
  co_yield DelayBetweenVO;
  co_yield Say(Lines().OhKiddyDoke);
  co_yield CloseEndDialogue();
  Run(GameEndSequence());
}

// Goodbye

void PracticeGameplayController::TurnToGoodbye() {
  _projector->SetPimmGoodbyeImage();
  TurnPage();
}

Routine PracticeGameplayController::GameEndSequence() {
  DisableAllInputs();
  co_yield Say(Lines().ThanksForReadingWithPimm);
  RestartTimer();
  co_yield DelayBetweenVO;
  co_yield Say(Lines().BibBibbityByeBye);
  RestartTimer();
  _inactivityService->PauseTimer(true);

  _gameAudioService->Stop("ZUVUZ_Projector_SFX_V4", /*warnIfNotPlaying=*/false);
  PlaySound("ZUVUZ_Outro_ProjectorOff_SFX_010720");
  co_yield _worldController->PlayOutro();
  _sounds->Stop(ProjectorController::OutroMusic);
  GameEnd(GameEndType::Complete);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
