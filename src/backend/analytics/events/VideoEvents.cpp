/*
 * Gives the video events their reported keys. The start event describes the video in full, and the
 * later two refer back to it by video_instance_id.
 */
#include "backend/analytics/events/VideoEvents.h"

namespace Ombrel::Core::Analytics::Events::Keldra::Video {

void VideoStartEvent::Describe(Host::Description<VideoStartEvent>& d) {
  // A video can play outside a round or question, so both of those ids are left out when null.
  // With only Id and InstanceId set, "activity_id" and "activity_instance_id" remain to place it.
  d.Field("activity_id", &VideoStartEvent::Id)
      .Field("activity_instance_id", &VideoStartEvent::InstanceId)
      .Field("round_instance_id", &VideoStartEvent::RoundInstanceId)
      .OmittedWhenNull()
      .Field("question_instance_id", &VideoStartEvent::QuestionInstanceId)
      .OmittedWhenNull()
      .Field("video_instance_id", &VideoStartEvent::VideoInstanceId)
      .Field("video_id", &VideoStartEvent::VideoId)
      .Field("video_name", &VideoStartEvent::VideoName)
      .Field("video_url", &VideoStartEvent::VideoUrl)
      .Field("video_duration", &VideoStartEvent::VideoDuration);
}

// Leaves out name, URL and duration, which have to be taken from the start event.
void VideoCompleteEvent::Describe(Host::Description<VideoCompleteEvent>& d) {
  d.Field("activity_id", &VideoCompleteEvent::Id)
      .Field("activity_instance_id", &VideoCompleteEvent::InstanceId)
      .Field("round_instance_id", &VideoCompleteEvent::RoundInstanceId)
      .OmittedWhenNull()
      .Field("question_instance_id", &VideoCompleteEvent::QuestionInstanceId)
      .OmittedWhenNull()
      .Field("video_instance_id", &VideoCompleteEvent::VideoInstanceId);
}

// The position can be set against "video_duration" of the start event to see how much was watched,
// provided that callers give both in the same unit.
void VideoCancelEvent::Describe(Host::Description<VideoCancelEvent>& d) {
  d.Field("activity_id", &VideoCancelEvent::Id)
      .Field("activity_instance_id", &VideoCancelEvent::InstanceId)
      .Field("round_instance_id", &VideoCancelEvent::RoundInstanceId)
      .OmittedWhenNull()
      .Field("question_instance_id", &VideoCancelEvent::QuestionInstanceId)
      .OmittedWhenNull()
      .Field("video_instance_id", &VideoCancelEvent::VideoInstanceId)
      .Field("video_position", &VideoCancelEvent::VideoPosition)
      .Field("cancel_reason", &VideoCancelEvent::CancelReason);
}

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Video
