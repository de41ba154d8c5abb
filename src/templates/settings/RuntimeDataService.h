#pragma once
#include "templates/settings/TemplateRuntimeData.h"

namespace Ombrel::Templates {

// Knows the settings and the progress of the running activity. A second `Init` hides the first until its `Deinit`.
class RuntimeDataService final : public Host::Object {
 public:
  void Init(Host::Shared<Templates::GeneralSettings> generalSettings);
  void Deinit();

  Host::Shared<TemplateRuntimeData> RuntimeData() const { return _stack.empty() ? nullptr : _stack.back(); }
  Host::Shared<Templates::GeneralSettings> GeneralSettings() const { return _generalSettings; }  // of the last `Init`

 private:
  Host::Shared<Templates::GeneralSettings> _generalSettings;
  std::vector<Host::Shared<TemplateRuntimeData>> _stack;
};
using IRuntimeDataService = RuntimeDataService;

}  // namespace Ombrel::Templates
