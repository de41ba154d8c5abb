/*
 * Turns a game's calls into analytics events and sends them down two paths. The Log methods build
 * an event and hand it to AddAnalyticsEvent, which first lets the matching Mirror method tell the
 * shell and then queues the event with the activity service. Methods that begin something keep the
 * event with its start time, so that the later end can work out a duration and repeat the start's
 * data. The shell's path opens in LogStartActivity, and only when the shell holds state data;
 * until then the Mirror methods merely keep their counts.
 */
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

#include "app/analytics/AnalyticsConstants.h"
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "host/frame/Chance.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LearningAnalytics {

using namespace Events;
using Sdk::GameEndType;
using Shell::ActivityAnalyticsConstants;

namespace {

// What the shell's reports need of the platform's answer to a start.
struct LegacyPortReadingActivityStartResponse {
  using Self = LegacyPortReadingActivityStartResponse;
  // Ties the two fields to their JSON keys, so that Deserialize in MirrorActivityStart can fill
  // them from the shell's state data.
  static void Describe(Description<Self>& d) {
    d.Field("LegacyPortActivityInfo", &Self::LegacyPortActivityInfo).Named("activity_data");
    d.Field("AdaptiveProcessData", &Self::AdaptiveProcessData).Named("adaptive_process_data");
  }

  // Starts as an empty payload instead of null, because MirrorActivityStart dereferences it
  // without a check.
  Shared<LegacyPortActivityDataPayload> LegacyPortActivityInfo = Make<LegacyPortActivityDataPayload>();
  Json AdaptiveProcessData;
};

// Everything but Complete becomes CANCEL, so an Exception end is queued as a cancel too.
std::string ReadableEndType(GameEndType endType) { return endType == GameEndType::Complete ? "COMPLETE" : "CANCEL"; }

}  // namespace

void LearningAnalyticsService::Describe(Description<LearningAnalyticsService>& d) {
  using Self = LearningAnalyticsService;
  // The shell's service is left out of this list because MirrorActivityStart resolves it by hand,
  // once there is state data to report.
  d.Mark(Injects<&Self::_activityService, &Self::_logService, &Self::_jsonService>());
}

const std::map<GameRoundType, std::string>& LearningAnalyticsService::ReadableGameRoundTypes() {
  // Built on the first call and kept for the life of the program, so the returned reference stays
  // valid.
  static const std::map<GameRoundType, std::string> names{{GameRoundType::Gameplay, "gameplay_round"},
                                                          {GameRoundType::Tutorial, "tutorial_round"}};
  return names;
}

// The name becomes the unit name of the activity's start and end events, so this has to run before
// LogStartActivity. The game itself is not used.
void LearningAnalyticsService::Initialize(Ref<Sdk::IGame>, std::string gameName) { _gameName = std::move(gameName); }

void LearningAnalyticsService::LogStartActivity(ActivityType, const OptionalFields& optionalFields) {
  // Comes before the start event is built and queued, so the shell is connected by the time any
  // later event is mirrored.
  MirrorActivityStart();
  auto start = Make<ActivityStartEvent>(_gameName, The<Chance>().Guid());
  // Shares the event instead of copying it: LogEndActivity reads the name and the new id back from
  // here, which is how both ends carry the same unit_uuid.
  _activityStartInfo = StartedNow(start);
  for (auto& [key, value] : optionalFields) start->AddField(key, value);
  AddAnalyticsEvent(start);
}

void LearningAnalyticsService::LogEndActivity(GameEndType endType, std::optional<int> score) {
  // The shell hears of Cancel and Complete only. An Exception matches neither condition, so it
  // reaches the queue but not the shell.
  if (_shellAnalytics && endType == GameEndType::Cancel)
    _shellAnalytics->DispatchActivityCancelAnalyticsEvent(ActivityAnalyticsConstants::PlayerQuitCancelReason);
  if (_shellAnalytics && endType == GameEndType::Complete) _shellAnalytics->DispatchActivityCompleteAnalyticsEvent();

  // Taking the start out leaves the field empty, so a second end without a new start lands in the
  // error branch instead of queueing another end event.
  auto start = std::exchange(_activityStartInfo, {});
  if (!start.Item1)
    return LogAndReport(
        *_logService, *_activityService,
        "LearningAnalyticsService: Attempting to call EndGame before calling StartGame. This is not allowed.");
  AddAnalyticsEvent(Make<ActivityEndEvent>(ReadableEndType(endType), MillisecondsSince(start), score,
                                           start.Item1->UnitName, start.Item1->UnitUuid));
}

void LearningAnalyticsService::LogPause(bool isPaused) {
  // The exchange clears the pause as it is read. An unpause without a pause is still queued, with
  // a duration of 0.
  if (!isPaused) return AddAnalyticsEvent(Make<ActivityUnpauseEvent>(MillisecondsSince(std::exchange(_pauseInfo, {}))));
  _pauseInfo = StartedNow(Make<ActivityPauseEvent>());
  AddAnalyticsEvent(_pauseInfo.Item1);
}

void LearningAnalyticsService::LogFocus(bool isFocused) {
  // As with an unpause, a resume with no earlier move to the background gives 0, not an error.
  if (isFocused) return AddAnalyticsEvent(Make<ResumeFromBackgroundEvent>(MillisecondsSince(_backgroundInfo)));
  _backgroundInfo = StartedNow(Make<GoToBackgroundEvent>());
  AddAnalyticsEvent(_backgroundInfo.Item1);
}

void LearningAnalyticsService::LogInactivityPrompt(std::string promptName, std::int64_t idleMilliseconds) {
  AddAnalyticsEvent(Make<InactivityPromptEvent>(promptName, idleMilliseconds));
}

void LearningAnalyticsService::LogFeedback(std::string feedbackName, int feedbackLevel) {
  AddAnalyticsEvent(Make<FeedbackEvent>(feedbackName, feedbackLevel));
}

void LearningAnalyticsService::LogSubmit(bool isCorrect, SubmitEvent::EventType submitType, AnyValue answerValue,
                                         AnyValue targetValue) {
  AddAnalyticsEvent(Make<SubmitEvent>(isCorrect, submitType, answerValue, targetValue));
}

void LearningAnalyticsService::LogTap(Vector2 position, bool isInteractable, std::string objectName) {
  AddAnalyticsEvent(Make<TapInteractionEvent>(position, objectName, isInteractable));
}

void LearningAnalyticsService::LogDragBegin(Vector2 position, std::string objectName, bool isInteractable) {
  // The kept event also holds the position, which LogDragEnd needs as the start position of the
  // drag.
  _dragBeginInfo = StartedNow(Make<DragBeginInteractionEvent>(position, objectName, isInteractable));
  AddAnalyticsEvent(_dragBeginInfo.Item1);
}

void LearningAnalyticsService::LogDragEnd(Vector2 position, std::string objectName) {
  // Clears the drag, so each begin serves one end. Unlike an unpause, an end without its begin is
  // reported and not queued, since there would be no start position to give.
  auto begin = std::exchange(_dragBeginInfo, {});
  if (!begin.Item1)
    return LogAndReport(
        *_logService, *_activityService,
        "LearningAnalyticsService: Attempting to call DragEnd before calling DragBegin. This is not allowed.");
  AddAnalyticsEvent(
      Make<DragEndInteractionEvent>(position, begin.Item1->Position, objectName, MillisecondsSince(begin)));
}

// The one way into the queue, also open to callers that build events themselves, such as round
// starts and ends. The casts match derived types too, so a subclass of RoundStartEvent still opens
// a round for the shell.
void LearningAnalyticsService::AddAnalyticsEvent(Shared<AnalyticsEvent> analyticsEvent) {
  if (auto start = analyticsEvent.As<RoundStartEvent>()) MirrorRoundStart(*start);
  if (analyticsEvent.As<RoundEndEvent>()) MirrorRoundEnd();
  if (auto feedback = analyticsEvent.As<FeedbackEvent>()) MirrorFeedback(*feedback);
  if (auto submit = analyticsEvent.As<SubmitEvent>()) MirrorSubmit(*submit);
  _activityService->AddAnalyticsEvent(analyticsEvent);
}

// What the shell is told

void LearningAnalyticsService::MirrorActivityStart() {
  auto& shell = The<ShellContainer>();
  auto data = shell.StateData();
  // Without state data the shell's service is not resolved here, and nothing is told about this
  // start.
  if (data.empty()) return;

  _shellAnalytics = shell.Resolve<Shell::IKeldraActivityAnalyticsService>();
  auto start = _jsonService->Deserialize<LegacyPortReadingActivityStartResponse>(data);
  auto& activity = *start.LegacyPortActivityInfo;
  // Rounds told to the shell are numbered from 0 again for each activity.
  _roundIndex = 0;
  _shellAnalytics->DispatchActivityStartAnalyticsEvent(activity.Id, activity.Level, activity.ModuleId, activity.NodeId,
                                                       ActivityAnalyticsConstants::LaunchContextRecommendationList,
                                                       /*lessonId=*/"", start.AdaptiveProcessData);
}

void LearningAnalyticsService::MirrorRoundStart(const RoundStartEvent& start) {
  // Reset before the shell check, so the counts belong to the current round whether or not a shell
  // listens.
  _hints = _attempts = 0;
  auto& fields = start.OptionalParams();
  auto target = fields.find(RoundStartEvent::TargetValueKey);
  // A missing target and an empty one both become empty text. The value is kept because later
  // scoring calls repeat it.
  _roundContentValue = target == fields.end() || target->second.IsEmpty() ? "" : target->second.Text();

  if (!_shellAnalytics) return;
  _shellAnalytics->DispatchRoundStartAnalyticsEvent(_roundIndex, ActivityAnalyticsConstants::RoundTypeReview,
                                                    /*roundName=*/"");
  // The shell is given one question per round, always with index 0; MirrorRoundEnd closes it
  // again.
  _shellAnalytics->DispatchQuestionStartAnalyticsEvent(0, "", "", "", _roundContentValue, /*distractors=*/{});
}

void LearningAnalyticsService::MirrorRoundEnd() {
  if (!_shellAnalytics) return;
  // The question lies inside the round, so it is closed first. The index moves on only afterwards,
  // ready for the next round start.
  _shellAnalytics->DispatchQuestionEndAnalyticsEvent();
  _shellAnalytics->DispatchRoundEndAnalyticsEvent();
  ++_roundIndex;
}

// A wrong answer is scored with the feedback that it brings.
void LearningAnalyticsService::MirrorFeedback(const FeedbackEvent& feedback) {
  // The level is taken as the number of hints so far, not added to it. It is kept for a later
  // correct answer: after levels 1 and 2, that answer is scored with 2 hints.
  _hints = feedback.FeedbackLevel;
  if (!_shellAnalytics) return;
  _shellAnalytics->DispatchActivityScoringAnalyticsEvent(_attempts, /*score=*/0, _roundContentValue, _hints);
  // Levels count from 1 and the shell's indexes from 0, so level 1 gives index 0.
  _shellAnalytics->DispatchFeedbackAnalyticsEvent(_hints - 1, ActivityAnalyticsConstants::HintFeedbackType);
  _shellAnalytics->DispatchHintAnalyticsEvent(_hints - 1, feedback.FeedbackName);
}

void LearningAnalyticsService::MirrorSubmit(const SubmitEvent& submit) {
  // Wrong answers count too, but return below without a score; the feedback that follows scores
  // them using this count. Two wrong answers and then a right one make attempt 3, told with
  // feedback index 2.
  ++_attempts;
  if (!submit.IsCorrect || !_shellAnalytics) return;
  _shellAnalytics->DispatchActivityScoringAnalyticsEvent(_attempts, /*score=*/1, _roundContentValue, _hints);
  _shellAnalytics->DispatchFeedbackAnalyticsEvent(_attempts - 1, ActivityAnalyticsConstants::CorrectAnswerFeedbackType);
}

}  // namespace Ombrel::Keldra::Reading::LearningAnalytics
