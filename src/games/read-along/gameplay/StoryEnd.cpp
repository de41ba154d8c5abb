/*
 * Takes the child from the end page to a second reading or to the goodbye. `Leave` goes back to
 * the title and asks the first time, and says goodbye the next. The answer starts either
 * `ReadAgain`, which finishes with the next button open on the title, or `EndHere`, which goes on
 * to `SayGoodbye`; that one raises `SaidGoodbye` as its last step.
 */
#include "games/read-along/gameplay/StoryEnd.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void StoryEnd::Describe(Description<StoryEnd>& d) {
  d.Mark(Injects<&StoryEnd::_pimm, &StoryEnd::_controls, &StoryEnd::_pages>());
}

Routine StoryEnd::Open() {
  _pimm->Projector().SetEndText();
  _pimm->Projector().ToggleReadOutLoudIcon(false);
  _controls->CloseAll();
  co_yield 1s;
  _controls->SetNext(true);
  _pimm->PointAt(_pimm->Projector().FFButton);
  _pimm->PlaySound(_pimm->Lines().TheEnd);
}

// Nothing but the page's turn waits for the title's picture.
void StoryEnd::Leave() {
  if (std::exchange(_isFirstReading, false)) {
    _pages->TurnTo(0);
    _pimm->Run(AskWhetherToReadAgain());
  } else {
    TurnToGoodbye();
    _pimm->Run(SayGoodbye());
  }
}

// The question

Routine StoryEnd::AskWhetherToReadAgain() {
  co_yield Storyteller::Pause;
  auto& lines = _pimm->Lines();
  for (auto line : {&lines.WeDidIt, &lines.HipHippityHurray, &lines.StorySpecificPimmLiked})
    co_yield _pimm->SayAndPause(*line);

  _isAsking = true;
  _pimm->PlaySound("Window_Up_SFX");
  _pimm->Projector().ActivateEndDialogue();
  co_yield Storyteller::Pause;
  // The child may have answered during the pause. The invitation would then talk over the reply,
  // and the hand would point at a question already settled.
  if (_isAnswered) co_return;
  _pimm->PlaySound(lines.LetsReadTheStoryAgain);
  _pimm->PointAt(_pimm->WorldController->YesButton->Owner());
  _pimm->RestartTimer();
}

void StoryEnd::TakeAnswer(const std::string& objectName, Routine whatFollows) {
  // Only the first press on either button counts, and the flag is not set back. A later press
  // still builds its routine, but that never gets to `Run`.
  if (std::exchange(_isAnswered, true)) return;
  _controls->ReportTap(objectName, true);
  _pimm->GiveWay();
  _pimm->PlaySound("Button_Click_SFX");
  _pimm->Run(std::move(whatFollows));
}

Routine StoryEnd::CloseQuestion() {
  _isAsking = false;
  _pimm->RestartTimer();
  _pimm->PlaySound("Window_Down_SFX");
  _pimm->Projector().DeactivateEndDialogue();
  co_yield Storyteller::Pause;
  _pimm->Projector().ToggleEndDialogueGO(false);
}

// This time Pimm reads the title alone, without its words on show.
Routine StoryEnd::ReadAgain() {
  co_yield _pimm->Say(_pimm->Lines().YepYippityYes);
  co_yield CloseQuestion();
  co_yield Storyteller::Pause;

  // `Leave` has set the page number to 0, so this reads the title's sentence. The next button
  // opens only at the very end, which keeps the child from turning the page in the middle of it.
  co_yield _pages->ReadAloud();
  co_yield Storyteller::Pause;
  co_yield _pimm->Say(_pimm->Lines().LetsGoToTheFirstPage);
  _pimm->RestartTimer();
  _pimm->PointAt(_pimm->Projector().FFButton);
  _controls->SetNext(true);
}

// Goodbye

Routine StoryEnd::EndHere() {
  co_yield _pimm->Say(_pimm->Lines().NoppityNo);
  TurnToGoodbye();
  co_yield Storyteller::Pause;
  co_yield _pimm->Say(_pimm->Lines().OhKiddyDoke);
  co_yield CloseQuestion();
  _pimm->Run(SayGoodbye());
}

void StoryEnd::TurnToGoodbye() {
  // The picture has to be set first, since `Turn` shows whichever comes next. The page number
  // stays as it was.
  _pimm->Projector().SetPimmGoodbyeImage();
  _pages->Turn();
}

Routine StoryEnd::SayGoodbye() {
  _controls->CloseAll();
  co_yield _pimm->SayAndPause(_pimm->Lines().ThanksForReadingWithPimm);
  co_yield _pimm->Say(_pimm->Lines().BibBibbityByeBye);
  _pimm->PauseTimer(true);

  _pimm->StopSounds({"ZUVUZ_Projector_SFX_V4"});
  _pimm->PlaySound("ZUVUZ_Outro_ProjectorOff_SFX_010720");
  co_yield _pimm->WorldController->PlayOutro();
  _pimm->Stop(ProjectorController::OutroMusic);
  SaidGoodbye.Raise();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
