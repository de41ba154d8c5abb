/*
 * Posts a form to the platform and unwraps the JSON envelope of its reply. The arguments come
 * first in the form, the context variables after them. A reply is logged with its secrets masked,
 * then judged by envelope and transfer together, and only a good one has its payload read into the
 * result.
 */
#include "backend/service-client/OmbrelApiRequestHandler.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "backend/service-client/Payloads.h"
#include "backend/service-client/Replies.h"
#include "host/core/Log.h"

using namespace Host;
using namespace Ombrel::Core::ServiceClient::Payloads;

namespace Ombrel::Core::ServiceClient {

static constexpr auto Mask = "***";
static constexpr std::string_view SecretWords[] = {"token", "password", "picture_id"};  // names that end so are secrets

static bool IsSecret(const std::string& name) {
  // Compares the ending in lower case: "Token" and "picture_password" are secrets, "token_count"
  // is not.
  return std::ranges::any_of(SecretWords, [lower = ToLower(name)](auto word) { return lower.ends_with(word); });
}

static void MaskSecrets(Json& json) {
  if (!json.is_structured()) return;
  for (auto each = json.begin(); each != json.end(); ++each) {
    // Only members of an object have names. A secret's value is replaced whole, whatever its type,
    // so the number 7 becomes "***" too.
    if (json.is_object() && IsSecret(each.key()))
      *each = Mask;
    else
      MaskSecrets(*each);
  }
}

// For the log. In a reply that is no JSON nobody can tell where a secret ends, so it is cut off at the secret's name.
static std::string WithoutSecrets(const std::string& reply) {
  auto first = std::string::npos;
  // Looks for the words anywhere, in values as well, which is wider than IsSecret; a hit only
  // means that the reply must be parsed. As npos is the largest value, min keeps the earliest hit.
  for (auto word : SecretWords) first = std::min(first, ToLower(reply).find(word));
  if (first == std::string::npos) return reply;
  try {
    auto json = ParseJson(reply);
    MaskSecrets(json);
    return JsonText(json);
  } catch (const JsonError&) {
    // `{"token": "sesame` is cut at index 2 and logged as `{"***`.
    return reply.substr(0, first) + Mask;
  }
}

static void LogReply(const HostWebRequest& request) {
  Log::Info(request.Url());
  // Names only, because the values of the form may be secret.
  Log::Info("{0}", fmt::to_string(fmt::join(request.Form().Names(), ", ")));
  Log::Info(WithoutSecrets(request.Body()));
  Log::Info("{0}", request.Succeeded());
}

Shared<HostWebRequest> OmbrelApiRequestHandler::CreateRequest(const std::string& uri, const AnyValue& arguments,
                                                              const ValueType&) {
  WebForm form;
  form.Add("arguments", JsonText(Write(arguments, Replies::DefaultJsonSerializerSettings())));
  // Values go as plain text, not as JSON, so a string has no quotes around it.
  for (auto& [key, value] : _context)
    if (!Write(value).is_null()) form.Add(key, value.Text());
  return WebRequest::Post(_baseUrl + uri, std::move(form));
}

void OmbrelApiRequestHandler::CheckResponseSuccessful(const HostWebRequest& request) const {
  // Logged before parsing, so that an unreadable reply is in the log too. The parsing is outside
  // Deserialize: `<html>` with status 502 ends in a JsonError, not in an API exception.
  LogReply(request);
  auto reply = ParseJson(request.Body(), request.Url());
  if (Read<GenericResponsePayload>(reply).Success == "TRUE" && request.Succeeded()) return;
  auto error = Read<FailureResponsePayload>(reply).Payload.Error;
  Replies::ThrowApiError(request, error.Code, error.Message);
}

void OmbrelApiRequestHandler::ProcessResponseInto(const HostWebRequest& request, void* result, const ValueType& type) {
  CheckResponseSuccessful(request);
  Replies::Deserialize([&] {
    // The payload stays Json at first, since the result's type is known only at run time.
    auto envelope = Read<SuccessResponsePayload<Json>>(ParseJson(request.Body()));
    JsonReader(Replies::DefaultJsonSerializerSettings(), request.Url()).Read(result, type, envelope.Payload);
  });
}

}  // namespace Ombrel::Core::ServiceClient
