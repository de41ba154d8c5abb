/*
 * Builds analytics events for rounds, questions, taps and drags and hands them to the
 * learning-analytics service. A round or question start gets a fresh GUID and is remembered; its
 * end repeats the name, GUID and index and adds the duration. Rounds, questions and drags each
 * have their own slot, so a question can start and end inside a round without disturbing it.
 * Submissions, feedback and inactivity prompts need no start and go to the service directly.
 */
#include "games/common/analytics/RoundReporter.h"

using namespace Host;
using namespace Ombrel::LearningEvents;

namespace Ombrel::Games::Common {

// Looks up the readable unit name, then goes on as the other overload does; Tutorial with index 2
// shows up as tutorial_round_2.
void RoundReporter::StartRound(GameRoundType gameRoundType, int roundIndex, const Fields& fields) {
  StartRound(ILearningAnalyticsService::ReadableGameRoundTypes().at(gameRoundType), roundIndex, fields);
}

void RoundReporter::StartRound(const std::string& unitName, int roundIndex, const Fields& fields) {
  auto start = Make<RoundStartEvent>(unitName, The<Chance>().Guid(), roundIndex);
  // A second start before an end replaces the first, which can then no longer be ended.
  _roundStartInfo = StartedNow(start);
  Add(start, fields);
}

void RoundReporter::EndRound(bool isCorrect, bool usedScaffolding, int attempts) {
  if (!_roundStartInfo.Item1) return;
  auto unit = PopulateUnitStartFields(_roundStartInfo);
  auto end =
      Make<RoundEndEvent>(unit.Duration, isCorrect ? 1 : 0, unit.UnitName, unit.UnitUuid, unit.UnitSequenceIndex);
  end->SetUsedScaffolding(usedScaffolding);
  end->SetAttempts(attempts);
  Add(end);
}

void RoundReporter::StartQuestion(const std::string& unitName, int index, const Fields& fields) {
  auto start = Make<QuestionStartEvent>(unitName, The<Chance>().Guid(), index);
  _questionStartInfo = StartedNow(start);
  Add(start, fields);
}

void RoundReporter::EndQuestion(const Fields& fields) {
  if (!_questionStartInfo.Item1) return;
  auto unit = PopulateUnitStartFields(_questionStartInfo);
  Add(Make<QuestionEndEvent>(unit.Duration, unit.UnitName, unit.UnitUuid, unit.UnitSequenceIndex), fields);
}

void RoundReporter::Tap(Vector2 position, const std::string& objectName, bool isInteractable, ObjectValue value) {
  AddInteraction(Make<TapInteractionEvent>(position, objectName, isInteractable), value);
}

void RoundReporter::DragBegin(Vector2 position, const std::string& objectName, bool isInteractable, ObjectValue value) {
  auto begin = Make<DragBeginInteractionEvent>(position, objectName, isInteractable);
  _dragBeginInfo = StartedNow(begin);
  AddInteraction(begin, value);
}

void RoundReporter::DragEnd(Vector2 position, const std::string& objectName, const std::string& destinationObjectName,
                            ObjectValue value) {
  if (!_dragBeginInfo.Item1) return;
  // The start position comes from the remembered begin event: a drag from (3, 4) to (5, 6) sends
  // both points.
  auto end = Make<DragEndInteractionEvent>(position, _dragBeginInfo.Item1->Position, objectName,
                                           GetDurationFromTuple(_dragBeginInfo));
  end->SetDestinationObjectName(destinationObjectName);
  AddInteraction(end, value);
}

void RoundReporter::Submit(bool isCorrect, SubmitType eventType, AnyValue answerValue, AnyValue targetValue) {
  _learningAnalyticsService->LogSubmit(isCorrect, eventType, std::move(answerValue), std::move(targetValue));
}

void RoundReporter::Feedback(const std::string& feedbackName, int feedbackLevel) {
  _learningAnalyticsService->LogFeedback(feedbackName, feedbackLevel);
}

void RoundReporter::InactivityPrompt(const std::string& promptName, std::int64_t idleTimeDuration) {
  _learningAnalyticsService->LogInactivityPrompt("IP_" + promptName, idleTimeDuration);
}

void RoundReporter::Add(Shared<AnalyticsEvent> event, const Fields& fields) {
  // The fields go on before the event is handed over, so that the service gets it complete.
  for (auto& [key, value] : fields) event->AddField(key, value);
  _learningAnalyticsService->AddAnalyticsEvent(event);
}

void RoundReporter::AddInteraction(Shared<InteractionEvent> event, const ObjectValue& value) {
  // Tests whether a value was given, not what it holds, so a null AnyValue is still set.
  if (value) event->SetObjectValue(*value);
  Add(event);
}

}  // namespace Ombrel::Games::Common
