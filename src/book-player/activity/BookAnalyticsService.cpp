#include "book-player/activity/BookAnalyticsService.h"

#include "app/analytics/AnalyticsConstants.h"
#include "backend/analytics/events/ActivityEvents.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using Shell::ActivityAnalyticsConstants;
namespace Events = Core::Analytics::Events::Keldra::Activity;

void BookAnalyticsService::Describe(Description<BookAnalyticsService>& d) {
  using Self = BookAnalyticsService;
  d.Inject(&Self::_activityAnalytics, &Self::_videoAnalytics, &Self::_analyticsClient);
}

void BookAnalyticsService::StartActivity(const std::string& activityId, const std::string& mode,
                                         const std::string& moduleId, const std::string& nodeId,
                                         const Json& adaptiveProcessData) {
  _activityAnalytics->DispatchActivityStartAnalyticsEvent(activityId, mode, moduleId, nodeId,
                                                          ActivityAnalyticsConstants::LaunchContextRecommendationList,
                                                          "", adaptiveProcessData);
}

void BookAnalyticsService::EndActivity() {
  _activityAnalytics->DispatchActivityCompleteAnalyticsEvent();
  _roundIndexTrackerForAnalytics = _questionIndexTrackerForAnalytics = 0;
}

void BookAnalyticsService::CancelActivity(const std::string& reason) {
  _activityAnalytics->DispatchActivityCancelAnalyticsEvent(reason);
}

void BookAnalyticsService::StartRound() {
  _activityAnalytics->DispatchRoundStartAnalyticsEvent(_roundIndexTrackerForAnalytics++,
                                                       ActivityAnalyticsConstants::RoundTypeReview, "");
  _questionIndexTrackerForAnalytics = 0;
}

void BookAnalyticsService::EndRound() {
  _activityAnalytics->DispatchRoundEndAnalyticsEvent();
  _questionIndexTrackerForAnalytics = 0;
}

void BookAnalyticsService::StartQuiz(const std::string& quizName) {
  _activityAnalytics->DispatchQuestionStartAnalyticsEvent(_questionIndexTrackerForAnalytics++, "book_quiz_" + quizName,
                                                          "", "", "", {});
}

// Every attempt after the first has had a hint.
void BookAnalyticsService::ScoreQuiz(int score, int attemptIndex) {
  _activityAnalytics->DispatchActivityScoringAnalyticsEvent(attemptIndex, score, "", attemptIndex);
}

void BookAnalyticsService::EndQuiz() { _activityAnalytics->DispatchQuestionEndAnalyticsEvent(); }

template <class PageEvent>
void BookAnalyticsService::LogPageEvent(int pageNumber) {
  auto activity = _activityAnalytics->GetActivityData();
  _analyticsClient->LogEvent(PageEvent{
      .Id = activity->Id, .InstanceId = activity->InstanceIdGenerator->ActivityInstanceId(), .PageNumber = pageNumber});
}

void BookAnalyticsService::PageTurnStart(int pageNumber) { LogPageEvent<Events::ActivityPageStartEvent>(pageNumber); }
void BookAnalyticsService::PageTurnEnd(int pageNumber) { LogPageEvent<Events::ActivityPageEndEvent>(pageNumber); }

void BookAnalyticsService::VideoStart(const std::string& videoId, const std::string& videoName,
                                      const std::string& videoUrl, int duration) {
  _videoAnalytics->DispatchVideoStartAnalyticsEvent(videoId, videoName, videoUrl, duration);
}

void BookAnalyticsService::VideoComplete() { _videoAnalytics->DispatchVideoCompleteEvent(); }

void BookAnalyticsService::VideoCancel(int videoPosition) {
  _videoAnalytics->DispatchVideoCancelEvent(videoPosition, Shell::VideoAnalyticsConstants::CancelReasonPlayerSkip);
}

}  // namespace Ombrel::TemplatesBookPlayer
