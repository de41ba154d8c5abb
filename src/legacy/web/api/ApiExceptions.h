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

// The platform refused the call. Its text is the reason that the platform gave.
struct ApiRequestFailedException : Host::Exception {
  using Response = Host::Shared<WebServices::V1::Interfaces::IWebResponse>;
  explicit ApiRequestFailedException(Response webResponse)
      : ApiRequestFailedException(webResponse, ApiErrorPayload::Of(*webResponse)) {}

  Response WebResponse;
  std::optional<ApiErrorPayload> Payload;

 private:
  ApiRequestFailedException(Response webResponse, std::optional<ApiErrorPayload> payload)
      : Exception(payload && payload->Error ? payload->Error->Text() : "The platform gave no reason"),
        WebResponse(std::move(webResponse)),
        Payload(std::move(payload)) {}
};

}  // namespace Ombrel::ApiServices
