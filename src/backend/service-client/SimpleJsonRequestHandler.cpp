/*
 * Asks a plain JSON service by GET, with the arguments in the query, and reads the whole body as
 * the result. There is no envelope, so the transfer alone decides on success.
 */
#include "backend/service-client/SimpleJsonRequestHandler.h"

#include "backend/service-client/Replies.h"
#include "host/core/Text.h"
#include "host/web/Address.h"

using namespace Host;

namespace Ombrel::Core::ServiceClient {

static std::string QueryOf(const AnyValue& arguments) {
  auto pairs = Write(arguments);
  // Null passes and gives an empty query; a number or a list is refused.
  if (!pairs.is_object() && !pairs.is_null()) throw ArgumentException("The arguments are no pairs of key and value");
  std::string query;
  for (auto& [key, value] : pairs.items()) {
    // Fails here instead of leaving the argument out, unlike the platform's context variables.
    if (value.is_null()) throw ArgumentException(Format("The argument \"{0}\" has no value", key));
    if (!query.empty()) query += '&';
    // Text gives a string without JSON quotes, which is then escaped: "x y" becomes x%20y.
    query += key + '=' + Address::Escape(AnyValue(value).Text());
  }
  return query;
}

Shared<HostWebRequest> SimpleJsonRequestHandler::CreateRequest(const std::string& uri, const AnyValue& arguments,
                                                               const ValueType&) {
  auto url = _baseUrl + uri;
  // With a=1, "/child" becomes "/child?a=1" and "/child?v=1" becomes "/child?v=1&a=1".
  if (auto query = QueryOf(arguments); !query.empty()) url += (url.find('?') == std::string::npos ? '?' : '&') + query;
  return WebRequest::Get(url);
}

void SimpleJsonRequestHandler::CheckResponseSuccessful(const HostWebRequest& request) const {
  Replies::ThrowIfTransferFailed(request);
}

void SimpleJsonRequestHandler::ProcessResponseInto(const HostWebRequest& request, void* result, const ValueType& type) {
  CheckResponseSuccessful(request);
  // The parsing is inside Deserialize as well, so its errors are turned in the same way as those
  // of the reading.
  Replies::Deserialize(
      [&] { JsonReader(Replies::DefaultJsonSerializerSettings()).Read(result, type, ParseJson(request.Body())); });
}

}  // namespace Ombrel::Core::ServiceClient
