/*
 * Turns each activity operation into one POST to the API service and hands back a promise of the
 * answer. The operations go through SendFor, which reads the payload as the class the caller
 * named, or straight to Send, which ties the request's callbacks to the promise. Starting and
 * ending also raise the service's events. They share the queue of interaction events, which a
 * successful start clears and an end takes along.
 */
#include "legacy/web/activities/ActivityService.h"

#include "legacy/framework/contracts/WebRequestException.h"
#include "legacy/web/activities/payloads/ActivityRequests.h"

using namespace Host;
using namespace Ombrel::ApiServices;
using namespace Ombrel::WebServices::Interfaces::V1::Exceptions;

namespace Ombrel::ActivityServices::V1::Core {

// The request's own callbacks settle the result, so that happens before the response middlewares run. Only a call
// that was refused or cancelled, for which neither is called, fails through the API's promise.
void ActivityService::Send(const char* endpointKey, Shared<Object> argument, IPromise<> result,
                           Callback<const Response&> finish) {
  auto request = ApiRequest::Post(endpointKey, argument);
  request->SetSuccessCallback([result, finish](const Response& response) {
    PromiseRelay::FailOnThrow(result, [&] {
      // A reply with an error status lands here: a 503 with the body "Too busy" fails the result
      // with that text.
      if (!response->Success()) throw WebRequestFailedException(response->GetText());
      finish(response);
    });
  });
  request->SetFailureCallback(
      [result](const Response& response) { result->Fail(WebRequestTimeoutException(response->GetText())); });

  auto answer = _apiService->Request(request);
  PromiseRelay::PassCancel(result, answer);
  // PassFailure touches only a pending result, so an error that a callback has already set is
  // kept.
  PromiseRelay::PassFailure(answer, result);
}

template <class T>
IPromise<T> ActivityService::SendFor(const char* endpointKey, Shared<Object> argument, const TypeInfo& type,
                                     Callback<const T&> onPayload) {
  auto result = Make<Promise<T>>();
  // The callback outlives this call, so it keeps a pointer to the type description, which must
  // itself live until the answer comes.
  Send(endpointKey, argument, result, [=, api = _apiService, type = &type](const Response& response) {
    T payload = api->PayloadOf(response, *type).template As<typename T::Target>();
    // This runs before Resolve, so the started and ended events are heard before the caller's own
    // handlers. If it throws, the result is still pending and Send fails it.
    onPayload(payload);
    result->Resolve(payload);
  });
  return result;
}

IPromise<ActivityService::StartResponse> ActivityService::StartActivityAs(const TypeInfo& type, StartRequest request) {
  auto onStarted = [request, self = Shared(this)](const StartResponse& response) {
    // Cleared only on success: a refused start leaves the queue for the next end.
    self->_interactionEvents.clear();
    self->Raise(self->ActivityStarted(), request, response);
  };
  auto result = SendFor<StartResponse>(StartActivityKey, request.As<Object>(), type, onStarted);
  Raise(ActivityStartRequested(), request);
  return result;
}

IPromise<ActivityService::EndResponse> ActivityService::EndActivityAs(const TypeInfo& type, EndRequest request) {
  auto log = request->ActivityInstanceLog();
  // The request's own entries come first, then the queued ones. The queue is emptied before the
  // answer is known, so after a failed end the events live on only in this request object; a new
  // request starts without them.
  for (auto& event : std::exchange(_interactionEvents, {})) log.push_back(event);
  request->SetActivityInstanceLog(log);

  auto onEnded = [request, self = Shared(this)](const EndResponse& response) {
    self->Raise(self->ActivityEnded(), request, response);
  };
  auto result = SendFor<EndResponse>(EndActivityKey, request.As<Object>(), type, onEnded);
  Raise(ActivityEndRequested(), request);
  return result;
}

IPromise<ActivityService::StartResponse> ActivityService::StartCheckpointAs(const TypeInfo& type,
                                                                            CheckpointStart request) {
  return SendFor<StartResponse>(CheckpointStartKey, request.As<Object>(), type);
}

IPromise<ActivityService::EndResponse> ActivityService::EndCheckpointAs(const TypeInfo& type, CheckpointEnd request) {
  return SendFor<EndResponse>(CheckpointEndKey, request.As<Object>(), type);
}

IPromise<> ActivityService::SetData(SetDataRequest request) {
  auto result = Make<Promise<>>();
  Send(SetDataKey, request.As<Object>(), result, [result](const Response& response) {
    // Accepted throws if the platform answered with success false, and the result then fails
    // instead of resolving.
    IApiService::Accepted<IApiResponse<>>(response);
    result->Resolve();
  });
  return result;
}

void ActivityService::AddInteractionEvent(Shared<Object> eventPayload) {
  // The time is taken when the event is added, not when it is sent.
  _interactionEvents.push_back(Make<Payloads::ActivityInteractionEvent>(eventPayload, _apiService->GetTimestamp()));
}

}  // namespace Ombrel::ActivityServices::V1::Core
