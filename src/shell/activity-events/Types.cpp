#include "shell/activity-events/Types.h"

#include "app/Types.h"
#include "shell/activity-events/ActivityEventListeners.h"

void RegisterActivityEventsTypes() {
  using namespace Ombrel::ActivityFramework::Components;
  RegisterAppTypes();
  Host::TypeRegistry::Add<ActivityStartEventListener, ActivityCancelEventListener, ActivityEndEventListener>();
}
