#include "games/read-along/gameplay/PracticeGameplayController.h"
#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

Routine PracticeGameplayController::PlayTitlePageIntro() {
  _projector->DisableAllTextObjects();
  co_yield _worldController->PlayIntro();
  _sliderController->SetStartPositions();
  _projector->ToggleCamera(false);
  co_yield DelayBetweenVO;

  co_yield _projector->ProjectorOnSequence();
  _worldController->PictureButton->Owner().Get<BoxCollider>()->SetEnabled(true);
  PlaySound("ZUVUZ_Projector_SFX_V4");
  _projector->SetStoryText(Sentence(), _sentenceCounter);
  co_yield 1.5s;

  co_yield Say(Lines().ReadyToReadWithPimm);
  RestartTimer();
  co_yield DelayBetweenVO;
  co_yield Say(Lines().YipYippityYay);
  RestartTimer();
  co_yield DelayBetweenVO;
  Run(PlayTitlePageTutorialPromptOne());
}

// The ear.
Routine PracticeGameplayController::PlayTitlePageTutorialPromptOne() {
  StartRoundLog();
  co_yield Say(Lines().PimmWillReadFirst);
  co_yield DelayBetweenVO;
  co_yield Say(Lines().TapTheEarButtonToHearMeRead);

  RestartTimer();
  SetEarButton(true);
  _projector->EnablePlayButtonFlash();
  PointAt(_projector->EarButton);
}

// The slider.
Routine PracticeGameplayController::PlayTitlePageTutorialPromptTwo() {
  _earButtonEnabled = false;
  RestartTimer();
  DisableHelpingHand();
  co_yield DelayBetweenVO;

  if (_echoMode) Run(_sliderController->ResetForNewRound(false));
  auto invitation = PlaySound(_echoMode ? Lines().NowItsYourTurnToRead : Lines().NowLetsReadTogether);
  auto icon = _projector->ToggleReadOutLoudIcon(true);
  co_yield Common::GameSounds::UntilEnded(invitation);
  co_yield Common::GameSounds::UntilEnded(icon);
  co_yield DelayBetweenVO;
  _sliderController->PlaySliderAttract();
  co_yield Say(SliderInstruction());

  RestartTimer();
  ShowSliderHint();
  _projector->AllowTaps = true;
  _sliderController->AllowInputs = true;
  co_yield 0.3s;
  SetEarButton(true);
}

// The next button, which looks on while Pimm speaks of it.
Routine PracticeGameplayController::PlayTitlePageTutorialPromptThree() {
  SetEarButton(true);
  co_yield DelayBetweenVO;
  DisableHelpingHand();
  _projector->ToggleFFButton(false);
  co_yield Say(Lines().LetsGoToTheNextPage);

  RestartTimer();
  PointAt(_projector->FFButton);
  _ffButtonEnabled = true;
}

// On the first sentence of each reading. It gives way to a child who has begun already: the choral reading, or the
// lines for a sweep that was too fast, open the gates then.
Routine PracticeGameplayController::PlayNextButtonTutorialAudio() {
  _isTutorial = false;
  co_yield DelayBetweenVO;
  if (_choralAudioPlaying || !_sliderController->AllowInputs) co_return;

  StopVoices();
  _earButtonEnabled = true;
  co_yield Say(_echoMode ? Lines().KeepReadingOutLoudAfterPimm : Lines().KeepReadingOutLoudWithPimm);
  PointAt(_projector->EarButton);
  RestartTimer();
  _projector->AllowTaps = true;
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
