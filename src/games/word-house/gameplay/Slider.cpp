/*
 * Handles the child's drag on the slider and the blending that it sets off. Moves push the slider
 * along, and once it has passed the first seat with the needed tiles in place, a routine slides
 * the tiles together. That routine then waits for the slider to be locked, which the release does,
 * before it sends the tiles back. _sliderPlayedPhoneme keeps this to one blending per trip and is
 * cleared when the slider is home again. If a demonstration is armed, a touch starts that and
 * locks the slider.
 */
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

#include "games/common/tiles/Glide.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

constexpr float SliderSpeed = 15;

// Outside read games BirdHouseController::AnswerChanged clears the used flag, so a changed answer
// makes blending due again.
bool Base::IsBlendingDue() const {
  return House().HaveNeededNumberOfTiles() && !_worldController->SliderUsedAtLeastOnce;
}

void Base::SetSliderLocked(bool isLocked) {
  _sliderLocked = isLocked;
  // Locking in a tutorial round leaves the effect as it is. Otherwise a lock turns it off, and an
  // unlock turns it on only if blending is due.
  if (!isLocked || !Round().IsTutorialRound()) HouseView().SetTileAttractVFXEnabled(!isLocked && IsBlendingDue());
}

// The child's finger

void Base::OnSliderDragged(Sender, DragArgs args) {
  using enum DraggableEventArgs::EventType;
  // Only the press and the start ask for a single touch, so a second finger put down later does
  // not cut off a drag or its release.
  if (args->DragType == Down && IsSingleTouch()) OnSliderDown(*args);
  if (args->DragType == Begin && IsSingleTouch()) OnSliderBeginDrag(*args);
  if (args->DragType == Drag) OnSliderDragging(*args);
  if (args->DragType == End || args->DragType == Up) OnSliderEndDrag(*args);
}

void Base::OnSliderDown(const DraggableEventArgs& args) {
  _reporter->Tap(args.PointerData->Position, "slider", !_sliderLocked, "");
  TryStartDemonstration();
}

void Base::OnSliderBeginDrag(const DraggableEventArgs& args) {
  // Reported before the lock is checked, so that a try on a locked slider is recorded too, as not
  // interactable.
  _reporter->DragBegan(args, "slider", !_sliderLocked, "");
  if (_sliderLocked) return;
  TryStartDemonstration();
  if (Round().IsTutorialRound())
    _stage->HideHelpingHand();
  else if (IsBlendingDue())
    HouseView().SetSliderTrigger(SliderAnimationNames::LightOnTrigger);

  _idle->Restart(/*isForNewState=*/false);
  _sliderGrabbed = true;
  _slider->Grab(args.DragPosition);
}

void Base::OnSliderDragging(const DraggableEventArgs& args) {
  if (_sliderLocked || !_sliderGrabbed) return;
  _idle->Restart(/*isForNewState=*/false);
  // The way home is stopped only once the slider is really picked up; left running, it would pull
  // against the finger.
  if (_slider->TryPickUp(args.DragPosition)) _gameRoutineService->KillRoutine(_sliderReturn);
  if (_slider->IsDragging) CalculateFreeDrag(args.DragPosition);
  TryStartBlending();
}

void Base::OnSliderEndDrag(const DraggableEventArgs& args) {
  if (!_slider->IsDragging || !_sliderGrabbed) return;
  _reporter->DragEnded(args, "slider", "");
  if (_sliderLocked) return;

  _sliderGrabbed = false;
  _slider->Drop();
  // Checked once more after the drop, so that the branch below knows whether this drag has set off
  // the blending. If so, the lock is the signal that StartTileBlendingAnimations waits for.
  TryStartBlending();
  if (_sliderPlayedPhoneme)
    SetSliderLocked(true);
  else if (!Round().IsTutorialRound() && IsBlendingDue())
    HouseView().SetSliderTrigger(SliderAnimationNames::LightPulseTrigger);
  SendSliderHome();
}

// Words are read from the left, so it only ever moves to the right.
void Base::CalculateFreeDrag(Vector2 screenPoint) {
  auto at = House().SliderLocator()->Position();
  auto hit = _cameraVectorResolver->GetScreenPointProjectionOnPlane(_worldController->MainCamera(), screenPoint,
                                                                    {.Point = at});
  // Without a hit the slider stays where it is. With the slider at x 3 and the extremes at 0 and
  // 8, a finger at 1 gives 3, at 5 gives 5 and at 9 gives 8.
  float x = std::clamp(hit.value_or(at).x, HouseView().SliderLeftExtreme->Position().x,
                       HouseView().SliderRightExtreme->Position().x);
  _slider->Target = {std::max(x, at.x), at.y, at.z};
}

// Blending

void Base::TryStartBlending() {
  if (_sliderPlayedPhoneme || Round().IsReadGame() || !House().HaveNeededNumberOfTiles()) return;
  if (House().SliderLocator()->Position().x <= House().GetWordTileSnapTransform(0)->Position().x) return;
  // Set before the routine starts, because this method runs again on further moves and on release
  // and would otherwise start a second one.
  _sliderPlayedPhoneme = true;
  _stage->Run(StartTileBlendingAnimations());
}

Routine Base::StartTileBlendingAnimations() {
  bool wasDoneButtonLocked = std::exchange(_doneButtonLocked, true);
  std::vector<std::pair<Ref<QuillfinchTile>, bool>> tileLocks;
  // The former state of each tile is remembered, so that one that was blocked before stays blocked
  // afterwards.
  for (auto& tile : _tiles->ActiveTiles) tileLocks.emplace_back(tile, std::exchange(tile->InputBlocked, true));

  co_yield House().AutomaticTileSlidingSequence();
  co_yield 0.35s;
  while (!_sliderLocked) co_yield 0s;  // which it is once the child lets go

  House().TweenElkoninTilesBackToSlots();
  // Must come before SetButtonEnabled, which keeps the check mark off in ordinary rounds until
  // this flag is set.
  _worldController->SliderUsedAtLeastOnce = true;
  if (!Round().IsTutorialRound()) {
    _worldController->ShowReadOutLoudIcon(false);
    House().SetButtonEnabled(true);
    if (_idle->State() == State::Blend) Expect(State::DoneButton);
  }
  co_yield 0.5s;

  // After a tutorial round's blending the tiles stay blocked and the slider stays locked; only the
  // check mark gets its former lock back.
  if (!Round().IsTutorialRound()) {
    for (auto& [tile, wasBlocked] : tileLocks) tile->InputBlocked = wasBlocked;
    SetSliderLocked(false);
  }
  _doneButtonLocked = wasDoneButtonLocked;
}

void Base::TryStartDemonstration() {
  // The flag is cleared as it is read, so the press starts the demonstration and the drag that
  // follows cannot start it again.
  if (!std::exchange(_practiceGamesTutorialSliderAction, false)) return;
  _gameRoutineService->Run(PracticeGamesTutorialSliderSequence());
  SetSliderLocked(true);
}

Routine Base::PracticeGamesTutorialSliderSequence() {
  Expect(State::None);
  _stage->HideHelpingHand();
  HouseView().SetSliderTrigger(SliderAnimationNames::LightOnTrigger);
  HouseView().SetSliderTrigger(SliderAnimationNames::PositionDefaultTrigger);

  auto length = _stage->PlayImmediately(_stage->ForWord(Narrator().Narratorwordemphasizedformat)).Length;
  // With a length of zero the slider would race to the end and the finished flag would be set
  // almost at once.
  if (length == 0s) length = 3s;
  House().CloseUpWord(length);
  co_yield length;
  _practiceGamesTutorialSliderFinished = true;
}

Routine Base::ReturnSliderToStart() {
  // A slider move still running under this tag would work against the glide home.
  _gameRoutineService->KillAll(RoutineTags::SliderLerp);
  co_yield Glide(House().SliderLocator(), HouseView().SliderLeftExtreme->Position(), SliderSpeed, 0.001f);
  // Cleared only on arrival, so the slider cannot set off another blending while it is still on
  // its way back.
  _sliderPlayedPhoneme = false;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
