#pragma once
#include <vector>

#include "reading-kit/drag-and-drop/DragItemBase.h"

namespace Ombrel::Reading::DragAndDrop {

using DropZoneListener = Host::Callback<Host::Ref<IDropZone>, Host::Ref<Host::Pointer>>;

// A place that takes pieces. Its kind decides how many, and where they go; the base tells its listeners of
// pointers that come and go while it is interactable.
class DropZoneBase : public Host::Component, public Host::IPointerEnterHandler, public Host::IPointerExitHandler {
 public:
  // For the service. Without a drop transform, pieces go to the zone's own object.
  void Init(Host::Shared<DropZoneData> dropZoneData, Host::Ref<Host::SceneObject> dropTransform);

  const std::string& Name() const { return Owner().Name(); }
  bool Interactable() const { return _interactable; }
  void SetInteractable(bool interactable) { _interactable = interactable; }
  int DropSetId() const { return _dropZoneData->DropSetId; }
  bool IsOfSet(int dropSetId) const { return _dropZoneData && DropSetId() == dropSetId; }  // of none before `Init`
  bool IsFull() const { return CheckIfFull(); }

  virtual Host::Ref<IDragItem> AddDragItem(Host::Ref<IDragItem> item) = 0;  // gives the one that it pushed out
  virtual void RemoveDragItem(Host::Ref<IDragItem> item) = 0;               // if it holds that one
  virtual std::vector<Host::Ref<IDragItem>> GetDragItems() const = 0;
  // Where a piece that it holds moves to, and whose child that becomes.
  virtual Host::Ref<Host::SceneObject> GetDropTransform(Host::Ref<IDragItem> item) const { return _dropTransform; }

  void RegisterOnPointerEnterCallback(DropZoneListener listener) { _pointerEnterListener.Add(std::move(listener)); }
  void RegisterOnPointerExitCallback(DropZoneListener listener) { _pointerExitListener.Add(std::move(listener)); }
  void UnregisterOnPointerEnterCallback(const DropZoneListener& listener) { _pointerEnterListener.Remove(listener); }
  void UnregisterOnPointerExitCallback(const DropZoneListener& listener) { _pointerExitListener.Remove(listener); }

  void OnPointerEnter(Host::Pointer& pointer) override;
  void OnPointerExit(Host::Pointer& pointer) override;

 protected:
  virtual void OnInit() = 0;
  virtual bool CheckIfFull() const = 0;

  // Its data, which must be exactly a T.
  template <class T>
  Host::Shared<T> DropZoneDataCheck() const {
    RequireData(typeid(T));
    return _dropZoneData.As<T>();
  }

  Host::Ref<Host::SceneObject> _dropTransform;

 private:
  void RequireData(const std::type_info& type) const;

  Host::Shared<DropZoneData> _dropZoneData;
  Host::UniqueEvent<Host::Ref<IDropZone>, Host::Ref<Host::Pointer>> _pointerEnterListener, _pointerExitListener;
  bool _interactable = false;
};

}  // namespace Ombrel::Reading::DragAndDrop
