#pragma once
#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "app/config/KeldraServiceClientConfigurator.h"

namespace Ombrel::Shell {

// The last step of start-up: after it the platform can be asked and events can be sent.
class ShellGlobalSystemsInitializer final : public Host::Object {
 public:
  static void Describe(Host::Description<ShellGlobalSystemsInitializer>& d);

  void Initialize();
  void ConfigurateServiceClient();
  void SetTargetFramerate();

 private:
  Host::Injected<IKeldraApplicationAnalyticsService> _applicationAnalyticsService;
  Host::Injected<KeldraServiceClientConfigurator> _keldraServiceClientConfigurator;
  Host::Injected<KeldraServiceClientConfigurator::Configuration> _clientConfigurationService;
};

}  // namespace Ombrel::Shell
