/*
 * Tells the host which members of the settings asset are its fields, each under the member's own
 * name.
 */
#include "app/config/AppSettings.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Data {

void AppSettings::Describe(Host::Description<AppSettings>& d) {
  // A new setting needs an entry here as well as its member in the struct.
  d.Field("ServerURL", &AppSettings::ServerURL)
      .Field("ContentURL", &AppSettings::ContentURL)
      .Field("LegacyContentURL", &AppSettings::LegacyContentURL)
      .Field("WebLoginURL", &AppSettings::WebLoginURL)
      .Field("ApplicationName", &AppSettings::ApplicationName)
      .Field("LocaleID", &AppSettings::LocaleID)
      .Field("TargetFramerate", &AppSettings::TargetFramerate);
}

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Data
