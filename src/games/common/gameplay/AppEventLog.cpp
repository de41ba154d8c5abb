/*
 * Turns the app's pause and focus changes into analytics events, each end carrying the time since
 * its start, while the kind chosen at construction decides the form and the receiving service.
 */
#include "games/common/gameplay/AppEventLog.h"

using namespace Host;

namespace Ombrel::Games::Common {

using namespace LearningEvents;

void AppEventLog::OnPause(bool isPaused) {
  if (_kind == AppEvents::FocusOnly) return;
  if (isPaused) {
    _pauseTime = StartedNow(Make<ActivityPauseEvent>());
    Add(_pauseTime.Item1);
  } else {
    // The exchange empties the stored start as it is read, so a later end can't be measured from
    // the same start.
    Add(Make<ActivityUnpauseEvent>(static_cast<float>(MillisecondsSince(std::exchange(_pauseTime, {})))));
  }
}

void AppEventLog::OnFocus(bool hasFocus) {
  if (_kind == AppEvents::FocusOnly) {
    _analytics->LogFocus(hasFocus);
  } else if (hasFocus) {
    Add(Make<ResumeFromBackgroundEvent>(MillisecondsSince(std::exchange(_backgroundTime, {}))));
  } else {
    _backgroundTime = StartedNow(Make<GoToBackgroundEvent>());
    Add(_backgroundTime.Item1);
  }
}

void AppEventLog::Add(Shared<AnalyticsEvent> analyticsEvent) {
  if (_kind == AppEvents::TimedToActivityService)
    _activityService->AddAnalyticsEvent(analyticsEvent);
  else
    _analytics->AddAnalyticsEvent(analyticsEvent);
}

}  // namespace Ombrel::Games::Common
