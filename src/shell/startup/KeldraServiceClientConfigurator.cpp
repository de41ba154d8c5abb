#include "shell/startup/KeldraServiceClientConfigurator.h"

#include "backend/service-client/OmbrelApiRequestHandler.h"

namespace Ombrel::Shell {

using namespace Host;

using Core::ServiceClient::OmbrelApiRequestHandler, Core::ServiceClient::ServiceClient;

constexpr auto ApplicationKey = "application";
constexpr auto VersionKey = "version";
constexpr auto PlatformKey = "platform";
constexpr auto LocaleKey = "locale";

void KeldraServiceClientConfigurator::Initialize() {
  auto& client = *_clientConfigurationService;
  OrderedMap<std::string, std::string> clientInfo{{ApplicationKey, client.GetAppName()},
                                                  {VersionKey, client.GetVersion()},
                                                  {PlatformKey, client.GetPlatform()},
                                                  {LocaleKey, client.GetLocale()}};
  auto handler = Make<OmbrelApiRequestHandler>(client.GetBaseUrl());
  handler->SetContextVariable("client_info", clientInfo);
  _serviceClient->SetHandler(ServiceClient::DefaultProfile, handler);
}

}  // namespace Ombrel::Shell
