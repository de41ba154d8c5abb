/*
 * Declares the submit events of two kinds of round, one with an answer and a target and one
 * without, and a reporter that passes a game's calls on to RoundReporter. The base remembers the
 * latest start of a round, question or drag and ties the end to it, so a start has to come before
 * its end. The interface-like alias at the bottom is the class itself, so there is no second type
 * to keep in step.
 */
#pragma once
#include "games/common/analytics/RoundReporter.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// A tile that was dropped on a slot.
struct BuildSubmitEvent final : LearningEvents::AnalyticsEvent {
  static void Describe(Host::Description<BuildSubmitEvent>& d);
  // The answer and target are AnyValue, so they can also carry null; the submit type comes in as
  // an enum, while the field holds text.
  BuildSubmitEvent(bool isCorrect, LearningEvents::SubmitEvent::EventType submitType,
                   LearningEvents::AnyValue answerValue, LearningEvents::AnyValue targetValue);

  bool IsCorrect;
  std::string SubmitType;
  LearningEvents::AnyValue AnswerValue, TargetValue;
};

// A press of the green button.
struct IdentifySubmitEvent final : LearningEvents::AnalyticsEvent {
  static void Describe(Host::Description<IdentifySubmitEvent>& d);
  IdentifySubmitEvent(bool isCorrect, LearningEvents::SubmitEvent::EventType submitType);

  bool IsCorrect;
  std::string SubmitType;
};

// Reports the rounds' moments. Each word of a build round counts as a round of its own.
class SpinnertextLearningAnalyticsReporter final : public Games::Common::RoundReporter {
 public:
  using Text = const std::string&;

  // The value is always passed on, so an empty text is sent as an empty value and not left out.
  void LogTapEvent(Host::Vector2 position, Text objectName, Text objectValue, bool isInteractable) {
    Tap(position, objectName, isInteractable, objectValue);
  }
  void LogDragBeginEvent(Host::Vector2 position, Text objectName, Text objectValue, bool isInteractable) {
    DragBegin(position, objectName, isInteractable, objectValue);
  }
  // No value is given to the base here, so a drag end goes out without an object value.
  void LogDragEndEvent(Host::Vector2 position, Text objectName, Text destination) {
    DragEnd(position, objectName, destination);
  }
  void LogEndRoundEvent(bool isCorrect, bool usedScaffolding, int attempts) {
    EndRound(isCorrect, usedScaffolding, attempts);
  }

  void LogStartRoundEvent_Build(int roundIndex, Text targetValue, const std::vector<std::string>& possibleChoices);
  void LogStartQuestionEvent_Build(Text unitName, int roundIndex, Text targetValue);
  void LogEndQuestionEvent() { EndQuestion(); }
  void LogSubmitEvent_Build(bool isCorrect, SubmitType submitType, Text answerValue, Text targetValue);

  void LogStartRoundEvent_Identify(int roundIndex, Text targetValue);
  void LogStartQuestionEvent(Text unitName, int roundIndex) { StartQuestion(unitName, roundIndex); }
  void LogEndQuestionEvent_Identify(int correctAnswers, int wrongAnswers);
  void LogSubmitEvent_Identify(bool isCorrect, SubmitType submitType);
};

using ISpinnertextLearningAnalyticsReporter = SpinnertextLearningAnalyticsReporter;

}  // namespace Ombrel::Keldra::Reading::Spinnertext
