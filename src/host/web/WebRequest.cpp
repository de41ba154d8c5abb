/*
 * Checks and starts a request, and records how it ended. `Send` hands it to `Web`, which keeps it
 * and gives it a `Transfer`; outcomes settled here go through `End`, whose first call wins.
 * `Fetch` wraps the same steps in a task and turns a failure into an exception.
 */
#include "host/web/WebRequest.h"

#include <algorithm>
#include <regex>

#include "host/core/Text.h"
#include "host/tasks/Waits.h"
#include "host/web/Address.h"
#include "host/web/Transfer.h"
#include "host/web/Web.h"

namespace Host {

static bool BreaksLine(std::string_view text) {
  // The length is given because the zero byte would otherwise end the set and go unnoticed in a
  // text.
  return text.find_first_of(std::string_view("\r\n\0", 3)) != std::string_view::npos;
}

Shared<WebRequest> WebRequest::Get(std::string url) { return Make<WebRequest>("GET", std::move(url)); }

Shared<WebRequest> WebRequest::Head(std::string url) { return Make<WebRequest>("HEAD", std::move(url)); }

Shared<WebRequest> WebRequest::Post(std::string url, WebForm form) {
  auto request = Make<WebRequest>("POST", std::move(url));
  request->SetForm(std::move(form));
  return request;
}

Shared<WebRequest> WebRequest::Download(std::string url, Files::Path file) {
  auto request = Get(std::move(url));
  request->SaveTo(std::move(file));
  return request;
}

WebRequest::WebRequest(std::string method, std::string url) : _method(ToUpper(method)), _url(std::move(url)) {
  if (BreaksLine(_method)) throw ArgumentException("The method of a request can't hold a line break");
}

WebRequest::~WebRequest() = default;

void WebRequest::SetHeader(std::string name, std::string value) {
  if (BreaksLine(name) || BreaksLine(value)) throw ArgumentException("A header can't hold a line break");
  _requestHeaders.Set(std::move(name), std::move(value));
}

void WebRequest::SetUpload(std::string bytes, std::string contentType) {
  SetHeader("Content-Type", std::move(contentType));
  _upload = std::move(bytes);
}

void WebRequest::Send() {
  if (_transfer || IsDone()) throw InvalidOperationException("A request can be sent only once");
  auto address = Address::TryParse(_url);
  if (!address) return End(WebResult::ConnectionError, "Malformed address");
  if (!address->IsWeb()) return End(WebResult::ConnectionError, "Only http and https addresses can be requested");
  try {
    The<Web>().Start(*this, *address);
  } catch (const IOException& error) {
    // A request whose transfer can't be made was never listed as open, so `End` only notes the
    // result.
    End(WebResult::DataProcessingError, error.what());
  }
}

void WebRequest::Abort() { End(WebResult::ConnectionError, "Request aborted"); }

Task<> WebRequest::Fetch(CancelToken token) {
  token.ThrowIfCancelled();
  Send();
  try {
    // The wait itself holds the request, as the caller may let go of it.
    co_await Until([self = Shared(this)] { return self->IsDone(); }, token);
  } catch (const OperationCancelledException&) {
    Abort();
    throw;
  }
  if (!Succeeded()) throw Failure();
}

WebException WebRequest::Failure() const {
  static const std::regex user("//[^/]*@");
  // The query is cut off first, so that an `@` in it can't pass for the end of a sign-in:
  // `//me:x@host?b=@c` becomes `//host`, not `//c`.
  auto address = std::regex_replace(_url.substr(0, _url.find_first_of("?#")), user, "//");
  auto message = Format("{0} ({1})", TimedOut() ? "Request timed out" : _errorText, address);
  return {std::string(Trim(message)), _result, _status};
}

float WebRequest::Progress() const { return IsDone() ? 1 : _progress; }

void WebRequest::End(WebResult result, std::string errorText) {
  if (IsDone()) return;
  _result = result;
  _errorText = std::move(errorText);
  // An error reply keeps its page; other failures drop what had come so far.
  if (result != WebResult::Success && result != WebResult::ProtocolError) _body = {};
  // This comes last, since `Web` may now give up the last hold on the request. During a poll it
  // leaves that until the poll is over.
  if (_transfer) The<Web>().CloseEnded();
}

}  // namespace Host
