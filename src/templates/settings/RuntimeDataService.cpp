/*
 * Keeps a stack of progress records: `Init` pushes one and `Deinit` takes the newest off, so each
 * successful `Init` needs its own `Deinit`.
 */
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {
using namespace Host;

void RuntimeDataService::Init(Shared<Templates::GeneralSettings> generalSettings) {
  _generalSettings = std::move(generalSettings);
  if (!_generalSettings || !_generalSettings->RoundData) throw ArgumentException("The settings have no \"RoundData\"");
  // The record shares its round list with the settings, so a change to either shows in both.
  _stack.push_back(Make<TemplateRuntimeData>(_generalSettings->RoundData));
}

void RuntimeDataService::Deinit() {
  if (_stack.empty()) throw InvalidOperationException("No activity is running");
  _stack.pop_back();
}

}  // namespace Ombrel::Templates
