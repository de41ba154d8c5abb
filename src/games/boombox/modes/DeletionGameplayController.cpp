/*
 * Scripts the mode in which one sound in the boxes is too many and has to be taken out. The
 * overrides supply the tutorial, the reactions to right and wrong answers and the idle prompts,
 * each as a routine whose steps wait for one another. What the routines act on is the shared state
 * of the slots, so the order of moving creatures and sounding them out matters. Speech, card,
 * chorus and rewards are reached through the base class.
 */
#include "games/boombox/modes/DeletionGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// These serve as slot numbers and as light numbers alike, and the middle one also as the value for
// a centred creature.
constexpr int LeftBox = 0, MiddleBox = 1, RightBox = 2;

// The tutorial

Routine DeletionGameplayController::TutorialSequence(Creature wrongVoxling) {
  co_yield TutorialOpening();
  Card().CardUp(/*isBonus=*/false);
  co_yield 0.5s;
  co_yield _stage->Say(_stage->CardVoice(), 1s);
  co_yield _stage->Say(Lines().WhichSoundDoesNotBelongInTheWord, 3s);
  co_yield SayCardWord();
  // The slot is read while the wrong creature still sits in its box, so this has to come before
  // LeadOut.
  co_yield _chorus->SoundOutUpTo(wrongVoxling->SlotOccupied());

  co_yield LeadOut(wrongVoxling, /*untilPrompt=*/0s);
  Log::Info("{0}", wrongVoxling->SlotOccupied());
  co_yield 1s;

  co_yield _stage->Say(Lines().ThatsRight, 1.25s);
  co_yield _stage->Say(Lines().NowTheSoundsInTheBoxAre, 2.5s);
  co_yield _chorus->SoundOutBoxes();
  co_yield _stage->Say(Lines().TheseTwoSoundsTogetherMake, 2.5s);
  Card().CardShowText();
  co_yield SayCardWord();
  OfferCheckMark();
}

Routine DeletionGameplayController::TutorialOpening() {
  // The opening depends on the level's name. On any other level it ends at once without a word.
  if (Settings->LevelName == "Practice1" || Settings->LevelName == "Practice2") {
    co_yield _stage->Say(Lines().ThatsASillyWord, 1.5s);
    co_yield _stage->Say(Lines().YouCanTakeAwayJustOneSound, 4.5s);
  } else if (Settings->LevelName == "Practice3") {
    Duration first(Lines().YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayOne);
    // Both delays count from the start of the spoken line. With 2s and 3.5s, the left box lights
    // up after 2s and the right one after a further 1.5s. The second must not be the smaller.
    Duration last(Lines().YouCanTakeAwayEitherTheFirstOrTheLastSoundDelayTwo);
    co_yield _stage->Say(Lines().ThisGameIsTricky, 1.5s);
    // Played without waiting, so that the boxes can light up while the line is heard.
    _stage->PlaySound(Lines().YouCanTakeAwayEitherTheFirstOrTheLastSound);
    co_yield first;
    Highlight(LeftBox);
    co_yield last - first;
    MachineView().DisableBoxLight(LeftBox);
    Highlight(RightBox);
    co_yield 1.5s;
    MachineView().DisableBoxLight(RightBox);
    co_yield 0.5s;
  }
}

// The slot must hold a creature. The light stays on until the caller switches it off.
void DeletionGameplayController::Highlight(int slot) {
  MachineView().EnableBoxLight(slot);
  Slots().At(slot)->PlayExpression(VoxlingExpression::Excited);
}

// The right answer

Routine DeletionGameplayController::CorrectAnswerSequence() {
  // Fixed at the start, so that one verdict holds through all the waits below.
  bool isRightAtOnce = _score->IsPerfectAnswer();
  // Closing the gap comes before the arms are chosen, because that choice looks at who sits beside
  // the middle.
  co_yield CloseGap();
  co_yield _chorus->SoundOutBoxes(0.8s);
  co_yield 0.5s;
  ChooseArmsOfMiddleVoxling();
  co_yield _chorus->SingWord();
  CentreMiddleVoxling();

  if (isRightAtOnce) co_yield _stage->Say(Lines().HitIt, 1s);
  _chorus->Celebrate();
  if (!Round().IsFirstRound()) Card().CardShowText();
  // A word found only after a mistake is celebrated, but earns neither music nor card.
  if (!isRightAtOnce) co_return;

  _rewards->PlayMusic();
  co_yield 3.5s;
  co_yield _rewards->EarnCard();
  if (Round().IsFirstRound()) co_yield World().SoundSheet().PracticeTutorialSequence();
}

Routine DeletionGameplayController::CloseGap() {
  auto right = Slots().At(RightBox);
  // Only left and right taken with an empty middle is a gap. Otherwise nothing moves and no time
  // passes.
  if (!right || !Slots().At(LeftBox) || Slots().At(MiddleBox)) co_return;
  // Take does not clear the old entry, so without this the creature would be listed in two boxes
  // and sound twice.
  Slots().Leave(right);
  Slots().Take(right, MiddleBox, Seating::Slide);
  // Outlasts the slide of 0.75s, so the creature is attached before it sounds.
  co_yield 1s;
}

// With one neighbour it reaches only for that.
void DeletionGameplayController::ChooseArmsOfMiddleVoxling() {
  auto middle = Slots().At(MiddleBox);
  if (!middle) return;
  bool hasLeft(Slots().At(LeftBox)), hasRight(Slots().At(RightBox));
  // A left neighbour alone gives 1.25, a right one alone 0.75. With both or none the value stays
  // as it is.
  if (hasLeft != hasRight) middle->SetTempFloat(hasLeft ? 1.25f : 0.75f);
  // Both flags are written each time, so an arm hidden for an earlier word comes back.
  middle->SetAnimatorBool("bNoLeftArm", hasRight && !hasLeft);
  middle->SetAnimatorBool("bNoRightArm", hasLeft && !hasRight);
}

void DeletionGameplayController::CentreMiddleVoxling() {
  // The slot number 1 doubles as the value halfway between 0.75 and 1.25.
  if (auto middle = Slots().At(MiddleBox)) middle->SetTempFloat(MiddleBox);
}

// Wrong answers

// The card's word is not waited for: the creatures' sigh falls into it.
Routine DeletionGameplayController::FirstHelp() {
  co_yield _stage->Say(Lines().Oops, 1s);
  co_yield _stage->Say(Lines().ThoseSoundsDontMakeTheWord, 2s);
  Card().Wiggle();
  _stage->PlaySound(_stage->CardVoice());
  co_yield _stage->WaitForAdditionalTime(1s);
  co_yield Disappointment();
  co_yield _stage->Say(Lines().TryAgain, 1.5s);
  co_yield HomeJump();
}

Routine DeletionGameplayController::SecondHelp() {
  co_yield _stage->Say(Lines().UhOh, 1s);
  co_yield Disappointment();
  // The creatures go home first, so that the boxes hold the sounds of the start when they are
  // sounded out.
  co_yield HomeJump();
  co_yield _stage->Say(Lines().TheSoundsInTheBoxAre, 2s);
  co_yield _chorus->SoundOutBoxes();
}

Routine DeletionGameplayController::Disappointment() {
  // Not waited for, so the cry and the faces come together.
  _stage->PlaySound(Settings->VoxlingEmoteKeys.Awww);
  co_yield _chorus->Express(VoxlingExpression::Disappointed);
  co_yield 1.5s;
}

bool DeletionGameplayController::BracesForHomeJump(const VoxlingController& voxling) const {
  // Whoever sits in a box or further along the shelf braces; the one on the first shelf slot does
  // not.
  return voxling.SlotOccupied() != FirstShelfSlot;
}

Routine DeletionGameplayController::LeadToAnswer(Creature wrongVoxling) {
  co_yield _stage->Say(Lines().DragThisSoundOutOfTheBox, 2s);
  co_yield LeadOut(wrongVoxling);
}

// Idle prompts

IdlePrompt DeletionGameplayController::Question() {
  // A prompt pairs its spoken lines with the routine that speaks them. The routine is made only
  // when the prompt calls for it.
  return {{Lines().WhichSoundDoesNotBelongInTheWord, Lines().DragItOutOfTheBox, _stage->CardVoice()},
          [self = Ref(this)] { return self->Ask(); }};
}

Routine DeletionGameplayController::Ask() {
  co_yield BringBackSeveral();
  co_yield _stage->Say(Lines().WhichSoundDoesNotBelongInTheWord, 3s);
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().DragItOutOfTheBox, 2s);
}

IdlePrompt DeletionGameplayController::SecondQuestion() {
  return {{Lines().WhichSoundDoYouNeedToTakeAwayToMakeTheWord, _stage->CardVoice(), _stage->EmphasizedCardVoice(),
           Lines().DragOneSoundOutOfTheBox},
          [self = Ref(this)] { return self->AskAgain(); }};
}

Routine DeletionGameplayController::AskAgain() {
  co_yield BringBackSeveral();
  co_yield _stage->Say(Lines().WhichSoundDoYouNeedToTakeAwayToMakeTheWord, 3.5s);
  // The lights are on just while the stressed word is spoken.
  MachineView().EnableAllBoxLights();
  Card().Wiggle();
  co_yield _stage->Say(_stage->EmphasizedCardVoice(), 2s);
  MachineView().DisableAllBoxLights();
  co_yield _stage->Say(Lines().DragOneSoundOutOfTheBox, 2s);
}

// Only one sound is too many. A child who has taken out more could neither answer nor follow the question.
Routine DeletionGameplayController::BringBackSeveral() {
  // One creature on the shelf may be the answer and stays there. From two on, all are sent home.
  if (Slots().OnShelf().size() > 1) co_yield HomeJump();
}

IdlePrompt DeletionGameplayController::CheckMarkPrompt() {
  return {
      {Lines().IfYouThinkThisSound, Lines().DoesNotBelongInTheWord, _stage->CardVoice(), Lines().TapTheCheckmarkButton},
      [self = Ref(this)] { return self->AskForCheckMark(); }};
}

Routine DeletionGameplayController::AskForCheckMark() {
  co_yield _stage->Say(Lines().IfYouThinkThisSound, 1.4s);
  // The creatures on the shelf stir right after the words that point to them, and the pause below
  // leaves time for it.
  for (auto& takenOut : Slots().OnShelf()) takenOut->PlayExpression(VoxlingExpression::Attraction);
  co_yield 0.5s;
  co_yield _stage->Say(Lines().DoesNotBelongInTheWord, 2s);
  co_yield SayCardWord();
  co_yield _stage->Say(Lines().TapTheCheckmarkButton, 1.5s);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
