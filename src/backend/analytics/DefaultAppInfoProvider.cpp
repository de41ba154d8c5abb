#include "backend/analytics/DefaultAppInfoProvider.h"

#include "host/core/Text.h"
#include "host/frame/Application.h"

using namespace Host;

namespace Ombrel::Core::Analytics::Client::App {

std::string DefaultAppInfoProvider::GetAppTitle() const { return The<Application>().ProductName; }

std::string DefaultAppInfoProvider::GetPackageName() const {
  auto& identifier = The<Application>().Identifier;
  return ToLower(identifier.empty() ? GetAppTitle() : identifier);
}

std::string DefaultAppInfoProvider::GetVersionName() const { return The<Application>().Version; }

std::string DefaultAppInfoProvider::GetStoreName() const { return The<Application>().InstallerName; }

std::string DefaultAppInfoProvider::GetEngineVersion() const { return std::string(Application::HostVersion); }

}  // namespace Ombrel::Core::Analytics::Client::App
