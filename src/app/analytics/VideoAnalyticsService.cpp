/*
 * Sends the analytics events of one video viewing: a start, then either a completion or a
 * cancellation. The start takes hold of the current activity data and makes a fresh video instance
 * id, which the closing event repeats so that the two can be matched. A non-empty id marks a
 * viewing as open, and closing it clears the id. Both closing calls go through the same helper, so
 * they share one check.
 */
#include "app/analytics/VideoAnalyticsService.h"

#include "backend/analytics/events/VideoEvents.h"

namespace Ombrel::Shell {

using namespace Host;

using namespace Core::Analytics::Events::Keldra::Video;

void VideoAnalyticsService::Describe(Description<VideoAnalyticsService>& d) {
  d.Bases<IVideoAnalyticsService>();
  d.Inject(&VideoAnalyticsService::_activityAnalyticsService, &VideoAnalyticsService::_analyticsClient);
}

template <class Record>
Record VideoAnalyticsService::OfVideo() const {
  // The activity id comes from the data held since the start, whereas the instance ids are read
  // from the generator at each call. Call it only after a start has set the activity data.
  auto ids = _activityAnalyticsService->GetInstanceIdGenerator();
  return {.Id = _persistentActivityData->Id,
          .InstanceId = ids->ActivityInstanceId(),
          .RoundInstanceId = ids->RoundInstanceIdIfAny(),
          .QuestionInstanceId = ids->QuestionInstanceIdIfAny(),
          .VideoInstanceId = _videoInstanceId};
}

template <class Record>
std::optional<Record> VideoAnalyticsService::EndVideo() {
  if (_videoInstanceId.empty()) {
    Log::Error("Video Start event was never sent!");
    return std::nullopt;
  }
  // The record takes the video instance id, so it must be built before the id is cleared. Once
  // cleared, a second completion or cancellation logs the error and sends nothing.
  auto record = OfVideo<Record>();
  _videoInstanceId.clear();
  return record;
}

void VideoAnalyticsService::DispatchVideoStartAnalyticsEvent(const std::string& videoId, const std::string& videoName,
                                                             const std::string& videoUrl, int videoDuration) {
  _persistentActivityData = _activityAnalyticsService->GetActivityData();
  _persistentRoundData = _activityAnalyticsService->GetRoundData();
  // Both this and the activity data must be set before the record below is built from them.
  _videoInstanceId = InstanceIdGenerator::GenerateNewInstanceId();

  auto start = OfVideo<VideoStartEvent>();
  start.VideoId = videoId;
  start.VideoName = videoName;
  start.VideoUrl = videoUrl;
  start.VideoDuration = videoDuration;
  _analyticsClient->LogEvent(start);
}

void VideoAnalyticsService::DispatchVideoCompleteEvent() {
  if (auto completion = EndVideo<VideoCompleteEvent>()) _analyticsClient->LogEvent(*completion);
}

void VideoAnalyticsService::DispatchVideoCancelEvent(int videoPosition, const std::string& cancelReason) {
  auto cancel = EndVideo<VideoCancelEvent>();
  if (!cancel) return;
  cancel->VideoPosition = videoPosition;
  cancel->CancelReason = cancelReason;
  _analyticsClient->LogEvent(*cancel);
}

}  // namespace Ombrel::Shell
