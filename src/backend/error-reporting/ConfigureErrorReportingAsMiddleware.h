#pragma once
#include "backend/service-client/ServiceClient.h"
#include "host/container/Injected.h"

namespace Ombrel::Keldra::Reading::CrashReporting {

// Gives every request to the learning platform the header of a trace that the error-reporting service knows.
class ConfigureErrorReportingAsMiddleware final : public Host::Object {
 public:
  static constexpr auto TraceHeaderName = "sentry-trace";

  explicit ConfigureErrorReportingAsMiddleware(
      Host::Injected<Ombrel::Core::ServiceClient::ServiceClient> serviceClient);

  void AddMiddleware();
  void OnRequest(Ombrel::Core::ServiceClient::HostWebRequest& request,
                 Ombrel::Core::ServiceClient::IServiceRequestHandler& handler);

 private:
  Host::Injected<Ombrel::Core::ServiceClient::ServiceClient> _serviceClient;
};

}  // namespace Ombrel::Keldra::Reading::CrashReporting
