/*
 * Moves a pointer hand on a canvas so that it hovers over, follows or slides between points of the
 * game world. World points are turned into positions in the pointer's parent by way of the game
 * camera, which OnReady must have fetched first. Hovering first clears running tweens and the
 * scale, while slides only set the position and start a move.
 */
#include "games/common/hand/PointerHand.h"

#include "host/tweens/Tweens.h"
#include "host/ui/Canvas.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/math/CameraVectorUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common::PointerHand {

const Vector3 PunchStrength{0.25f, 0.25f, 1};

void HelpingHandView::Describe(Description<HelpingHandView>& d) {
  d.Bases<View>()
      .Mark(InjectReference(&HelpingHandView::_sceneObject))
      .Mark(Injects<&HelpingHandView::_routineService>());
}

void HelpingHandView::OnReady() {
  _gameCamera = _sceneObject->Get<Canvas>()->WorldCamera();
  _pointerRectTransform =
      TransformUtilities::GetComponentInChild<RectTransform>(_sceneObject, Model()->ViewData.PointerViewPath);
  Show(false);
}

void HelpingHandView::Show(bool toShow) {
  KillPunchAndGrow();
  _sceneObject->SetActive(toShow);
}

// Growing starts at scale 0 and activates the object at once. Shrinking waits for the tween to
// finish, as deactivating earlier would hide it.
Routine HelpingHandView::GrowHand(bool on) {
  Tweens::KillAllOf(Pointer());
  Pointer().SetLocalScale(Vector3(on ? 0 : 1));
  Tweens::Scale(Pointer(), on ? 1.f : 0.f, _timing.Grow);
  if (!on) co_yield _timing.Grow;
  _sceneObject->SetActive(on);
}

void HelpingHandView::KillPunchAndGrow() {
  _routineService->KillAll(GrowTag);
  if (!_pointerRectTransform) return;
  Tweens::KillAllOf(Pointer());
  // A killed tween leaves the scale wherever it was, so it is set back to full size.
  Pointer().SetLocalScale(Vector3(1));
}

void HelpingHandView::HoverWorldPoint(Vector3 worldPoint, bool punch) {
  KillPunchAndGrow();
  PunchScale(punch, Tween::Endless);
  Pointer().SetLocalPosition(LocalPositionOver(worldPoint));
}

void HelpingHandView::HoverWorldTransform(Place worldTransform, bool punch, bool follow) {
  _routineService->Run(HowerWorldTransformRoutine(worldTransform, punch, follow), FollowTag);
}

Routine HelpingHandView::HowerWorldTransformRoutine(Place worldTransform, bool punch, bool follow) {
  HoverWorldPoint(worldTransform->Position(), punch);
  while (follow) {
    co_yield 0s;
    // The target or the pointer may have been destroyed during the wait, so both are tested again
    // after each one.
    if (!worldTransform || !_pointerRectTransform) break;
    Pointer().SetLocalPosition(LocalPositionOver(worldTransform->Position()));
  }
}

void HelpingHandView::PunchScale(bool toPunch, int loops) {
  _scaleTween.Kill();
  Pointer().SetLocalScale(Vector3(1));
  if (toPunch)
    _scaleTween =
        Tweens::PunchScale(Pointer(), PunchStrength, _timing.Punch, /*vibrato=*/0, /*elasticity=*/0).Repeated(loops);
}

// Without follow, one slide between fixed points repeats endlessly. With it, each finished slide
// starts another from where the transform is by then, until the transform or this view is gone.
void HelpingHandView::Drag(Vector3 fromPosition, Vector3 toPosition, bool follow, Place transformToFollow) {
  auto slide = Slide(fromPosition, toPosition);
  if (!follow) {
    slide.Repeated(Tween::Endless);
    return;
  }
  slide.OnComplete([self = Ref(this), toPosition, transformToFollow] {
    if (self && transformToFollow) self->Drag(transformToFollow->Position(), toPosition, true, transformToFollow);
  });
}

void HelpingHandView::DragFrom(MovingPoint from, Vector3 toPosition) {
  // Calls from again for each slide, so a moving start is picked up once per pass and not during
  // it.
  Slide(from(), toPosition).OnComplete([self = Ref(this), from, toPosition] {
    if (self) self->DragFrom(from, toPosition);
  });
}

Tween HelpingHandView::Slide(Vector3 fromPosition, Vector3 toPosition) {
  // Placed at the start first, because the move runs from the current position.
  Pointer().SetLocalPosition(LocalPositionOver(fromPosition));
  return Tweens::MoveLocal(Pointer(), LocalPositionOver(toPosition), _timing.Drag);
}

// Measured in the parent's space, so that it holds in the middle of a punch too.
Vector3 HelpingHandView::LocalPositionOver(Vector3 worldPoint) const {
  Vector2 screenPoint = _gameCamera->WorldToScreen(worldPoint);
  auto onCanvas = CameraVectorUtilities::ScreenToRectWorldPoint(_gameCamera, _pointerRectTransform, screenPoint);
  // Only x and y follow the point; the pointer keeps its own depth.
  return {Vector2(Pointer().Parent()->ToLocal(onCanvas)), Pointer().LocalPosition().z};
}

}  // namespace Ombrel::Games::Common::PointerHand
