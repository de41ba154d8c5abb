/*
 * Stands between the registered items and zones and the current schema. Their pointer callbacks
 * arrive in PassOn, which looks the schema up at each call, so a schema can be replaced without
 * registering the pieces again. The schema's own two events go the other way, to handlers of the
 * manager that move along when the schema changes.
 */
#include "reading-kit/drag-and-drop/DragAndDropSchemaInstanceManager.h"

#include "reading-kit/drag-and-drop/DragAndDropExceptions.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;
using Manager = DragAndDropSchemaInstanceManager;

void Manager::SetDragAndDropSchema(Shared<IDragAndDropSchema> schema) {
  // The old schema is detached before the new one is attached, so setting the same schema twice
  // still leaves one subscription. Null just detaches.
  if (auto previous = std::exchange(_dragAndDropSchema, schema)) {
    previous->OnInputChanged.Remove({this, &Manager::OnInputChanged});
    previous->OnDragItemReturnedToOrigin.Remove({this, &Manager::OnDragItemReturnedToOrigin});
  }
  if (schema) {
    schema->OnInputChanged.Add({this, &Manager::OnInputChanged});
    schema->OnDragItemReturnedToOrigin.Add({this, &Manager::OnDragItemReturnedToOrigin});
  }
}

IDragAndDropSchema& Manager::CheckSchemaState() const {
  // A pointer callback that arrives before a schema is set ends here as well.
  if (!_dragAndDropSchema) throw DragAndDropServiceNullSchemaException(typeid(Manager));
  return *_dragAndDropSchema;
}

template <auto Operation, class Sender>
void Manager::PassOn(Ref<Sender> sender, Ref<Pointer> pointer) {
  (CheckSchemaState().*Operation)(sender, *pointer);
}

template <auto Operation, class Sender>
Callback<Ref<Sender>, Ref<Pointer>> Manager::Listener() {
  // Made of the object and a member function, so that a callback built later for removal equals
  // the one that was added.
  return {this, &Manager::PassOn<Operation, Sender>};
}

// Adding and removing share one list of listeners; a new one needs a line in both branches, or it
// would stay attached.
void Manager::RegisterDragItemCallbacks(IDragItem& item, bool addCallbacks) {
  auto drag = Listener<&IDragAndDropSchema::OnDragItemDrag, IDragItem>();
  auto begin = Listener<&IDragAndDropSchema::OnDragItemDragBegin, IDragItem>();
  auto end = Listener<&IDragAndDropSchema::OnDragItemDragEnd, IDragItem>();
  auto enter = Listener<&IDragAndDropSchema::OnDragItemPointerEnter, IDragItem>();
  auto exit = Listener<&IDragAndDropSchema::OnDragItemPointerExit, IDragItem>();
  if (addCallbacks) {
    item.RegisterOnDragCallback(drag);
    item.RegisterOnDragBeginCallback(begin);
    item.RegisterOnDragEndCallback(end);
    item.RegisterOnPointerEnterCallback(enter);
    item.RegisterOnPointerExitCallback(exit);
  } else {
    item.UnregisterOnDragCallback(drag);
    item.UnregisterOnDragBeginCallback(begin);
    item.UnregisterOnDragEndCallback(end);
    item.UnregisterOnPointerEnterCallback(enter);
    item.UnregisterOnPointerExitCallback(exit);
  }
}

void Manager::RegisterDropZoneCallbacks(IDropZone& zone, bool addCallbacks) {
  auto enter = Listener<&IDragAndDropSchema::OnDropZonePointerEnter, IDropZone>();
  auto exit = Listener<&IDragAndDropSchema::OnDropZonePointerExit, IDropZone>();
  if (addCallbacks) {
    zone.RegisterOnPointerEnterCallback(enter);
    zone.RegisterOnPointerExitCallback(exit);
  } else {
    zone.UnregisterOnPointerEnterCallback(enter);
    zone.UnregisterOnPointerExitCallback(exit);
  }
}

}  // namespace Ombrel::Reading::DragAndDrop
