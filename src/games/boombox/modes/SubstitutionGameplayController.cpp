#include "games/boombox/modes/SubstitutionGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

Routine SubstitutionGameplayController::OfferSounds() {
  Machine().OpenHatch(true);
  co_yield 0.5s;
}

void SubstitutionGameplayController::OnVoxlingDropped() {
  if (std::ssize(Machine().InBoxes()) == BoxCount) return;
  Prompts->KillInactivitySequence();
  StartPrompt(&Self::AddSoundSequence, 3s, "AddSoundSequence");
}

// The tutorial

Routine SubstitutionGameplayController::TutorialSequence(Creature wrongVoxling) {
  co_yield Say(Lines().ThisTimeWereGoingToTakeASoundOut, 3.25s);
  co_yield Say(Lines().ThenAddANewSoundIntoTheBox, 2.5s);
  co_yield Say(Lines().ToMakeThisNewWord, 1.25s);
  Card().CardUp(/*isBonus=*/false);
  co_yield 1s;
  co_yield SayCardWord();
  co_yield Say(Lines().WhichSoundDoesNotBelongInTheWord, 3s);
  co_yield SayCardWord(0s);
  co_yield 1s;
  co_yield SoundOutUpTo(wrongVoxling->SlotOccupied());
  co_yield Say(Lines().ThereItIs, 2s);
  co_yield Say(Lines().DragItOutOfTheBox, 2s);

  co_yield LeadOut(wrongVoxling);
  co_yield 1s;
  co_yield Say(Lines().ThatsRight, 1.25s);
  Machine().PlayVoxlingPhoneme(wrongVoxling);
  co_yield 1.25s;
  co_yield Say(Lines().IsNotASoundInTheWord, 2.5s);
  co_yield SayCardWord();

  Machine().OpenHatch(true);
  co_yield 1.75s;
  Machine().PlayVoxlingPhoneme(CubbySlot);
  co_yield 1.25s;
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
  Machine().OpenHatch(false);
  Machine().SetButtonEnabled(false);
  co_yield 1.25s;

  co_yield Say(Lines().ThatsRight, 1s);
  Machine().SetButtonEnabled(true);
  co_yield Say(Lines().TapTheCheckmarkButton, 1.25s);
  PointAtDoneButton();
}

Routine SubstitutionGameplayController::LeadSpareTo(int correctSlot) {
  co_yield Say(Lines().NowAddASoundToTheBoxToMakeTheWord, 4s);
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
  if (WaLevel != 0) co_return RunCore(ForcedCaCleanup());

  co_yield Say(Lines().HitIt, 1s);
  Celebrate();
  Card().CardShowText();
  PlayMusicAndCardSound();
  co_yield 3.5s;
  Machine().StopVibrate();
  co_yield EarnCard();

  bool explainsSheet = RoundNumber == 0 && PlayerDataService->IsTutorialRound();
  if (explainsSheet) co_yield ExplainSoundSheet();
  RunCore(AfterCaCleanup(/*voxlingsAlreadyHidden=*/explainsSheet));
}

Routine SubstitutionGameplayController::AfterCaCleanup(bool voxlingsAlreadyHidden) {
  if (!voxlingsAlreadyHidden) {
    Machine().OpenMainDoor(false);
    Machine().OpenTray(false);
    co_yield 1.5s;
    Machine().OpenHatch(false);
  }
  co_yield ModeController::AfterCaCleanup(voxlingsAlreadyHidden);
}

void SubstitutionGameplayController::LetGoOfEachOther() {
  for (auto& voxling : Machine().InBoxes()) voxling->PlayLinkAnimation(false);
}

// Wrong answers

Routine SubstitutionGameplayController::FirstHelp() {
  co_yield Say(Lines().ThoseSoundsDontMakeTheWord, 2s);
  co_yield SayCardWord();
  co_yield Say(Lines().TryAgain, 1.5s);
  co_yield HomeJump();
}

Routine SubstitutionGameplayController::SecondHelp() {
  co_yield HomeJump();
  co_yield Say(Lines().TheSoundsWeStartedWithWere, 2s);
  co_yield SoundOutBoxes();
}

Routine SubstitutionGameplayController::Disappointment() {
  PlaySound(Settings->VoxlingEmoteKeys.Awww);
  for (auto& voxling : Machine().AllSeated()) voxling->PlayExpression(VoxlingExpression::Disappointed);
  co_yield 1.5s;
}

bool SubstitutionGameplayController::BracesForHomeJump(const VoxlingController& voxling) const {
  return voxling.HomeSlot != CubbySlot || IsAnswerSlot(voxling.SlotOccupied());
}

Routine SubstitutionGameplayController::LeadToAnswer(Creature wrongVoxling) {
  co_yield Say(Lines().DragThisSoundOutOfTheBox, 1s);
  co_yield LeadOut(wrongVoxling);
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
}

// Idle prompts

Routine SubstitutionGameplayController::Wa0Sequence(Duration startDelay) {
  auto question = Lines().WhichSoundDoYouNeedToChangeToMakeTheWord;
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, question, {this, &Self::Wa0KillMethod});
    co_yield Say(question, 3.5s);
    co_yield SayCardWord();
    if (RoundNumber == 0) {
      co_yield Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 3s);
      co_yield Say(Lines().ThenAddANewSoundIntoTheBox, 2.5s);
    } else {
      co_yield 3s;
      co_yield Say(Lines().ChangeOneSoundToMakeTheWord, 2.5s);
      co_yield SayCardWord();
    }
  }
}

void SubstitutionGameplayController::Wa0KillMethod() {
  StopSounds({Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, CardVoice(),
              Lines().DragTheSoundThatDoesntBelongOutOfTheBox, Lines().ThenAddANewSoundIntoTheBox,
              Lines().ChangeOneSoundToMakeTheWord});
}

Routine SubstitutionGameplayController::Wa2SubmitSequence(Duration startDelay) {
  auto question = Lines().WhichSoundDoYouNeedToChangeToMakeTheWord;
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, question, {this, &Self::KillWa2SubmitSequence});
    co_yield Say(question, 3.75s);
    Card().Wiggle();
    co_yield Say(EmphasizedCardVoice(), 2s);
    Machine().EnableAllBoxLights();
    co_yield Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 2.5s);
    Machine().DisableAllBoxLights();
  }
}

void SubstitutionGameplayController::KillWa2SubmitSequence() {
  StopSounds({Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, Lines().DragTheSoundThatDoesntBelongOutOfTheBox,
              EmphasizedCardVoice()});
  Machine().DisableAllBoxLights();
}

// Analytics does not hear of this one.
Routine SubstitutionGameplayController::AddSoundSequence(Duration startDelay) {
  Prompts->SetKillMethod({this, &Self::KillAddSoundSequence});
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield delay;
    for (int slot = 0; slot < BoxCount; ++slot)
      if (!Machine().SlotOccupied(slot)) Machine().EnableBoxLight(slot);
    co_yield Say(Lines().NowAddASoundToTheBoxToMakeTheWord);
    co_yield SayCardWord(1.4s);
    Machine().DisableAllBoxLights();
  }
}

void SubstitutionGameplayController::KillAddSoundSequence() {
  StopSounds({Lines().NowAddASoundToTheBoxToMakeTheWord});
  Machine().DisableAllBoxLights();
}

void SubstitutionGameplayController::SubmitButtonSequenceExecutor(bool kill) {
  if (!kill) KillAddSoundSequence();
  ModeController::SubmitButtonSequenceExecutor(kill);
}

Routine SubstitutionGameplayController::SubmitButtonSequence(Duration startDelay) {
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield AwaitIdleness(delay, Lines().IfYouThinkTheseSounds, {this, &Self::KillSubmitButtonSequence});
    GameRoutineService->Run(DelayedEnableAllSpotlights(1s), Prompts->CurrentInactivityTag());
    co_yield Say(Lines().IfYouThinkTheseSounds, 3.25s);
    co_yield SayCardWord();
    co_yield Say(Lines().TapTheCheckmarkButton, 1.5s);
    Machine().DisableAllBoxLights();
  }
}

Routine SubstitutionGameplayController::DelayedEnableAllSpotlights(Duration timeToWait) {
  co_yield timeToWait;
  Machine().EnableAllBoxLights();
}

void SubstitutionGameplayController::KillSubmitButtonSequence() {
  StopSounds({Lines().IfYouThinkTheseSounds, Lines().MakeTheWord, CardVoice(), Lines().TapTheCheckmarkButton});
  Machine().DisableAllBoxLights();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
