#pragma once
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Games::Common {

enum class AppEvents {
  FocusOnly,                // through `LogFocus` of learning analytics
  TimedToActivityService,   // pauses too, each end with its duration
  TimedToLearningAnalytics  // the same, which the shell hears of as well
};

// Tells a game's analytics when the app is paused or loses the focus, and when that is over.
class AppEventLog {
 public:
  AppEventLog(AppEvents kind, Host::Injected<ILearningAnalyticsService> analytics,
              Host::Injected<IReadingActivityService> activityService)
      : _kind(kind), _analytics(std::move(analytics)), _activityService(std::move(activityService)) {}

  void OnPause(bool isPaused);
  void OnFocus(bool hasFocus);

 private:
  void Add(Host::Shared<LearningEvents::AnalyticsEvent> analyticsEvent);

  AppEvents _kind;
  Host::Injected<ILearningAnalyticsService> _analytics;
  Host::Injected<IReadingActivityService> _activityService;
  StartInfo<LearningEvents::ActivityPauseEvent> _pauseTime;
  StartInfo<LearningEvents::GoToBackgroundEvent> _backgroundTime;
};

}  // namespace Ombrel::Games::Common
