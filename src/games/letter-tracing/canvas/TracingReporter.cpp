/*
 * Turns the rounds and strokes of a level into learning-analytics events. A start notes the time,
 * and the matching end reports the milliseconds since then. One start time is kept for rounds and
 * one for strokes, so a stroke can run inside a round, but a second start of the same kind
 * replaces the first one's time.
 */
#include "games/letter-tracing/canvas/TracingReporter.h"

#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

using namespace LearningEvents;

constexpr auto StrokeUnit = "stroke";
constexpr int MistakesThatLoseTheScore = 3;

static Duration Now() { return The<Frames>().Time(); }

void TracingReporter::StartRound(const Round& round, int targetValue) {
  _roundStartTime = Now();
  auto start = Make<RoundStartEvent>(round.UnitName, The<Chance>().Guid(), round.Index);
  start->SetTargetValue(targetValue);
  start->AddField("subject", round.Subject);
  _analytics->AddAnalyticsEvent(start);
}

void TracingReporter::EndRound(const Round& round, const Outcome& outcome) {
  // Two invalid attempts still score 1; the third brings the score to 0.
  int score = outcome.InvalidAttempts < MistakesThatLoseTheScore ? 1 : 0;
  auto end = Make<RoundEndEvent>(Milliseconds(Now() - _roundStartTime), score, round.UnitName, The<Chance>().Guid(),
                                 round.Index);
  end->SetAttempts(outcome.Attempts);
  end->SetUsedScaffolding(outcome.UsedScaffolding);
  end->AddField("subject", round.Subject);
  _analytics->AddAnalyticsEvent(end);
}

void TracingReporter::StartStroke(int index) {
  _questionStartTime = Now();
  _analytics->AddAnalyticsEvent(Make<QuestionStartEvent>(StrokeUnit, The<Chance>().Guid(), index));
}

void TracingReporter::EndStroke(int index, bool wasAutofilled, int invalidAttempts) {
  _analytics->AddAnalyticsEvent(
      Make<QuestionEndEvent>(Milliseconds(Now() - _questionStartTime), StrokeUnit, The<Chance>().Guid(), index));

  using enum SubmitEvent::EventType;
  // A stroke that the child finished after two invalid attempts is submitted as true, with `Hint`
  // and 2 attempts. An autofilled one is submitted as false, whatever its attempts.
  auto submit = Make<SubmitEvent>(!wasAutofilled, invalidAttempts == 0 ? Normal : Hint, AnyValue(), AnyValue());
  submit->AddField("attempts", invalidAttempts);
  _analytics->AddAnalyticsEvent(submit);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
