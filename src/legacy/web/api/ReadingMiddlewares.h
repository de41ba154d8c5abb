#pragma once
#include "host/container/Injected.h"
#include "legacy/framework/logging/ILogService.h"
#include "legacy/web/IAppSetup.h"
#include "legacy/web/api/ApiRequest.h"

namespace Ombrel::Keldra::Reading {

// Stamps every request with the four headers that say which app is asking.
class ReadingRequestSignMiddleware final : public Host::Object, public virtual ApiServices::IApiRequestMiddleware {
 public:
  explicit ReadingRequestSignMiddleware(Host::Ref<IAppSetup> appSetup) : _appSetup(std::move(appSetup)) {}

  void Execute(ApiServices::IApiRequest& request) override;

 private:
  Host::Ref<IAppSetup> _appSetup;  // which holds the service that holds this
};

// Writes every request to the log, without its secrets.
class LogRequestMiddleware final : public Host::Object, public virtual ApiServices::IApiRequestMiddleware {
 public:
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  explicit LogRequestMiddleware(Host::Injected<ILogService> logService) : _logService(std::move(logService)) {}

  void Execute(ApiServices::IApiRequest& request) override;

 private:
  Host::Injected<ILogService> _logService;
};

// The same for every answer, which it also keeps for the next error report.
class LogResponseMiddleware final : public Host::Object, public virtual ApiServices::IApiResponseMiddleware {
 public:
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  explicit LogResponseMiddleware(Host::Injected<ILogService> logService) : _logService(std::move(logService)) {}

  void Execute(const Host::Shared<ApiServices::IWebResponse>& response) override;

 private:
  Host::Injected<ILogService> _logService;
};

}  // namespace Ombrel::Keldra::Reading
