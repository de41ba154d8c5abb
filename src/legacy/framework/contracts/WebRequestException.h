/*
 * Defines the errors for requests that fail, with one common base, so that a handler for
 * WebRequestException catches the three kinds below too.
 */
#pragma once
#include "host/core/Errors.h"
#include "legacy/framework/contracts/IWebRequest.h"

namespace Ombrel::WebServices::Interfaces::V1::Exceptions {

// A request got no answer.
struct WebRequestException : Host::Exception {
  using IWebRequest = WebServices::V1::Interfaces::IWebRequest;
  using IWebResponse = WebServices::V1::Interfaces::IWebResponse;

  // Needed because the constructor with two arguments suppresses the implicit one, and inheriting
  // constructors doesn't bring in a default one.
  WebRequestException() = default;
  using Exception::Exception;
  WebRequestException(Host::Shared<IWebRequest> request, Host::Shared<IWebResponse> response)
      : Request(std::move(request)), Response(std::move(response)) {}

  // Empty when the exception was made without a request, for example from a message.
  Host::Shared<IWebRequest> Request;
  Host::Shared<IWebResponse> Response;
};

// clang-format off
struct WebRequestAbortedException : WebRequestException { using WebRequestException::WebRequestException; };
struct WebRequestFailedException : WebRequestException { using WebRequestException::WebRequestException; };
struct WebRequestTimeoutException : WebRequestException { using WebRequestException::WebRequestException; };
// clang-format on

}  // namespace Ombrel::WebServices::Interfaces::V1::Exceptions
