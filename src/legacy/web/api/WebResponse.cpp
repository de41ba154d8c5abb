/*
 * Turns the transfer's body into a typed payload and answers questions about headers. The header
 * methods all rest on GetFirstHeaderValue, the only one that can tell a missing header from an
 * empty one.
 */
#include "legacy/web/api/WebResponse.h"

#include "legacy/framework/Cast.h"

namespace Ombrel::WebServices::V1::Core {

Host::Shared<Interfaces::IWebPayload> WebResponse::As(const Host::TypeInfo& type) const {
  // The body is deserialized again on each call, so keep the result if it is needed twice.
  return Cast<Interfaces::IWebPayload>(_jsonService->Deserialize(GetText(), type).Get());
}

bool WebResponse::HasHeader(const std::string& headerName) const {
  return !GetFirstHeaderValue(headerName).value_or("").empty();
}

std::vector<std::string> WebResponse::GetHeaderValues(const std::string& headerName) const {
  return {GetFirstHeaderValue(headerName).value_or("")};
}

std::optional<std::string> WebResponse::GetFirstHeaderValue(const std::string& headerName) const {
  return _transfer->Headers().Find(headerName);
}

}  // namespace Ombrel::WebServices::V1::Core
