#pragma once
#include "reading-kit/drag-and-drop/DragAndDropSchemaBase.h"

namespace Ombrel::Reading::DragAndDrop {

// Passes everything on to the active schema, so that items, zones and listeners outlive a change of schema. A call
// while there is no schema is an error.
class DragAndDropSchemaInstanceManager final : public Host::Object {
 public:
  Host::UniqueEvent<Host::Ref<IDragItem>, Host::Ref<IDropZone>> InputChanged;
  Host::UniqueEvent<Host::Ref<IDragItem>> DragItemReturnedToOrigin;

  void SetDragAndDropSchema(Host::Shared<IDragAndDropSchema> schema);  // or none
  IDragAndDropSchema& CheckSchemaState() const;                        // gives the active one

  void RegisterDragItemCallbacks(IDragItem& item, bool addCallbacks);
  void RegisterDropZoneCallbacks(IDropZone& zone, bool addCallbacks);

 private:
  // A listener of an item or a zone, which calls that operation of the schema.
  template <auto Operation, class Sender>
  void PassOn(Host::Ref<Sender> sender, Host::Ref<Host::Pointer> pointer);
  template <auto Operation, class Sender>
  Host::Callback<Host::Ref<Sender>, Host::Ref<Host::Pointer>> Listener();

  void OnInputChanged(Host::Ref<IDragItem> item, Host::Ref<IDropZone> zone) { InputChanged.Raise(item, zone); }
  void OnDragItemReturnedToOrigin(Host::Ref<IDragItem> item) { DragItemReturnedToOrigin.Raise(item); }

  Host::Shared<IDragAndDropSchema> _dragAndDropSchema;
};

}  // namespace Ombrel::Reading::DragAndDrop
