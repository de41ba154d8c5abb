#pragma once
#include "host/cameras/Camera.h"
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/game-kit/touch/DraggableEventArgs.h"
#include "legacy/game-kit/touch/InteractableDropzone.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::Ui::Draggables {
class DraggableFactory;
}

namespace Keldra::Reading::Ui::Interactable {

// Lets a scene object be touched, tapped and carried to a drop zone. It lives as long as the object does.
// What becomes of the object after a drop is the listener's business.
//
//   auto piece = _interactables->CreateDefault(tile);
//   piece->SetAllowDragging(true);
//   piece->OnEndDragEvent.Add({this, &Tray::OnDropped});
class Interactable : public Host::Object {
 public:
  using Args = Host::Shared<DraggableEventArgs>;
  using TouchEvent = Host::Event<Host::Ref<Interactable>, Args>;
  using DroppedEvent = Host::Event<Host::Ref<Interactable>, Args, Host::Ref<InteractableDropzone>>;
  using KeldraIteractableDelegate = TouchEvent::Handler;
  using KeldraIteractableDroppedDelegate = DroppedEvent::Handler;

  static void Describe(Host::Description<Interactable>& d);

  // These come whatever the switches say. A tap is a release without an exit since the press, also after a drag.
  TouchEvent OnTouchDownEvent, OnTouchUpEvent, OnTouchEnterEvent, OnTouchExitEvent, OnTapEvent;
  TouchEvent OnBeginDragEvent, OnDragEvent;
  TouchEvent OnAfterCalculateDragEvent;  // in each frame of a drag, when the object has moved
  DroppedEvent OnEndDragEvent;           // with the nearest zone under the finger, or none

  bool IsInteractable = true;  // cleared during a drag, the next frame drops the object
  bool ShouldCenterOnDrag = false;
  bool CanCollectMidDrag = false;  // a finger that slides on to the object picks it up
  float DragThreshold = 0;         // pixels, beyond the host's own
  float FollowLerp = 25;           // a second; 0 follows the finger at once
  float DraggingZ = 0;             // where it is carried: its world z when the drag began
  Host::Vector3 DragOffset{0};     // x and y in pixels, z in units

  void Init(Host::Ref<Host::SceneObject> sceneObject, Host::Ref<Host::Camera> draggingCamera = nullptr);
  void Dispose() override;  // it is no longer moved, but still tells of touches

  bool AllowDragging() const { return _allowDragging; }
  void SetAllowDragging(bool value);  // false cancels a drag
  bool IsDragging() const { return _isDragging; }
  const Host::Ref<Host::SceneObject>& SceneObject() const { return _sceneObject; }
  Host::Vector2 TouchStartPosition() const { return _touchStartPosition; }  // of the wait for the threshold
  void CancelDrag();                                                        // without an event

  // Only during a gesture.
  Host::Vector2 DeltaFromStart() const { return _touchStartPosition - _draggingData->PointerData->Position; }
  void TransferDragTo(Interactable& newInteractable);

 protected:
  virtual void OnStateUpdate(Host::Ref<Host::Object> sender, Args args);

 private:
  bool CanDrag() const { return _allowDragging && IsInteractable; }
  void RequestDrag(const Args& args);
  void BeginDrag(Args args);
  void CollectMidDrag(const Args& args);
  void ManualUpdate(float deltaTime);
  void FollowPointer(float deltaTime);
  void EndDrag();

  Host::Injected<Draggables::DraggableFactory> _draggableFactory;
  Host::Injected<IUpdateService> _updateService;
  Host::Ref<Host::SceneObject> _sceneObject;
  Host::Ref<Host::Camera> _camera;

  bool _allowDragging = false, _waitingToBreakThreshold = false, _isDragging = false, _canBeTap = false;
  Args _draggingData;
  Host::Vector2 _touchStartPosition{0}, _pullOffset{0};
};

// Makes interactables. Without a camera they are dragged before the main one.
class InteractableFactory final : public Host::Object {
 public:
  static void Describe(Host::Description<InteractableFactory>& d);

  Host::Shared<Interactable> CreateDefault(Host::Ref<Host::SceneObject> sceneObject,
                                           Host::Ref<Host::Camera> draggingCamera = nullptr);

 private:
  Host::Injected<IContainer> _container;
};

using IInteractableFactory = InteractableFactory;

}  // namespace Keldra::Reading::Ui::Interactable

using Keldra::Reading::Ui::Interactable::IInteractableFactory;
using Keldra::Reading::Ui::Interactable::Interactable;

}  // namespace Ombrel
