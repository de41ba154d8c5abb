#pragma once
#include <string>

#include "backend/analytics/IEventDispatcher.h"
#include "backend/service-client/ServiceClient.h"
#include "host/container/Injected.h"

namespace Ombrel::Core::Analytics::Client::Dispatcher {

// Posts each event at once and by itself. Nothing is kept or tried again: what can't be posted is logged and lost.
class DefaultEventDispatcher final : public Host::Object, public virtual IEventDispatcher {
 public:
  static void Describe(Host::Description<DefaultEventDispatcher>& d) { d.Bases<IEventDispatcher>(); }

  DefaultEventDispatcher(Host::Injected<ServiceClient::ServiceClient> serviceClient, std::string requestUri,
                         std::string profile);

  void SendRecord(std::string_view type, AnyValue data, const User::SessionInfoProvider& sessionInfoProvider,
                  const Host::Callback<>& onSuccess, const Host::Callback<>& onFailure) override;
  void Flush() override {}
  RequestEvent& OnEventLogRequest() override { return _onEventLogRequest; }

 private:
  void OnRequest(ServiceClient::HostWebRequest& request, ServiceClient::IServiceRequestHandler&);

  Host::Injected<ServiceClient::ServiceClient> _serviceClient;
  std::string _requestUri, _profile;
  RequestEvent _onEventLogRequest;
};

}  // namespace Ombrel::Core::Analytics::Client::Dispatcher
