/*
 * Declares the events of an activity run, from its start through rounds, questions and pages to
 * its completion or cancelling. They are plain structs without a common base class. What they
 * share is a shape: a constant EventType that names the event, and a static Describe that lists
 * its fields. A caller fills the members and hands the struct on for logging; nothing here checks
 * the values.
 */
#pragma once
#include "backend/analytics/IEvent.h"

// What a child does in an activity.
namespace Ombrel::Core::Analytics::Events::Keldra::Activity {

struct ActivityStartEvent {
  // The reported name of the event. It is separate from the struct's name, so renaming the struct
  // doesn't change it.
  static constexpr std::string_view EventType = "activity.start";
  static void Describe(Host::Description<ActivityStartEvent>& d);

  Text Id, Mode, InstanceId, ModuleId, NodeId, LessonId, LaunchContext;
  // A JSON value and not a Text, so its inner layout is not fixed by this struct.
  Host::Json AdaptiveProcessData;
  Text ClientApplication, AdaptiveVersion;
};

// Ends a run normally, where ActivityCancelEvent ends it early with a reason.
struct ActivityCompleteEvent {
  static constexpr std::string_view EventType = "activity.complete";
  static void Describe(Host::Description<ActivityCompleteEvent>& d);

  Text Id, InstanceId, ForcedResult;
};

struct ActivityCancelEvent {
  static constexpr std::string_view EventType = "activity.cancel";
  static void Describe(Host::Description<ActivityCancelEvent>& d);

  Text Id, InstanceId, RoundInstanceId;
  // Indexes start out as 0, so one that is never assigned can't be told from a real 0.
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text CancelReason;
};

// The only event here without an Id, as it deals with lists of activities.
struct ActivityRecommendationEvent {
  static constexpr std::string_view EventType = "activity.recommendation";
  static void Describe(Host::Description<ActivityRecommendationEvent>& d);

  Text AdaptiveVersion, FtueStatus;
  Texts ReceivedActivityIds, DisplayedActivityIds;
};

struct ActivityRoundStartEvent {
  static constexpr std::string_view EventType = "activity.round.start";
  static void Describe(Host::Description<ActivityRoundStartEvent>& d);

  Text Id, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text RoundName, RoundType;
};

struct ActivityRoundCompleteEvent {
  static constexpr std::string_view EventType = "activity.round.complete";
  static void Describe(Host::Description<ActivityRoundCompleteEvent>& d);

  Text Id, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
};

// This struct and ActivityQuestionComplete lack the Event suffix but are full events with an
// EventType.
struct ActivityQuestionStart {
  static constexpr std::string_view EventType = "activity.question.start";
  static void Describe(Host::Description<ActivityQuestionStart>& d);

  Text Id, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text QuestionName, QuestionType, Mode, Target;
  Texts Distractors;
};

struct ActivityQuestionComplete {
  static constexpr std::string_view EventType = "activity.question.complete";
  static void Describe(Host::Description<ActivityQuestionComplete>& d);

  Text Id, Mode, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text QuestionName, QuestionType, Target;
  Texts Distractors;
};

// Has Describe but no EventType, because it is only ever a member of ActivityScoringEvent.
struct ScoringData {
  static void Describe(Host::Description<ScoringData>& d);

  int AttemptIndex = 0, Score = 0;
  Text ContentValue;
  int Hints = 0;
};

struct ActivityScoringEvent {
  static constexpr std::string_view EventType = "activity.scoring";
  static void Describe(Host::Description<ActivityScoringEvent>& d);

  Text Id, Mode, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text RoundName, QuestionInstanceId;
  int QuestionIndex = 0;
  // Held by value and not as an optional, so a scoring event always has this part, with zeros
  // where nothing was set.
  ScoringData ScoringInfo;
};

struct ActivityFeedbackEvent {
  static constexpr std::string_view EventType = "activity.feedback";
  static void Describe(Host::Description<ActivityFeedbackEvent>& d);

  Text Id, Mode, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text FeedbackType;
  int FeedbackIndex = 0;
};

struct ActivityHintEvent {
  static constexpr std::string_view EventType = "activity.hint";
  static void Describe(Host::Description<ActivityHintEvent>& d);

  Text Id, Mode, InstanceId, RoundInstanceId;
  int RoundIndex = 0;
  Text QuestionInstanceId;
  int QuestionIndex = 0;
  Text HintType;
  int HintIndex = 0;
};

// Start and end have the same members; only EventType separates them.
struct ActivityPageStartEvent {
  static constexpr std::string_view EventType = "activity.page.start";
  static void Describe(Host::Description<ActivityPageStartEvent>& d);

  Text Id, InstanceId;
  int PageNumber = 0;
};

struct ActivityPageEndEvent {
  static constexpr std::string_view EventType = "activity.page.end";
  static void Describe(Host::Description<ActivityPageEndEvent>& d);

  Text Id, InstanceId;
  int PageNumber = 0;
};

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Activity
