#pragma once
#include "templates/activity/ActivityController.h"

namespace Ombrel::Templates {

// The controller of an activity whose settings name none. It adds nothing.
class DefaultActivityController final : public ActivityController<EmptyActivityControllerData> {
 public:
  static void Describe(Host::Description<DefaultActivityController>& d) { d.Bases<ActivityController>(); }
};

}  // namespace Ombrel::Templates
