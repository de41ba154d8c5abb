#include "legacy/game-kit/touch/Interactable.h"

#include "host/cameras/Cameras.h"
#include "host/pointers/Pointers.h"
#include "legacy/framework/ioc/Container.h"
#include "legacy/game-kit/touch/Draggable.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Ui::Interactable {

static Ref<InteractableDropzone> NearestDropzone(Vector2 position) {
  Ref<InteractableDropzone> nearest;
  float bestDistance = 1e9f;
  for (auto& hit : The<Pointers>().HitsAt(position)) {
    auto zone = hit.Target->Get<InteractableDropzone>();
    if (!zone || !zone->IsInteractable || hit.Distance >= bestDistance) continue;
    nearest = zone;
    bestDistance = hit.Distance;
  }
  return nearest;
}

void Interactable::Describe(Description<Interactable>& d) {
  d.Mark(Injects<&Interactable::_draggableFactory, &Interactable::_updateService>());
}

void Interactable::Init(Ref<Host::SceneObject> sceneObject, Ref<Camera> draggingCamera) {
  _sceneObject = sceneObject;
  _camera = draggingCamera ? draggingCamera : The<Cameras>().Main();
  _draggableFactory->CreateDefault(sceneObject)->Dragged.Add([self = Shared(this)](Ref<Object> sender, Args args) {
    self->OnStateUpdate(sender, args);
  });
  _updateService->OnUpdate().Add({this, &Interactable::ManualUpdate});
}

void Interactable::Dispose() {
  if (_updateService) _updateService->OnUpdate().Remove({this, &Interactable::ManualUpdate});
}

void Interactable::SetAllowDragging(bool value) {
  _allowDragging = value;
  if (!value && _isDragging) CancelDrag();
}

void Interactable::OnStateUpdate(Ref<Object>, Args args) {
  using enum DraggableEventArgs::EventType;
  switch (args->DragType) {
    case Begin:
      return RequestDrag(args);
    case Down:
      _canBeTap = true;
      return OnTouchDownEvent.Raise(this, args);
    case Drag:
      _draggingData = args;
      return OnDragEvent.Raise(this, args);
    case End:
      return EndDrag();
    case Up:
      OnTouchUpEvent.Raise(this, args);
      if (std::exchange(_canBeTap, false)) OnTapEvent.Raise(this, args);
      return;
    case Enter:
      CollectMidDrag(args);
      return OnTouchEnterEvent.Raise(this, args);
    case Exit:
      _canBeTap = false;
      return OnTouchExitEvent.Raise(this, args);
  }
  throw OutOfRangeException(Format("{0} is no drag type", NameOf(args->DragType)));
}

void Interactable::RequestDrag(const Args& args) {
  auto& pointer = *args->PointerData;
  if (!CanDrag()) {
    pointer.Dragged = nullptr;
    pointer.IsDragging = false;
    return;
  }
  if (_isDragging || (pointer.Dragged && pointer.Dragged != _sceneObject)) return;
  if (DragThreshold <= 0) return BeginDrag(args);

  _draggingData = args;
  _touchStartPosition = pointer.Position;
  _waitingToBreakThreshold = true;
}

void Interactable::BeginDrag(Args args) {
  auto& pointer = *args->PointerData;
  auto position = _sceneObject->Position();
  _waitingToBreakThreshold = false;
  _isDragging = true;
  _draggingData = args;
  DraggingZ = position.z;
  _pullOffset = ShouldCenterOnDrag ? Vector2(0) : Vector2(_camera->WorldToScreen(position)) - pointer.Position;
  pointer.Dragged = _sceneObject;
  OnBeginDragEvent.Raise(this, args);
}

void Interactable::CollectMidDrag(const Args& args) {
  auto& pointer = *args->PointerData;
  bool isSlidingFreely = !pointer.Dragged && pointer.Movement != Vector2(0) && The<Pointers>().IsHeld();
  if (!CanCollectMidDrag || !CanDrag() || !isSlidingFreely) return;
  pointer.Dragged = _sceneObject;
  pointer.IsDragging = true;
  RequestDrag(args);
}

void Interactable::ManualUpdate(float deltaTime) {
  if (!_draggingData || !_sceneObject) return;
  if (!CanDrag() || !The<Pointers>().IsHeld()) return EndDrag();

  if (_isDragging) {
    FollowPointer(deltaTime);
    OnAfterCalculateDragEvent.Raise(this, _draggingData);
  } else if (_waitingToBreakThreshold && glm::length(DeltaFromStart()) >= DragThreshold) {
    BeginDrag(_draggingData);
  }
}

void Interactable::FollowPointer(float deltaTime) {
  auto position = _sceneObject->Position();
  auto screenPoint = _draggingData->PointerData->Position + _pullOffset + Vector2(DragOffset);
  auto target = _camera->ScreenToWorld({screenPoint, _camera->DepthOf(position) + DragOffset.z});
  target.z = DraggingZ + DragOffset.z;
  _sceneObject->SetPosition(FollowLerp > 0 ? Lerp(position, target, std::min(FollowLerp * deltaTime, 1.f)) : target);
}

void Interactable::EndDrag() {
  _waitingToBreakThreshold = false;
  if (!std::exchange(_isDragging, false)) return;
  auto args = _draggingData;
  OnEndDragEvent.Raise(this, args, args->IsLost() ? nullptr : NearestDropzone(args->PointerData->Position));
  _draggingData = nullptr;
}

void Interactable::CancelDrag() {
  _isDragging = false;
  auto args = std::exchange(_draggingData, nullptr);
  if (!args) return;
  args->PointerData->IsDragging = false;
  args->PointerData->Dragged = nullptr;
  The<Pointers>().Select(nullptr);
}

void Interactable::TransferDragTo(Interactable& newInteractable) {
  auto args = Make<DraggableEventArgs>();
  args->DragType = DraggableEventArgs::EventType::Begin;
  args->DragDelta = _draggingData->DragDelta;
  args->DragPosition = _draggingData->DragPosition;
  args->PointerData = _draggingData->PointerData;
  CancelDrag();

  float threshold = std::exchange(newInteractable.DragThreshold, 0);
  newInteractable.RequestDrag(args);
  newInteractable.DragThreshold = threshold;
}

void InteractableFactory::Describe(Description<InteractableFactory>& d) {
  d.Mark(Injects<&InteractableFactory::_container>());
}

Shared<Interactable> InteractableFactory::CreateDefault(Ref<SceneObject> sceneObject, Ref<Camera> draggingCamera) {
  Shared<Interactable> interactable = _container->Resolve<Interactable>();
  interactable->Init(sceneObject, draggingCamera);
  return interactable;
}

}  // namespace Ombrel::Keldra::Reading::Ui::Interactable
