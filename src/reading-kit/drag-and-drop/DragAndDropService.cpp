#include "reading-kit/drag-and-drop/DragAndDropService.h"

#include "reading-kit/drag-and-drop/DragAndDropExceptions.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

namespace {

// Items and zones are refused for the same reasons, each with errors of their own.
struct ItemErrors {
  using NoObject = DragAndDropDragItemNullSceneObjectException;
  using Abstract = DragAndDropDragItemInvalidInheritanceException;
  using Several = DragAndDropDragItemMultiComponentRegistrationException;
  using OtherType = DragAndDropDragItemTypeMismatchRegistrationException;
  using Twice = DragAndDropDragItemMultiRegistrationException;
};

struct ZoneErrors {
  using NoObject = DragAndDropDropZoneNullSceneObjectException;
  using Abstract = DragAndDropDropZoneInvalidInheritanceException;
  using Several = DragAndDropDropZoneMultiComponentRegistrationException;
  using OtherType = DragAndDropDropZoneTypeMismatchRegistrationException;
  using Twice = DragAndDropDropZoneMultiRegistrationException;
};

template <class Errors, class Base>
Ref<Base> FindOrAdd(const TypeInfo& type, Ref<SceneObject> object, const std::vector<Ref<Base>>& registered,
                    Shared<Container> services) {
  if (!object) throw typename Errors::NoObject();
  if (type.IsAbstract) throw typename Errors::Abstract(type.Type);

  auto found = object->GetAll<Base>();
  if (found.empty()) return object->Add(type, services).template As<Base>();
  if (found.size() > 1) throw typename Errors::Several(object->Name());
  if (found[0]->Type() != type) throw typename Errors::OtherType(object->Name(), found[0]->Type().Type, type.Type);
  if (std::count(registered.begin(), registered.end(), found[0])) throw typename Errors::Twice(object->Name());
  return found[0];
}

template <class T>
std::vector<Ref<T>> Living(std::vector<Ref<T>> list) {
  std::erase(list, nullptr);
  return list;
}

}  // namespace

void DragAndDropService::RegisterSchema(const TypeInfo& type, Ref<SceneObject> dragParent,
                                        Shared<SchemaConfigData> data) {
  if (type.IsAbstract || type.IsInterface) throw DragAndDropInvalidSchemaTypeInheritanceException(type.Type);
  auto schema = _container->Create(type).As<IDragAndDropSchema>();
  if (!schema) throw DragAndDropInvalidSchemaTypeException(type.Type);
  schema->Initialize(dragParent, data);
  _manager->SetDragAndDropSchema(schema);
}

void DragAndDropService::SetInteractable(bool interactable) {
  if (std::exchange(_interactable, interactable) == interactable) return;
  for (auto& item : Living(_registeredDragItems)) item->SetInteractable(interactable);
  for (auto& zone : Living(_registeredDropZones)) zone->SetInteractable(interactable);
  if (!interactable) CancelActiveDrags();
}

Ref<IDragItem> DragAndDropService::RegisterItem(const TypeInfo& type, Ref<SceneObject> object, std::string answer,
                                                Shared<DragItemData> data) {
  auto item = FindOrAdd<ItemErrors>(type, object, _registeredDragItems, _container);
  item->Init(data, std::move(answer));
  _manager->RegisterDragItemCallbacks(*item, true);
  item->SetInteractable(_interactable);
  return _registeredDragItems.emplace_back(item);
}

Ref<IDropZone> DragAndDropService::RegisterZone(const TypeInfo& type, Ref<SceneObject> object,
                                                Shared<DropZoneData> data, Ref<SceneObject> dropTransform) {
  auto zone = FindOrAdd<ZoneErrors>(type, object, _registeredDropZones, _container);
  if (dropTransform && !dropTransform->IsWithin(*object)) {
    Log::Warning(
        "dropTransform <color=lime>{0}</color> is not a child of the dropZoneGameObject <color=lime>{1}</color>. "
        "Falling back to <color=lime>{1}</color>'s base Transform instead",
        dropTransform->Name(), object->Name());
    dropTransform = nullptr;
  }
  zone->Init(data, dropTransform);
  _manager->RegisterDropZoneCallbacks(*zone, true);
  zone->SetInteractable(_interactable);
  return _registeredDropZones.emplace_back(zone);
}

DragAndDropService::DragItems DragAndDropService::RegisterItems(const TypeInfo& type, const Objects& objects,
                                                                const std::optional<std::vector<std::string>>& answers,
                                                                Shared<DragItemData> data) {
  if (answers && answers->size() != objects.size()) throw DragAndDropDragItemListAnswerMismatchException();
  DragItems items;
  for (std::size_t i = 0; i < objects.size(); ++i)
    items.push_back(RegisterItem(type, objects[i], answers ? (*answers)[i] : "", data));
  return items;
}

DragAndDropService::DropZones DragAndDropService::RegisterZones(const TypeInfo& type, const Objects& objects,
                                                                Shared<DropZoneData> data,
                                                                const std::optional<Objects>& dropTransforms) {
  if (dropTransforms && dropTransforms->size() != objects.size())
    throw DragAndDropDragItemListDropTransformMismatchException();
  DropZones zones;
  for (std::size_t i = 0; i < objects.size(); ++i)
    zones.push_back(RegisterZone(type, objects[i], data, dropTransforms ? (*dropTransforms)[i] : nullptr));
  return zones;
}

void DragAndDropService::UnregisterDragItem(Ref<IDragItem> item) {
  if (!item.IsSet()) throw DragAndDropServiceNullDragItemRegistrationException();
  bool wasRegistered = std::erase(_registeredDragItems, item);
  if (!item) return;
  if (!wasRegistered) throw DragAndDropServiceDragItemUnregistrationException(item->Name());
  _manager->RegisterDragItemCallbacks(*item, false);
  item->SetInteractable(false);
}

void DragAndDropService::UnregisterDragItems(const DragItems& items) {
  for (auto& item : items) UnregisterDragItem(item);
}

void DragAndDropService::UnregisterDropZone(Ref<IDropZone> zone) {
  if (!zone.IsSet()) throw DragAndDropServiceDropZoneNullRegistrationException();
  bool wasRegistered = std::erase(_registeredDropZones, zone);
  if (!zone) return;
  if (!wasRegistered) throw DragAndDropServiceDropZoneUnregistrationException(zone->Name());
  _manager->RegisterDropZoneCallbacks(*zone, false);
  zone->SetInteractable(false);
}

void DragAndDropService::UnregisterDropZones(const DropZones& zones) {
  for (auto& zone : zones) UnregisterDropZone(zone);
}

void DragAndDropService::UnregisterAllDragComponents() {
  for (auto& item : Living(std::exchange(_registeredDragItems, {}))) _manager->RegisterDragItemCallbacks(*item, false);
  for (auto& zone : Living(std::exchange(_registeredDropZones, {}))) _manager->RegisterDropZoneCallbacks(*zone, false);
}

bool DragAndDropService::AllRegisteredDropZonesFilled() const {
  auto zones = Living(_registeredDropZones);
  return std::all_of(zones.begin(), zones.end(), [](auto& zone) { return zone->IsFull(); });
}

void DragAndDropService::ReturnPlacedDragItemsToOrigin(Callback<> onComplete) {
  _manager->CheckSchemaState().ClearDropZones(Living(_registeredDropZones), std::move(onComplete));
}

void DragAndDropService::CancelActiveDrags(Callback<> onComplete) {
  _manager->CheckSchemaState().CancelActiveDrags(std::move(onComplete));
}

}  // namespace Ombrel::Reading::DragAndDrop
