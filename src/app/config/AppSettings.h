#pragma once
#include <string>

#include "host/assets/Asset.h"
#include "host/types/Description.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Data {

// The client's fixed settings, which ship inside the app.
struct AppSettings final : Host::Asset {
  static constexpr auto APP_SETTINGS_PATH = "SettingsAssets/AppSettings";
  static void Describe(Host::Description<AppSettings>& d);

  std::string ServerURL;   // of the learning platform's web API
  std::string ContentURL;  // of the document that names the content network's root
  std::string LegacyContentURL;
  std::string WebLoginURL = "https://example.org/login";  // where the kill switch sends grown-ups
  std::string ApplicationName;
  std::string LocaleID;
  int TargetFramerate = 60;
};

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Data
