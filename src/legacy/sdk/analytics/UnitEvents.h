/*
 * Defines paired start and end events for activities, rounds, questions, quizzes, sections and
 * videos. They share a base that carries the unit's identity, and each passes its own trigger type
 * to it. Nothing here links an end to its start: whoever builds the end has to pass the same name,
 * id and index again. Of these, the service looks out for round starts and ends in order to tell
 * the shell about them.
 */
#pragma once
#include <optional>

#include "legacy/sdk/analytics/AnalyticsEvent.h"

// The starts and ends of the units of play.
namespace Ombrel::Keldra::Reading::LearningAnalytics::Events {

// Base of them all. An end repeats the name, the id and the index of its start.
struct AnalyticsUnitEvent : AnalyticsEvent {
  static void Describe(Host::Description<AnalyticsUnitEvent>& d);
  // Activities and quizzes pass no index and so get 0.
  AnalyticsUnitEvent(std::string triggerType, std::string unitName, std::string unitUuid, int unitSequenceIndex = 0);

  std::string UnitName;
  int UnitSequenceIndex;
  // Joins the name and the index: "round" with index 2 gives "round_2".
  std::string UnitNameSequenced;  // "round_3"
  std::string UnitUuid;
};

struct ActivityStartEvent : AnalyticsUnitEvent {
  // The service passes the game's name and a new id, then keeps the event so that the end can
  // repeat both.
  ActivityStartEvent(std::string unitName, std::string unitUuid)
      : AnalyticsUnitEvent("UnitStart_Activity", unitName, unitUuid) {}
};

struct ActivityEndEvent : AnalyticsUnitEvent {
  static void Describe(Host::Description<ActivityEndEvent>& d);
  // The status is ready-made text, COMPLETE or CANCEL when it comes from the service. The duration
  // is in milliseconds.
  ActivityEndEvent(std::string status, std::int64_t duration, std::optional<int> score, std::string unitName,
                   std::string unitUuid)
      : AnalyticsUnitEvent("UnitEnd_Activity", unitName, unitUuid), Status(status), Duration(duration), Score(score) {}

  std::string Status;
  std::int64_t Duration;
  std::optional<int> Score;
};

// Queueing one also resets the service's hints and attempts, and does so for derived types as
// well.
struct RoundStartEvent : AnalyticsUnitEvent {
  // The service looks the target up by this same key, so the setter and the lookup have to share
  // it.
  static constexpr auto TargetValueKey = "target_value";
  RoundStartEvent(std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitStart_Round", unitName, unitUuid, index) {}

  // Optional: without it, the shell is told an empty target for the round and its scores.
  void SetTargetValue(AnyValue value) { AddField(TargetValueKey, value); }
  void SetPossibleChoices(AnyValue choices) { AddField("possible_choices", choices); }
  void SetShownValue(AnyValue value) { AddField("shown_value", value); }
};

struct RoundEndEvent : AnalyticsUnitEvent {
  static void Describe(Host::Description<RoundEndEvent>& d);
  // Duration and score come before the unit's identity here, whereas a start begins with the name.
  RoundEndEvent(std::int64_t duration, std::optional<int> score, std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitEnd_Round", unitName, unitUuid, index), Duration(duration), Score(score) {}

  void SetUsedScaffolding(bool usedScaffolding) { AddField("scaffolding", usedScaffolding); }
  // A later call replaces the earlier value: 1 and then 3 leaves a single 3.
  void SetAttempts(int attempts) { AddField("attempts", attempts); }

  std::int64_t Duration;
  // Written as null when absent, so the key is still there.
  std::optional<int> Score;
};

// Not passed on to the shell as a question, since the service derives the shell's question from
// the round.
struct QuestionStartEvent : AnalyticsUnitEvent {
  QuestionStartEvent(std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitStart_Question", unitName, unitUuid, index) {}
};

struct QuestionEndEvent : AnalyticsUnitEvent {
  static void Describe(Host::Description<QuestionEndEvent>& d);
  QuestionEndEvent(std::int64_t duration, std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitEnd_Question", unitName, unitUuid, index), Duration(duration) {}

  std::int64_t Duration;
};

struct QuizStartEvent : AnalyticsUnitEvent {
  QuizStartEvent(std::string unitName, std::string unitUuid)
      : AnalyticsUnitEvent("UnitStart_Quiz", unitName, unitUuid) {}
};

struct QuizEndEvent : AnalyticsUnitEvent {
  // Carries no duration or score, only the quiz's identity.
  QuizEndEvent(std::string unitName, std::string unitUuid) : AnalyticsUnitEvent("UnitEnd_Quiz", unitName, unitUuid) {}
};

struct UnitStartSectionEvent : AnalyticsUnitEvent {
  UnitStartSectionEvent(std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitStart_Section", unitName, unitUuid, index) {}
};

struct UnitEndSectionEvent : AnalyticsUnitEvent {
  // Has the same arguments as the section's start and adds no duration.
  UnitEndSectionEvent(std::string unitName, std::string unitUuid, int index)
      : AnalyticsUnitEvent("UnitEnd_Section", unitName, unitUuid, index) {}
};

struct VideoPlayerStartEvent : AnalyticsUnitEvent {
  static void Describe(Host::Description<VideoPlayerStartEvent>& d);
  VideoPlayerStartEvent(std::string unitName, std::string unitUuid, int index, std::int64_t total, std::string name)
      : AnalyticsUnitEvent("UnitStart_Video", unitName, unitUuid, index), VideoTimeTotal(total), VideoName(name) {}

  std::int64_t VideoTimeTotal;
  std::string VideoName;
};

struct VideoPlayerEndEvent : AnalyticsUnitEvent {
  static void Describe(Host::Description<VideoPlayerEndEvent>& d);
  // Duration, elapsed and total stand side by side with the same type, so the compiler won't
  // notice if two of them are swapped.
  VideoPlayerEndEvent(std::string unitName, std::string unitUuid, int index, std::int64_t duration,
                      std::int64_t elapsed, std::int64_t total, std::string name)
      : AnalyticsUnitEvent("UnitEnd_Video", unitName, unitUuid, index),
        Duration(duration),
        VideoTimeElapsed(elapsed),
        VideoTimeTotal(total),
        VideoName(name) {}

  std::int64_t Duration, VideoTimeElapsed, VideoTimeTotal;
  std::string VideoName;
};

}  // namespace Ombrel::Keldra::Reading::LearningAnalytics::Events
