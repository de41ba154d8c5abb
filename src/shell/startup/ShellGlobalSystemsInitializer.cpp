#include "shell/startup/ShellGlobalSystemsInitializer.h"

#include "host/frame/Frames.h"

namespace Ombrel::Shell {

using namespace Host;

void ShellGlobalSystemsInitializer::Describe(Description<ShellGlobalSystemsInitializer>& d) {
  d.Inject(&ShellGlobalSystemsInitializer::_applicationAnalyticsService,
           &ShellGlobalSystemsInitializer::_keldraServiceClientConfigurator,
           &ShellGlobalSystemsInitializer::_clientConfigurationService);
}

void ShellGlobalSystemsInitializer::Initialize() {
  ConfigurateServiceClient();
  SetTargetFramerate();
  _applicationAnalyticsService->StartSession();
}

void ShellGlobalSystemsInitializer::ConfigurateServiceClient() { _keldraServiceClientConfigurator->Initialize(); }

void ShellGlobalSystemsInitializer::SetTargetFramerate() {
  The<Frames>().TargetRate = _clientConfigurationService->GetTargetFramerate();
}

}  // namespace Ombrel::Shell
