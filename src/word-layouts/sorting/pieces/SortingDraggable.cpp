#include "word-layouts/sorting/pieces/SortingDraggable.h"

#include "host/tweens/Tweens.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using namespace Host;
using Reading::DragAndDrop::DragItemListener;
using Reading::VoxlingService::VoxlingState;

constexpr float VoxlingScale = 1.75f;

void SortingDraggable::Setup(SortingDraggableData data, SortingDraggableType type,
                             Shared<Templates::RoundVoice> voice) {
  _data = std::move(data);
  _type = type;
  _voice = std::move(voice);
  if (type == SortingDraggableType::Tile) {
    _tile = Owner().GetBelow<Reading::TileService::ITile>();
    _look = _tile->Owner();
  } else {
    _voxling = Owner().GetBelow<Reading::VoxlingService::Voxling3d>();
    _look = _voxling->Owner();
    _look->SetLocalScale(Vector3(VoxlingScale));
  }
  _look->SetLocalPosition(Vector3(0));
}

Tween SortingDraggable::GlideToParent(Duration duration) {
  StopGliding();
  return _glide = Tweens::MoveLocal(Owner(), Vector3(0), duration);
}

void SortingDraggable::RegisterOnForceResetCallback(DragItemListener callback) {
  _onForceReset.Add(std::move(callback));
}

void SortingDraggable::UnregisterOnForceResetCallback(const DragItemListener& callback) {
  _onForceReset.Remove(callback);
}

void SortingDraggable::ForceReset() {
  React(TileAnimation::Idle, VoxlingAction::Drop);
  _onForceReset.Raise(this, nullptr);
}

// Reactions

void SortingDraggable::React(TileAnimation ofTile, VoxlingAction ofVoxling) {
  (_tile ? _tile->PlayAnimation(ofTile) : _voxling->PlayAnimation(ofVoxling)).Forget();
}

void SortingDraggable::PlayLabelSound() {
  auto cue = OfTheLesson;
  cue.MultiPlay = MultiPlayHandlingType::IgnoreMultiple;
  _voice->Start(AudioAddressableKey(), cue).Forget();
}

void SortingDraggable::CorrectHighlight() {
  PlayEffect("SFXTileYay");
  React(TileAnimation::CorrectAnswer, VoxlingAction::CorrectAnswer);
}

void SortingDraggable::WrongHighlight() {
  PlayEffect(_tile ? "SFXTileDisappointed" : "SFXVoxlingDisappointed");
  React(TileAnimation::WrongAnswer, VoxlingAction::WrongAnswer);
}

void SortingDraggable::DragAnimation(bool dragBegin) {
  PlayEffect(dragBegin ? "SFXManipulativePickup" : "SFXDrop");
  if (dragBegin)
    React(TileAnimation::Dragging, VoxlingAction::Drag);
  else
    React(TileAnimation::Dropped, VoxlingAction::Drop);
}

void SortingDraggable::HoverAnimation(bool enter) {
  if (enter)
    React(TileAnimation::Attract, VoxlingAction::Attract);
  else if (_tile)
    _tile->PlayAnimation(TileAnimation::Idle).Forget();
}

void SortingDraggable::UnableToDragAnimation() {
  if (!IsSayingWord()) React(TileAnimation::DragDisabled, VoxlingAction::FailedDragAttempt);
}

Task<> SortingDraggable::TapAnimation() {
  if (_voxling) {
    _voxling->SetState(VoxlingState::Selected);
    co_await WaitFor(_voxling->PlayAnimation(VoxlingAction::SayWordLinkedUnison), Lifetime());
    _voxling->SetState(VoxlingState::Default);
  } else if (!IsSayingWord()) {
    _tile->SetOuterLineActive(true);
    co_await WaitFor(_tile->PlayAnimation(TileAnimation::SayWord), Lifetime());
    _tile->SetOuterLineActive(false);
  }
}

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
