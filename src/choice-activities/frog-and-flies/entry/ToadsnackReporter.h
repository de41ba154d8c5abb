#pragma once
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "choice-activities/frog-and-flies/game/ToadsnackGame.h"

namespace Ombrel::Toadsnack {

// Tells analytics of the game's rounds, questions, answers and taps. Every confirmed answer is one score.
class ToadsnackReporter final : public Host::Object {
 public:
  ToadsnackReporter(Host::Injected<Shell::IKeldraActivityAnalyticsService> activityAnalytics,
                    Host::Injected<Shell::IKeldraApplicationAnalyticsService> applicationAnalytics,
                    Host::Shared<ToadsnackCoreModel> model);

  void Follow(ToadsnackGame& game, ToadsnackUiController& controls);
  void DispatchActivityStartAnalyticsEvent();
  void FallSilent() { _isSilent = true; }  // the game may run on after the activity is over

 private:
  void DispatchRoundStartAnalyticsEvent();
  void DispatchRoundEndAnalyticsEvent();
  void DispatchQuestionStartAnalyticsEvent();
  void DispatchQuestionEndAnalyticsEvent();
  void DispatchEventsFromFeedback(bool wasCorrect);
  void DispatchElementClickedAnalytics(std::string elementName);

  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalytics;
  Host::Injected<Shell::IKeldraApplicationAnalyticsService> _applicationAnalytics;
  Host::Shared<ToadsnackCoreModel> _model;
  bool _isSilent = false;
};

}  // namespace Ombrel::Toadsnack
