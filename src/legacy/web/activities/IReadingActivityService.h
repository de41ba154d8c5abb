#pragma once
#include "legacy/framework/contracts/IActivityService.h"
#include "legacy/web/activities/payloads/ReadingRequests.h"
#include "legacy/web/api/ApiResponse.h"

namespace Ombrel::Keldra::Reading::Activities {

using Payloads::ErrorSeverity;

// The games' way to the platform: starts, ends and cancels, the analytics events that travel with the last two,
// and the error log. A caller names the class T that the answer is read as.
class IReadingActivityService : public virtual ActivityServices::V1::Interfaces::IActivityService {
 public:
  using ReadingStart = Host::Shared<Payloads::ReadingActivityStartRequest>;
  using ReadingEnd = Host::Shared<Payloads::ReadingActivityEndRequest<>>;
  using Started = IPromise<Host::Shared<ActivityServices::V1::Interfaces::IActivityStartResponse<>>>;
  using Ended = IPromise<Host::Shared<ActivityServices::V1::Interfaces::IActivityEndResponse>>;
  template <class Args>
  using CancelEvent = ActivityServices::V1::Events::ActivityEvent<Args>;

  virtual CancelEvent<ActivityServices::V1::Events::ActivityEndRequestedEventArgs>& ActivityCancelRequested() = 0;
  virtual CancelEvent<ActivityServices::V1::Events::ActivityEndedEventArgs>& ActivityCancelled() = 0;

  // Nobody needs to wait for it: a report that fails is dropped.
  virtual IPromise<Host::Shared<ApiServices::IApiResponse<>>> ReportError(ErrorSeverity severity, std::string message,
                                                                          std::string code = "",
                                                                          Payloads::ErrorTags tags = {}) = 0;

  virtual void AddAnalyticsEvent(Host::Shared<Analytics::Interfaces::IAnalyticsEvent> analyticsEvent) = 0;
  virtual void ClearAnalytics() = 0;
  // Sends nothing, and stays pending: the events leave the device with the end or the cancel.
  virtual IPromise<> FlushAnalyticsEvents(Analytics::Payloads::AnalyticsEventType type) = 0;

  // With the reading app's own requests, these add the analytics packets.
  using IActivityService::StartActivity, IActivityService::EndActivity;
  template <class T>
  IPromise<Host::Shared<T>> StartActivity(ReadingStart request) {
    return Narrowed<T>(StartWithPacket(Host::TypeInfo::Of<T>(), request));
  }
  template <class T, class Scoring>
  IPromise<Host::Shared<T>> EndActivity(Host::Shared<Payloads::ReadingActivityEndRequest<Scoring>> request) {
    return Narrowed<T>(EndWithPackets(Host::TypeInfo::Of<T>(), request));
  }
  template <class T>
  IPromise<Host::Shared<T>> CancelActivity(ReadingEnd request) {
    return Narrowed<T>(CancelWithPackets(Host::TypeInfo::Of<T>(), request));
  }

  // Of the first-time tutorial: no packets are added, and the queue of events stays.
  template <class T>
  IPromise<Host::Shared<T>> StartFTUE(ReadingStart request) {
    return Narrowed<T>(StartTutorial(Host::TypeInfo::Of<T>(), request));
  }
  template <class T>
  IPromise<Host::Shared<T>> EndFTUE(ReadingEnd request) {
    return Narrowed<T>(EndTutorial(Host::TypeInfo::Of<T>(), request));
  }

 protected:
  virtual Started StartWithPacket(const Host::TypeInfo& type, ReadingStart request) = 0;
  virtual Ended EndWithPackets(const Host::TypeInfo& type, ReadingEnd request) = 0;
  virtual Ended CancelWithPackets(const Host::TypeInfo& type, ReadingEnd request) = 0;
  virtual Started StartTutorial(const Host::TypeInfo& type, ReadingStart request) = 0;
  virtual Ended EndTutorial(const Host::TypeInfo& type, ReadingEnd request) = 0;
};

}  // namespace Ombrel::Keldra::Reading::Activities
