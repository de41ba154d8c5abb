#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/pointers/Pointers.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float LetterTrailWidth = 300, AnimalTrailWidth = 120, TrailWidthFactor = 1.05f;
constexpr int AnimalTrailCorners = 4;
constexpr float TrailFollowing = 0.9f;   // of the way to the Voxling, in each frame
constexpr Vector3 LockedPlace{0, 0, 4};  // behind the stroke that is being painted

void PointerPainter::SetPaintingEnabled(bool isEnabled) {
  if (!isEnabled) ToggleLineEmit(false);
  if (isEnabled && !IsAnimal && The<Pointers>().IsHeld()) InitializeNewTrail();
  _paintingEnabled = isEnabled;
  for (auto& tracker : _untracedTrackers) tracker->Enabled = isEnabled;
}

void PointerPainter::OnUpdate() {
  if (!_paintingEnabled || _isFilling || !_paintCanvas->IsPlaying()) return;

  bool wasLifted = The<Pointers>().WentUp() && (IsAnimal || !Mover().AutofillingStroke);
  if (std::exchange(_pointerUpSwitch, false) || wasLifted) {
    _inactivityService->RestartTimer();
    if (IsAnimal) CloseColouring();
  } else if (IsBeingPainted()) {
    _inactivityService->RestartTimer();
    IsAnimal ? RubOverAnimal() : FollowVoxling();
  }
}

bool PointerPainter::IsBeingPainted() const {
  bool isHeld = The<Pointers>().IsHeld();
  if (IsAnimal) return isHeld;
  return (isHeld && Mover().IsDragging()) || Mover().AutofillingStroke || _paintCanvas->TweenOverride;
}

void PointerPainter::FollowVoxling() {
  if (ShouldFollow && Mover().DistanceFromLastMistake() >= VoxlingMover::MistakeRadius)
    _trails.MoveNewestToward(FlatPosition(Mover().Owner()), TrailFollowing);
}

void PointerPainter::InitializeNewTrail() {
  if (_trails.IsOneUnbaked()) return;
  auto trail = TrailObjectTemplate.Copy(Owner(), {.Keep = Keep::WorldPose});
  trail->WidthFactor = TrailWidthFactor;
  if (IsAnimal) {
    trail->RoundCorners = AnimalTrailCorners;
    _trails.Start(trail, PointerInWorld(), AnimalTrailWidth);
  } else {
    _trails.Start(trail, FlatPosition(*TrailStartPositions.at(Stroke())), LetterTrailWidth);
    trail->Points.push_back(trail->Owner().Position());
  }
}

void PointerPainter::MoveLineToStar() {
  if (auto trail = _trails.Newest()) Tweens::Move(trail->Owner(), _paintCanvas->StarEndpoint->Position(), 0.7s);
}

void PointerPainter::LockNumeral(Paint revealedPaintingMaterial) {
  PaintedMesh->SetMaterial(revealedPaintingMaterial);
  PaintedMesh->Owner().SetLocalPosition(LockedPlace);
  _trails.BakeNewest();
}

// A stroke that turns back over itself

void PointerPainter::HandleHiddenStroke() {
  LockHiddenTrace();
  CleanupTrailMesh();
  PaintedMesh = HiddenStrokeRenderer;
  HiddenStrokeObject->SetLocalPosition(Vector3(0));
  HiddenStrokeObject->SetActive(true);
  InitializeHiddenTrail();
}

void PointerPainter::LockHiddenTrace() {
  PaintedMesh->SetMaterial(CurrentLockMaterial);
  _trails.BakeNewest();
}

void PointerPainter::InitializeHiddenTrail() {
  auto trail = TrailObjectTemplate.Copy(Owner(), {.Keep = Keep::WorldPose});
  _trails.Start(trail, FlatPosition(Mover().Owner()), LetterTrailWidth);
}

void PointerPainter::AlignZForHiddenStroke() {
  if (!HiddenStrokeRenderer) return;
  HiddenStrokeRenderer->Owner().SetLocalPosition(LockedPlace);
  for (auto& stroke : StrokeObjects) stroke->SetLocalPosition(LockedPlace);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
