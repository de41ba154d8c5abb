/*
 * Sends the start, end and cancel of a play to the API and raises events as they are requested and
 * answered. The three share Send, which turns an Operation into a call with retries and settles
 * the promise that the caller got at once. An ordinary start notes the clock and the activity's
 * id, which a later end or cancel uses for the reward bar and the analytics. Analytics events
 * gather in one queue that the requests refer to, so what is queued between two attempts goes out
 * with the second.
 */
#include "legacy/web/activities/ReadingActivityService.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;
using namespace Ombrel::ApiServices;
using namespace Ombrel::ActivityServices::V1::Interfaces;

namespace Ombrel::Keldra::Reading::Activities {
namespace {

constexpr auto ErrorLogKey = "event_error", ResponseTokenKey = "request_token";

struct LastResponse : Facility {
  std::string Text;
};

// In its payload, or at its top if it has none.
std::string RequestTokenIn(const std::string& response) {
  // A text that has the key nowhere is not parsed at all.
  if (response.find(ResponseTokenKey) == response.npos) return "";
  try {
    auto json = ParseJson(response);
    auto& holder = json.contains("payload") ? json["payload"] : json;
    // A string or a list contains no key, so {"payload": "request_token"} gives no token. Neither
    // does an empty payload with a token beside it, as the payload is then the one place searched.
    return holder.contains(ResponseTokenKey) ? Read<std::string>(holder[ResponseTokenKey]) : "";
  } catch (const JsonError&) {
    // An HTML page that mentions the key ends here and counts as having no token, so the error
    // report still goes out.
    return "";
  }
}

}  // namespace

void ReadingActivityService::Describe(Description<ReadingActivityService>& d) {
  using Self = ReadingActivityService;
  d.Bases<ActivityServiceBase, IReadingActivityService, IActivityService>().Mark(
      Injects<&Self::_apiService, &Self::_logService, &Self::_analyticsService, &Self::_jsonService,
              &Self::_apiRetryHelper, &Self::_progressBarService>());
}

std::string& ReadingActivityService::LastWebResponse() { return The<LastResponse>().Text; }

auto ReadingActivityService::StartWithPacket(const TypeInfo& type, ReadingStart request) -> Started {
  // Kept past this call, since the end or cancel of the play names the same activity in its
  // analytics.
  _startActivityCID = request->ActivityId();
  _startActivityPageDetail = "reading keldra member::activities::games::" + _startActivityCID;
  request->BiAnalyticsPayload =
      _analyticsService->GetDefaultBiAnalyticsPayload(_startActivityCID, _startActivityPageDetail);
  return StartActivityAs(type, request);
}

auto ReadingActivityService::StartActivityAs(const TypeInfo& type, StartRequest request) -> Started {
  _inGameTime = The<Frames>().Time();
  // Cleared before the request goes out, so events recorded while the start is under way already
  // belong to the new play.
  ClearAnalytics();
  return SendStart(type, request);
}

auto ReadingActivityService::SendStart(const TypeInfo& type, StartRequest request) -> Started {
  auto result = Make<Promise<StartResponse>>();
  auto onSent = [=, this] { Raise(ActivityStartRequested(), request); };
  Send(_start, type, request.As<Object>(), result, onSent, [=, this](const Shared<Object>& payload) {
    auto response = payload.As<IActivityStartResponse<>>();
    _logService->Info("Activity successfully started.");
    // Raised before the promise resolves, so listeners of the event hear of the start before those
    // who wait for the result.
    Raise(ActivityStarted(), request, response);
    result->Resolve(response);
  });
  return result;
}

auto ReadingActivityService::EndWithPackets(const TypeInfo& type, ReadingEnd request) -> Ended {
  // Attached once for all attempts: the payload shares the queue, so with "cat" queued at first
  // and "dog" before the retry, the second post has both.
  AttachPackets(*request);
  return EndActivityAs(type, request);
}

auto ReadingActivityService::EndTutorial(const TypeInfo& type, ReadingEnd request) -> Ended {
  // Events queued during the tutorial thus outlast its end and go out with the next end or cancel
  // that attaches them.
  _shouldClearLogsInEndActivity = false;
  return EndActivityAs(type, request);
}

auto ReadingActivityService::EndActivityAs(const TypeInfo& type, EndRequest request) -> Ended {
  // Counted when the end is asked for, so further attempts add nothing and a failed end still
  // counts.
  AddPlayTime();
  auto result = Make<Promise<EndResponse>>();
  auto onSent = [=, this] { Raise(ActivityEndRequested(), request); };
  Send(_end, type, request.As<Object>(), result, onSent, [=, this](const Shared<Object>& payload) {
    auto response = payload.As<IActivityEndResponse>();
    _logService->Info("Activity successfully ended.");
    Raise(ActivityEnded(), request, response);
    // The exchange reads the flag and sets it back to true, so sparing the queue holds for one
    // successful end.
    if (std::exchange(_shouldClearLogsInEndActivity, true)) ClearAnalytics();
    result->Resolve(response);
  });
  return result;
}

auto ReadingActivityService::CancelWithPackets(const TypeInfo& type, ReadingEnd request) -> Ended {
  // A cancel does not pass through EndActivityAs, so it has to count the play time itself.
  AddPlayTime();
  AttachPackets(*request);
  auto result = Make<Promise<EndResponse>>();
  auto onSent = [=, this] { Raise(_cancelRequested, request); };
  Send(_cancel, type, request, result, onSent, [=, this](const Shared<Object>& payload) {
    auto response = payload.As<IActivityEndResponse>();
    _logService->Info("Activity successfully cancelled.");
    Raise(_cancelled, request, response);
    ClearAnalytics();
    result->Resolve(response);
    // The next successful end leaves the queue alone. With "c" recorded after a cancel, three ends
    // send "c", "c" and nothing.
    _shouldClearLogsInEndActivity = false;
  });
  return result;
}

auto ReadingActivityService::StartCheckpointAs(const TypeInfo&, CheckpointStart) -> Started {
  return Promise<StartResponse>::Resolved(nullptr);
}

auto ReadingActivityService::EndCheckpointAs(const TypeInfo&, CheckpointEnd) -> Ended {
  return Promise<EndResponse>::Resolved(nullptr);
}

// The call keeps the service, so its two callbacks may capture `this`.
void ReadingActivityService::Send(const Operation& operation, const TypeInfo& type, Shared<Object> request,
                                  IPromise<> result, std::function<void()> onSent,
                                  std::function<void(const Shared<Object>& payload)> onAnswer) {
  auto self = Shared(this);
  Attempts::Call call{.Prefix = operation.RetryPrefix, .Separator = " = "};
  // The lambda keeps the type's address, not a copy, so the TypeInfo has to outlive the last
  // attempt.
  call.Send = [=, key = operation.EndpointKey, type = &type] {
    return self->_apiService->RequestPayload(*type, ApiRequest::Post(key, request))->Then(self, onAnswer);
  };
  // Runs for each attempt, so a cancel that is sent twice raises its requested event twice. The
  // caller's promise is tied to the new attempt each time, so that a cancel reaches the one under
  // way.
  call.OnSent = [onSent, result](const IPromise<>& attempt) {
    onSent();
    PromiseRelay::PassCancel(result, attempt);
  };
  call.OnRetry = [self](const std::string& message) {
    self->_logService->Fatal(message);
    self->ReportError(ErrorSeverity::ERROR, message, "", {});
  };
  call.OnFinalFailure = [self, result, format = operation.ErrorFormat](const Error& error) {
    // A tutorial end that fails for good would otherwise leave its mark for a later end, which
    // would then keep the queue.
    self->_shouldClearLogsInEndActivity = true;
    self->_logService->FatalFormat(format, error.Text());
    self->ReportError(ErrorSeverity::ERROR, format, "", {});
    result->Fail(error);
  };
  operation.Attempts->Begin(_apiRetryHelper, call);
}

void ReadingActivityService::AttachPackets(Payloads::ReadingActivityEndRequest<>& request) const {
  request.AnalyticsPayload =
      _analyticsService->CreatePayloadWithEvents(_analyticsEvents, Analytics::Payloads::AnalyticsEventType::Game);
  request.BiAnalyticsPayload =
      _analyticsService->GetDefaultBiAnalyticsPayload(_startActivityCID, _startActivityPageDetail);
}

// Of a play that was started elsewhere, nobody here knows how long it took.
void ReadingActivityService::AddPlayTime() {
  if (_inGameTime) _progressBarService->AddPlayTime(static_cast<float>((The<Frames>().Time() - *_inGameTime).count()));
}

void ReadingActivityService::AddAnalyticsEvent(Shared<Analytics::Interfaces::IAnalyticsEvent> analyticsEvent) {
  // A null event is dropped without a word in the log.
  if (!analyticsEvent || !_analyticsService) return;
  // Overwrites whatever time the event had, and comes before the logging so that the log shows the
  // time that is sent.
  analyticsEvent->SetTime(_analyticsService->GetLocalUtcTimestampAsMilliseconds());
  _logService->InfoFormat("Added Analytics Event: {0}", _jsonService->Serialize(analyticsEvent));
  _analyticsEvents->push_back(analyticsEvent);
}

IPromise<Shared<IApiResponse<>>> ReadingActivityService::ReportError(ErrorSeverity severity, std::string message,
                                                                     std::string code, Payloads::ErrorTags tags) {
  // Has to come first, because the payload below copies the token that this may renew.
  ParseLastWebResponse();
  auto report = Make<Payloads::ReadingErrorLogRequest>();
  report->ErrorLogPayload = {severity, std::move(message), _lastAPITokenResponse, std::move(code), std::move(tags)};
  return _apiService->Request<IApiResponse<>>(ApiRequest::Post(ErrorLogKey, report))->Then(this, [this] {
    _logService->Info("Report error successful.");
  });
}

void ReadingActivityService::ParseLastWebResponse() {
  // Taking the text out means an answer is searched once. One without a token leaves the former
  // token in place for later reports.
  auto token = RequestTokenIn(std::exchange(LastWebResponse(), ""));
  if (!token.empty()) _lastAPITokenResponse = token;
}

}  // namespace Ombrel::Keldra::Reading::Activities
