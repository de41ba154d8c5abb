#pragma once
#include "host/core/Callback.h"

namespace Ombrel::KillSwitch {

// Asks the platform whether this version of the app may still be used.
class IKillSwitchService {
 public:
  virtual ~IKillSwitchService() = default;
  // Returns at once. The callback comes only when start-up may go on.
  virtual void CheckKillSwitch(Host::Callback<> callback) = 0;
};

}  // namespace Ombrel::KillSwitch
