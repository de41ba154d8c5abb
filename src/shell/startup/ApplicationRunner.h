#pragma once
#include "host/scene/Component.h"

namespace Ombrel::Shell {

// Takes over when start-up has gone well.
class ApplicationRunner : public Host::Component {
 public:
  virtual void RunApplication() = 0;
};

}  // namespace Ombrel::Shell
