#include "app/config/ClientConfigurationService.h"

#include "host/assets/Resources.h"
#include "host/frame/Application.h"

namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime {

using namespace Host;
using Data::AppSettings;

ClientConfigurationService::ClientConfigurationService()
    : _settingsAsset(The<Resources>().Load<AppSettings>(AppSettings::APP_SETTINGS_PATH)) {
  if (!_settingsAsset) _settingsAsset = Make<AppSettings>();
}

std::string ClientConfigurationService::GetVersion() const { return The<Application>().Version; }

}  // namespace Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Runtime
