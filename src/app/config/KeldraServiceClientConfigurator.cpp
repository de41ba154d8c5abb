#include "app/config/KeldraServiceClientConfigurator.h"

#include "app/config/PlayerPrefKeys.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"

namespace Ombrel::Shell {

using namespace Host;

using Core::ServiceClient::OmbrelApiRequestHandler, Core::ServiceClient::ServiceClient;
using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

void KeldraServiceClientConfigurator::Initialize() {
  auto& client = *_clientConfigurationService;
  OrderedMap<std::string, std::string> clientInfo{{PlayerPrefKeys::Application, client.GetAppName()},
                                                  {PlayerPrefKeys::Version, client.GetVersion()},
                                                  {PlayerPrefKeys::Platform, client.GetPlatform()},
                                                  {PlayerPrefKeys::Locale, client.GetLocale()}};
  auto handler = Make<OmbrelApiRequestHandler>(client.GetBaseUrl());
  handler->SetContextVariable("client_info", clientInfo);
  _serviceClient->SetHandler(ServiceClient::DefaultProfile, handler);
}

}  // namespace Ombrel::Shell
