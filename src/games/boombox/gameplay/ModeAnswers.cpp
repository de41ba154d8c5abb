/*
 * Judges a submitted answer, supplies the pieces of the reward, and closes the round. Submit shuts
 * off the input, compares the sounds and starts one of two sequences. ForcedCaCleanup and
 * AfterCaCleanup both lead into SharedCaCleanup, which ends the level or begins the next round. It
 * changes WaLevel and RoundNumber only after the finished round has been reported with them.
 */
#include "games/boombox/gameplay/ModeController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

constexpr int LastHelpLevel = 3;
constexpr std::size_t FirstCardPraise = 3;

// Any seating whose sounds spell the answer is right.
void ModeController::Submit() {
  DoneButtonLocked = true;
  _stage->PlaySound(Effects().GreenButton);
  Machine().SetButtonEnabled(false);
  Card().EnableClicking(false);
  Hand().Hide();
  _prompts->KillInactivitySequence();

  using enum BoomboxReporter::SubmitType;
  std::string answer;
  for (auto& voxling : Slots().InBoxes()) answer += voxling->Phoneme;
  // Only the joined text counts: sh, i, p gives ship, and an empty box adds nothing.
  bool isCorrect = answer == Format("{0}", fmt::join(_playerDataService->CurrentAnswer(), ""));
  // Reported before a sequence runs, while the boxes still hold what was submitted. From WaLevel 3
  // on it counts as a Hint.
  _reporter->Submitted(isCorrect, WaLevel >= LastHelpLevel ? Hint : Normal, Slots().Answer(),
                       _playerDataService->CurrentAnswerWithSlashes());
  World().AllowVoxlingInput(false);
  _stage->Run(isCorrect ? CorrectAnswerSequence() : IncorrectAnswerSequence());
}

void ModeController::RecordAttempt() { _scoreService->AddAnswered({Slots().Answer()}); }

// Pieces of the praise

Routine ModeController::LinkAndSingWord() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(true);
  if (WaLevel == 0)
    for (auto& voxling : Slots().OnShelf()) voxling->PlayWAHopOff(/*fromBox=*/false, /*correctAnswer=*/true);
  // The whole song takes 4 s: 1.25 for the link animation, 1.75 for the word and 1 to rest.
  co_yield 1.25s;
  _stage->PlaySound(Settings->VoxlingChorusKeys.WordFormat + _stage->Word());
  MouthChorus();
  co_yield 1.75s;
  MachineView().DisableAllBoxLights();
  co_yield 1s;
}

void ModeController::Celebrate() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayExpression(VoxlingExpression::Celebration);
}

void ModeController::PlayMusicAndCardSound() {
  // The speakers start now, and the call returns the time after which they are turned off. That is
  // left to a routine of its own, so the caller is not held up.
  _gameRoutineService->Run(StopSpeakersAfterDelay(Machine().Playspeakers(/*on=*/true, /*isCorrect=*/true)));
  _stage->PlaySound(Settings->CardSfxKeys.CardSfxFormat + _stage->Word());
}

Routine ModeController::StopSpeakersAfterDelay(Duration timeToWait) {
  co_yield timeToWait;
  Machine().Playspeakers(/*on=*/false, /*isCorrect=*/true);
}

Routine ModeController::EarnCard() {
  // Drawn once, so that the creatures and the card move in the same variation.
  int variation = MathUtilities::GetRandom(0, 2);
  World().SoundSheet().EarnWordCard(_stage->Word());
  for (auto& voxling : Slots().InBoxes()) {
    voxling->TransitionVariation = variation;
    voxling->Transition();
  }
  co_yield 1.6s;

  Card().CardTransition(variation);
  bool isFirst = RoundNumber == 0;
  co_yield _stage->Say(isFirst ? Lines().YouveEarnedYourFirstWordCard : Lines().YouveEarnedThisWordCard, 2s);
  // An empty list is skipped, as size() - 1 would wrap round. With only two lines the first card
  // gets the one at index 1.
  if (auto& praise = Lines().Congrats; !praise.empty())
    _stage->PlaySound(isFirst ? praise[std::min(FirstCardPraise, praise.size() - 1)]
                              : CollectionUtilities::RandomElement(praise));
  MachineView().OpenMainDoor(false);
  MachineView().OpenTray(false);
  _stage->PlaySound(Effects().ExitCorrect);
  co_yield 2.5s;
}

Routine ModeController::ExplainSoundSheet() {
  Card().Reset();
  co_yield 0s;
  co_yield World().SoundSheet().PracticeTutorialSequence();
}

// The end of a round

// After a right answer that needed help: no card, and they all hop off, from the right of the shelf to the left box.
Routine ModeController::ForcedCaCleanup() {
  LetGoOfEachOther();
  Card().CardDown();
  co_yield _stage->Say(Lines().LetsTryAnotherOne, 2s);

  _stage->PlaySound(Effects().ExitAww);
  // The shelf slots to the right of the first are cleared without a wait; from the first one down,
  // each slot takes 0.2 s, filled or not.
  for (int slot = CubbySlot - 1; slot >= 0; --slot) {
    if (auto voxling = Slots().At(slot)) voxling->PlayWAHopOff(IsAnswerSlot(slot), /*correctAnswer=*/false);
    if (slot == FirstShelfSlot) MachineView().OpenTray(false);
    if (slot <= FirstShelfSlot) co_yield 0.2s;
  }
  co_yield 1s;

  _stage->PlaySound(Effects().VoxlingsMoving);
  MachineView().OpenMainDoor(false);
  _stage->PlaySound(Effects().DoorOpen);
  co_yield 2.5s;
  _stage->StopSounds({Effects().VoxlingsMoving, Effects().VoxlingStep});
  _stage->Run(SharedCaCleanup(/*passed=*/false));
}

Routine ModeController::AfterCaCleanup(bool voxlingsAlreadyHidden) {
  if (!voxlingsAlreadyHidden) co_yield 0s;
  _stage->Run(SharedCaCleanup(/*passed=*/true));
}

bool ModeController::IsLevelOver() const {
  // Must come first, as RoundAt below may be asked only for a round that exists.
  if (!_playerDataService->DoesNextRoundExist() || World().SoundSheet().WordsEarnedAtMax()) return true;
  auto& next = _playerDataService->RoundAt(_playerDataService->CurrentRoundIndex() + 1);
  // A bonus card round goes ahead even when too few creatures are left for another round.
  return next.Action != GameplayActionType::bonus_card && !World().HasVoxlingsForAnotherRound();
}

Routine ModeController::SharedCaCleanup(bool passed) {
  _reporter->RoundEnded(passed, WaLevel, RoundNumber);
  // Stands before the branch, so the last round gets into the end data as well.
  _scoreService->PopulateEndActivityRoundData();
  if (IsLevelOver()) {
    Card().Reset();
    co_yield World().SoundSheet().SoundRoundSequence();
    GameEnd(GameEndType::Complete);
    co_return;
  }

  // RoundNumber counts from 0 and is not yet raised, so this is heard after the first, third and
  // fifth round, if passed.
  if (passed && RoundNumber % 2 == 0) _stage->PlaySound(Lines().KeepGoing);
  ++RoundNumber;
  World().DiscardVoxlingsInUse();
  DoneButtonLocked = true;
  Card().EnableClicking(false);
  Machine().SetButtonEnabled(false);
  WaLevel = 0;
  // Comes last, so that the new round finds the raised RoundNumber and a WaLevel of 0.
  StartNextRound();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
