/*
 * Tells the host's JSON reader under which name it finds each field of the settings, the nested
 * theme and rounds included.
 */
#include "templates/settings/GeneralSettings.h"

namespace Ombrel::Templates {
using namespace Host;

void ThemeSettings::Describe(Description<ThemeSettings>& d) {
  d.Field("background_addressable_key", &ThemeSettings::BackgroundAddressableKey);
}

void RoundData::Describe(Description<RoundData>& d) { d.Field("Rounds", &RoundData::Rounds); }

void GeneralSettings::Describe(Description<GeneralSettings>& d) {
  using Self = GeneralSettings;
  // What is read for the transitions is not final: the deserializer service sets them again from
  // the document, so that a section given as null differs from one left out.
  d.Field("ActivityTemplateAddressableKey", &Self::ActivityTemplateAddressableKey)
      .Field("ActivityTemplateData", &Self::ActivityTemplateData)
      .Field("ThemeSettings", &Self::ThemeSettings)
      .Field("RoundData", &Self::RoundData)
      .Field(TransitionsName, &Self::ActivityTransitionDefinitions)
      .Field("activity_id", &Self::ActivityId)
      .Field("mode", &Self::Mode)
      .Field("module_id", &Self::ModuleId)
      .Field("node_id", &Self::NodeId)
      .Field("adaptive_process_data", &Self::AdaptiveProcessData);
}

}  // namespace Ombrel::Templates
