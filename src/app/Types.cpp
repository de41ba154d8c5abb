#include "app/Types.h"

#include "app/events/ApplicationEventListeners.h"
#include "host/Types.h"

using namespace Host;

static void DefineCameraLayers() {
  Layer::Define({"ActivityCanvasOrthographic", "Activity3DPerspective", "DragCanvasOrthographic", "Drag3DPerspective",
                 "Activity2DOrthographic", "Drag2DOrthographic", "HUD", "Popup", "Cutscene", "Transition", "Menu",
                 "Background"});
}

static void RegisterEventTypes() {
  using namespace Ombrel::ApplicationEvents::Components;
  TypeRegistry::Add<PauseEventListener, FocusEventListener, ShutdownEventListener, LowMemoryWarningEventListener>();
}

void RegisterAppTypes() {
  RegisterHostTypes();
  DefineCameraLayers();
  RegisterEventTypes();
}
