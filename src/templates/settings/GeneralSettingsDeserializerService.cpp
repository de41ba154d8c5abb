#include "templates/settings/GeneralSettingsDeserializerService.h"

namespace Ombrel::Templates {
using namespace Host;

Shared<GeneralSettings> GeneralSettingsDeserializerService::Deserialize(std::string_view json) const {
  Json document = ParseJson(json);
  auto settings = Read<Shared<GeneralSettings>>(document);
  if (!settings) return nullptr;

  if (!settings->AdaptiveProcessData.is_null() && !settings->AdaptiveProcessData.is_object())
    throw JsonError("adaptive_process_data: an object is expected");
  // A section that is null is a mistake, which the transition service reports; one that is left out is none.
  if (document.contains(GeneralSettings::TransitionsName))
    settings->ActivityTransitionDefinitions.emplace(document[GeneralSettings::TransitionsName]);
  return settings;
}

}  // namespace Ombrel::Templates
