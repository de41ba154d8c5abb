#include "dev-tools/validation/ActivityValidationDebugOptions.h"

#include <cctype>

#include "host/debug-panel/DebugPanel.h"

namespace Ombrel::DevTools {

using namespace Host;

ActivityValidationDebugOptions::ActivityValidationDebugOptions(
    Injected<IActivityValidationService> activityValidationService)
    : _activityValidationService(std::move(activityValidationService)) {
  The<DebugPanel>().AddPage(this);
}

auto ActivityValidationDebugOptions::Options() -> DebugOptions {
  DebugOptionsOf options(this);
  options.Category("Activity Validation");
  options.Button("Close Activity Validation Tool", &ActivityValidationDebugOptions::CloseActivityValidationTool)
      .Sort(1);
  options.Value("Cids", "CIDs", &ActivityValidationDebugOptions::Cids, &ActivityValidationDebugOptions::SetCids)
      .Sort(2);
  options.Button("Validate", &ActivityValidationDebugOptions::Validate).Sort(3);
  options
      .Value("ValidationStatus", "Validation Status", &ActivityValidationDebugOptions::ValidationStatus,
             &ActivityValidationDebugOptions::SetValidationStatus)
      .Sort(4);

  options.Category("Activity Validation Options");
  options.Value("ValidatePayloads", "Validate Payloads", &ActivityValidationDebugOptions::ValidatePayloads).Sort(1);
  options.Value("ValidateAssets", "Validate Assets", &ActivityValidationDebugOptions::ValidateAssets).Sort(2);
  options.Value("AutoplayActivity", "Autoplay Activity", &ActivityValidationDebugOptions::AutoplayActivity).Sort(3);
  return options;
}

void ActivityValidationDebugOptions::SetCids(std::string cids) {
  std::erase_if(cids, [](unsigned char each) { return std::isspace(each); });
  _cids = std::move(cids);
}

void ActivityValidationDebugOptions::SetValidationStatus(std::string status) {
  _validationStatus = std::move(status);
  OnPropertyChanged("ValidationStatus");
}

Task<> ActivityValidationDebugOptions::Validate() {
  if (_isValidating) co_return;
  if (_cids.empty()) co_return SetValidationStatus("Please enter a valid CID.");

  _isValidating = true;
  std::string text;
  int passed = 0, failed = 0;
  for (auto& cid : Split(_cids, ',')) {
    SetValidationStatus(Format("Validating CID {0}...", cid));
    auto report = co_await _activityValidationService->ValidateActivity(cid, AutoplayActivity);
    text += report.Report + "\n";
    ++(report.Success ? passed : failed);
  }
  _isValidating = false;

  The<DebugPanel>().ShowReport(text + Format("Validation Completed:\n{0} Passed\n{1} Failed\n", passed, failed));
  SetValidationStatus("");
}

void ActivityValidationDebugOptions::CloseActivityValidationTool() {
  The<DebugPanel>().RemovePage(this);
  std::exchange(Closed, {}).Raise();
}

}  // namespace Ombrel::DevTools
