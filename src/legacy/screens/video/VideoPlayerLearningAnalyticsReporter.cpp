/*
 * Sends what happens to a video down two paths: pauses, resumes and taps go to the learning
 * analytics, while start, end and skip go to the shell's video analytics. The shell's service is
 * looked up when a start is logged and kept from then on, so an end or skip before any reported
 * start is dropped. A pause leaves its start info behind for the next unpause to measure from.
 */
#include "legacy/screens/video/VideoPlayerLearningAnalyticsReporter.h"

#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Videos {

using LearningEvents::AnalyticsEvent;

static constexpr auto VideoSkipCancelReason = "player_skip";

void VideoPlayerLearningAnalyticsReporter::LogStartVideo(std::int64_t totalMilliseconds, const std::string& videoName,
                                                         const std::string& videoUrl) {
  auto& shell = The<ShellContainer>();
  if (shell.StateData().empty()) return;
  _videoAnalyticsService = shell.Resolve<Shell::IVideoAnalyticsService>();
  // The name doubles as the id, and the division drops the fraction: 4600 ms is sent as 4.
  _videoAnalyticsService->DispatchVideoStartAnalyticsEvent(videoName, videoName, videoUrl, totalMilliseconds / 1000);
}

void VideoPlayerLearningAnalyticsReporter::LogEndVideo() {
  if (_videoAnalyticsService) _videoAnalyticsService->DispatchVideoCompleteEvent();
}

void VideoPlayerLearningAnalyticsReporter::LogSystemEventVideoSkip(std::int64_t elapsedSeconds) {
  if (_videoAnalyticsService) _videoAnalyticsService->DispatchVideoCancelEvent(elapsedSeconds, VideoSkipCancelReason);
}

void VideoPlayerLearningAnalyticsReporter::LogTap(Vector2 position, bool isInteractable, std::string objectName) {
  _learningAnalyticsService->LogTap(position, isInteractable, std::move(objectName));
}

void VideoPlayerLearningAnalyticsReporter::LogSystemEventVideoPause(std::int64_t elapsedSeconds) {
  auto pause = Make<AnalyticsEvent>("SystemEvent_VideoPause");
  _videoPauseInfo = StartedNow(pause);
  pause->AddField("video_time_elapsed", elapsedSeconds);
  _learningAnalyticsService->AddAnalyticsEvent(pause);
}

void VideoPlayerLearningAnalyticsReporter::LogSystemEventVideoUnPause(std::int64_t elapsedSeconds) {
  auto unpause = Make<AnalyticsEvent>("SystemEvent_VideoUnpause");
  // The exchange empties the pause info, so each pause is measured once.
  unpause->AddField("duration", GetDurationFromTuple(std::exchange(_videoPauseInfo, {})));
  unpause->AddField("video_time_elapsed", elapsedSeconds);
  _learningAnalyticsService->AddAnalyticsEvent(unpause);
}

}  // namespace Ombrel::Keldra::Reading::Videos
