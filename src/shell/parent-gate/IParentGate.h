#pragma once
#include "host/core/Callback.h"
#include "host/tasks/Task.h"

namespace Ombrel::Shell {

// A screen that needs a gate copies the template of this key.
struct ParentGateConstants {
  static constexpr auto ParentGateAddressableKey = "ParentGate_ParentGate";
};

// Asks something that a small child can't answer. The outcome is true only for the right answer.
class IParentGate {
 public:
  virtual ~IParentGate() = default;
  virtual void Present(Host::Callback<bool> callback) = 0;
  virtual Host::Task<bool> Present() = 0;
};

}  // namespace Ombrel::Shell
