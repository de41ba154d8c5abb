/*
 * Declares the service that reports a video's start and its end, with the state that links the
 * two. The activity service supplies the ids and the analytics client takes the finished events.
 * Between start and end the object remembers one viewing at a time, so a new start replaces the
 * one before it.
 */
#pragma once
#include <optional>

#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/analytics/IVideoAnalyticsService.h"
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::Shell {

// Ties a video's events to the activity that it began in, and to the round and question of the moment.
class VideoAnalyticsService final : public Host::Object, public virtual IVideoAnalyticsService {
 public:
  static void Describe(Host::Description<VideoAnalyticsService>& d);

  void DispatchVideoStartAnalyticsEvent(const std::string& videoId, const std::string& videoName,
                                        const std::string& videoUrl, int videoDuration) override;
  void DispatchVideoCompleteEvent() override;
  void DispatchVideoCancelEvent(int videoPosition, const std::string& cancelReason) override;

 private:
  template <class Record>
  Record OfVideo() const;
  // Gives no record when no video is open. Otherwise it closes the video, so call it once for each
  // ending.
  template <class Record>
  std::optional<Record> EndVideo();

  Host::Injected<IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Injected<Core::Analytics::Client::AnalyticsClient> _analyticsClient;
  Host::Shared<PersistentActivityData> _persistentActivityData;
  Host::Shared<PersistentRoundData> _persistentRoundData;
  // Empty while no video is open.
  std::string _videoInstanceId;
};

}  // namespace Ombrel::Shell
