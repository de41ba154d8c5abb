#pragma once
#include "templates/settings/GeneralSettings.h"

namespace Ombrel::Templates {

// Reads the settings of an activity from the text that its state carries.
class GeneralSettingsDeserializerService final : public Host::Object {
 public:
  Host::Shared<GeneralSettings> Deserialize(std::string_view json) const;  // none for an empty text
};
using IGeneralSettingsDeserializerService = GeneralSettingsDeserializerService;

}  // namespace Ombrel::Templates
