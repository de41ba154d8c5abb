#include "games/boombox/modes/SubstitutionGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

Routine SubstitutionGameplayController::OfferSounds() {
  Machine().OpenHatch(true);
  co_yield 0.5s;
}

void SubstitutionGameplayController::OnVoxlingDropped() {
  if (std::ssize(Slots().InBoxes()) == BoxCount) return;
  _prompts->KillInactivitySequence();
  StartPrompt(&Self::AddSoundSequence, 3s, "AddSoundSequence");
}

// The tutorial

Routine SubstitutionGameplayController::TutorialSequence(Creature wrongVoxling) {
  co_yield _stage->Say(Lines().ThisTimeWereGoingToTakeASoundOut, 3.25s);
  co_yield _stage->Say(Lines().ThenAddANewSoundIntoTheBox, 2.5s);
  co_yield _stage->Say(Lines().ToMakeThisNewWord, 1.25s);
  Card().CardUp(/*isBonus=*/false);
  co_yield 1s;
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().WhichSoundDoesNotBelongInTheWord, 3s);
  co_yield SayCardWord(0s);
  co_yield 1s;
  co_yield SoundOutUpTo(wrongVoxling->SlotOccupied());
  co_yield _stage->Say(Lines().ThereItIs, 2s);
  co_yield _stage->Say(Lines().DragItOutOfTheBox, 2s);

  co_yield LeadOut(wrongVoxling);
  co_yield 1s;
  co_yield _stage->Say(Lines().ThatsRight, 1.25s);
  Machine().PlayVoxlingPhoneme(wrongVoxling);
  co_yield 1.25s;
  co_yield _stage->Say(Lines().IsNotASoundInTheWord, 2.5s);
  co_yield SayCardWord();

  Machine().OpenHatch(true);
  co_yield 1.75s;
  Machine().PlayVoxlingPhoneme(CubbySlot);
  co_yield 1.25s;
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
  Machine().OpenHatch(false);
  Machine().SetButtonEnabled(false);
  co_yield 1.25s;

  co_yield _stage->Say(Lines().ThatsRight, 1s);
  Machine().SetButtonEnabled(true);
  co_yield _stage->Say(Lines().TapTheCheckmarkButton, 1.25s);
  PointAtDoneButton();
}

Routine SubstitutionGameplayController::LeadSpareTo(int correctSlot) {
  co_yield _stage->Say(Lines().NowAddASoundToTheBoxToMakeTheWord, 4s);
  co_yield SayCardWord();
  StartPrompt(&Self::AddSoundSequence, 10s, "AddSoundSequence");
  co_yield LeadTo(Spare(), correctSlot);
}

// The right answer

Routine SubstitutionGameplayController::CorrectAnswerSequence() {
  RecordAttempt();
  co_yield 0.5s;
  co_yield SoundOutBoxes(0.8s);
  co_yield 0.5s;
  co_yield LinkAndSingWord();
  if (WaLevel != 0) co_return void(_stage->Run(ForcedCaCleanup()));

  co_yield _stage->Say(Lines().HitIt, 1s);
  Celebrate();
  Card().CardShowText();
  PlayMusicAndCardSound();
  co_yield 3.5s;
  MachineView().StopVibrate();
  co_yield EarnCard();

  bool explainsSheet = RoundNumber == 0 && _playerDataService->IsTutorialRound();
  if (explainsSheet) co_yield ExplainSoundSheet();
  _stage->Run(AfterCaCleanup(/*voxlingsAlreadyHidden=*/explainsSheet));
}

Routine SubstitutionGameplayController::AfterCaCleanup(bool voxlingsAlreadyHidden) {
  if (!voxlingsAlreadyHidden) {
    MachineView().OpenMainDoor(false);
    MachineView().OpenTray(false);
    co_yield 1.5s;
    Machine().OpenHatch(false);
  }
  co_yield ModeController::AfterCaCleanup(voxlingsAlreadyHidden);
}

void SubstitutionGameplayController::LetGoOfEachOther() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(false);
}

// Wrong answers

Routine SubstitutionGameplayController::FirstHelp() {
  co_yield _stage->Say(Lines().ThoseSoundsDontMakeTheWord, 2s);
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().TryAgain, 1.5s);
  co_yield HomeJump();
}

Routine SubstitutionGameplayController::SecondHelp() {
  co_yield HomeJump();
  co_yield _stage->Say(Lines().TheSoundsWeStartedWithWere, 2s);
  co_yield SoundOutBoxes();
}

Routine SubstitutionGameplayController::Disappointment() {
  _stage->PlaySound(Settings->VoxlingEmoteKeys.Awww);
  for (auto& voxling : Slots().All()) voxling->PlayExpression(VoxlingExpression::Disappointed);
  co_yield 1.5s;
}

bool SubstitutionGameplayController::BracesForHomeJump(const VoxlingController& voxling) const {
  return voxling.HomeSlot != CubbySlot || IsAnswerSlot(voxling.SlotOccupied());
}

Routine SubstitutionGameplayController::LeadToAnswer(Creature wrongVoxling) {
  co_yield _stage->Say(Lines().DragThisSoundOutOfTheBox, 1s);
  co_yield LeadOut(wrongVoxling);
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
}

// Idle prompts

Routine SubstitutionGameplayController::Wa0Sequence(Duration startDelay) {
  auto question = Lines().WhichSoundDoYouNeedToChangeToMakeTheWord;
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, question, {this, &Self::Wa0KillMethod});
    co_yield _stage->Say(question, 3.5s);
    co_yield SayCardWord();
    if (RoundNumber == 0) {
      co_yield _stage->Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 3s);
      co_yield _stage->Say(Lines().ThenAddANewSoundIntoTheBox, 2.5s);
    } else {
      co_yield 3s;
      co_yield _stage->Say(Lines().ChangeOneSoundToMakeTheWord, 2.5s);
      co_yield SayCardWord();
    }
  }
}

void SubstitutionGameplayController::Wa0KillMethod() {
  _stage->StopSounds({Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, _stage->CardVoice(),
                      Lines().DragTheSoundThatDoesntBelongOutOfTheBox, Lines().ThenAddANewSoundIntoTheBox,
                      Lines().ChangeOneSoundToMakeTheWord});
}

Routine SubstitutionGameplayController::Wa2SubmitSequence(Duration startDelay) {
  auto question = Lines().WhichSoundDoYouNeedToChangeToMakeTheWord;
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, question, {this, &Self::KillWa2SubmitSequence});
    co_yield _stage->Say(question, 3.75s);
    Card().Wiggle();
    co_yield _stage->Say(_stage->EmphasizedCardVoice(), 2s);
    MachineView().EnableAllBoxLights();
    co_yield _stage->Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 2.5s);
    MachineView().DisableAllBoxLights();
  }
}

void SubstitutionGameplayController::KillWa2SubmitSequence() {
  _stage->StopSounds({Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, Lines().DragTheSoundThatDoesntBelongOutOfTheBox,
                      _stage->EmphasizedCardVoice()});
  MachineView().DisableAllBoxLights();
}

// Analytics does not hear of this one.
Routine SubstitutionGameplayController::AddSoundSequence(Duration startDelay) {
  _prompts->SetKillMethod({this, &Self::KillAddSoundSequence});
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield delay;
    for (int slot = 0; slot < BoxCount; ++slot)
      if (!Slots().At(slot)) MachineView().EnableBoxLight(slot);
    co_yield _stage->Say(Lines().NowAddASoundToTheBoxToMakeTheWord);
    co_yield SayCardWord(1.4s);
    MachineView().DisableAllBoxLights();
  }
}

void SubstitutionGameplayController::KillAddSoundSequence() {
  _stage->StopSounds({Lines().NowAddASoundToTheBoxToMakeTheWord});
  MachineView().DisableAllBoxLights();
}

void SubstitutionGameplayController::SubmitButtonSequenceExecutor(bool kill) {
  if (!kill) KillAddSoundSequence();
  ModeController::SubmitButtonSequenceExecutor(kill);
}

Routine SubstitutionGameplayController::SubmitButtonSequence(Duration startDelay) {
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, Lines().IfYouThinkTheseSounds, {this, &Self::KillSubmitButtonSequence});
    _gameRoutineService->Run(DelayedEnableAllSpotlights(1s), _prompts->CurrentInactivityTag());
    co_yield _stage->Say(Lines().IfYouThinkTheseSounds, 3.25s);
    co_yield SayCardWord();
    co_yield _stage->Say(Lines().TapTheCheckmarkButton, 1.5s);
    MachineView().DisableAllBoxLights();
  }
}

Routine SubstitutionGameplayController::DelayedEnableAllSpotlights(Duration timeToWait) {
  co_yield timeToWait;
  MachineView().EnableAllBoxLights();
}

void SubstitutionGameplayController::KillSubmitButtonSequence() {
  _stage->StopSounds(
      {Lines().IfYouThinkTheseSounds, Lines().MakeTheWord, _stage->CardVoice(), Lines().TapTheCheckmarkButton});
  MachineView().DisableAllBoxLights();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
