#pragma once
#include "legacy/framework/ioc/Contracts.h"

namespace Ombrel::Keldra::Reading::Activities {

// Binds the retry settings, the reward bar and the reading activity service, which it makes at once: the API, log,
// JSON and analytics services must be bound before, and all that those need.
class ActivityServicesBootstrap final : public Host::Object, public virtual IBootstrap {
 public:
  static void Describe(Host::Description<ActivityServicesBootstrap>& d);

  void SetupBindings(IContainer& container) override;
};

}  // namespace Ombrel::Keldra::Reading::Activities
