#pragma once
#include <string>

#include "dev-tools/validation/IActivityValidationService.h"
#include "host/container/Injected.h"
#include "host/debug-panel/DebugPage.h"

namespace Ombrel::DevTools {

// The validation tool's page: it validates a list of activities one after another, and shows their reports on the
// panel's sheet. It adds itself to the panel, and stays there until it is closed.
class ActivityValidationDebugOptions final : public Host::DebugPage {
 public:
  explicit ActivityValidationDebugOptions(Host::Injected<IActivityValidationService> activityValidationService);

  DebugOptions Options() override;

  const std::string& Cids() const { return _cids; }
  void SetCids(std::string cids);  // between commas; white space is dropped
  const std::string& ValidationStatus() const { return _validationStatus; }
  void SetValidationStatus(std::string status);

  Host::Task<> Validate();  // does nothing while it is validating
  void CloseActivityValidationTool();

  Host::Event<> Closed;
  bool ValidatePayloads = true, ValidateAssets = true;  // shown only: every run checks both
  bool AutoplayActivity = false;

 private:
  Host::Injected<IActivityValidationService> _activityValidationService;
  std::string _cids, _validationStatus;
  bool _isValidating = false;
};

}  // namespace Ombrel::DevTools
