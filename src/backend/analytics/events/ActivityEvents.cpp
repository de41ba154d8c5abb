/*
 * Maps the members of the activity events to the keys they are reported under. Each Describe lists
 * pairs of a key and a member pointer, so a member that isn't listed here is not part of the
 * description. The keys are spelled out separately from the C++ names: renaming a member leaves
 * the reported data alone, while changing a key string changes it. The ids of activity, round and
 * question recur from event to event and let the events of one run be joined.
 */
#include "backend/analytics/events/ActivityEvents.h"

namespace Ombrel::Core::Analytics::Events::Keldra::Activity {

// The short member names get longer keys: Id becomes "activity_id" and InstanceId becomes
// "activity_instance_id". The first names the activity, the second one run of it, and the other
// activity events repeat the pair except for the recommendation.
void ActivityStartEvent::Describe(Host::Description<ActivityStartEvent>& d) {
  d.Field("activity_id", &ActivityStartEvent::Id)
      .Field("mode", &ActivityStartEvent::Mode)
      .Field("activity_instance_id", &ActivityStartEvent::InstanceId)
      .Field("module_id", &ActivityStartEvent::ModuleId)
      .Field("node_id", &ActivityStartEvent::NodeId)
      .Field("lesson_id", &ActivityStartEvent::LessonId)
      .Field("launch_context", &ActivityStartEvent::LaunchContext)
      .Field("adaptive_process_data", &ActivityStartEvent::AdaptiveProcessData)
      .Field("client_application", &ActivityStartEvent::ClientApplication)
      .Field("adaptive_version", &ActivityStartEvent::AdaptiveVersion);
}

// Mode, module and lesson are not repeated here; they have to be looked up in the start event with
// the same activity_instance_id.
void ActivityCompleteEvent::Describe(Host::Description<ActivityCompleteEvent>& d) {
  d.Field("activity_id", &ActivityCompleteEvent::Id)
      .Field("activity_instance_id", &ActivityCompleteEvent::InstanceId)
      .Field("forced_result", &ActivityCompleteEvent::ForcedResult);
}

void ActivityCancelEvent::Describe(Host::Description<ActivityCancelEvent>& d) {
  // OmittedWhenNull qualifies the field named just before it, so its place in the chain matters.
  // Here it covers the two instance ids but not the two indexes. A cancel outside any round, with
  // RoundInstanceId null and RoundIndex left at 0, therefore drops "round_instance_id" but still
  // describes "round_index" as 0. To tell whether there was a round, look at the id and not at the
  // index.
  d.Field("activity_id", &ActivityCancelEvent::Id)
      .Field("activity_instance_id", &ActivityCancelEvent::InstanceId)
      .Field("round_instance_id", &ActivityCancelEvent::RoundInstanceId)
      .OmittedWhenNull()
      .Field("round_index", &ActivityCancelEvent::RoundIndex)
      .Field("question_instance_id", &ActivityCancelEvent::QuestionInstanceId)
      .OmittedWhenNull()
      .Field("question_index", &ActivityCancelEvent::QuestionIndex)
      .Field("cancel_reason", &ActivityCancelEvent::CancelReason);
}

// Stands apart from a single run, so it has no activity or instance id. The two lists are kept
// separate so that the activities received can be compared with those displayed.
void ActivityRecommendationEvent::Describe(Host::Description<ActivityRecommendationEvent>& d) {
  d.Field("adaptive_version", &ActivityRecommendationEvent::AdaptiveVersion)
      .Field("ftue_status", &ActivityRecommendationEvent::FtueStatus)
      .Field("received_activity_ids", &ActivityRecommendationEvent::ReceivedActivityIds)
      .Field("displayed_activity_ids", &ActivityRecommendationEvent::DisplayedActivityIds);
}

// Introduces the round_instance_id that later round and question events refer to. Round name and
// type are given here and not repeated when the round completes.
void ActivityRoundStartEvent::Describe(Host::Description<ActivityRoundStartEvent>& d) {
  d.Field("activity_id", &ActivityRoundStartEvent::Id)
      .Field("activity_instance_id", &ActivityRoundStartEvent::InstanceId)
      .Field("round_instance_id", &ActivityRoundStartEvent::RoundInstanceId)
      .Field("round_index", &ActivityRoundStartEvent::RoundIndex)
      .Field("round_name", &ActivityRoundStartEvent::RoundName)
      .Field("round_type", &ActivityRoundStartEvent::RoundType);
}

// Besides the round it names a question by instance id and index. Neither id is marked
// OmittedWhenNull, unlike in the cancel event, so callers should not count on a null id being left
// out.
void ActivityRoundCompleteEvent::Describe(Host::Description<ActivityRoundCompleteEvent>& d) {
  d.Field("activity_id", &ActivityRoundCompleteEvent::Id)
      .Field("activity_instance_id", &ActivityRoundCompleteEvent::InstanceId)
      .Field("round_instance_id", &ActivityRoundCompleteEvent::RoundInstanceId)
      .Field("round_index", &ActivityRoundCompleteEvent::RoundIndex)
      .Field("question_instance_id", &ActivityRoundCompleteEvent::QuestionInstanceId)
      .Field("question_index", &ActivityRoundCompleteEvent::QuestionIndex);
}

// Describes the question in full, with its target and the list of distractors, so that it can be
// understood without the round's events.
void ActivityQuestionStart::Describe(Host::Description<ActivityQuestionStart>& d) {
  d.Field("activity_id", &ActivityQuestionStart::Id)
      .Field("activity_instance_id", &ActivityQuestionStart::InstanceId)
      .Field("round_instance_id", &ActivityQuestionStart::RoundInstanceId)
      .Field("round_index", &ActivityQuestionStart::RoundIndex)
      .Field("question_instance_id", &ActivityQuestionStart::QuestionInstanceId)
      .Field("question_index", &ActivityQuestionStart::QuestionIndex)
      .Field("question_name", &ActivityQuestionStart::QuestionName)
      .Field("question_type", &ActivityQuestionStart::QuestionType)
      .Field("mode", &ActivityQuestionStart::Mode)
      .Field("target", &ActivityQuestionStart::Target)
      .Field("distractors", &ActivityQuestionStart::Distractors);
}

// Has the same eleven keys as the question's start, though listed in another order, so only the
// event type tells the two apart. It holds no answer or score; those go into the scoring event. A
// key added to one of the two usually belongs in the other as well.
void ActivityQuestionComplete::Describe(Host::Description<ActivityQuestionComplete>& d) {
  d.Field("activity_id", &ActivityQuestionComplete::Id)
      .Field("mode", &ActivityQuestionComplete::Mode)
      .Field("activity_instance_id", &ActivityQuestionComplete::InstanceId)
      .Field("round_instance_id", &ActivityQuestionComplete::RoundInstanceId)
      .Field("round_index", &ActivityQuestionComplete::RoundIndex)
      .Field("question_instance_id", &ActivityQuestionComplete::QuestionInstanceId)
      .Field("question_index", &ActivityQuestionComplete::QuestionIndex)
      .Field("question_name", &ActivityQuestionComplete::QuestionName)
      .Field("question_type", &ActivityQuestionComplete::QuestionType)
      .Field("target", &ActivityQuestionComplete::Target)
      .Field("distractors", &ActivityQuestionComplete::Distractors);
}

// Describes a part and not an event of its own: the scoring event nests it under "scoring_info".
void ScoringData::Describe(Host::Description<ScoringData>& d) {
  d.Field("attempt_index", &ScoringData::AttemptIndex)
      .Field("score", &ScoringData::Score)
      .Field("content_value", &ScoringData::ContentValue)
      .Field("hints", &ScoringData::Hints);
}

// Reports one attempt per event, since ScoringInfo is a single value and not a list. A second try
// with AttemptIndex 2 and Score 50 is a further event whose "scoring_info" holds "attempt_index" 2
// and "score" 50, next to the same question_instance_id.
void ActivityScoringEvent::Describe(Host::Description<ActivityScoringEvent>& d) {
  d.Field("activity_id", &ActivityScoringEvent::Id)
      .Field("mode", &ActivityScoringEvent::Mode)
      .Field("activity_instance_id", &ActivityScoringEvent::InstanceId)
      .Field("round_instance_id", &ActivityScoringEvent::RoundInstanceId)
      .Field("round_index", &ActivityScoringEvent::RoundIndex)
      .Field("round_name", &ActivityScoringEvent::RoundName)
      .Field("question_instance_id", &ActivityScoringEvent::QuestionInstanceId)
      .Field("question_index", &ActivityScoringEvent::QuestionIndex)
      .Field("scoring_info", &ActivityScoringEvent::ScoringInfo);
}

// The feedback is placed by activity, round and question, then told apart by its own type and
// index.
void ActivityFeedbackEvent::Describe(Host::Description<ActivityFeedbackEvent>& d) {
  d.Field("activity_id", &ActivityFeedbackEvent::Id)
      .Field("mode", &ActivityFeedbackEvent::Mode)
      .Field("activity_instance_id", &ActivityFeedbackEvent::InstanceId)
      .Field("round_instance_id", &ActivityFeedbackEvent::RoundInstanceId)
      .Field("round_index", &ActivityFeedbackEvent::RoundIndex)
      .Field("question_instance_id", &ActivityFeedbackEvent::QuestionInstanceId)
      .Field("question_index", &ActivityFeedbackEvent::QuestionIndex)
      .Field("feedback_type", &ActivityFeedbackEvent::FeedbackType)
      .Field("feedback_index", &ActivityFeedbackEvent::FeedbackIndex);
}

// Built like the feedback event, with the same seven leading keys, but ends in the hint's type and
// index. It stands for a single hint, whereas "hints" in the scoring data is a number.
void ActivityHintEvent::Describe(Host::Description<ActivityHintEvent>& d) {
  d.Field("activity_id", &ActivityHintEvent::Id)
      .Field("mode", &ActivityHintEvent::Mode)
      .Field("activity_instance_id", &ActivityHintEvent::InstanceId)
      .Field("round_instance_id", &ActivityHintEvent::RoundInstanceId)
      .Field("round_index", &ActivityHintEvent::RoundIndex)
      .Field("question_instance_id", &ActivityHintEvent::QuestionInstanceId)
      .Field("question_index", &ActivityHintEvent::QuestionIndex)
      .Field("hint_type", &ActivityHintEvent::HintType)
      .Field("hint_index", &ActivityHintEvent::HintIndex);
}

// Pages belong straight to the activity run, so there are no round or question keys.
void ActivityPageStartEvent::Describe(Host::Description<ActivityPageStartEvent>& d) {
  d.Field("activity_id", &ActivityPageStartEvent::Id)
      .Field("activity_instance_id", &ActivityPageStartEvent::InstanceId)
      .Field("page_number", &ActivityPageStartEvent::PageNumber);
}

// Matches its start event by activity_instance_id and page_number together; a page visited twice
// in one run gives the same pair twice.
void ActivityPageEndEvent::Describe(Host::Description<ActivityPageEndEvent>& d) {
  d.Field("activity_id", &ActivityPageEndEvent::Id)
      .Field("activity_instance_id", &ActivityPageEndEvent::InstanceId)
      .Field("page_number", &ActivityPageEndEvent::PageNumber);
}

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Activity
