#pragma once
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/analytics/IVideoAnalyticsService.h"
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::TemplatesBookPlayer {

// The book's one door to analytics. Each question of a quiz is a round; rounds are numbered through the whole book,
// and the questions that are reported inside a round from 0.
class BookAnalyticsService final : public Host::Object {
 public:
  static void Describe(Host::Description<BookAnalyticsService>& d);

  void StartActivity(const std::string& activityId, const std::string& mode, const std::string& moduleId,
                     const std::string& nodeId, const Host::Json& adaptiveProcessData);
  void EndActivity();
  void CancelActivity(const std::string& reason);

  void StartRound();
  void EndRound();
  void StartQuiz(const std::string& quizName);
  void ScoreQuiz(int score, int attemptIndex);
  void EndQuiz();

  void PageTurnStart(int pageNumber);
  void PageTurnEnd(int pageNumber);

  void VideoStart(const std::string& videoId, const std::string& videoName, const std::string& videoUrl, int duration);
  void VideoComplete();
  void VideoCancel(int videoPosition);

 private:
  template <class PageEvent>
  void LogPageEvent(int pageNumber);

  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalytics;
  Host::Injected<Shell::IVideoAnalyticsService> _videoAnalytics;
  Host::Injected<Core::Analytics::Client::AnalyticsClient> _analyticsClient;
  int _roundIndexTrackerForAnalytics = 0, _questionIndexTrackerForAnalytics = 0;
};

}  // namespace Ombrel::TemplatesBookPlayer
