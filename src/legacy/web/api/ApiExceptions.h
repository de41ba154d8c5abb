#pragma once
#include "legacy/web/api/ApiResponse.h"

namespace Ombrel::ApiServices {

// The request's profile is not loaded, or has no such endpoint. Nothing was sent.
struct InvalidApiRequestException : Host::Exception {
  using Exception::Exception;
};

// The answer is not the envelope that was expected.
struct ApiUnexpectedResponseException : Host::Exception {
  using Response = Host::Shared<WebServices::V1::Interfaces::IWebResponse>;
  ApiUnexpectedResponseException(Response webResponse, const std::string& message, Host::Error inner = {})
      : Exception(message, std::move(inner)), WebResponse(std::move(webResponse)) {}

  Response WebResponse;
};

// The platform refused the call.
struct ApiRequestFailedException : Host::Exception {
  using Response = Host::Shared<WebServices::V1::Interfaces::IWebResponse>;
  explicit ApiRequestFailedException(Response webResponse)
      : WebResponse(webResponse), Payload(ApiErrorPayload::Of(*webResponse)) {}

  Response WebResponse;
  std::optional<ApiErrorPayload> Payload;
};

}  // namespace Ombrel::ApiServices
