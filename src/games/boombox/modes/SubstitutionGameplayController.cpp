/*
 * Scripts the mode in which one sound in the boxes is exchanged for the spare one. Each full
 * solution has two steps, leading the wrong creature out and then the spare into the box that
 * became free, and the tutorial and the help after errors share the second step. Idle prompts
 * follow the same division: the questions ask for the whole exchange, while a prompt of its own
 * asks for the spare once a box is empty. How many boxes are empty decides what that prompt does.
 */
#include "games/boombox/modes/SubstitutionGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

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
  // Read before LeadOut, while the slot is still the wrong creature's box.
  co_yield _chorus->SoundOutUpTo(wrongVoxling->SlotOccupied());
  co_yield _stage->Say(Lines().ThereItIs, 2s);
  co_yield _stage->Say(Lines().DragItOutOfTheBox, 2s);

  co_yield LeadOut(wrongVoxling);
  co_yield 1s;
  co_yield _stage->Say(Lines().ThatsRight, 1.25s);
  // The sound is the start of a spoken sentence that the next line completes. It is not waited
  // for, so the pause gives it room.
  Machine().PlayVoxlingPhoneme(wrongVoxling);
  co_yield 1.25s;
  co_yield _stage->Say(Lines().IsNotASoundInTheWord, 2.5s);
  co_yield SayCardWord();

  Machine().OpenHatch(true);
  // Time for the hatch to open before the spare is heard.
  co_yield 1.75s;
  // Addressed by its slot, so the spare must still be in the cubby here.
  Machine().PlayVoxlingPhoneme(CubbySlot);
  co_yield 1.25s;
  // The home slot names the box to fill; the occupied slot no longer does once the creature has
  // been led out.
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
  Machine().OpenHatch(false);
  // The button stays off during the praise, until the check mark is offered.
  Machine().SetButtonEnabled(false);
  co_yield 1.25s;

  co_yield _stage->Say(Lines().ThatsRight, 1s);
  OfferCheckMark();
}

Routine SubstitutionGameplayController::LeadSpareTo(int correctSlot) {
  co_yield _stage->Say(Lines().NowAddASoundToTheBoxToMakeTheWord, 4s);
  co_yield SayCardWord();
  // Started before the hand leads, since the next line holds this routine until the spare has been
  // led. A child who hesitates is thus reminded meanwhile.
  _prompts->StartInactivitySequence(SparePrompt(), 10s);
  co_yield _dragging->Lead(Spare(), correctSlot);
}

// The right answer

Routine SubstitutionGameplayController::CorrectAnswerSequence() {
  co_yield _chorus->SoundOutBoxes(0.8s);
  co_yield 0.5s;
  co_yield _chorus->SingWord();
  // After an earlier mistake the sequence ends with the sung word, without celebration, text or
  // card.
  if (!_score->IsPerfectAnswer()) co_return;

  co_yield _stage->Say(Lines().HitIt, 1s);
  _chorus->Celebrate();
  Card().CardShowText();
  _rewards->PlayMusic();
  co_yield 3.5s;
  co_yield _rewards->EarnCard();
  // Only a first round that is also a tutorial leads on to the practice sheet. The others close
  // with a short pause.
  if (Round().IsFirstRound() && Round().IsTutorialRound())
    co_yield World().SoundSheet().PracticeTutorialSequence();
  else
    co_yield 1.5s;
}

// Wrong answers

Routine SubstitutionGameplayController::FirstHelp() {
  co_yield _stage->Say(Lines().ThoseSoundsDontMakeTheWord, 2s);
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().TryAgain, 1.5s);
  co_yield HomeJump();
}

Routine SubstitutionGameplayController::SecondHelp() {
  // The jump comes first, because the next line speaks of the sounds at the start and the boxes
  // must hold them again.
  co_yield HomeJump();
  co_yield _stage->Say(Lines().TheSoundsWeStartedWithWere, 2s);
  co_yield _chorus->SoundOutBoxes();
}

Routine SubstitutionGameplayController::Disappointment() {
  _stage->PlaySound(Settings->VoxlingEmoteKeys.Awww);
  // All slots are included, so those on the shelf and in the cubby look disappointed too.
  for (auto& voxling : Slots().All()) voxling->PlayExpression(VoxlingExpression::Disappointed);
  co_yield 1.5s;
}

bool SubstitutionGameplayController::BracesForHomeJump(const VoxlingController& voxling) const {
  // The spare braces only when it sits in a box. This matches SendHome, which leaves a spare on
  // the shelf or in the cubby where it is.
  return voxling.HomeSlot != CubbySlot || IsAnswerSlot(voxling.SlotOccupied());
}

Routine SubstitutionGameplayController::LeadToAnswer(Creature wrongVoxling) {
  co_yield _stage->Say(Lines().DragThisSoundOutOfTheBox, 1s);
  co_yield LeadOut(wrongVoxling);
  co_yield LeadSpareTo(wrongVoxling->HomeSlot);
}

// Idle prompts

IdlePrompt SubstitutionGameplayController::Question() {
  // Lists the lines of both branches of Ask, though one run speaks only those of its round.
  return {{Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, _stage->CardVoice(),
           Lines().DragTheSoundThatDoesntBelongOutOfTheBox, Lines().ThenAddANewSoundIntoTheBox,
           Lines().ChangeOneSoundToMakeTheWord},
          [self = Ref(this)] { return self->Ask(); }};
}

Routine SubstitutionGameplayController::Ask() {
  co_yield _stage->Say(Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, 3.5s);
  co_yield SayCardWord();
  // The first round spells out both steps. Later ones leave 3s to think and then give the short
  // form.
  if (Round().IsFirstRound()) {
    co_yield _stage->Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 3s);
    co_yield _stage->Say(Lines().ThenAddANewSoundIntoTheBox, 2.5s);
  } else {
    co_yield 3s;
    co_yield _stage->Say(Lines().ChangeOneSoundToMakeTheWord, 2.5s);
    co_yield SayCardWord();
  }
}

IdlePrompt SubstitutionGameplayController::SecondQuestion() {
  return {{Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, Lines().DragTheSoundThatDoesntBelongOutOfTheBox,
           _stage->EmphasizedCardVoice()},
          [self = Ref(this)] { return self->AskAgain(); }};
}

Routine SubstitutionGameplayController::AskAgain() {
  co_yield _stage->Say(Lines().WhichSoundDoYouNeedToChangeToMakeTheWord, 3.75s);
  Card().Wiggle();
  co_yield _stage->Say(_stage->EmphasizedCardVoice(), 2s);
  // The lights come on only for the instruction, after the stressed word.
  MachineView().EnableAllBoxLights();
  co_yield _stage->Say(Lines().DragTheSoundThatDoesntBelongOutOfTheBox, 2.5s);
  MachineView().DisableAllBoxLights();
}

// A box is empty, and the spare belongs there.
IdlePrompt SubstitutionGameplayController::SparePrompt() {
  return {{Lines().NowAddASoundToTheBoxToMakeTheWord},
          [self = Ref(this)] { return self->AskForSpare(); },
          /*IsReported=*/false};
}

// While the hand leads the wrong sound out, the spare can't be moved yet.
void SubstitutionGameplayController::OnVoxlingDropped() {
  // With two of three boxes filled, the prompt is set for 3s later. Full boxes set none.
  if (Spare()->AcceptingInput && std::ssize(Slots().InBoxes()) < BoxCount)
    _prompts->StartInactivitySequence(SparePrompt(), 3s);
}

// Only one sound is to be changed. A child who has filled the boxes again, or leaves several empty, is asked which.
Routine SubstitutionGameplayController::AskForSpare() {
  // Counted once, because the jump below changes it. None empty goes straight to the question, one
  // empty gets only the request for the spare, and two get the request, the jump home and then the
  // question.
  auto emptyBoxes = BoxCount - std::ssize(Slots().InBoxes());
  if (emptyBoxes > 0) {
    for (int slot = 0; slot < BoxCount; ++slot)
      if (!Slots().At(slot)) MachineView().EnableBoxLight(slot);
    co_yield _stage->Say(Lines().NowAddASoundToTheBoxToMakeTheWord);
    co_yield SayCardWord(1.4s);
    // Switched off before the branches, so no light is left on whichever way the routine ends.
    MachineView().DisableAllBoxLights();
  }
  if (emptyBoxes == 1) co_return;
  if (emptyBoxes > 1) {
    co_yield 3s;
    co_yield HomeJump();
  }
  AskQuestion();
}

IdlePrompt SubstitutionGameplayController::CheckMarkPrompt() {
  return {{Lines().IfYouThinkTheseSounds, _stage->CardVoice(), Lines().TapTheCheckmarkButton},
          [self = Ref(this)] { return self->AskForCheckMark(); }};
}

Routine SubstitutionGameplayController::AskForCheckMark() {
  // Runs beside this routine, so the boxes light up 1s into the line of 3.25s below. Waiting for
  // it here would delay the speech.
  _stage->Run(LightBoxes(1s), IdlePromptEngine::Tag);
  co_yield _stage->Say(Lines().IfYouThinkTheseSounds, 3.25s);
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().TapTheCheckmarkButton, 1.5s);
  MachineView().DisableAllBoxLights();
}

Routine SubstitutionGameplayController::LightBoxes(Duration delay) {
  co_yield delay;
  MachineView().EnableAllBoxLights();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
