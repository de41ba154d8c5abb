#pragma once
#include <string>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel::DevTools {

// Whether the app has its developer tools, and the addresses that their preset buttons fill in.
struct DeveloperSettings final : Host::Asset {
  static constexpr auto Path = "SettingsAssets/DeveloperSettings";

  struct Presets {
    static void Describe(Host::Description<Presets>& d) {
      d.Field("Dev", &Presets::Dev).Field("Staging", &Presets::Staging).Field("Prod", &Presets::Prod);
    }
    std::string Dev, Staging, Prod;
  };

  static void Describe(Host::Description<DeveloperSettings>& d) {
    d.Field("IsEnabled", &DeveloperSettings::IsEnabled)
        .Field("Server", &DeveloperSettings::Server)
        .Field("CDN", &DeveloperSettings::CDN)
        .Field("LegacyCDN", &DeveloperSettings::LegacyCDN);
  }

  bool IsEnabled = false;
  Presets Server, CDN, LegacyCDN;
};

}  // namespace Ombrel::DevTools
