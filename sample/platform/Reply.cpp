/*
 * Builds the JSON envelopes in which the platform wraps its results and errors.
 */
#include "sample/platform/Reply.h"

namespace Sample {
namespace {

std::string Envelope(const char* success, const Json& payload) {
  // Text that is not valid UTF-8 gets replacement characters; by default dump would throw.
  return Json{{"success", success}, {"payload", payload}}.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace

Reply Reply::Success(const Json& payload) { return {.Body = Envelope("TRUE", payload)}; }

Reply Reply::Failure(int status, const std::string& message) {
  return {.Status = status, .Body = Envelope("FALSE", {{"error", {{"code", status}, {"message", message}}}})};
}

}  // namespace Sample
