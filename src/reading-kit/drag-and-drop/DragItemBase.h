#pragma once
#include <string>

#include "host/core/Event.h"
#include "host/pointers/PointerHandlers.h"
#include "host/tweens/Tween.h"
#include "reading-kit/drag-and-drop/DragAndDropData.h"

namespace Ombrel::Reading::DragAndDrop {

class DragItemBase;
class DropZoneBase;
using IDragItem = DragItemBase;
using IDropZone = DropZoneBase;
using DragItemListener = Host::Callback<Host::Ref<IDragItem>, Host::Ref<Host::Pointer>>;

// A piece that a finger can drag. It knows its home and its zone, moves when it is told to, and passes what
// pointers do on to its listeners while it is interactable. The rules of dragging are the schema's.
class DragItemBase : public Host::Component,
                     public Host::IBeginDragHandler,
                     public Host::IDragHandler,
                     public Host::IEndDragHandler,
                     public Host::IPointerEnterHandler,
                     public Host::IPointerExitHandler {
 public:
  // For the service. Where the piece stands now is its home for good.
  void Init(Host::Shared<DragItemData> dragItemData, std::string answer);

  const std::string& Name() const { return Owner().Name(); }
  Host::Ref<Host::SceneObject> Transform() const { return Owner(); }
  const std::string& Value() const { return _answerValue; }
  bool Interactable() const { return _interactable; }
  void SetInteractable(bool interactable) { _interactable = interactable; }

  Host::Vector3 DragOffset() const { return _dragItemData->DragOffset; }
  int DropSetId() const { return _dragItemData->DropSetId; }
  DragAndDrop::DragDropColliderType DragDropColliderType() const { return _dragItemData->DragDropColliderType; }

  Host::Ref<Host::SceneObject> OriginParent() const { return _originParent; }
  Host::Vector3 OriginLocalOffset() const { return _originPosition; }  // in that parent's units
  // A piece that was pushed out of a zone still names it.
  Host::Ref<IDropZone> CurrentDropZone() const { return _currentDropZone; }
  void SetCurrentDropZone(Host::Ref<IDropZone> zone) { _currentDropZone = std::move(zone); }

  void ParentTo(Host::Ref<Host::SceneObject> newParent);  // it takes the parent's layer, and stays where it is
  void MoveTo(Host::Vector3 worldPosition) { Owner().SetPosition(worldPosition); }
  // To the offset in the target's units, wherever that moves meanwhile. A grab ends the move, which then never
  // completes.
  void TweenTo(Host::Duration duration, Host::Ref<Host::SceneObject> target, Host::Callback<> onComplete = nullptr);
  void TweenTo(Host::Duration duration, Host::Ref<Host::SceneObject> target, Host::Vector3 offset,
               Host::Callback<> onComplete = nullptr);
  Host::Task<> Arrival(Host::CancelToken token = {}) const;  // until the present move is over, however it ends
  // In the units of its home, whatever its parent is meanwhile.
  void TweenScale(Host::Duration duration, float newScale, Host::Callback<> onComplete = nullptr);
  void KillActiveTweens();

  void RegisterOnDragBeginCallback(DragItemListener listener) { _onBeginDragCallback.Add(std::move(listener)); }
  void RegisterOnDragCallback(DragItemListener listener) { _onDragCallback.Add(std::move(listener)); }
  void RegisterOnDragEndCallback(DragItemListener listener) { _onEndDragCallback.Add(std::move(listener)); }
  void RegisterOnPointerEnterCallback(DragItemListener listener) { _onPointerEnterCallback.Add(std::move(listener)); }
  void RegisterOnPointerExitCallback(DragItemListener listener) { _onPointerExitCallback.Add(std::move(listener)); }
  void UnregisterOnDragBeginCallback(const DragItemListener& listener) { _onBeginDragCallback.Remove(listener); }
  void UnregisterOnDragCallback(const DragItemListener& listener) { _onDragCallback.Remove(listener); }
  void UnregisterOnDragEndCallback(const DragItemListener& listener) { _onEndDragCallback.Remove(listener); }
  void UnregisterOnPointerEnterCallback(const DragItemListener& listener) { _onPointerEnterCallback.Remove(listener); }
  void UnregisterOnPointerExitCallback(const DragItemListener& listener) { _onPointerExitCallback.Remove(listener); }

  void OnBeginDrag(Host::Pointer& pointer) override;
  void OnDrag(Host::Pointer& pointer) override { Tell(_onDragCallback, pointer); }
  void OnEndDrag(Host::Pointer& pointer) override;
  void OnPointerEnter(Host::Pointer& pointer) override { Tell(_onPointerEnterCallback, pointer); }
  void OnPointerExit(Host::Pointer& pointer) override { Tell(_onPointerExitCallback, pointer); }

 protected:
  virtual void OnInit() = 0;
  void OnDisabled() override { _isDragging = false; }  // the end of its drag will not reach it

  // Its data, which must be exactly a T.
  template <class T>
  Host::Shared<T> DragItemDataCheck() const {
    RequireData(typeid(T));
    return _dragItemData.As<T>();
  }

 private:
  using Listeners = Host::UniqueEvent<Host::Ref<IDragItem>, Host::Ref<Host::Pointer>>;
  void Tell(const Listeners& listeners, Host::Pointer& pointer);
  void RequireData(const std::type_info& type) const;

  Host::Shared<DragItemData> _dragItemData;
  std::string _answerValue;
  Host::Ref<Host::SceneObject> _originParent;
  Host::Vector3 _originPosition{0};
  Host::Ref<IDropZone> _currentDropZone;
  Host::Tween _currentMoveTweenInstance, _currentScaleTweenInstance;
  Listeners _onBeginDragCallback, _onDragCallback, _onEndDragCallback, _onPointerEnterCallback, _onPointerExitCallback;
  bool _interactable = false, _isDragging = false;
};

// The plain piece.
class DefaultDragItem : public DragItemBase {
 protected:
  void OnInit() override { DragItemDataCheck<DragItemData>(); }
};

}  // namespace Ombrel::Reading::DragAndDrop
