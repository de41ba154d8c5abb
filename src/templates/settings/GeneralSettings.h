#pragma once
#include "templates/settings/TemplateRoundData.h"

namespace Ombrel::Templates {

// What of an activity's look depends on its theme.
struct ThemeSettings final : Host::Object {
  static void Describe(Host::Description<ThemeSettings>& d);
  std::string BackgroundAddressableKey;
};

// The rounds of an activity, in playing order.
struct RoundData final : Host::Object {
  static void Describe(Host::Description<RoundData>& d);
  std::vector<TemplateRoundData> Rounds;
};

// The whole settings of a template activity: what its author wrote, and what the platform added.
struct GeneralSettings final : Host::Object {
  static constexpr auto TransitionsName = "ActivityTransitionDefinitions";
  static void Describe(Host::Description<GeneralSettings>& d);

  std::string ActivityTemplateAddressableKey;    // empty for the default controller
  std::vector<Host::Json> ActivityTemplateData;  // only the first counts
  Host::Shared<Templates::ThemeSettings> ThemeSettings;
  Host::Shared<Templates::RoundData> RoundData;
  std::optional<Host::Json> ActivityTransitionDefinitions;

  std::int64_t ActivityId = 0, ModuleId = 0, NodeId = 0;
  std::string Mode;
  Host::Json AdaptiveProcessData;
};

}  // namespace Ombrel::Templates
