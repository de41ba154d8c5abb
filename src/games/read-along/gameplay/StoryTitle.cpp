#include "games/read-along/gameplay/StoryTitle.h"

#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void StoryTitle::Describe(Description<StoryTitle>& d) {
  d.Mark(Injects<&StoryTitle::_pimm, &StoryTitle::_controls, &StoryTitle::_pages>());
}

Routine StoryTitle::Open() {
  _pimm->Projector().DisableAllTextObjects();
  co_yield _pimm->WorldController->PlayIntro();
  _pimm->Slider().SetStartPositions();
  _pimm->Projector().ToggleCamera(false);
  co_yield Storyteller::Pause;

  co_yield _pimm->Projector().ProjectorOnSequence();
  _pimm->WorldController->PictureButton->Owner().Get<BoxCollider>()->SetEnabled(true);
  _pimm->PlaySound("ZUVUZ_Projector_SFX_V4");
  _pages->ShowSentence();
  co_yield 1.5s;

  co_yield _pimm->SayAndPause(_pimm->Lines().ReadyToReadWithPimm);
  co_yield _pimm->SayAndPause(_pimm->Lines().YipYippityYay);
  _pimm->Run(ExplainEar());
}

Routine StoryTitle::ExplainEar() {
  _pages->StartRound();
  co_yield _pimm->Say(_pimm->Lines().PimmWillReadFirst, 0s, Storyteller::Pause);
  co_yield _pimm->Say(_pimm->Lines().TapTheEarButtonToHearMeRead);

  _pimm->RestartTimer();
  _controls->SetEar(true);
  _pimm->Projector().EnablePlayButtonFlash();
  _pimm->PointAt(_pimm->Projector().EarButton);
}

Routine StoryTitle::ExplainSlider() {
  _controls->IsEarOpen = false;
  _pimm->RestartTimer();
  _pimm->HideHelpingHand();
  co_yield Storyteller::Pause;

  auto& lines = _pimm->Lines();
  if (_pimm->ReadsFirst()) _pimm->Run(_pimm->Slider().ResetForNewRound(false));
  auto invitation = _pimm->PlaySound(_pimm->ReadsFirst() ? lines.NowItsYourTurnToRead : lines.NowLetsReadTogether);
  auto icon = _pimm->Projector().ToggleReadOutLoudIcon(true);
  co_yield Storyteller::UntilEnded(invitation);
  co_yield Storyteller::UntilEnded(icon);
  co_yield Storyteller::Pause;
  _pimm->Slider().PlaySliderAttract();
  co_yield _pimm->Say(_pimm->SliderInstruction());

  _pimm->RestartTimer();
  _pimm->ShowSliderHint();
  _pimm->Projector().AllowTaps = true;
  _pimm->Slider().AllowInputs = true;
  co_yield 0.3s;
  _controls->SetEar(true);
}

// It looks on while Pimm speaks of it.
Routine StoryTitle::ExplainNextButton() {
  _controls->SetEar(true);
  co_yield Storyteller::Pause;
  _pimm->HideHelpingHand();
  _pimm->Projector().ToggleFFButton(false);
  co_yield _pimm->Say(_pimm->Lines().LetsGoToTheNextPage);

  _pimm->RestartTimer();
  _pimm->PointAt(_pimm->Projector().FFButton);
  _controls->IsNextOpen = true;
}

// It gives way to a child who has begun already: the choral reading, or the lines for a sweep that was too fast, open
// the gates then.
Routine StoryTitle::EncourageOnFirstSentence() {
  _isTutorial = false;
  co_yield Storyteller::Pause;
  if (_controls->IsPimmReadingAlong() || !_pimm->Slider().AllowInputs) co_return;

  _pimm->StopVoices();
  _controls->IsEarOpen = true;
  auto& lines = _pimm->Lines();
  co_yield _pimm->Say(_pimm->ReadsFirst() ? lines.KeepReadingOutLoudAfterPimm : lines.KeepReadingOutLoudWithPimm);
  _pimm->PointAt(_pimm->Projector().EarButton);
  _pimm->RestartTimer();
  _pimm->Projector().AllowTaps = true;
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
