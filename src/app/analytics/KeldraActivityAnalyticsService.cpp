/*
 * Builds the events of an activity from remembered state and logs them through the analytics
 * client. Apart from the recommendation, senders get a record from OfActivity, OfRound or
 * OfQuestion with ids and indexes filled in, add their own values and log it. The ids live in the
 * instance id generator and the rest in _activityData and _roundData, so both sides have to be
 * renewed and cleared together. Requests raised by the client's dispatcher come back through a
 * handler that keeps the start, scores and completion, and the completion event looks there to see
 * whether anything was scored.
 */
#include "app/analytics/KeldraActivityAnalyticsService.h"

#include <algorithm>

#include "app/analytics/AnalyticsConstants.h"
#include "backend/analytics/events/ActivityEvents.h"

namespace Ombrel::Shell {

using namespace Host;

using namespace Core::Analytics::Events::Keldra::Activity;
using Core::Analytics::Client::AnalyticsClient;

void KeldraActivityAnalyticsService::Describe(Description<KeldraActivityAnalyticsService>& d) {
  d.Bases<IKeldraActivityAnalyticsService>().Inject(&KeldraActivityAnalyticsService::InjectDependencies);
}

// The handler is added last because it can begin an activity, which needs the generator set above
// it.
void KeldraActivityAnalyticsService::InjectDependencies(Injected<AnalyticsClient> analyticsClient,
                                                        Injected<InstanceIdGenerator> instanceIdGenerator) {
  _analyticsClient = analyticsClient;
  _instanceIdGenerator = instanceIdGenerator;
  _analyticsClient->Dispatcher()->OnEventLogRequest().Add(
      {this, &KeldraActivityAnalyticsService::HandleEventLogRequestEventArgs});
}

// GetActivityData is called only on a match, so a round or hint event never begins a blank
// activity here, while a matching event that comes when none is held does.
void KeldraActivityAnalyticsService::HandleEventLogRequestEventArgs(Ref<Dispatcher> sender, RequestArgs args) {
  for (auto& event : args->Request.Events)
    if (event.Data.As<ActivityStartEvent>() || event.Data.As<ActivityScoringEvent>() ||
        event.Data.As<ActivityCompleteEvent>())
      GetActivityData()->ScoringEvents.push_back(event);
}

// What is remembered

void KeldraActivityAnalyticsService::InitActivityData(const std::string& id, const std::string& nodeMapId,
                                                      const std::string& clientApplication) {
  // Clearing comes first, as it empties the activity instance id that BeginActivity then
  // generates. A round or question left open by the last activity goes with it.
  ClearActivityData();
  BeginActivity();
  _activityData->Id = id;
  _activityData->NodeMapId = nodeMapId;
  _activityData->ClientApplication = clientApplication;
}

// Makes a new record rather than emptying the old one, so data handed out earlier keeps its
// events. The round is left alone, so one that was started first survives when the activity has to
// be begun late.
void KeldraActivityAnalyticsService::BeginActivity() {
  _instanceIdGenerator->GenerateActivityInstanceId();
  _activityData = Make<PersistentActivityData>();
  _activityData->InstanceIdGenerator = _instanceIdGenerator;
}

// InitActivityData is what prevents this warning, not the start event. A blank activity has empty
// texts but a real instance id, so its events can still be tied together.
void KeldraActivityAnalyticsService::CheckIfValidActivityData() {
  if (_activityData) return;
  Log::Warning(
      "Start Activity was never called; sending default _activityData values for now. This will break adaptivity.");
  BeginActivity();
}

// Checks the activity even when a round is held, since a round start makes its round before
// anything has looked for an activity. A blank round has index 0 and no name.
void KeldraActivityAnalyticsService::CheckIfValidRoundData() {
  CheckIfValidActivityData();
  if (_roundData) return;
  Log::Warning(
      "Start Round was never called; sending default _roundData values. Round-based activities require calling "
      "Start/End Round for Adaptivity to function.");
  _instanceIdGenerator->GenerateRoundInstanceId();
  _roundData = Make<PersistentRoundData>();
}

Shared<PersistentActivityData> KeldraActivityAnalyticsService::GetActivityData() {
  CheckIfValidActivityData();
  return _activityData;
}

Shared<PersistentRoundData> KeldraActivityAnalyticsService::GetRoundData() {
  CheckIfValidRoundData();
  return _roundData;
}

Shared<InstanceIdGenerator> KeldraActivityAnalyticsService::GetInstanceIdGenerator() const {
  return _instanceIdGenerator;
}

void KeldraActivityAnalyticsService::ClearActivityData() {
  ClearRoundData();
  _instanceIdGenerator->ClearActivityInstanceId();
  _activityData = nullptr;
}

// The question id goes too, because the question's values live in the round data and are dropped
// with it.
void KeldraActivityAnalyticsService::ClearRoundData() {
  _instanceIdGenerator->ClearRoundInstanceId();
  _instanceIdGenerator->ClearQuestionInstanceId();
  _roundData = nullptr;
}

template <class Record>
Record KeldraActivityAnalyticsService::OfActivity() {
  // After this check _activityData can be read here and by the caller, which several senders rely
  // on.
  CheckIfValidActivityData();
  return {.Id = _activityData->Id, .InstanceId = _instanceIdGenerator->ActivityInstanceId()};
}

template <class Record>
Record KeldraActivityAnalyticsService::OfRound() {
  // Has to run before the ids are read, because it may generate them. The activity check inside
  // OfActivity then finds an activity and does nothing.
  CheckIfValidRoundData();
  auto record = OfActivity<Record>();
  record.RoundInstanceId = _instanceIdGenerator->RoundInstanceId();
  record.RoundIndex = _roundData->RoundIndex;
  return record;
}

// Generates no question id: outside a question the record carries an empty one, with the index and
// mode that the round data holds.
template <class Record>
Record KeldraActivityAnalyticsService::OfQuestion() {
  auto record = OfRound<Record>();
  record.Mode = _roundData->QuestionMode;
  record.QuestionInstanceId = _instanceIdGenerator->QuestionInstanceId();
  record.QuestionIndex = _roundData->QuestionIndex;
  return record;
}

// The activity

void KeldraActivityAnalyticsService::DispatchActivityRecommendationAnalyticsEvent(
    const std::vector<std::string>& receivedCids, const std::vector<std::string>& displayedCids,
    const std::string& adaptiveVersion, const std::string& ftueStatusType) {
  // Renews the instance id only. Activity data is neither needed nor begun, so this can be sent
  // before InitActivityData, which generates another id.
  _instanceIdGenerator->GenerateActivityInstanceId();
  _analyticsClient->LogEvent(ActivityRecommendationEvent{.AdaptiveVersion = adaptiveVersion,
                                                         .FtueStatus = ftueStatusType,
                                                         .ReceivedActivityIds = receivedCids,
                                                         .DisplayedActivityIds = displayedCids});
}

void KeldraActivityAnalyticsService::DispatchActivityStartAnalyticsEvent(
    const std::string& id, const std::string& mode, const std::string& moduleId, const std::string& nodeId,
    const std::optional<std::string>& launchContext, const std::string& lessonId, const Json& adaptiveProcessData) {
  auto start = OfActivity<ActivityStartEvent>();
  // A mismatch is only logged. The event still goes out, with the id given to InitActivityData and
  // not the one passed here.
  if (id != _activityData->Id)
    Log::Error("Activity ID for event does not match the one set for the PersistentActivityData");
  // Kept as well as sent, since scores report this mode and not that of their question.
  start.Mode = _activityData->Mode = mode;
  start.ModuleId = moduleId;
  start.NodeId = nodeId;
  start.LessonId = lessonId;
  start.LaunchContext = launchContext.value_or(ActivityAnalyticsConstants::LaunchContextRecommendationList);
  // A null value is sent as an empty object.
  start.AdaptiveProcessData = adaptiveProcessData.is_null() ? Json::object() : adaptiveProcessData;
  start.ClientApplication = _activityData->ClientApplication;
  start.AdaptiveVersion = _activityData->NodeMapId;
  _analyticsClient->LogEvent(start);
}

void KeldraActivityAnalyticsService::DispatchActivityCompleteAnalyticsEvent() {
  auto completion = OfActivity<ActivityCompleteEvent>();
  auto& kept = _activityData->ScoringEvents;
  // A score counts once the dispatcher has raised its request, because only the handler adds to
  // this list.
  bool isScored =
      std::any_of(kept.begin(), kept.end(), [](auto& event) { return event.Type == ActivityScoringEvent::EventType; });
  // With just a start in the list the result is PASS. With a start and one score, even a score of
  // 0, it is left empty.
  completion.ForcedResult = isScored ? "" : "PASS";
  _analyticsClient->LogEvent(completion);
}

// Built on OfActivity, so that canceling between rounds does not warn and begin a blank round. An
// index is set only beside its id: in round 2 with no question open, the round index becomes 2 and
// the question index is not touched.
void KeldraActivityAnalyticsService::DispatchActivityCancelAnalyticsEvent(const std::string& cancelReason) {
  auto cancel = OfActivity<ActivityCancelEvent>();
  _activityData->WasCanceled = true;
  cancel.RoundInstanceId = _instanceIdGenerator->RoundInstanceIdIfAny();
  // The id alone does not prove that there is round data, as the generator is handed out and can
  // be given an id elsewhere.
  if (cancel.RoundInstanceId && _roundData) cancel.RoundIndex = _roundData->RoundIndex;
  cancel.QuestionInstanceId = _instanceIdGenerator->QuestionInstanceIdIfAny();
  if (cancel.QuestionInstanceId && _roundData) cancel.QuestionIndex = _roundData->QuestionIndex;
  cancel.CancelReason = cancelReason;
  _analyticsClient->LogEvent(cancel);
}

// Rounds

void KeldraActivityAnalyticsService::DispatchRoundStartAnalyticsEvent(int roundIndex, const std::string& roundType,
                                                                      const std::string& roundName) {
  // The id and data are made before OfRound, whose check would otherwise begin a blank round or
  // let the previous one be reported.
  _instanceIdGenerator->GenerateRoundInstanceId();
  _roundData = Make<PersistentRoundData>();
  _roundData->RoundIndex = roundIndex;
  _roundData->RoundName = roundName;

  auto start = OfRound<ActivityRoundStartEvent>();
  start.RoundName = roundName;
  start.RoundType = roundType;
  _analyticsClient->LogEvent(start);
}

void KeldraActivityAnalyticsService::DispatchRoundEndAnalyticsEvent() {
  auto completion = OfRound<ActivityRoundCompleteEvent>();
  // Names a question that is still open. Once a question has ended its id is empty, and the index
  // is then left out as well.
  completion.QuestionInstanceId = _instanceIdGenerator->QuestionInstanceIdIfAny();
  if (completion.QuestionInstanceId) completion.QuestionIndex = _roundData->QuestionIndex;
  _analyticsClient->LogEvent(completion);
  // Comes after sending, so that a later call without a round start warns instead of reporting
  // this round again.
  ClearRoundData();
}

// Questions

template <class Record>
void KeldraActivityAnalyticsService::SendQuestion() {
  // Start and completion both read the question from the round data, so the completion repeats
  // what the start said.
  auto record = OfQuestion<Record>();
  record.QuestionName = _roundData->QuestionName;
  record.QuestionType = _roundData->QuestionType;
  record.Target = _roundData->QuestionTarget;
  record.Distractors = _roundData->QuestionDistractors;
  _analyticsClient->LogEvent(record);
}

void KeldraActivityAnalyticsService::DispatchQuestionStartAnalyticsEvent(
    int questionIndex, const std::string& questionName, const std::string& questionType, const std::string& mode,
    const std::string& target, const std::vector<std::string>& distractors) {
  // Begins a blank round if there is none, so the writes below have a target. They must be done
  // before SendQuestion, which reads them back.
  auto round = GetRoundData();
  _instanceIdGenerator->GenerateQuestionInstanceId();
  round->QuestionIndex = questionIndex;
  round->QuestionMode = mode;
  round->QuestionName = questionName;
  round->QuestionType = questionType;
  round->QuestionTarget = target;
  round->QuestionDistractors = distractors;
  SendQuestion<ActivityQuestionStart>();
}

void KeldraActivityAnalyticsService::DispatchQuestionEndAnalyticsEvent() {
  // Sent before the reset, which wipes the values the record is read from. It also ensures that
  // _roundData is not null below.
  SendQuestion<ActivityQuestionComplete>();
  _instanceIdGenerator->ClearQuestionInstanceId();
  _roundData->QuestionIndex = 0;
  _roundData->QuestionMode = _roundData->QuestionName = _roundData->QuestionType = _roundData->QuestionTarget = "";
  // Leaves an empty list rather than none.
  _roundData->QuestionDistractors.emplace();
}

void KeldraActivityAnalyticsService::DispatchActivityScoringAnalyticsEvent(int attemptIndex, int score,
                                                                           const std::string& contentValue, int hints) {
  CheckIfValidRoundData();
  // A score outside a question gets an id here. It stays until a question starts or ends or the
  // round is cleared, so two such scores in a row share it.
  if (_instanceIdGenerator->QuestionInstanceId().empty()) _instanceIdGenerator->GenerateQuestionInstanceId();
  auto scoring = OfQuestion<ActivityScoringEvent>();
  // Replaces the question's mode, which OfQuestion filled in.
  scoring.Mode = _activityData->Mode;
  scoring.RoundName = _roundData->RoundName.value_or("");
  scoring.ScoringInfo = {.AttemptIndex = attemptIndex, .Score = score, .ContentValue = contentValue, .Hints = hints};
  _analyticsClient->LogEvent(scoring);
}

// Unlike a score, feedback sent outside a question does not generate an id.
void KeldraActivityAnalyticsService::DispatchFeedbackAnalyticsEvent(int feedbackIndex,
                                                                    const std::string& feedbackType) {
  auto feedback = OfQuestion<ActivityFeedbackEvent>();
  feedback.FeedbackType = feedbackType;
  feedback.FeedbackIndex = feedbackIndex;
  _analyticsClient->LogEvent(feedback);
}

// Hints are not counted here: the number in a score is the one its caller passes.
void KeldraActivityAnalyticsService::DispatchHintAnalyticsEvent(int hintIndex, const std::string& hintType) {
  auto hint = OfQuestion<ActivityHintEvent>();
  hint.HintType = hintType;
  hint.HintIndex = hintIndex;
  _analyticsClient->LogEvent(hint);
}

}  // namespace Ombrel::Shell
