#include "games/boombox/gameplay/ModeController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

constexpr auto TutorialDragTag = "TutorialDrag";

// The level

IPromise<> ModeController::ResetForLevel() {
  GameplayController::ResetForLevel();
  if (!PlayerDataService->DoesNextRoundExist()) return Promise<>::Failed(Exception("The level has no rounds."));
  for (int i = 0; i < PlayerDataService->RoundsCountInLevel(); ++i) {
    auto action = PlayerDataService->RoundAt(i).Action;
    if (action != _tutorialAction && action != _playAction && action != GameplayActionType::bonus_card)
      return Promise<>::Failed(Exception(Format("This mode can't play a round of \"{0}\".", NameOf(action))));
  }

  World().Settings = Settings;
  Machine().SetupDomeVoxlings();
  Machine().DoneButtonActiveFunction = {this, &ModeController::SubmitButtonSequenceExecutor};
  World().SoundSheet().LocateSoundCardTransforms();
  Machine().SetDomeVoxlingsToSleep();
  RunCore(StartIntroSequence());
  return Promise<>::Resolved();
}

Routine ModeController::StartIntroSequence() {
  co_yield 0.5s;
  Machine().RoundStart();
  Machine().SetButtonEnabled(false);
  Machine().StartIntroVoxlings();
  co_yield 1.5s;
  PlaySound(Effects().Entrance);
  co_yield 4.5s;
  GameRoutineService->Run(Machine().DisableIntroVoxlings());
  StartNextRound();
}

// A round

void ModeController::StartNextRound() {
  ScoreService->ResetForRound();
  PlayerDataService->TryProceedToNextRound();
  PlayerDataService->ResetForRound();
  Reporter->RoundStarted(PlayerDataService->CurrentRound(), PlayerDataService->IsTutorialRound(), RoundNumber);
  OnRoundStarted();
  if (PlayerDataService->IsBonusRound()) return RunCore(RepeatGoalsLevelBonusSequence());

  Hand().Show(Machine().HelpingHandLeverDummy()->Position(), /*continuePulsing=*/true);
  Machine().OfferLever();
  bool isFirst = PlayerDataService->CurrentRoundIndex() == 0;
  if (isFirst) PlaySound(Lines().ToGetStartedPullTheCrank);
  StartPrompt<GameplayController>(&ModeController::PullTheCrankPrompt, isFirst ? 10s : 4s, "PullTheCrankRoutine");
  LeverLocked = false;
  DoneButtonLocked = true;
}

Routine ModeController::CommonIntro() {
  co_yield DealRound();
  co_yield SoundOutBoxes();
  co_yield SingNonsenseWord();

  auto wrongVoxling = PlayerDataService->IsTutorialRound() ? FindWrongVoxling() : nullptr;
  if (wrongVoxling)
    co_yield TutorialSequence(wrongVoxling);
  else
    co_yield BeginAnswering();
}

Routine ModeController::DealRound() {
  Machine().EnableDomeLights();
  co_yield 0.5s;
  Machine().SetDomeVoxlingsToIdle();
  co_yield 1s;
  Machine().Shuffle();
  PlaySound(Effects().ShuffleVoxlings);
  Machine().SetButtonEnabled(false);
  PlaySound(Effects().Rolling);
  co_yield 4s;

  Machine().SetDomeVoxlingsToSleep();
  World().GrabNewVoxlingsFromDome();
  Machine().ResetVoxlingPositions(/*alsoResetTrigger=*/false, /*parent=*/false);
  World().SetVoxlingPhonemes();
  Card().SetCardText(Word());
  Machine().OpenMainDoor(true);
  Machine().OpenTray(true);
  PlaySound(Effects().VoxlingRoll);
  for (auto& voxling : Machine().InBoxes()) voxling->RoundEntry();
  co_yield 2.5s;
}

Routine ModeController::SingNonsenseWord() {
  for (auto& voxling : Machine().InBoxes()) voxling->PlayLinkAnimation(true);
  co_yield 1.25s;
  MouthChorus();
  co_yield Say(Settings->VoxlingChorusKeys.NonsenseFormat + PlayerDataService->CurrentNonsenseWord(), 1.75s);
  World().SetVoxlingPhonemes();
  for (auto& voxling : Machine().InBoxes()) voxling->PlayLinkAnimation(false);
  Machine().DisableAllBoxLights();
}

// It costs them their phonemes.
void ModeController::MouthChorus() {
  for (auto& voxling : Machine().InBoxes()) {
    voxling->Phoneme = "a";
    voxling->PlayExpression(VoxlingExpression::PhonemeJump);
    Machine().EnableBoxLight(voxling->SlotOccupied());
  }
}

Routine ModeController::BeginAnswering() {
  PlayerDataService->PlayAsOrdinaryRound();
  Card().CardUp(/*isBonus=*/false);
  co_yield OfferSounds();
  HandControlToChild();
  StartQuestion();
}

void ModeController::HandControlToChild() {
  World().AllowVoxlingInput(true);
  Card().EnableClicking(true);
  DoneButtonLocked = false;
}

Routine ModeController::RepeatGoalsLevelBonusSequence() {
  const std::string bonus(BonusWord);
  Prompts->KillInactivitySequence();
  Machine().ResetVoxlingPositions(/*alsoResetTrigger=*/false, /*parent=*/false);
  Card().SetCardText(bonus);
  co_yield Say(Lines().WelcomeBack, 1.5s);
  co_yield Say(Lines().YouveEarnedABonusWordCard, 2s);
  Card().CardUp(/*isBonus=*/true);
  co_yield 2s;
  Card().BonusTransition();
  co_yield 1.75s;
  World().SoundSheet().EarnWordCard(bonus);
  RecordAttempt();
  Card().Reset();
  co_yield World().SoundSheet().BonusTutorialSequence();
  RunCore(AfterCaCleanup(/*voxlingsAlreadyHidden=*/true));
}

// Pieces of the tutorials and of the help

// A sound may stand in a word twice, so the place counts first.
Creature ModeController::FindWrongVoxling() const {
  int position = PlayerDataService->Position();
  for (auto& voxling : Machine().InBoxes())
    if (voxling->HomeSlot == position) return voxling;

  auto& wrongVoxlingString = PlayerDataService->CurrentChoices().at(position);
  auto found = Machine().GetVoxlingByPhoneme(wrongVoxlingString);
  if (found && IsAnswerSlot(found->SlotOccupied())) return found;
  Log::Info("Couldnt find the voxling with the phoneme {0}", wrongVoxlingString);
  return nullptr;
}

Routine ModeController::SoundOut(int slot, Duration time) {
  Machine().PlayVoxlingPhoneme(slot);
  Machine().EnableBoxLight(slot);
  co_yield time;
  Machine().DisableBoxLight(slot);
}

Routine ModeController::SoundOutBoxes(Duration each) {
  for (auto& voxling : Machine().InBoxes()) co_yield SoundOut(voxling->SlotOccupied(), each);
}

Routine ModeController::SoundOutUpTo(int lastSlot) {
  for (int slot = 0; slot <= lastSlot; ++slot) co_yield SoundOut(slot);
  co_yield 0.5s;
}

Routine ModeController::LeadTo(Creature voxling, int slot) {
  auto hasArrived = [&] {
    return IsAnswerSlot(slot) ? voxling->SlotOccupied() == slot : voxling->SlotOccupied() >= FirstShelfSlot;
  };
  Hand().TweenFromTo(voxling->CenterPosition(), Machine().VoxlingSlots()[slot]->Position(), 0.5s, /*isLooping=*/true);
  World().AllowSpecificVoxlingInput(true, voxling);
  while (!hasArrived()) co_yield 0s;
  World().AllowSpecificVoxlingInput(false, voxling);
  Prompts->KillInactivitySequence();
  Hand().Hide();
}

// Its prompt runs beside the engine's, so a drag does not put it off.
Routine ModeController::LeadOut(Creature wrongVoxling, Duration untilPrompt) {
  GameRoutineService->Run(TutorialDragInactivitySequence(untilPrompt), TutorialDragTag);
  co_yield LeadTo(wrongVoxling, MiddleShelfSlot);
  StopSounds({Lines().DragTheSoundThatDoesNotBelongInTheWord, CardVoice(), Lines().OutOfTheBox});
  GameRoutineService->KillAll(TutorialDragTag);
}

void ModeController::PointAtDoneButton() {
  World().SetSubmitButtonEnabled(true);
  Hand().Show(Machine().HelpingHandCheckMarkDummy()->Position(), /*continuePulsing=*/true);
  DoneButtonLocked = false;
  StartPrompt(&ModeController::SubmitButtonSequence, 10s, "SubmitButtonSequence");
}

Routine ModeController::TutorialDragInactivitySequence(Duration startDelay) {
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield delay;
    if (delay > 0s) ReportPrompt(Lines().DragTheSoundThatDoesNotBelongInTheWord);
    co_yield Say(Lines().DragTheSoundThatDoesNotBelongInTheWord, 3s);
    co_yield SayCardWord();
    co_yield Say(Lines().OutOfTheBox, 2s);
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
