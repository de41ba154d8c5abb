#pragma once
#include <optional>

#include "host/container/Container.h"
#include "reading-kit/drag-and-drop/DefaultDropZone.h"
#include "reading-kit/drag-and-drop/DragAndDropSchemaInstanceManager.h"

namespace Ombrel::Reading::DragAndDrop {

// An activity's register of what can be dragged and where it can be dropped. A widget registers a schema
// first, then its zones and items, and hears here what becomes of them. They stay the widget's; one that is
// destroyed leaves the register by itself.
//
//   _dragAndDrop->RegisterDragAndDropSchema<DragAndDropRaycastSchema>(dragLayerRoot);
//   _dragAndDrop->RegisterInputChangedCallback({this, &Workspace::OnInputChanged});
//   _dragAndDrop->RegisterDropZone<DefaultDropZone>(slot);
//   _dragAndDrop->RegisterDragItem<DefaultDragItem>(tile, "sh", Make<DragItemData>(DragDropColliderType::Collider_2D));
class DragAndDropService final : public Host::Object {
 public:
  using InputChangedListener = Host::Callback<Host::Ref<IDragItem>, Host::Ref<IDropZone>>;
  using ReturnedListener = Host::Callback<Host::Ref<IDragItem>>;
  using Objects = std::vector<Host::Ref<Host::SceneObject>>;
  using DragItems = std::vector<Host::Ref<IDragItem>>;
  using DropZones = std::vector<Host::Ref<IDropZone>>;

  explicit DragAndDropService(Host::Injected<Host::Container> container) : _container(std::move(container)) {}

  // It replaces the one before; items, zones and listeners stay.
  template <class T>
  void RegisterDragAndDropSchema(Host::Ref<Host::SceneObject> dragParentTransform,
                                 Host::Shared<SchemaConfigData> schemaConfigData = nullptr) {
    RegisterSchema(Host::TypeInfo::Of<T>(), dragParentTransform, schemaConfigData);
  }
  void UnregisterDragAndDropSchema() { _manager->SetDragAndDropSchema(nullptr); }

  void RegisterInputChangedCallback(InputChangedListener callback) { _manager->InputChanged.Add(std::move(callback)); }
  void UnregisterInputChangedCallback(const InputChangedListener& callback) { _manager->InputChanged.Remove(callback); }
  void RegisterDragItemReturnedToOrigin(ReturnedListener callback) {
    _manager->DragItemReturnedToOrigin.Add(std::move(callback));
  }
  void UnregisterDragItemReturnedToOrigin(const ReturnedListener& callback) {
    _manager->DragItemReturnedToOrigin.Remove(callback);
  }

  bool Interactable() const { return _interactable; }
  void SetInteractable(bool interactable);  // switching off cancels the drags, which needs a schema

  // The object's component is used if it is exactly a T; one is added if it has none.
  template <std::derived_from<IDragItem> T>
  Host::Ref<T> RegisterDragItem(Host::Ref<Host::SceneObject> sceneObject, std::string dragAnswer = "",
                                Host::Shared<DragItemData> overwrittenDragItemData = nullptr) {
    return RegisterItem(Host::TypeInfo::Of<T>(), sceneObject, dragAnswer, overwrittenDragItemData).template As<T>();
  }
  template <std::derived_from<IDragItem> T>
  DragItems RegisterDragItems(const Objects& sceneObjects,
                              const std::optional<std::vector<std::string>>& dragAnswers = {},
                              Host::Shared<DragItemData> overwrittenDragItemData = nullptr) {
    return RegisterItems(Host::TypeInfo::Of<T>(), sceneObjects, dragAnswers, overwrittenDragItemData);
  }
  void UnregisterDragItem(Host::Ref<IDragItem> item);
  void UnregisterDragItems(const DragItems& items);

  // The drop transform is the object itself, or lies below it.
  template <std::derived_from<IDropZone> T>
  Host::Ref<T> RegisterDropZone(Host::Ref<Host::SceneObject> sceneObject,
                                Host::Shared<DropZoneData> dropZoneData = nullptr,
                                Host::Ref<Host::SceneObject> dropTransform = nullptr) {
    return RegisterZone(Host::TypeInfo::Of<T>(), sceneObject, dropZoneData, dropTransform).template As<T>();
  }
  template <std::derived_from<IDropZone> T>
  DropZones RegisterDropZones(const Objects& sceneObjects, Host::Shared<DropZoneData> dropZoneData = nullptr,
                              const std::optional<Objects>& dropTransforms = {}) {
    return RegisterZones(Host::TypeInfo::Of<T>(), sceneObjects, dropZoneData, dropTransforms);
  }
  void UnregisterDropZone(Host::Ref<IDropZone> zone);
  void UnregisterDropZones(const DropZones& zones);

  void UnregisterAllDragComponents();  // unlike the above, it leaves them interactable

  bool AllRegisteredDropZonesFilled() const;
  void ReturnPlacedDragItemsToOrigin(Host::Callback<> onComplete = nullptr);
  void CancelActiveDrags(Host::Callback<> onComplete = nullptr);

 private:
  void RegisterSchema(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> dragParent,
                      Host::Shared<SchemaConfigData> data);
  Host::Ref<IDragItem> RegisterItem(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> object, std::string answer,
                                    Host::Shared<DragItemData> data);
  Host::Ref<IDropZone> RegisterZone(const Host::TypeInfo& type, Host::Ref<Host::SceneObject> object,
                                    Host::Shared<DropZoneData> data, Host::Ref<Host::SceneObject> dropTransform);
  DragItems RegisterItems(const Host::TypeInfo& type, const Objects& objects,
                          const std::optional<std::vector<std::string>>& answers, Host::Shared<DragItemData> data);
  DropZones RegisterZones(const Host::TypeInfo& type, const Objects& objects, Host::Shared<DropZoneData> data,
                          const std::optional<Objects>& dropTransforms);

  Host::Injected<Host::Container> _container;
  Host::Shared<DragAndDropSchemaInstanceManager> _manager = Host::Make<DragAndDropSchemaInstanceManager>();
  DragItems _registeredDragItems;
  DropZones _registeredDropZones;
  bool _interactable = true;
};

using IDragAndDropService = DragAndDropService;

}  // namespace Ombrel::Reading::DragAndDrop
