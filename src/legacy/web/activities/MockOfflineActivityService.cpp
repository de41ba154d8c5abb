/*
 * Plays the activity service without a server: starts and ends are answered with made-up responses
 * in promises that are already resolved. Started and Ended build the response, and Answer checks
 * it against the class the caller wants. Interaction events are queued and go into the next end
 * request. Only the two requested events are raised, so nothing that waits for the started or
 * ended event will hear from this service.
 */
#include "legacy/web/activities/MockOfflineActivityService.h"

#include "host/frame/WallClock.h"
#include "legacy/web/activities/payloads/ActivityRequests.h"
#include "legacy/web/activities/payloads/ActivityResponses.h"

using namespace Host;
using namespace Ombrel::ActivityServices::V1::Interfaces;
using namespace Ombrel::ActivityServices::V1::Payloads;

namespace Ombrel::Keldra::Reading::Activities::Mock {

template <class Interface, class Response>
static IPromise<Shared<Interface>> Answer(const Shared<Response>& response, const TypeInfo& wanted) {
  // The response's class is fixed, so a caller that asks for a more special one gets an exception
  // at once.
  if (!wanted.IsInstance(*response))
    throw InvalidCastException(Format("A {0} is no {1}", TypeInfo::Of<Response>().Name, wanted.Name));
  return Promise<Shared<Interface>>::Resolved(response);
}

// The play's id is the beginning of the time of day: "1:05" or "10:3".
static IPromise<Shared<IActivityStartResponse<>>> Started(const std::string& activityId, WallClock::Moment now,
                                                          const TypeInfo& wanted) {
  auto label = "CID-" + activityId;
  auto info = Make<DescriptiveDataServices::V1::Payloads::ActivityInfo>();
  info->SetType("Game");
  info->SetId(label);
  info->SetName(label);
  info->SetLabel(label);

  // Taking off the start of the day leaves the time since midnight.
  std::chrono::hh_mm_ss time(now - std::chrono::floor<std::chrono::days>(now));
  // The hour is on a 12-hour clock without a leading zero, the minutes have two digits: 13:05
  // gives "1:05", and midnight gives "12:00".
  auto shortTime = Format("{0}:{1:02}", std::chrono::make12(time.hours()).count(), time.minutes().count());
  auto response = Make<ActivityStartResponse<>>();
  response->SetActivityInfo(info);
  response->SetActivityInstanceId(shortTime.substr(0, 4));
  return Answer<IActivityStartResponse<>>(response, wanted);
}

static IPromise<Shared<IActivityEndResponse>> Ended(const TypeInfo& wanted) {
  return Answer<IActivityEndResponse>(Make<ActivityEndResponse>(), wanted);
}

// Tenths of a microsecond since 1601.
static std::int64_t FileTimeNow() {
  using namespace std::chrono;
  // The factor turns the clock's milliseconds into tenths of a microsecond.
  return (The<WallClock>().Now() - sys_days(1601y / January / 1)).count() * 10'000;
}

auto MockOfflineActivityService::StartActivityAs(const TypeInfo& type, StartRequest request)
    -> IPromise<StartResponse> {
  // Built before the event is raised, so a wrong type throws before a listener hears of the start.
  auto answer = Started(request->ActivityId(), The<WallClock>().Now(), type);
  Raise(ActivityStartRequested(), request);
  return answer;
}

auto MockOfflineActivityService::EndActivityAs(const TypeInfo& type, EndRequest request) -> IPromise<EndResponse> {
  // Replaces whatever log the request had, where the online service adds to it.
  request->SetActivityInstanceLog(std::exchange(_interactionEvents, {}));
  auto answer = Ended(type);
  Raise(ActivityEndRequested(), request);
  return answer;
}

auto MockOfflineActivityService::StartCheckpointAs(const TypeInfo& type, CheckpointStart request)
    -> IPromise<StartResponse> {
  // Checkpoints take local time for the id, while StartActivityAs takes the clock's Now; the two
  // differ by the local offset.
  return Started(request->ActivityId(), The<WallClock>().LocalNow(), type);
}

auto MockOfflineActivityService::EndCheckpointAs(const TypeInfo& type, CheckpointEnd) -> IPromise<EndResponse> {
  return Ended(type);
}

void MockOfflineActivityService::AddInteractionEvent(Shared<Object> eventPayload) {
  _interactionEvents.push_back(Make<ActivityInteractionEvent>(eventPayload, FileTimeNow()));
}

}  // namespace Ombrel::Keldra::Reading::Activities::Mock
