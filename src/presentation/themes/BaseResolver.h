#pragma once
#include "host/scene/Component.h"
#include "host/tasks/Task.h"

namespace Ombrel::ThemeService::Resolvers {

// A component that fills its object from the active theme when it is asked to.
class BaseResolver : public Host::Component {
 public:
  Host::Task<> LoadAsset() { return ActivateLoading(); }

 protected:
  virtual Host::Task<> ActivateLoading() = 0;
};

}  // namespace Ombrel::ThemeService::Resolvers
