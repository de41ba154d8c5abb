#pragma once
#include "reading-kit/drag-and-drop/DragAndDropService.h"

namespace Ombrel::Reading::DragAndDrop {

// Gives an activity's scene a drag-and-drop service of its own.
struct DragAndDropInstaller {
  static void InstallBindings(Host::Container& container) { container.Bind<DragAndDropService>().AtStart(); }
};

}  // namespace Ombrel::Reading::DragAndDrop
