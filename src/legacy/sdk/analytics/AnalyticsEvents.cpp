/*
 * Describes the fields of the analytics events and writes any of them as one flat JSON object.
 * WriteJson hands the event to the converter, which looks up the registered description of its
 * runtime type, writes the described fields and then adds the optional ones. A new event therefore
 * needs a description of its own, ending with its base, but no writing code. The constructors here
 * derive the texts that are not passed in ready-made.
 */
#include "legacy/sdk/analytics/AnalyticsEvents.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LearningAnalytics::Events {

void AnalyticsEvent::Describe(Description<AnalyticsEvent>& d) {
  // Both fields are private, so they are described from inside the class. They come last in an
  // event, as each subclass adds its base after its own fields.
  d.Bases<IAnalyticsEvent>().Field("Time", &AnalyticsEvent::_time).Field("TriggerType", &AnalyticsEvent::_triggerType);
}

// Overrides the writer's usual handling of an object, which would know nothing of the optional
// fields.
Json AnalyticsEvent::WriteJson(JsonWriter& writer) const { return AnalyticsEventJsonConverter::Write(*this, writer); }

// A point is a list of its two numbers; all else keeps the writer's own rules.
static Json WriteField(const FieldInfo& field, const void* owner, JsonWriter& writer) {
  // This is the address of the field within the owner, not a copy of its value.
  auto value = field.In(owner);
  // A field without a type has no stored value to hand to the writer, so it computes its JSON
  // itself.
  if (!field.Type) return field.Compute(value, writer);
  if (field.Type->Type != typeid(Vector2)) return writer.Write(value, *field.Type);
  auto& point = *static_cast<const Vector2*>(value);
  // A position of 12 by 40 becomes a list of 12 and 40, x first, instead of an object with named
  // members.
  return writer.Write(std::vector{point.x, point.y});
}

Json AnalyticsEventJsonConverter::Write(const AnalyticsEvent& analyticsEvent, JsonWriter& writer) {
  // Applies only to fields without a name of their own: VideoTimeTotal becomes video_time_total,
  // while those set with Named stay as given.
  const JsonRules names{.Naming = Naming::SnakeCase};
  // The lookup goes by the object's real class, so a reference to the base still yields the
  // subclass's fields.
  auto& type = TypeRegistry::Of(analyticsEvent);
  // The fields belong to the real class, whose address may differ from that of its base part, so
  // the pointer is adjusted before a field is read. The cast drops const for this call, and the
  // fields are only read afterwards.
  const void* fields = type.Narrow(const_cast<AnalyticsEvent&>(analyticsEvent));

  auto json = Json::object();
  for (auto& field : type.Fields) json[names.NameOf(field)] = WriteField(field, fields, writer);
  // Optional fields come second, so one whose key equals a fixed field's name replaces that
  // field's value. Their keys are written exactly as given, without the snake case rule.
  for (auto& [key, value] : analyticsEvent.OptionalParams()) json[key] = value.Write(writer);
  return json;
}

// Units

AnalyticsUnitEvent::AnalyticsUnitEvent(std::string triggerType, std::string unitName, std::string unitUuid,
                                       int unitSequenceIndex)
    : AnalyticsEvent(std::move(triggerType)),
      UnitName(unitName),
      UnitSequenceIndex(unitSequenceIndex),
      UnitNameSequenced(Format("{0}_{1}", unitName, unitSequenceIndex)),
      UnitUuid(std::move(unitUuid)) {}

// Three of these names are shared by every unit event, whether it starts or ends something, since
// the subclasses pull them in through their base.
void AnalyticsUnitEvent::Describe(Description<AnalyticsUnitEvent>& d) {
  d.Field("UnitName", &AnalyticsUnitEvent::UnitName);
  // The naming rule alone would give unit_sequence_index.
  d.Field("UnitSequenceIndex", &AnalyticsUnitEvent::UnitSequenceIndex).Named("unit_seq");
  // Joined in the constructor from name and index, so "round" with index 2 gives "round_2".
  // Changing UnitName or UnitSequenceIndex later does not update it.
  d.Field("UnitNameSequenced", &AnalyticsUnitEvent::UnitNameSequenced).Named("unit_name_seq");
  d.Field("UnitUuid", &AnalyticsUnitEvent::UnitUuid).Bases<AnalyticsEvent>();
}

// The end's own fields come first, then the unit's, then the time and the trigger type.
void ActivityEndEvent::Describe(Description<ActivityEndEvent>& d) {
  d.Field("Status", &ActivityEndEvent::Status)
      .Field("Duration", &ActivityEndEvent::Duration)
      .Field("Score", &ActivityEndEvent::Score)
      .Bases<AnalyticsUnitEvent>();
}

void RoundEndEvent::Describe(Description<RoundEndEvent>& d) {
  d.Field("Duration", &RoundEndEvent::Duration).Field("Score", &RoundEndEvent::Score).Bases<AnalyticsUnitEvent>();
}

// Unlike the end of a round, that of a question carries no score; correctness travels in
// SubmitEvent.
void QuestionEndEvent::Describe(Description<QuestionEndEvent>& d) {
  d.Field("Duration", &QuestionEndEvent::Duration).Bases<AnalyticsUnitEvent>();
}

void VideoPlayerStartEvent::Describe(Description<VideoPlayerStartEvent>& d) {
  d.Field("VideoTimeTotal", &VideoPlayerStartEvent::VideoTimeTotal)
      .Field("VideoName", &VideoPlayerStartEvent::VideoName)
      .Bases<AnalyticsUnitEvent>();
}

// Duration and VideoTimeElapsed are separate fields, and neither is worked out from the other
// here.
void VideoPlayerEndEvent::Describe(Description<VideoPlayerEndEvent>& d) {
  d.Field("Duration", &VideoPlayerEndEvent::Duration)
      .Field("VideoTimeElapsed", &VideoPlayerEndEvent::VideoTimeElapsed)
      .Field("VideoTimeTotal", &VideoPlayerEndEvent::VideoTimeTotal)
      .Field("VideoName", &VideoPlayerEndEvent::VideoName)
      .Bases<AnalyticsUnitEvent>();
}

// System events

void ActivityUnpauseEvent::Describe(Description<ActivityUnpauseEvent>& d) {
  // Based directly on AnalyticsEvent, so no unit name or index is written with it.
  d.Field("Duration", &ActivityUnpauseEvent::Duration).Bases<AnalyticsEvent>();
}

void ResumeFromBackgroundEvent::Describe(Description<ResumeFromBackgroundEvent>& d) {
  d.Field("Duration", &ResumeFromBackgroundEvent::Duration).Bases<AnalyticsEvent>();
}

void InactivityPromptEvent::Describe(Description<InactivityPromptEvent>& d) {
  d.Field("PromptName", &InactivityPromptEvent::PromptName)
      .Field("IdleTimeDuration", &InactivityPromptEvent::IdleTimeDuration)
      .Bases<AnalyticsEvent>();
}

void FeedbackEvent::Describe(Description<FeedbackEvent>& d) {
  d.Field("FeedbackName", &FeedbackEvent::FeedbackName)
      .Field("FeedbackLevel", &FeedbackEvent::FeedbackLevel)
      .Bases<AnalyticsEvent>();
}

// The kind of submit is stored as the enumerator's name, so renaming an enumerator changes what is
// sent.
SubmitEvent::SubmitEvent(bool isCorrect, EventType submitType, AnyValue answerValue, AnyValue targetValue)
    : AnalyticsEvent("SystemEvent_Submit"),
      IsCorrect(isCorrect),
      SubmitType(NameOf(submitType)),
      AnswerValue(std::move(answerValue)),
      TargetValue(std::move(targetValue)) {}

// The answer and the target can be of different kinds from event to event, as each value writes
// itself.
void SubmitEvent::Describe(Description<SubmitEvent>& d) {
  d.Field("IsCorrect", &SubmitEvent::IsCorrect)
      .Field("SubmitType", &SubmitEvent::SubmitType)
      .Field("AnswerValue", &SubmitEvent::AnswerValue)
      .Field("TargetValue", &SubmitEvent::TargetValue)
      .Bases<AnalyticsEvent>();
}

// The action's name is put in upper case here, whereas SubmitEvent keeps the enumerator's own
// spelling.
AnswerChangeEvent::AnswerChangeEvent(EventType action, AnyValue selectedValue, AnyValue answerValue)
    : AnalyticsEvent("SystemEvent_AnswerChange"),
      ActionEventName(ToUpper(NameOf(action))),
      SelectedValue(std::move(selectedValue)),
      AnswerValue(std::move(answerValue)) {}

void AnswerChangeEvent::Describe(Description<AnswerChangeEvent>& d) {
  // Named explicitly because the naming rule would split the first word and give
  // action_event_name.
  d.Field("ActionEventName", &AnswerChangeEvent::ActionEventName).Named("actionevent_name");
  d.Field("SelectedValue", &AnswerChangeEvent::SelectedValue)
      .Field("AnswerValue", &AnswerChangeEvent::AnswerValue)
      .Bases<AnalyticsEvent>();
}

// Interactions

void InteractionEvent::Describe(Description<InteractionEvent>& d) {
  // Position goes through the special case for points and is sent as a list of two numbers.
  d.Field("Name", &InteractionEvent::Name)
      .Field("Position", &InteractionEvent::Position)
      .Field("ObjectName", &InteractionEvent::ObjectName)
      .Bases<AnalyticsEvent>();
}

void DragEndInteractionEvent::Describe(Description<DragEndInteractionEvent>& d) {
  // Written next to the inherited position, which is where the drag ended.
  d.Field("StartPosition", &DragEndInteractionEvent::StartPosition)
      .Field("Duration", &DragEndInteractionEvent::Duration)
      .Bases<InteractionEvent>();
}

}  // namespace Ombrel::Keldra::Reading::LearningAnalytics::Events
