/*
 * Sends a web request through the host's transfer and answers with a promise. Request starts the
 * transfer, leaves it to the Follow coroutine and returns the answer, still pending; Follow
 * reports progress until the transfer is done, and Settle then runs one of the request's callbacks
 * and settles the answer. Cancel is the other way out: it aborts the transfer and fails the
 * answer, which Follow then leaves alone.
 */
#include "legacy/web/api/WebService.h"

#include "host/tasks/Routines.h"
#include "legacy/framework/contracts/WebRequestException.h"
#include "legacy/promises/Promise.h"
#include "legacy/web/api/SecretMask.h"
#include "legacy/web/api/WebResponse.h"

using namespace Host;
using namespace Ombrel::WebServices::Interfaces::V1::Exceptions;

namespace Ombrel::WebServices::V1::Core {

using Interfaces::IWebRequest;

static Shared<Host::WebRequest> TransferFor(IWebRequest& request) {
  auto url = request.Uri().Escaped();
  if (request.Method() != HttpMethod::Post) return Make<Host::WebRequest>(std::string(NameOf(request.Method())), url);

  WebForm form;
  // A part named "photo" gets the file name "photo.dat".
  for (auto& [name, bytes] : request.BinaryData()) form.AddFile(name, bytes, name + ".dat");
  for (auto& [name, value] : request.Fields()) form.Add(name, value);
  auto post = Host::WebRequest::Post(url, std::move(form));
  for (auto& [name, value] : request.Headers()) post->SetHeader(name, value);
  return post;
}

static Json ForTheLog(IWebRequest& request) {
  auto fields = Json::object();
  for (auto& [name, value] : request.Fields()) fields[name] = SecretMask::InField(name, value);
  return {{"uri", request.Uri().Unescaped()},
          {"fields", fields},
          {"binary_names", Write(request.BinaryNames())},
          {"headers", Write(request.Headers())},
          {"method", Write(request.Method())}};
}

static Json ForTheLog(const WebResponse& response) {
  return {{"success", response.Success()}, {"status_code", response.StatusCode()}, {"uri", response.Uri().Unescaped()}};
}

// Without a configuration a default one is made, so _configuration is never null and the timeout
// is then 60 seconds.
WebService::WebService(Injected<IJsonService> jsonService, Injected<ILogService> logService,
                       Injected<WebServiceConfiguration> configuration)
    : _jsonService(std::move(jsonService)),
      _logService(std::move(logService)),
      _configuration(configuration ? Shared<WebServiceConfiguration>(configuration) : Make<WebServiceConfiguration>()) {
}

WebService::Answer WebService::Request(Shared<IWebRequest> webRequest) {
  if (IsLogging())
    _logService->InfoFormat("WebService: Request <color=olive>{0}</color> => {1}", webRequest->Uri().Unescaped(),
                            _jsonService->Serialize(ForTheLog(*webRequest)));
  auto transfer = TransferFor(*webRequest);
  // Rounds down: 2.9 seconds become 2.
  transfer->SetTimeout(std::chrono::floor<std::chrono::seconds>(_configuration->RequestTimeout));
  transfer->Send();

  auto answer = Make<Promise<Shared<Interfaces::IWebResponse>>>();
  // The handler shares ownership of the transfer and of this service, so both are still there when
  // a cancel comes.
  answer->CancelRequested.Add(
      [transfer, self = Shared(this)](IPromise<> cancelled, auto) { self->Cancel(*transfer, cancelled); });
  The<Routines>().Run(Follow(webRequest, transfer, answer));
  return answer;
}

// An answer that comes when the service's container has gone has nobody left to hear it.
Routine WebService::Follow(Shared<IWebRequest> request, Shared<Host::WebRequest> transfer, Answer answer) {
  // The references are to the coroutine's own parameters, which live on in its frame between
  // turns.
  auto isAwaited = [&] { return answer->State() == PromiseState::Pending && _jsonService; };
  // The body runs before the first test, so there is at least one yield before Settle, even for a
  // transfer that is done at once.
  do {
    if (isAwaited()) answer->SetProgress(transfer->Progress());
    co_yield 0s;
  } while (!transfer->IsDone());
  // Asked again, since the answer may have been cancelled during the last yield.
  if (isAwaited()) Settle(request, transfer, answer);
}

void WebService::Settle(const Shared<IWebRequest>& request, const Shared<Host::WebRequest>& transfer,
                        const Answer& answer) {
  auto response = Make<WebResponse>(_jsonService, request->Uri(), transfer);
  if (IsLogging())
    _logService->InfoFormat("WebService: Response <color=olive>{0}</color> => {1}, Contents => {2}", transfer->Url(),
                            _jsonService->Serialize(ForTheLog(*response)), SecretMask::InBody(response->GetText()));

  // Used by the last branch only; a timeout carries just the error text.
  WebRequestFailedException failure(transfer->ErrorText());
  failure.Request = request;
  failure.Response = response;
  // A protocol error takes the success path: SuccessCallback runs and the answer resolves, so
  // callers must look at the response's own Success or StatusCode.
  bool isAnswered = transfer->Succeeded() || transfer->Result() == WebResult::ProtocolError;
  (isAnswered ? request->SuccessCallback() : request->FailureCallback())(response);
  if (isAnswered)
    answer->Resolve(response);
  else if (transfer->TimedOut())
    answer->Fail(WebRequestTimeoutException(transfer->ErrorText()));
  else
    answer->Fail(failure);
}

void WebService::Cancel(Host::WebRequest& transfer, const IPromise<>& answer) {
  // Once the transfer is done, Settle alone decides the answer, so a cancel from within a
  // request's callback does nothing here.
  if (transfer.IsDone()) return;
  if (IsLogging()) _logService->InfoFormat("WebService: Canceled Request => <color=olive>{0}</color>", transfer.Url());
  transfer.Abort();
  answer->Fail(PromiseCanceledException());
}

// Tests for the absent log service first, so callers may use _logService without a check of their
// own after a true.
bool WebService::IsLogging() const {
  return _logService && _logService->ShouldLogSeverity(LogServices::Interfaces::V1::Enum::LogSeverity::Info);
}

}  // namespace Ombrel::WebServices::V1::Core
