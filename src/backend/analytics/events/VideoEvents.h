/*
 * Declares the start of a video and its two possible ends, completion and cancelling. One
 * VideoInstanceId must be used for a start and its end, as it is what ties them together.
 */
#pragma once
#include "backend/analytics/IEvent.h"

// Watching a video.
namespace Ombrel::Core::Analytics::Events::Keldra::Video {

struct VideoStartEvent {
  static constexpr std::string_view EventType = "video.start";
  static void Describe(Host::Description<VideoStartEvent>& d);

  Text Id, InstanceId, RoundInstanceId, QuestionInstanceId, VideoInstanceId, VideoId, VideoName, VideoUrl;
  // An int without a stated unit; VideoPosition below is the same.
  int VideoDuration = 0;
};

struct VideoCompleteEvent {
  static constexpr std::string_view EventType = "video.complete";
  static void Describe(Host::Description<VideoCompleteEvent>& d);

  Text Id, InstanceId, RoundInstanceId, QuestionInstanceId, VideoInstanceId;
};

struct VideoCancelEvent {
  static constexpr std::string_view EventType = "video.cancel";
  static void Describe(Host::Description<VideoCancelEvent>& d);

  Text Id, InstanceId, RoundInstanceId, QuestionInstanceId, VideoInstanceId;
  int VideoPosition = 0;
  Text CancelReason;
};

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Video
