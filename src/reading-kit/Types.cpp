#include "reading-kit/Types.h"

#include "presentation/Types.h"
#include "reading-kit/drag-and-drop/BinDropZone.h"
#include "reading-kit/drag-and-drop/DefaultDropZone.h"
#include "reading-kit/manipulatives/Types.h"

void RegisterReadingKitTypes() {
  using namespace Ombrel::Reading;
  using Host::TypeRegistry;
  RegisterPresentationTypes();
  RegisterManipulativesTypes();
  TypeRegistry::Add<DragAndDrop::DefaultDragItem, DragAndDrop::DefaultDropZone, DragAndDrop::BinDropZone>();
}
