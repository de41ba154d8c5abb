#include "games/boombox/gameplay/ModeController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

constexpr int LastHelpLevel = 3;
constexpr std::size_t FirstCardPraise = 3;

// Any seating whose sounds spell the answer is right.
void ModeController::Submit() {
  DoneButtonLocked = true;
  PlaySound(Effects().GreenButton);
  World().SetSubmitButtonEnabled(false);
  Card().EnableClicking(false);
  Hand().Hide();
  Prompts->KillInactivitySequence();

  using enum BoomboxReporter::SubmitType;
  bool isCorrect =
      Machine().GetVoxlingCombinedString() == Format("{0}", fmt::join(PlayerDataService->CurrentAnswer(), ""));
  Reporter->Submit(isCorrect, WaLevel >= LastHelpLevel ? Hint : Normal,
                   GetSelectedValue(/*allowEmpties=*/false, /*includeSlashes=*/true),
                   PlayerDataService->CurrentAnswerWithSlashes());
  World().AllowVoxlingInput(false);
  RunCore(isCorrect ? CorrectAnswerSequence() : IncorrectAnswerSequence());
}

void ModeController::RecordAttempt() { ScoreService->AddAnswered({Machine().GetAllVoxlingStrings(false)}); }

// Pieces of the praise

Routine ModeController::LinkAndSingWord() {
  for (auto& voxling : Machine().InBoxes()) voxling->PlayLinkAnimation(true);
  if (WaLevel == 0)
    for (auto& voxling : Machine().OnShelf()) voxling->PlayWAHopOff(/*fromBox=*/false, /*correctAnswer=*/true);
  co_yield 1.25s;
  PlaySound(Settings->VoxlingChorusKeys.WordFormat + Word());
  MouthChorus();
  co_yield 1.75s;
  Machine().DisableAllBoxLights();
  co_yield 1s;
}

void ModeController::Celebrate() {
  for (auto& voxling : Machine().InBoxes()) voxling->PlayExpression(VoxlingExpression::Celebration);
}

void ModeController::PlayMusicAndCardSound() {
  GameRoutineService->Run(StopSpeakersAfterDelay(Machine().Playspeakers(/*on=*/true, /*isCorrect=*/true)));
  PlaySound(Settings->CardSfxKeys.CardSfxFormat + Word());
}

Routine ModeController::StopSpeakersAfterDelay(Duration timeToWait) {
  co_yield timeToWait;
  Machine().Playspeakers(/*on=*/false, /*isCorrect=*/true);
}

Routine ModeController::EarnCard() {
  int variation = MathUtilities::GetRandom(0, 2);
  World().SoundSheet().EarnWordCard(Word());
  for (auto& voxling : Machine().InBoxes()) {
    voxling->TransitionVariation = variation;
    voxling->Transition();
  }
  co_yield 1.6s;

  Card().CardTransition(variation);
  bool isFirst = RoundNumber == 0;
  co_yield Say(isFirst ? Lines().YouveEarnedYourFirstWordCard : Lines().YouveEarnedThisWordCard, 2s);
  if (auto& praise = Lines().Congrats; !praise.empty())
    PlaySound(isFirst ? praise[std::min(FirstCardPraise, praise.size() - 1)]
                      : CollectionUtilities::RandomElement(praise));
  Machine().OpenMainDoor(false);
  Machine().OpenTray(false);
  PlaySound(Effects().ExitCorrect);
  co_yield 2.5s;
}

Routine ModeController::ExplainSoundSheet() {
  ReseatOutOfSight();
  Card().Reset();
  co_yield 0s;
  World().PlayVoxlingsLinking(false);
  co_yield World().SoundSheet().PracticeTutorialSequence();
}

// The end of a round

void ModeController::ReseatOutOfSight() {
  Machine().FreeUpSlotsAndVoxlings();
  World().SetupDefaultVoxlings(/*instantMovement=*/true, /*dontUpdateDoneButton=*/true);
  Machine().SetButtonEnabled(false);
  Machine().ResetVoxlingPositions(/*alsoResetTrigger=*/true, /*parent=*/true);
}

// After a right answer that needed help: no card, and they all hop off, from the right of the shelf to the left box.
Routine ModeController::ForcedCaCleanup() {
  LetGoOfEachOther();
  Card().CardDown();
  co_yield Say(Lines().LetsTryAnotherOne, 2s);

  PlaySound(Effects().ExitAww);
  for (int slot = CubbySlot - 1; slot >= 0; --slot) {
    if (auto voxling = Machine().GetVoxlingInSlot(slot))
      voxling->PlayWAHopOff(IsAnswerSlot(slot), /*correctAnswer=*/false);
    if (slot == FirstShelfSlot) Machine().OpenTray(false);
    if (slot <= FirstShelfSlot) co_yield 0.2s;
  }
  co_yield 1s;

  PlaySound(Effects().VoxlingsMoving);
  Machine().OpenMainDoor(false);
  PlaySound(Effects().DoorOpen);
  co_yield 2.5s;
  ReseatOutOfSight();
  StopSounds({Effects().VoxlingsMoving, Effects().VoxlingStep});
  RunCore(SharedCaCleanup(/*passed=*/false));
}

Routine ModeController::AfterCaCleanup(bool voxlingsAlreadyHidden) {
  if (!voxlingsAlreadyHidden) {
    ReseatOutOfSight();
    co_yield 0s;
    World().PlayVoxlingsLinking(false);
  }
  RunCore(SharedCaCleanup(/*passed=*/true));
}

bool ModeController::IsLevelOver() const {
  if (!PlayerDataService->DoesNextRoundExist() || World().SoundSheet().WordsEarnedAtMax()) return true;
  auto& next = PlayerDataService->RoundAt(PlayerDataService->CurrentRoundIndex() + 1);
  return next.Action != GameplayActionType::bonus_card && !World().HasVoxlingsForAnotherRound();
}

Routine ModeController::SharedCaCleanup(bool passed) {
  Reporter->RoundEnded(passed, WaLevel, RoundNumber);
  ScoreService->PopulateEndActivityRoundData();
  if (IsLevelOver()) {
    Card().Reset();
    co_yield World().SoundSheet().SoundRoundSequence();
    GameEnd(GameEndType::Complete);
    co_return;
  }

  if (passed && RoundNumber % 2 == 0) PlaySound(Lines().KeepGoing);
  ++RoundNumber;
  World().DiscardVoxlingsInUse();
  DoneButtonLocked = true;
  Card().EnableClicking(false);
  World().SetSubmitButtonEnabled(false);
  WaLevel = 0;
  StartNextRound();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
