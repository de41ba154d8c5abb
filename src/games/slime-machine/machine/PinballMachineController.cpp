/*
 * Connects the machine's controls, numbers its slots, pauses its animators, decides when an answer
 * is complete and has creatures say their words. OnReady comes first, as it builds the board that
 * the answer and the recitals read. What counts as complete and who speaks after a drop both
 * depend on the kind of game, and the speakers also on the wrong-answer level.
 */
#include "games/slime-machine/machine/PinballMachineController.h"

#include "games/slime-machine/gameplay/RoundVoxlings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

void PinballMachineController::Describe(Description<PinballMachineController>& d) {
  using Self = PinballMachineController;
  d.Bases<Controller>().Mark(Injects<&Self::_world, &Self::_clickableFactory, &Self::_draggableFactory,
                                     &Self::_animatedTextureFactory, &Self::_playerDataService, &Self::_score,
                                     &Self::_gameRoutineService, &Self::_reporter, &Self::_stage, &Self::_voxlings>());
}

// Setting up

void PinballMachineController::OnReady() {
  View()->SetupFlippers();
  SetupControls();
  SetupSlots();
  _animatedTextureFactory->Create(View()->RobotRoot, View()->Data().RobotAnimatedTextureSetupData)->Run();
}

void PinballMachineController::SetupControls() {
  using Self = PinballMachineController;
  _clickableFactory->CreateDefault(View()->DoneButtonTransform)->ButtonClicked.Add({this, &Self::OnDoneButtonClicked});
  _clickableFactory->CreateDefault(View()->LeverTransform)->ButtonClicked.Add({this, &Self::OnLeverClicked});
  _draggableFactory->CreateDefault(View()->LeverTransform)->Dragged.Add({this, &Self::OnLeverDragged});

  // These areas do nothing but report a tap. They are kept in _areas so that Dispose can clear
  // their handlers.
  auto reportTaps = [&](const std::string& path, std::string areaName) {
    auto area = _areas.emplace_back(_clickableFactory->CreateDefault(View()->Part(path)));
    // The handler outlives this function, so it copies the area's name and checks self before use.
    area->ButtonClicked.Add([self = Ref(this), areaName](Ref<Object>, Click args) {
      if (self) self->_reporter->Tap(args->PointerData->Position, areaName, /*isInteractable=*/false);
    });
  };
  auto& data = View()->Data();
  reportTaps(data.Slimeareatransform, "slime_area");
  reportTaps(data.Homeareatransform, "home_area");
  // Two parts report under one name, so the reports do not tell them apart.
  reportTaps(data.Chimearea0level1transform, "chime_area_0");
  reportTaps(data.Chimearea0level2transform, "chime_area_0");
  reportTaps(data.Chimearea1transform, "chime_area_1");
}

void PinballMachineController::SetupSlots() {
  Slots slots;
  auto add = [&](const Place& locator) {
    // Inactive objects are searched too, so a slot that is switched off now still gets its number.
    auto slot = locator->GetBelow<VoxlingDropTarget>(Inactive::Included);
    slot->Init();
    slot->PinballMachine = this;
    // The number is the slot's index, read before the push.
    slot->SetDropTargetNumber(static_cast<int>(slots.size()));
    slots.push_back(slot);
  };
  // The order of these calls fixes the numbers: shelves 0 to 2, triggers 3 to 6, dunk shelf 7,
  // boss triggers 8 to 11.
  for (int number : {1, 2, 3}) add(View()->GetVoxlingShelfLocator(number));
  for (int number : {1, 2, 3, 4}) add(View()->GetInitialVoxlingTriggerLocator(number));
  add(View()->VoxlingDunkShelfLocator);
  // Boss locators 3 and 4 come first, so locator 3 gets number 8 and locator 1 gets 10.
  for (int number : {3, 4, 1, 2}) add(View()->GetBossVoxlingTriggerLocator(number));
  _board = SlotBoard(std::move(slots), *_playerDataService);
}

// Pausing and ending

void PinballMachineController::Pause() {
  for (auto& animator : View()->MyTransform->GetAllBelow<Animator>()) {
    // An animator that was already off is not remembered, so Resume will not turn it on. For the
    // same reason a second Pause adds nothing twice.
    if (!animator->IsEnabled()) continue;
    animator->SetEnabled(false);
    _animatorsToResume.push_back(animator);
  }
}

void PinballMachineController::Resume() {
  // The list is emptied as it is taken, so a second Resume does nothing. The check passes over
  // animators that went away during the pause.
  for (auto& animator : std::exchange(_animatorsToResume, {}))
    if (animator) animator->SetEnabled(true);
}

void PinballMachineController::Dispose() {
  for (auto& area : std::exchange(_areas, {})) area->ButtonClicked.Clear();
}

// The answer, and the done button

void PinballMachineController::AnswerChanged(AnswerChangeType eventType, const std::string& voxlingText, bool fireEvent,
                                             int targetSlot, bool toSlime) {
  if (!fireEvent) return;
  auto dropZone = _board.DropZoneOf(eventType, targetSlot, toSlime);
  _reporter->AnswerChanged(eventType, voxlingText, _board.CurrentAnswer(), dropZone);
}

bool PinballMachineController::IsAnswerComplete() const {
  int onTriggers = _board.FilledTriggers();
  bool isSeatTaken = _board.Seat()->HasVoxling();
  // One more than the chain must be on the triggers, or the seat taken: with a chain of 1, two on
  // triggers will do, and so will a creature on the seat.
  if (_playerDataService->IsLevelOneGame()) return onTriggers > std::ssize(_voxlings->Chain) || isSeatTaken;
  // The other games need both the exact number on the triggers and a creature on the seat.
  return onTriggers == (_playerDataService->IsBossGame() ? TriggerCount : 2) && isSeatTaken;
}

void PinballMachineController::UpdateDoneButton() {
  if (_playerDataService->IsTutorialRound()) return;
  bool isComplete = IsAnswerComplete();
  // Nothing changes while the answer is incomplete and the button is off. A complete answer goes
  // on even if the button is already on, so the callback can be called again.
  if (!isComplete && !View()->IsButtonEnabled()) return;
  View()->SetButtonEnabled(isComplete);
  if (DoneButtonActiveFunction) DoneButtonActiveFunction(/*kill=*/!isComplete);
}

// Recitals

Duration PinballMachineController::SayInRecital(const Creature& voxling, bool onset) {
  auto length = voxling->PlayWord(onset);
  // This is the wait before the next speaker: with onset, a sound of 0.8 s gives 1.8 s; a whole
  // word takes the fixed WordTime.
  return onset ? length + 1s : WordTime;
}

Routine PinballMachineController::Recite(Slots slots, bool onset) {
  // Each slot is looked at when its turn comes, so one that has emptied meanwhile is passed over
  // without a wait.
  for (auto& slot : slots)
    if (slot->HasVoxling()) co_yield SayInRecital(slot->GetVoxlingInUse(), onset);
}

Routine PinballMachineController::ChainedVoxlingsReciteWords(bool onset) {
  // Goes over a copy, as the chain may change while the routine waits between words.
  for (auto& voxling : Creatures(_voxlings->Chain)) co_yield SayInRecital(voxling, onset);
}

void PinballMachineController::TryVoxlingRecital(Slot placedOn) {
  // The old recital ends even if the new place starts none, so two do not run at once.
  _gameRoutineService->KillAll(Tags::AutoPlay);
  if (_board.IsDropTargetAMainFlipperTarget(placedOn)) _gameRoutineService->Run(AutoPlay(placedOn), Tags::AutoPlay);
}

Routine PinballMachineController::AutoPlay(Slot placedOn) {
  auto& player = *_playerDataService;
  int wrongAnswers = _score->WALevel();
  Slots speakers;
  if (player.IsLevelOneGame() && wrongAnswers == 0 && !player.IsTutorialRound()) speakers = _board.Triggers();
  // Level two stays silent until no trigger slot is free, and then the pair speaks.
  if (player.IsLevelTwoGame() && wrongAnswers <= 1 && !_board.IsThereATriggerSlotAvailable(nullptr))
    speakers = _board.Triggers(1, 2);
  // In the boss game the last drop picks the pair: trigger 2 gives 1 and 2, otherwise 3 and 4
  // speak.
  if (player.IsBossGame() && wrongAnswers <= 1)
    speakers = placedOn == _board.GetDropTargetByTriggerNumber(2) ? _board.Triggers(1, 2) : _board.Triggers(3, 4);
  if (speakers.empty()) co_return;

  // The slots are chosen before this pause but read after it, so whoever stands there by then is
  // heard.
  co_yield 0.5s;
  co_yield Recite(speakers, /*onset=*/false);
}

IPromise<> PinballMachineController::TapVoxlingOnDropTarget(const Slot& dropTarget, bool onset) {
  if (auto voxling = dropTarget->GetVoxlingInUse()) voxling->PlayWord(onset);
  // Resolved at once: the caller does not wait for the word to end, and an empty target is simply
  // silent.
  return Promise<>::Resolved();
}

Routine PinballMachineController::MakeVoxlingsAttract(Slots slots, Duration delay) {
  co_yield delay;
  // Slots are read after the delay, so the creatures there at that time respond.
  for (auto& slot : slots)
    if (auto voxling = slot->GetVoxlingInUse()) voxling->PlayExpression(VoxlingExpression::Attraction);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
