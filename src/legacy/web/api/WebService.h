#pragma once
#include "host/tasks/Routine.h"
#include "legacy/framework/contracts/IWebService.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/framework/logging/ILogService.h"

namespace Host {
class WebRequest;
}

namespace Ombrel::WebServices::V1::Core {

// How long a request may take.
class WebServiceConfiguration final : public Host::Object {
 public:
  WebServiceConfiguration() = default;
  explicit WebServiceConfiguration(Host::Duration requestTimeout) : RequestTimeout(requestTimeout) {}

  Host::Duration RequestTimeout = std::chrono::seconds(60);  // its whole seconds count
};

// The bottom of the legacy side's network: one transfer for each request, followed once a frame. It knows
// nothing of envelopes, and sends nothing twice.
class WebService final : public Host::Object, public virtual Interfaces::IWebService {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  using Answer = IPromise<Host::Shared<Interfaces::IWebResponse>>;

  // The log service and the configuration may be absent.
  WebService(Host::Injected<IJsonService> jsonService, Host::Injected<ILogService> logService,
             Host::Injected<WebServiceConfiguration> configuration);

  Answer Request(Host::Shared<Interfaces::IWebRequest> webRequest) override;

 private:
  Host::Routine Follow(Host::Shared<Interfaces::IWebRequest> request, Host::Shared<Host::WebRequest> transfer,
                       Answer answer);
  void Settle(const Host::Shared<Interfaces::IWebRequest>& request, const Host::Shared<Host::WebRequest>& transfer,
              const Answer& answer);
  void Cancel(Host::WebRequest& transfer, const IPromise<>& answer);
  bool IsLogging() const;

  Host::Injected<IJsonService> _jsonService;
  Host::Injected<ILogService> _logService;
  Host::Shared<WebServiceConfiguration> _configuration;
};

}  // namespace Ombrel::WebServices::V1::Core
