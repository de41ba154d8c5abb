#pragma once
#include <map>
#include <string>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel::Keldra::Reading {

// The legacy side's fixed settings, which ship inside the app.
struct LegacySettings final : Host::Asset {
  static constexpr auto Path = "SettingsAssets/LegacySettings";
  static void Describe(Host::Description<LegacySettings>& d) {
    d.Field("MockUserToken", &LegacySettings::MockUserToken)
        .Field("MockTrackingCookie", &LegacySettings::MockTrackingCookie)
        .Field("AnalyticsDomains", &LegacySettings::AnalyticsDomains);
  }

  std::string MockUserToken, MockTrackingCookie;
  std::map<std::string, std::string> AnalyticsDomains;  // for API hosts whose own name is not to be reported
};

// The built-in "KeldricReading-ClientConfig".
struct ReadingAppData {
  static void Describe(Host::Description<ReadingAppData>& d) {
    d.Field("ClientVersion", &ReadingAppData::ClientVersion);
  }

  std::string ClientVersion;
};

}  // namespace Ombrel::Keldra::Reading
