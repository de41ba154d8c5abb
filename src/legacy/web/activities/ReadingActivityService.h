/*
 * Ties the calls of the activity base class and of the reading interface to three web operations
 * with their own endpoints and retries. The overrides for start, end and cancel prepare their
 * request and meet in Send. They share the event queue, the flag that spares it, and the clock and
 * texts of the last ordinary start. An end or cancel without such a start still works, but adds no
 * play time and has empty texts for its activity.
 */
#pragma once
#include "legacy/web/activities/ActivityServiceBase.h"
#include "legacy/web/activities/IReadingActivityService.h"
#include "legacy/web/activities/ProgressBarService.h"
#include "legacy/web/analytics/AnalyticsService.h"
#include "legacy/web/api/ApiService.h"
#include "legacy/web/api/Attempts.h"

namespace Ombrel::Keldra::Reading::Activities {

// The reading app's client of the activity endpoints. It sends a failed start, end or cancel again, each time with
// the events that are queued by then, and reports every failure. Checkpoints and data are answered at once, with
// nothing.
class ReadingActivityService final : public ActivityServices::V1::Core::ActivityServiceBase,
                                     public virtual IReadingActivityService {
 public:
  static void Describe(Host::Description<ReadingActivityService>& d);
  // Static and writable, so that whoever receives an answer can leave its body here without having
  // the service.
  static std::string& LastWebResponse();  // the body of the run's last answer, until an error report takes it

  Event<ActivityServices::V1::Events::ActivityEndRequestedEventArgs>& ActivityCancelRequested() override {
    return _cancelRequested;
  }
  Event<ActivityServices::V1::Events::ActivityEndedEventArgs>& ActivityCancelled() override { return _cancelled; }

  IPromise<Host::Shared<ApiServices::IApiResponse<>>> ReportError(ErrorSeverity severity, std::string message,
                                                                  std::string code, Payloads::ErrorTags tags) override;

  void AddAnalyticsEvent(Host::Shared<Analytics::Interfaces::IAnalyticsEvent> analyticsEvent) override;
  // Empties the shared vector in place, so a request that is still being retried goes on without
  // the cleared events.
  void ClearAnalytics() override { _analyticsEvents->clear(); }
  // Nothing settles this new promise, so it stays pending and must not be waited for. The queue is
  // not touched.
  IPromise<> FlushAnalyticsEvents(Analytics::Payloads::AnalyticsEventType) override { return Host::Make<Promise<>>(); }

  IPromise<> SetData(SetDataRequest) override { return Promise<>::Resolved(); }
  void AddInteractionEvent(Host::Shared<Host::Object>) override {}

 private:
  // One kind of call.
  struct Operation {
    // The prefix opens the message of a failed attempt, as in "Start Activity attempt 2 out of 3
    // failed."; {0} in the format takes the error's text.
    std::string EndpointKey, RetryPrefix, ErrorFormat;
    // Made anew for each Operation, so starts, ends and cancels do not share one.
    Host::Shared<Reading::Attempts> Attempts = Host::Make<Reading::Attempts>();
  };

  IPromise<StartResponse> StartActivityAs(const Host::TypeInfo& type, StartRequest request) override;
  IPromise<EndResponse> EndActivityAs(const Host::TypeInfo& type, EndRequest request) override;
  IPromise<StartResponse> StartCheckpointAs(const Host::TypeInfo& type, CheckpointStart request) override;
  IPromise<EndResponse> EndCheckpointAs(const Host::TypeInfo& type, CheckpointEnd request) override;
  Started StartWithPacket(const Host::TypeInfo& type, ReadingStart request) override;
  Ended EndWithPackets(const Host::TypeInfo& type, ReadingEnd request) override;
  Ended CancelWithPackets(const Host::TypeInfo& type, ReadingEnd request) override;
  // Goes past the steps of an ordinary start: the queue, the clock and the activity's texts stay
  // as they were.
  Started StartTutorial(const Host::TypeInfo& type, ReadingStart request) override { return SendStart(type, request); }
  Ended EndTutorial(const Host::TypeInfo& type, ReadingEnd request) override;

  Started SendStart(const Host::TypeInfo& type, StartRequest request);
  // The result is settled from two sides: onAnswer has to resolve it, while Send itself fails it
  // after the last attempt.
  void Send(const Operation& operation, const Host::TypeInfo& type, Host::Shared<Host::Object> request,
            IPromise<> result, std::function<void()> onSent,
            std::function<void(const Host::Shared<Host::Object>& payload)> onAnswer);
  void AttachPackets(Payloads::ReadingActivityEndRequest<>& request) const;
  void AddPlayTime();
  void ParseLastWebResponse();

  Host::Injected<ApiServices::IApiService> _apiService;
  Host::Injected<ApiServices::IApiService::ILogService> _logService;
  Host::Injected<Analytics::Interfaces::IAnalyticsService> _analyticsService;
  Host::Injected<ApiServices::IApiService::IJsonService> _jsonService;
  Host::Injected<IApiRetryRequestHelper> _apiRetryHelper;
  Host::Injected<IProgressBarService> _progressBarService;

  Operation _start{"user_start_activity", "Start Activity attempt ", "Activity Start failed. Exception: {0}"};
  Operation _end{"user_end_activity", "End Activity attempt ", "Activity End failed. Exception: {0}"};
  Operation _cancel{"user_cancel_activity", "Activity Cacnel attempt ", "Activity Cancel failed. Exception: {0}"};
  Event<ActivityServices::V1::Events::ActivityEndRequestedEventArgs> _cancelRequested;
  Event<ActivityServices::V1::Events::ActivityEndedEventArgs> _cancelled;

  // The pointer is const because payloads hold the same vector; with another one in its place they
  // would miss events added later.
  const std::shared_ptr<Analytics::Payloads::AnalyticsEvents> _analyticsEvents =
      std::make_shared<Analytics::Payloads::AnalyticsEvents>();
  // False makes the next successful end keep the queue. A tutorial end and a successful cancel set
  // it so; that next end, or a call that fails for good, sets it back.
  bool _shouldClearLogsInEndActivity = true;
  // Outlasts answers without a token, so a report may name the token of an earlier one.
  std::string _lastAPITokenResponse;
  std::string _startActivityCID, _startActivityPageDetail;
  std::optional<Host::Duration> _inGameTime;  // the host's clock at the last start
};

}  // namespace Ombrel::Keldra::Reading::Activities
