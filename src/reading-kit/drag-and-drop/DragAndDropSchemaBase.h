#pragma once
#include "host/cameras/Camera.h"
#include "reading-kit/drag-and-drop/DropZoneBase.h"

namespace Ombrel::Reading::DragAndDrop {

// The rules of dragging: how a piece follows the finger, when a release is a drop, how pieces go home.
// The service hands it all that pointers do to the registered items and zones.
class DragAndDropSchemaBase : public Host::Object {
 public:
  Host::Event<Host::Ref<IDragItem>, Host::Ref<IDropZone>> OnInputChanged;  // a piece entered or left a zone
  Host::Event<Host::Ref<IDragItem>> OnDragItemReturnedToOrigin;

  // Pieces travel as children of the drag parent.
  virtual void Initialize(Host::Ref<Host::SceneObject> dragParentTransform,
                          Host::Shared<SchemaConfigData> schemaConfigData);

  // Both send pieces home, and complete when the last has arrived.
  virtual void ClearDropZones(const std::vector<Host::Ref<IDropZone>>& dropZones, Host::Callback<> onComplete) = 0;
  virtual void CancelActiveDrags(Host::Callback<> onComplete) = 0;

  virtual void OnDragItemDragBegin(Host::Ref<IDragItem> item, Host::Pointer& pointer) = 0;
  virtual void OnDragItemDrag(Host::Ref<IDragItem> item, Host::Pointer& pointer) = 0;
  virtual void OnDragItemDragEnd(Host::Ref<IDragItem> item, Host::Pointer& pointer) = 0;
  virtual void OnDragItemPointerEnter(Host::Ref<IDragItem> item, Host::Pointer& pointer) = 0;
  virtual void OnDragItemPointerExit(Host::Ref<IDragItem> item, Host::Pointer& pointer) = 0;
  virtual void OnDropZonePointerEnter(Host::Ref<IDropZone> zone, Host::Pointer& pointer) = 0;
  virtual void OnDropZonePointerExit(Host::Ref<IDropZone> zone, Host::Pointer& pointer) = 0;

 protected:
  // The given settings if they are a T, else a new T. Settings of another class are logged with the warning.
  template <class T>
  static Host::Shared<T> ConfigurationOf(const Host::Shared<SchemaConfigData>& given, std::string_view warning) {
    if (auto configuration = given.As<T>()) return configuration;
    if (given) Host::Log::Warning(warning);
    return Host::Make<T>();
  }

  // All three look through the camera that saw the press.
  static float CalculateDragItemDepthFromCamera(const IDragItem& item, const Host::Pointer& pointer);
  static Host::Vector3 ConvertScreenPointerPositionToWorldPosition(const Host::Pointer& pointer, float depth);
  static Host::Vector3 CalculateCurrentDragOffset(const IDragItem& item, const Host::Pointer& pointer, float depth);

  void ParentDragItemToDropZone(Host::Ref<IDragItem> item, Host::Ref<IDropZone> zone);
  void ReturnDragItemToOrigin(Host::Ref<IDragItem> item, Host::Duration tweenTime,
                              Host::Callback<> onComplete = nullptr);
  // Completes when the last has arrived, or at once if there are no pieces.
  void ReturnDragItemsToOrigin(const std::vector<Host::Ref<IDragItem>>& items, Host::Duration tweenTime,
                               Host::Callback<> onComplete);
  void ReturnDragItemToOriginParent(Host::Ref<IDragItem> item);

  Host::Ref<Host::SceneObject> _dragParentTransform;
};

using IDragAndDropSchema = DragAndDropSchemaBase;

}  // namespace Ombrel::Reading::DragAndDrop
