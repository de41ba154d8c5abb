#pragma once
#include <string>

namespace Ombrel::Shell {

// Reports the watching of one video at a time: its start, then its completion or cancellation.
class IVideoAnalyticsService {
 public:
  virtual ~IVideoAnalyticsService() = default;

  virtual void DispatchVideoStartAnalyticsEvent(const std::string& videoId, const std::string& videoName,
                                                const std::string& videoUrl, int videoDuration) = 0;
  virtual void DispatchVideoCompleteEvent() = 0;
  virtual void DispatchVideoCancelEvent(int videoPosition, const std::string& cancelReason) = 0;
};

}  // namespace Ombrel::Shell
