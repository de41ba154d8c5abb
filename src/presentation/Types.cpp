#include "presentation/Types.h"

#include "shell/activity-events/Types.h"

void RegisterPresentationTypes() { RegisterActivityEventsTypes(); }
