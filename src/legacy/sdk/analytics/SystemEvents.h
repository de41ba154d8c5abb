/*
 * Defines plain data events, each passing its fixed trigger type to the AnalyticsEvent base.
 * Required values are constructor arguments kept in fields, while optional ones are added by
 * setters through AddField. The service builds most of these in its Log methods, and reads
 * feedback and submit events again to tell the shell about scores and hints.
 */
#pragma once
#include "legacy/sdk/analytics/AnalyticsEvent.h"

// What a game notes within a unit of play: pauses, prompts, feedback and answers.
namespace Ombrel::Keldra::Reading::LearningAnalytics::Events {

struct ActivityPauseEvent : AnalyticsEvent {
  ActivityPauseEvent() : AnalyticsEvent("SystemEvent_ActivityPause") {}
};

struct ActivityUnpauseEvent : AnalyticsEvent {
  static void Describe(Host::Description<ActivityUnpauseEvent>& d);
  explicit ActivityUnpauseEvent(float duration) : AnalyticsEvent("SystemEvent_ActivityUnpause"), Duration(duration) {}

  // Milliseconds since the pause, or 0 if there was none.
  float Duration;
};

struct GoToBackgroundEvent : AnalyticsEvent {
  GoToBackgroundEvent() : AnalyticsEvent("SystemEvent_GoToBackground") {}
};

struct ResumeFromBackgroundEvent : AnalyticsEvent {
  static void Describe(Host::Description<ResumeFromBackgroundEvent>& d);
  explicit ResumeFromBackgroundEvent(std::int64_t duration)
      : AnalyticsEvent("SystemEvent_ResumeFromBackground"), Duration(duration) {}

  // Milliseconds since the game went to the background, 0 if that was never noted.
  std::int64_t Duration;
};

struct InactivityPromptEvent : AnalyticsEvent {
  static void Describe(Host::Description<InactivityPromptEvent>& d);
  InactivityPromptEvent(std::string promptName, std::int64_t idleTimeDuration)
      : AnalyticsEvent("SystemEvent_InactivityPrompt"), PromptName(promptName), IdleTimeDuration(idleTimeDuration) {}

  std::string PromptName;
  std::int64_t IdleTimeDuration;
};

struct FeedbackEvent : AnalyticsEvent {
  static void Describe(Host::Description<FeedbackEvent>& d);
  FeedbackEvent(std::string feedbackName, int feedbackLevel)
      : AnalyticsEvent("SystemEvent_Feedback"), FeedbackName(feedbackName), FeedbackLevel(feedbackLevel) {}

  std::string FeedbackName;
  // Also becomes the shell's hint count for the round; the shell's index is this minus one.
  int FeedbackLevel;
};

struct SubmitEvent : AnalyticsEvent {
  enum class EventType { Hint, Normal, Partial, DontKnow };

  static void Describe(Host::Description<SubmitEvent>& d);
  // The type is given as an enumerator but kept as text, ready to be written.
  SubmitEvent(bool isCorrect, EventType submitType, AnyValue answerValue, AnyValue targetValue);

  // Added only when called, so an event without choices has no such key.
  void SetPossibleChoices(AnyValue choices) { AddField("possible_choices", choices); }

  // Decides whether the shell gets a score at once or only with the feedback that follows.
  bool IsCorrect;
  std::string SubmitType;  // "DontKnow"
  AnyValue AnswerValue, TargetValue;
};

struct AnswerChangeEvent : AnalyticsEvent {
  enum class EventType { None, Add, Remove, Move, AutoRemove, Discard };

  static void Describe(Host::Description<AnswerChangeEvent>& d);
  // Either value may be null; a null answer is written as null and not left out.
  AnswerChangeEvent(EventType action, AnyValue selectedValue, AnyValue answerValue);

  void SetAnswerDropzone(std::string answerDropzone) { AddField("answer_dropzone", answerDropzone); }
  // Takes a list too: the values 1 and 2 are written as [1, 2].
  void SetAnswerDropzoneValue(AnyValue answerDropzoneValue) { AddField("answer_dropzone_value", answerDropzoneValue); }

  // The enumerator's name in capitals, here from AutoRemove.
  std::string ActionEventName;  // "AUTOREMOVE"
  AnyValue SelectedValue, AnswerValue;
};

}  // namespace Ombrel::Keldra::Reading::LearningAnalytics::Events
