/*
 * Lets the child pull a slider along the word and sounds the word out once it has passed the first
 * box with enough tiles in place. Drag events reach OnDragged, which moves the slider through
 * FollowFinger, and TryBlend decides whether Blend starts. _hasBlended holds this to one blend
 * until the slider is home again, and _isLocked both refuses drags and tells Blend that the child
 * has let go. Setup must run before the first drag, as it makes _follow and subscribes to the
 * events.
 */
#include "games/word-house/gameplay/BlendingSlider.h"

#include "games/common/tiles/Glide.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

constexpr float SliderSpeed = 15;

void BlendingSlider::Describe(Description<BlendingSlider>& d) {
  using Self = BlendingSlider;
  d.Mark(Injects<&Self::_world, &Self::_round, &Self::_tiles, &Self::_stage, &Self::_idle, &Self::_reporter,
                 &Self::_routines, &Self::_cameraVectorResolver>());
}

void BlendingSlider::Setup() {
  _follow = Make<FollowFinger>(_routines, House().SliderLocator());
  _follow->RoutineTag = _stage->Settings->CoreGameRoutineTag;
  _world->SliderDragged.Add({this, &BlendingSlider::OnDragged});
}

void BlendingSlider::SetLocked(bool isLocked) {
  _isLocked = isLocked;
  // Locking in a tutorial round leaves the effect as it is. In other cases it goes off with the
  // lock, and comes on with the unlocking only if blending is due.
  if (!isLocked || !_round->IsTutorialRound()) HouseView().SetTileAttractVFXEnabled(!isLocked && IsBlendingDue());
}

void BlendingSlider::AskToBlend(bool isAsking) {
  // Only a request to start can be refused; switching the effect and icon off works in any state.
  if (isAsking && (_isLocked || !IsBlendingDue())) return;
  HouseView().SetTileAttractVFXEnabled(isAsking);
  _world->ShowReadOutLoudIcon(isAsking);
}

// The child's finger

void BlendingSlider::OnDragged(Sender, DragArgs args) {
  using enum DraggableEventArgs::EventType;
  // Only the start of a touch asks for a single finger, so a drag under way can still move and end
  // when a second finger comes down.
  if (args->DragType == Down && IsSingleTouch()) OnDown(*args);
  if (args->DragType == Begin && IsSingleTouch()) OnBeginDrag(*args);
  if (args->DragType == Drag) OnDragging(*args);
  if (args->DragType == End || args->DragType == Up) OnEndDrag(*args);
}

void BlendingSlider::OnDown(const DraggableEventArgs& args) {
  _reporter->Tap(args.PointerData->Position, "slider", !_isLocked, "");
  // Clearing the flag ends the wait in Demonstrate. The lock then makes OnBeginDrag return early,
  // so this touch does not pull the slider.
  if (std::exchange(_isDemonstrationDue, false)) SetLocked(true);
}

void BlendingSlider::OnBeginDrag(const DraggableEventArgs& args) {
  _reporter->DragBegan(args, "slider", !_isLocked, "");
  if (_isLocked) return;
  if (std::exchange(_isDemonstrationDue, false)) SetLocked(true);
  if (_round->IsTutorialRound())
    _stage->HideHelpingHand();
  else if (IsBlendingDue())
    HouseView().SetSliderTrigger(SliderAnimationNames::LightOnTrigger);

  _idle->Restart(/*isForNewState=*/false);
  _isGrabbed = true;
  _follow->Grab(args.DragPosition);
}

void BlendingSlider::OnDragging(const DraggableEventArgs& args) {
  if (_isLocked || !_isGrabbed) return;
  _idle->Restart(/*isForNewState=*/false);
  // The way home is stopped only once the slider is picked up; otherwise both would move it.
  if (_follow->TryPickUp(args.DragPosition)) _routines->KillRoutine(_return);
  if (_follow->IsDragging) _follow->Target = PlaceBelow(args.DragPosition);
  TryBlend();
}

void BlendingSlider::OnEndDrag(const DraggableEventArgs& args) {
  if (!_follow->IsDragging || !_isGrabbed) return;
  _reporter->DragEnded(args, "slider", "");
  if (_isLocked) return;

  _isGrabbed = false;
  _follow->Drop();
  TryBlend();
  // Blend waits for this lock before it lets the tiles go back.
  if (_hasBlended)
    SetLocked(true);
  else if (!_round->IsTutorialRound() && IsBlendingDue())
    HouseView().SetSliderTrigger(SliderAnimationNames::LightPulseTrigger);
  GoHome();
}

// Words are read from the left, so it only ever moves to the right.
Vector3 BlendingSlider::PlaceBelow(Vector2 screenPoint) const {
  auto at = House().SliderLocator()->Position();
  auto hit = _cameraVectorResolver->GetScreenPointProjectionOnPlane(_world->MainCamera(), screenPoint, {.Point = at});
  // With extremes at 0 and 10 and the slider at 4, a finger at 2 leaves it at 4 and one at 12
  // takes it to 10. If the finger hits no point of the plane, the slider stays where it is.
  float x = std::clamp(hit.value_or(at).x, HouseView().SliderLeftExtreme->Position().x,
                       HouseView().SliderRightExtreme->Position().x);
  return {std::max(x, at.x), at.y, at.z};
}

Routine BlendingSlider::GlideHome() {
  _routines->KillAll(RoutineTags::SliderLerp);
  co_yield Glide(House().SliderLocator(), HouseView().SliderLeftExtreme->Position(), SliderSpeed, 0.001f);
  _hasBlended = false;
}

// Blending

void BlendingSlider::TryBlend() {
  if (_hasBlended || _round->IsReadGame() || !House().HaveNeededNumberOfTiles()) return;
  if (House().SliderLocator()->Position().x <= House().GetWordTileSnapTransform(0)->Position().x) return;
  // Set before Blend runs, as the next drag event calls TryBlend again.
  _hasBlended = true;
  _blending = _stage->Run(Blend());
}

Routine BlendingSlider::Blend() {
  std::vector<std::pair<Ref<QuillfinchTile>, bool>> tileLocks;
  // Keeps each tile's former state, so that a tile that was blocked before the blend stays blocked
  // after it.
  for (auto& tile : _tiles->ActiveTiles) tileLocks.emplace_back(tile, std::exchange(tile->InputBlocked, true));

  co_yield House().AutomaticTileSlidingSequence();
  co_yield 0.35s;
  while (!_isLocked) co_yield 0s;  // which it is once the child lets go

  House().TweenElkoninTilesBackToSlots();
  _world->SliderUsedAtLeastOnce = true;
  if (!_round->IsTutorialRound()) {
    _world->ShowReadOutLoudIcon(false);
    House().SetButtonEnabled(true);
    if (_idle->State() == InactivityState::Blend) _idle->SetState(InactivityState::DoneButton);
  }
  co_yield 0.5s;

  // A tutorial round ends here with the tiles still blocked and the slider still locked.
  if (_round->IsTutorialRound()) co_return;
  for (auto& [tile, wasBlocked] : tileLocks) tile->InputBlocked = wasBlocked;
  SetLocked(false);
}

Routine BlendingSlider::Demonstrate() {
  SetLocked(false);
  // SetLocked shows the effect only if blending is due, so the demonstration turns it on itself,
  // after the unlocking.
  HouseView().SetTileAttractVFXEnabled(true);
  _stage->DragHelpingHand(HouseView().SliderLeftExtreme->Position(), HouseView().SliderRightExtreme->Position());
  _idle->SetState(InactivityState::DragTheSlider);
  _isDemonstrationDue = true;
  while (_isDemonstrationDue) co_yield 0s;

  _idle->SetState(InactivityState::None);
  _stage->HideHelpingHand();
  HouseView().SetSliderTrigger(SliderAnimationNames::LightOnTrigger);
  HouseView().SetSliderTrigger(SliderAnimationNames::PositionDefaultTrigger);
  auto length = _stage->PlayImmediately(_stage->ForWord(_stage->Lines().Narratorwordemphasizedformat)).Length;
  // A recording without length would make the close-up and the wait end at once, so three seconds
  // stand in for it.
  if (length == 0s) length = 3s;
  House().CloseUpWord(length);
  co_yield length;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
