#include "games/boombox/gameplay/ModeController.h"
#include "games/common/hand/Belly.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

constexpr auto TutorialDragTag = "TutorialDrag";

// The level

IPromise<> ModeController::ResetForLevel() {
  _scoreService = _container->Resolve<IScoreService>();
  _scoreService->ResetForLevel();
  LevelController::ResetForLevel();
  if (!_playerDataService->DoesNextRoundExist()) return Promise<>::Failed(Exception("The level has no rounds."));
  for (int i = 0; i < _playerDataService->RoundsCountInLevel(); ++i) {
    auto action = _playerDataService->RoundAt(i).Action;
    if (action != _tutorialAction && action != _playAction && action != GameplayActionType::bonus_card)
      return Promise<>::Failed(Exception(Format("This mode can't play a round of \"{0}\".", NameOf(action))));
  }

  World().Settings = Settings;
  Machine().SetupDomeVoxlings();
  Machine().DoneButtonActiveFunction = {this, &ModeController::SubmitButtonSequenceExecutor};
  World().SoundSheet().LocateSoundCardTransforms();
  Machine().SetDomeVoxlingsToSleep();
  _stage->Run(StartIntroSequence());
  return Promise<>::Resolved();
}

Routine ModeController::StartIntroSequence() {
  co_yield 0.5s;
  MachineView().RoundStart();
  Machine().SetButtonEnabled(false);
  Machine().StartIntroVoxlings();
  co_yield 1.5s;
  _stage->PlaySound(Effects().Entrance);
  co_yield 4.5s;
  _gameRoutineService->Run(Machine().DisableIntroVoxlings());
  StartNextRound();
}

// A round

void ModeController::StartNextRound() {
  _scoreService->ResetForRound();
  _playerDataService->TryProceedToNextRound();
  _playerDataService->ResetForRound();
  _reporter->RoundStarted(_playerDataService->CurrentRound(), _playerDataService->IsTutorialRound(), RoundNumber);
  OnRoundStarted();
  if (_playerDataService->IsBonusRound()) return void(_stage->Run(RepeatGoalsLevelBonusSequence()));

  Hand().Show(MachineView().HelpingHandLeverDummy->Position(), /*continuePulsing=*/true);
  MachineView().OfferLever();
  bool isFirst = _playerDataService->CurrentRoundIndex() == 0;
  if (isFirst) _stage->PlaySound(Lines().ToGetStartedPullTheCrank);
  StartPrompt(&ModeController::PullTheCrankPrompt, isFirst ? 10s : 4s, "PullTheCrankRoutine");
  LeverLocked = false;
  DoneButtonLocked = true;
}

Routine ModeController::CommonIntro() {
  co_yield DealRound();
  co_yield SoundOutBoxes();
  co_yield SingNonsenseWord();

  auto wrongVoxling = _playerDataService->IsTutorialRound() ? FindWrongVoxling() : nullptr;
  if (wrongVoxling)
    co_yield TutorialSequence(wrongVoxling);
  else
    co_yield BeginAnswering();
}

Routine ModeController::DealRound() {
  MachineView().EnableDomeLights();
  co_yield 0.5s;
  Machine().SetDomeVoxlingsToIdle();
  co_yield 1s;
  MachineView().Shuffle();
  _stage->PlaySound(Effects().ShuffleVoxlings);
  Machine().SetButtonEnabled(false);
  _stage->PlaySound(Effects().Rolling);
  co_yield 4s;

  Machine().SetDomeVoxlingsToSleep();
  World().GrabNewVoxlingsFromDome();
  World().SetVoxlingPhonemes();
  Card().SetCardText(_stage->Word());
  MachineView().OpenMainDoor(true);
  MachineView().OpenTray(true);
  _stage->PlaySound(Effects().VoxlingRoll);
  for (auto& voxling : Slots().InBoxes()) voxling->RoundEntry();
  co_yield 2.5s;
}

Routine ModeController::SingNonsenseWord() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(true);
  co_yield 1.25s;
  MouthChorus();
  co_yield _stage->Say(Settings->VoxlingChorusKeys.NonsenseFormat + _playerDataService->CurrentNonsenseWord(), 1.75s);
  World().SetVoxlingPhonemes();
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(false);
  MachineView().DisableAllBoxLights();
}

// It costs them their phonemes.
void ModeController::MouthChorus() {
  for (auto& voxling : Slots().InBoxes()) {
    voxling->Phoneme = "a";
    voxling->PlayExpression(VoxlingExpression::PhonemeJump);
    MachineView().EnableBoxLight(voxling->SlotOccupied());
  }
}

Routine ModeController::BeginAnswering() {
  _playerDataService->PlayAsOrdinaryRound();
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
  _prompts->KillInactivitySequence();
  Card().SetCardText(bonus);
  co_yield _stage->Say(Lines().WelcomeBack, 1.5s);
  co_yield _stage->Say(Lines().YouveEarnedABonusWordCard, 2s);
  Card().CardUp(/*isBonus=*/true);
  co_yield 2s;
  Card().BonusTransition();
  co_yield 1.75s;
  World().SoundSheet().EarnWordCard(bonus);
  RecordAttempt();
  Card().Reset();
  co_yield World().SoundSheet().BonusTutorialSequence();
  _stage->Run(AfterCaCleanup(/*voxlingsAlreadyHidden=*/true));
}

// Pieces of the tutorials and of the help

Creature ModeController::FindWrongVoxling() const {
  for (auto& voxling : Slots().InBoxes())
    if (voxling->HomeSlot == _playerDataService->Position()) return voxling;
  Log::Info("No box has the voxling that does not belong");
  return nullptr;
}

Routine ModeController::SoundOut(int slot, Duration time) {
  Machine().PlayVoxlingPhoneme(slot);
  MachineView().EnableBoxLight(slot);
  co_yield time;
  MachineView().DisableBoxLight(slot);
}

Routine ModeController::SoundOutBoxes(Duration each) {
  for (auto& voxling : Slots().InBoxes()) co_yield SoundOut(voxling->SlotOccupied(), each);
}

Routine ModeController::SoundOutUpTo(int lastSlot) {
  for (int slot = 0; slot <= lastSlot; ++slot) co_yield SoundOut(slot);
  co_yield 0.5s;
}

Routine ModeController::LeadTo(Creature voxling, int slot) {
  auto hasArrived = [&] {
    return IsAnswerSlot(slot) ? voxling->SlotOccupied() == slot : voxling->SlotOccupied() >= FirstShelfSlot;
  };
  Hand().TweenFromTo(Games::Common::BellyOf(*voxling), Slots().Anchor(slot)->Position(), 0.5s,
                     /*isLooping=*/true);
  World().AllowSpecificVoxlingInput(true, voxling);
  while (!hasArrived()) co_yield 0s;
  World().AllowSpecificVoxlingInput(false, voxling);
  _prompts->KillInactivitySequence();
  Hand().Hide();
}

// Its prompt runs beside the engine's, so a drag does not put it off.
Routine ModeController::LeadOut(Creature wrongVoxling, Duration untilPrompt) {
  _gameRoutineService->Run(TutorialDragInactivitySequence(untilPrompt), TutorialDragTag);
  co_yield LeadTo(wrongVoxling, MiddleShelfSlot);
  _stage->StopSounds({Lines().DragTheSoundThatDoesNotBelongInTheWord, _stage->CardVoice(), Lines().OutOfTheBox});
  _gameRoutineService->KillAll(TutorialDragTag);
}

void ModeController::PointAtDoneButton() {
  Machine().SetButtonEnabled(true);
  Hand().Show(MachineView().HelpingHandCheckMarkDummy->Position(), /*continuePulsing=*/true);
  DoneButtonLocked = false;
  StartPrompt(&ModeController::SubmitButtonSequence, 10s, "SubmitButtonSequence");
}

Routine ModeController::TutorialDragInactivitySequence(Duration startDelay) {
  for (auto delay = startDelay;; delay = GetNewStartDelay(delay)) {
    co_yield delay;
    if (delay > 0s) ReportPrompt(Lines().DragTheSoundThatDoesNotBelongInTheWord);
    co_yield _stage->Say(Lines().DragTheSoundThatDoesNotBelongInTheWord, 3s);
    co_yield SayCardWord();
    co_yield _stage->Say(Lines().OutOfTheBox, 2s);
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
