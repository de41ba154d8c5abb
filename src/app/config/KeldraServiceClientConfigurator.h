#pragma once
#include "app/config/IClientConfigurationService.h"
#include "backend/service-client/ServiceClient.h"

namespace Ombrel::Shell {

// Points the service client's default profile at the learning platform, and tells it who is asking.
class KeldraServiceClientConfigurator final : public Host::Object {
 public:
  using Configuration = KeldraClientInfoConfiguration::ClientConfiguration::Runtime::IClientConfigurationService;

  KeldraServiceClientConfigurator(Host::Injected<Core::ServiceClient::ServiceClient> serviceClient,
                                  Host::Injected<Configuration> clientConfigurationService)
      : _serviceClient(std::move(serviceClient)), _clientConfigurationService(std::move(clientConfigurationService)) {}

  void Initialize();  // each call begins anew: a sign-in's token is gone

 private:
  Host::Injected<Core::ServiceClient::ServiceClient> _serviceClient;
  Host::Injected<Configuration> _clientConfigurationService;
};

}  // namespace Ombrel::Shell
