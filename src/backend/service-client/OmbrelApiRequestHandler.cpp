#include "backend/service-client/OmbrelApiRequestHandler.h"

#include <fmt/ranges.h>

#include "backend/service-client/Payloads.h"
#include "backend/service-client/Replies.h"
#include "host/core/Log.h"

using namespace Host;
using namespace Ombrel::Core::ServiceClient::Payloads;

namespace Ombrel::Core::ServiceClient {

static constexpr auto Mask = "***";

static void MaskTokens(Json& json) {
  if (!json.is_structured()) return;
  for (auto each = json.begin(); each != json.end(); ++each) {
    if (json.is_object() && ToLower(each.key()).ends_with("token"))
      *each = Mask;
    else
      MaskTokens(*each);
  }
}

// Where a token ends in a text that is no JSON can't be told, so all that follows the word is left out.
static std::string WithoutTokens(const std::string& reply) {
  const std::string_view word = "token";
  auto first = ToLower(reply).find(word);
  if (first == std::string::npos) return reply;
  try {
    auto json = ParseJson(reply);
    MaskTokens(json);
    return JsonText(json);
  } catch (const JsonError&) {
    return reply.substr(0, first + word.size()) + Mask;
  }
}

static void LogReply(const HostWebRequest& request) {
  Log::Info(request.Url());
  Log::Info("{0}", fmt::to_string(fmt::join(request.Form().Names(), ", ")));
  Log::Info(WithoutTokens(request.Body()));
  Log::Info("{0}", request.Succeeded());
}

Shared<HostWebRequest> OmbrelApiRequestHandler::CreateRequest(const std::string& uri, const AnyValue& arguments,
                                                              const ValueType&) {
  WebForm form;
  form.Add("arguments", JsonText(Write(arguments, Replies::DefaultJsonSerializerSettings())));
  for (auto& [key, value] : _context)
    if (!Write(value).is_null()) form.Add(key, value.Text());
  return WebRequest::Post(_baseUrl + uri, std::move(form));
}

void OmbrelApiRequestHandler::CheckResponseSuccessful(const HostWebRequest& request) const {
  LogReply(request);
  auto reply = ParseJson(request.Body(), request.Url());
  if (Read<GenericResponsePayload>(reply).Success == "TRUE" && request.Succeeded()) return;
  auto error = Read<FailureResponsePayload>(reply).Payload.Error;
  Replies::ThrowApiError(request, error.Code, error.Message);
}

void OmbrelApiRequestHandler::ProcessResponseInto(const HostWebRequest& request, void* result, const ValueType& type) {
  CheckResponseSuccessful(request);
  Replies::Deserialize([&] {
    auto envelope = Read<SuccessResponsePayload<Json>>(ParseJson(request.Body()));
    JsonReader(Replies::DefaultJsonSerializerSettings(), request.Url()).Read(result, type, envelope.Payload);
  });
}

}  // namespace Ombrel::Core::ServiceClient
