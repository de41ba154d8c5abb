#pragma once
#include "host/scene/Component.h"
#include "host/tasks/Task.h"

namespace Ombrel::ApplicationStateLoader::Loading {

// What covers the screen while a state loads. Subclasses say how it comes, goes and shows progress.
class LoadingScreen : public Host::Component {
 public:
  virtual Host::Task<> Show() = 0;
  virtual Host::Task<> Hide() = 0;
  virtual void Report(float value) = 0;  // the progress of the current load, 0 to 1
};

}  // namespace Ombrel::ApplicationStateLoader::Loading
