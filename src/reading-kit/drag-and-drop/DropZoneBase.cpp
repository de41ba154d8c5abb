#include "reading-kit/drag-and-drop/DropZoneBase.h"

#include "reading-kit/drag-and-drop/DragAndDropExceptions.h"

namespace Ombrel::Reading::DragAndDrop {

using namespace Host;

void DropZoneBase::Init(Shared<DropZoneData> dropZoneData, Ref<SceneObject> dropTransform) {
  _dropZoneData = dropZoneData ? dropZoneData : Make<DropZoneData>();
  _dropTransform = dropTransform ? dropTransform : Ref(Owner());
  OnInit();
}

void DropZoneBase::OnPointerEnter(Pointer& pointer) {
  if (_interactable) _pointerEnterListener.Raise(this, pointer);
}

void DropZoneBase::OnPointerExit(Pointer& pointer) {
  if (_interactable) _pointerExitListener.Raise(this, pointer);
}

void DropZoneBase::RequireData(const std::type_info& type) const {
  if (!_dropZoneData) throw NullDropZoneDataException();
  auto& data = *_dropZoneData;
  if (typeid(data) != type) throw DropZoneDataTypeMismatchException(typeid(data), type, typeid(*this));
}

}  // namespace Ombrel::Reading::DragAndDrop
