#pragma once
#include <string>

#include "host/core/Errors.h"

namespace Ombrel::Core::ServiceClient::Exceptions {

// The API answered with a failure, or the transfer failed. `Inner` is the request's WebException.
struct ServiceClientException : Host::Exception {
  ServiceClientException(const std::string& message, Host::Error inner, int apiCode, std::string apiMessage)
      : Exception(message, std::move(inner)), ApiErrorCode(apiCode), ApiErrorMessage(std::move(apiMessage)) {}

  const int ApiErrorCode;
  const std::string ApiErrorMessage;
};

// With an HTTP status of 400 to 499.
struct ServiceClientClientException : ServiceClientException {
  using ServiceClientException::ServiceClientException;
};

// With an HTTP status of 500 to 599.
struct ServiceClientServerException : ServiceClientException {
  using ServiceClientException::ServiceClientException;
};

// Without any status: the network or the platform is down.
struct ServiceClientNoAnswerException : ServiceClientException {
  using ServiceClientException::ServiceClientException;
};

// The client was used wrongly.
struct ServiceClientInternalException : Host::Exception {
  using Exception::Exception;
};

// The reply can't be read as what the caller expects.
struct ServiceClientDeserializationException : Host::Exception {
  using Exception::Exception;
};

}  // namespace Ombrel::Core::ServiceClient::Exceptions
