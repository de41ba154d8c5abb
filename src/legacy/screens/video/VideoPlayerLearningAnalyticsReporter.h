#pragma once
#include <cstdint>
#include <string>

#include "app/analytics/IVideoAnalyticsService.h"
#include "legacy/sdk/analytics/LearningAnalyticsReporterBase.h"

namespace Ombrel::Keldra::Reading::Videos {

// Reports the watching of a video: pauses and taps to the game's learning analytics; start, skip and end to the
// shell, if that has launched the game.
class VideoPlayerLearningAnalyticsReporter final : public LearningAnalyticsReporterBase {
 public:
  static void Describe(Host::Description<VideoPlayerLearningAnalyticsReporter>& d) {
    d.Bases<LearningAnalyticsReporterBase>();
  }

  void LogStartVideo(std::int64_t totalMilliseconds, const std::string& videoName, const std::string& videoUrl = "");
  void LogEndVideo();
  void LogTap(Host::Vector2 position, bool isInteractable, std::string objectName);

  void LogSystemEventVideoPause(std::int64_t elapsedSeconds);
  void LogSystemEventVideoUnPause(std::int64_t elapsedSeconds);  // without a pause before, its duration is 0
  void LogSystemEventVideoSkip(std::int64_t elapsedSeconds);

 private:
  StartInfo<LearningEvents::AnalyticsEvent> _videoPauseInfo;
  Host::Injected<Shell::IVideoAnalyticsService> _videoAnalyticsService;  // from the first start that the shell hears
};

using IVideoPlayerLearningAnalyticsReporter = VideoPlayerLearningAnalyticsReporter;

}  // namespace Ombrel::Keldra::Reading::Videos
