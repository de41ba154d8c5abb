/*
 * Holds the JSON naming and the error handling that the request handlers share. A failed request
 * becomes one of four exceptions, an unreadable reply a fifth, and each carries the error that
 * caused it.
 */
#include "backend/service-client/Replies.h"

#include "backend/service-client/Exceptions.h"

using namespace Host;
using namespace Ombrel::Core::ServiceClient::Exceptions;

namespace Ombrel::Core::ServiceClient::Replies {

const JsonRules& DefaultJsonSerializerSettings() {
  static const JsonRules rules{.Naming = Naming::SnakeCase};
  return rules;
}

void ThrowApiError(const HostWebRequest& request, int apiCode, const std::string& apiMessage) {
  // Whole division leaves the first digit: 404 gives 4, 503 gives 5, and no status stays 0. A
  // failure told in a reply with status 200 ends in the default case.
  switch (request.Status() / 100) {
    case 0:
      throw ServiceClientNoAnswerException("General Api error", request.Failure(), apiCode, apiMessage);
    case 4:
      throw ServiceClientClientException("Client side Api error", request.Failure(), apiCode, apiMessage);
    case 5:
      throw ServiceClientServerException("Server side Api error", request.Failure(), apiCode, apiMessage);
    default:
      throw ServiceClientException("General Api error", request.Failure(), apiCode, apiMessage);
  }
}

void ThrowIfTransferFailed(const HostWebRequest& request) {
  if (!request.Succeeded()) ThrowApiError(request, request.Status(), request.ErrorText());
}

void Deserialize(const std::function<void()>& read) {
  try {
    read();
  } catch (const std::exception&) {
    // Error::Current() takes the exception being handled, so it belongs inside this catch.
    throw ServiceClientDeserializationException("Unable to deserialize response", Error::Current());
  }
}

}  // namespace Ombrel::Core::ServiceClient::Replies
