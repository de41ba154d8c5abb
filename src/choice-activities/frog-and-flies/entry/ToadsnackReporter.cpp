/*
 * Turns what happens in the game into analytics events. Follow subscribes to the game and the
 * controls, and each handler reads the round, question or attempt from the shared model at the
 * moment it is called, so the game has to raise its events while the model still stands at what
 * they are about. Once the reporter has been silenced, these handlers send nothing, even if the
 * game plays on.
 */
#include "choice-activities/frog-and-flies/entry/ToadsnackReporter.h"

#include "app/analytics/AnalyticsConstants.h"

namespace Ombrel::Toadsnack {
using namespace Host;
using Shell::ActivityAnalyticsConstants;

// The container supplies the two services, while the model is passed in by whoever creates the
// reporter, so that both look at the same state.
ToadsnackReporter::ToadsnackReporter(Injected<Shell::IKeldraActivityAnalyticsService> activityAnalytics,
                                     Injected<Shell::IKeldraApplicationAnalyticsService> applicationAnalytics,
                                     Shared<ToadsnackCoreModel> model)
    : _activityAnalytics(std::move(activityAnalytics)),
      _applicationAnalytics(std::move(applicationAnalytics)),
      _model(std::move(model)) {}

void ToadsnackReporter::Follow(ToadsnackGame& game, ToadsnackUiController& controls) {
  using Self = ToadsnackReporter;
  game.OnRoundStarted.Add({this, &Self::DispatchRoundStartAnalyticsEvent});
  game.OnRoundEnded.Add({this, &Self::DispatchRoundEndAnalyticsEvent});
  game.OnQuestionStarted.Add({this, &Self::DispatchQuestionStartAnalyticsEvent});
  game.OnQuestionEnded.Add({this, &Self::DispatchQuestionEndAnalyticsEvent});
  game.OnPlayerGotFeedback.Add({this, &Self::DispatchEventsFromFeedback});
  game.OnElementClicked.Add({this, &Self::DispatchElementClickedAnalytics});
  controls.OnElementClicked.Add({this, &Self::DispatchElementClickedAnalytics});
}

// Does not ask whether the reporter is silent: the entry point calls it directly, and checks first
// that the activity is not over.
void ToadsnackReporter::DispatchActivityStartAnalyticsEvent() {
  auto& lesson = _model->Data.Payload;
  _activityAnalytics->DispatchActivityStartAnalyticsEvent(
      std::to_string(lesson.ActivityId), lesson.Mode, std::to_string(lesson.ModuleId), std::to_string(lesson.NodeId),
      ActivityAnalyticsConstants::LaunchContextRecommendationList, /*lessonId=*/"", lesson.AdaptiveProcessData);
}

void ToadsnackReporter::DispatchRoundStartAnalyticsEvent() {
  if (_isSilent) return;
  // This index counts islands and not videos, so after a tutorial the first island is still
  // reported as round 0.
  _activityAnalytics->DispatchRoundStartAnalyticsEvent(_model->State.CurrentDefaultRoundIndex(),
                                                       ActivityAnalyticsConstants::RoundTypeReview, "");
}

void ToadsnackReporter::DispatchRoundEndAnalyticsEvent() {
  if (!_isSilent) _activityAnalytics->DispatchRoundEndAnalyticsEvent();
}

void ToadsnackReporter::DispatchQuestionStartAnalyticsEvent() {
  if (_isSilent) return;
  std::vector<std::string> distractors;
  for (auto& distractor : _model->CurrentQuestion().DistractorWords) distractors.push_back(distractor.Word);
  _activityAnalytics->DispatchQuestionStartAnalyticsEvent(_model->State.CurrentQuestionIndex, "", "", "",
                                                          _model->CurrentQuestionCorrectAnswerWord().Word, distractors);
}

void ToadsnackReporter::DispatchQuestionEndAnalyticsEvent() {
  if (!_isSilent) _activityAnalytics->DispatchQuestionEndAnalyticsEvent();
}

void ToadsnackReporter::DispatchEventsFromFeedback(bool wasCorrect) {
  if (_isSilent) return;
  // Each earlier attempt at the question counts as one hint. A miss on attempt 1 reports 0 hints
  // and score 0; the right answer on attempt 2 then reports 1 hint and score 1.
  int attempt = _model->State.CurrentQuestionAttempt, hints = attempt - 1;
  _activityAnalytics->DispatchFeedbackAnalyticsEvent(hints, wasCorrect
                                                                ? ActivityAnalyticsConstants::CorrectAnswerFeedbackType
                                                                : ActivityAnalyticsConstants::HintFeedbackType);
  // A miss is reported as feedback and as a hint as well, both with the same number.
  if (!wasCorrect) _activityAnalytics->DispatchHintAnalyticsEvent(hints, "");
  _activityAnalytics->DispatchActivityScoringAnalyticsEvent(attempt, wasCorrect ? 1 : 0, "", hints);
}

// Serves the game and the controls alike, and goes to the application's analytics, not the
// activity's.
void ToadsnackReporter::DispatchElementClickedAnalytics(std::string elementName) {
  if (!_isSilent)
    _applicationAnalytics->DispatchElementInteractEvent(elementName, "Clicked", std::nullopt, std::nullopt);
}

}  // namespace Ombrel::Toadsnack
