#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

void Base::Describe(Description<Base>& d) { d.Bases<RoundStage>().Mark(Injects<&Base::_cameraVectorResolver>()); }

// The level and its rounds

IPromise<> Base::ResetForLevel() {
  auto reset = RoundStage::ResetForLevel();
  WorldController->Settings = Settings;
  WorldController->QuillfinchGameplayControllerBase = this;
  House().DoneButtonActiveFunction = {this, &Base::SubmitButtonSequenceExecutor};
  Tree().DisableUnusedNests(Settings->TotalAmountOfNests);
  Tree().UpdateScoreTreeTexture(Settings->TotalAmountOfNests);
  _slider = Make<FollowFinger>(GameRoutineService, House().SliderLocator());
  _slider->RoutineTag = Settings->CoreGameRoutineTag;
  return reset;
}

IPromise<> Base::PlayLevelIntroSequence() {
  SetAmbientLighting("A8A8A8");
  return Promise<>::Resolved();
}

IPromise<> Base::ResetForRound() {
  auto reset = RoundStage::ResetForRound();
  House().SetTileDropTargetColliders();
  PendulumLocked = DoneButtonLocked = true;
  WorldController->SliderUsedAtLeastOnce = Round().IsReadGame();
  ResetWALevel();
  WorldController->CameraOut();
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  return reset;
}

IPromise<> Base::PlayRoundIntroSequence() {
  Run(RoundIntroSequence());
  return Promise<>::Resolved();
}

void Base::OnDestroyed() {
  if (Settings && GameRoutineService) GameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  if (GameAudioService) GameAudioService->StopAll();
  RoundStage::OnDestroyed();
}

// Locks

void Base::LockAllInput() {
  LockAllTileInput();
  DoneButtonLocked = PendulumLocked = ChickadeeLocked = true;
  SetSliderLocked(true);
}

void Base::UnlockAllInput() {
  UnlockJustGameplayInput();
  PendulumLocked = false;
}

void Base::UnlockJustGameplayInput() {
  UnlockAllTileInput();
  DoneButtonLocked = ChickadeeLocked = false;
  SetSliderLocked(false);
}

void Base::OfferCheckMark(State state) {
  DoneButtonLocked = false;
  HoverHelpingHand(HouseView().DoneButtonLocator->Position());
  Expect(state);
}

// Idle prompts

IPromise<> Base::SetupInactivityService() {
  auto setUp = RoundStage::SetupInactivityService();
  auto& idle = *GameInactivityService;
  idle.SetStateSequence(State::DoneButton, {this, &Base::SubmitButtonSequence});
  idle.SetStateSequence(State::PendulumInitial, {this, &Base::DragPendulumSequenceInitial});
  idle.SetStateSequence(State::PendulumSubsequent, {this, &Base::DragPendulumSequenceSubsequent});
  idle.SetStateSequence(State::TapTheCheckMark, {this, &Base::TapTheCheckmarkSequence});
  idle.SetStateSequence(State::TutorialTapCheckMark, {this, &Base::TapTheCheckmarkSequence});
  idle.SetStateSequence(State::WA0Idle, {this, &Base::WA0InactivitySequence});
  idle.SetStateSequence(State::WA1Idle, {this, &Base::WA1InactivitySequence});
  idle.SetStateSequence(State::WA2Idle, {this, &Base::WA2InactivitySequence});
  idle.SetStateSequence(State::DragLetterXToTheBox, {this, &Base::DragLetterXToTheBox});
  idle.SetStateSequence(State::DragLetterXHere, {this, &Base::DragLetterXHere});
  idle.SetStateSequence(State::DragTheSlider, {this, &Base::DragTheSlider});
  idle.SetStateSequence(State::DragItToTheXSpot, {this, &Base::DragItToTheXSpot});
  idle.SetStateSequence(State::Blend, {this, &Base::BlendOutLoud});
  return setUp;
}

IPromise<> Base::DragTheSlider() {
  return PlayPrompt(Narrator().DragTheSliderUnderTheLettersAndBlendTheirSoundsAsYouGo);
}

IPromise<> Base::AskToDrag(const std::string& letter, const std::string& whereTo) {
  if (letter.size() == 1)
    return PromiseUtilities::Sequence({Prompt(Format(Narrator().DragLetterXFormat, letter)), Line(whereTo)});
  return PromiseUtilities::Sequence({Prompt(Narrator().DragTheLetters), Line(LetterName(letter)), Line(whereTo)});
}

IPromise<> Base::SubmitButtonSequence() {
  return PromiseUtilities::Sequence({Prompt(GetSubmitButtonVO()), WordFromTweeble(), Line(Narrator().TapTheCheckmark)});
}

std::string Base::GetSubmitButtonVO() const {
  return Round().IsReadGame() ? Narrator().IfYouThinkThisIsTheWord : Narrator().IfYouThinkTheseLettersMakeTheWord;
}

// Full boxes are to be blended first, and then submitted.
void Base::SubmitButtonSequenceExecutor(bool kill) {
  if (kill) {
    HouseView().SetTileAttractVFXEnabled(false);
    WorldController->ShowReadOutLoudIcon(false);
    if (WALevel < LastWALevel) Expect(WALevel == 0 ? State::WA0Idle : State::WA1Idle);
    return;
  }
  Expect(WorldController->SliderUsedAtLeastOnce ? State::DoneButton : State::Blend);
  if (_sliderLocked || !IsBlendingDue()) return;
  HouseView().SetTileAttractVFXEnabled(true);
  WorldController->ShowReadOutLoudIcon(true);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
