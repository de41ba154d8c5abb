#pragma once
#include "host/Host.h"
#include "templates/settings/ActivityValidationData.h"

namespace Ombrel::Templates {

// One round, as the activity controller drives it: `SetNextRound`, `Init`, `StartRound`, the child's answers,
// `EndRound`, `Deinit`. Then the same again for a round of its type, or `Destroy`.
class IRoundController {
 public:
  virtual ~IRoundController() = default;

  virtual std::string GetCameraLayerForInstantiation() const = 0;  // asked of the template, before there is a round
  virtual void SetNextRound(Host::Callback<> nextRound) = 0;       // what it calls, once, when it is over

  virtual Host::Task<> Init() = 0;
  virtual Host::Task<> Deinit() = 0;
  virtual Host::Task<> StartRound() = 0;
  virtual Host::Task<> EndRound() = 0;
  virtual Host::Task<> RetryRound() = 0;
  virtual void Destroy() = 0;  // its whole object

  virtual ActivityValidationData GetRoundValidationData(const Host::Json& data) const = 0;
};

}  // namespace Ombrel::Templates
