#pragma once
#include <optional>
#include <string>
#include <vector>

#include "legacy/web/api/WebRequest.h"

namespace Ombrel::ApiServices {

using WebServices::V1::Core::HttpMethod;
using WebServices::V1::Interfaces::IWebResponse;

// One call of the platform's legacy API. The service gives it its address; it can be sent once.
class ApiRequest final : public WebServices::V1::Core::WebRequest {
 public:
  ApiRequest(std::string endpointKey, HttpMethod method) : ApiRequest(std::nullopt, std::move(endpointKey), method) {}
  ApiRequest(std::optional<std::string> apiProfileKey, std::string endpointKey, HttpMethod method)
      : WebRequest(std::nullopt, method),
        ApiProfileKey(std::move(apiProfileKey)),
        EndpointKey(std::move(endpointKey)) {}

  // The usual call: a POST under the default profile, with that record as its only argument, if there is one.
  static Host::Shared<ApiRequest> Post(std::string endpointKey, Host::Shared<Host::Object> argument = nullptr) {
    auto request = Host::Make<ApiRequest>(std::move(endpointKey), HttpMethod::Post);
    if (argument) request->Arguments.push_back(std::move(argument));
    return request;
  }

  std::optional<std::string> ApiProfileKey;  // none is the default profile
  std::string EndpointKey;
  std::vector<Host::Shared<Host::Object>> Arguments;  // written when the request is sent
};

using IApiRequest = ApiRequest;

// Sees every request before it has its address.
class IApiRequestMiddleware {
 public:
  virtual ~IApiRequestMiddleware() = default;

  virtual void Execute(IApiRequest& request) = 0;
};

// Sees every answer before its envelope is read, those with an error status too.
class IApiResponseMiddleware {
 public:
  virtual ~IApiResponseMiddleware() = default;

  virtual void Execute(const Host::Shared<IWebResponse>& response) = 0;
};

}  // namespace Ombrel::ApiServices
