/*
 * Declares the service through which a game reports its activity, and the state that links one
 * call to a later one. Begin and end calls are paired through the StartInfo fields, while the
 * round fields gather hints and attempts between a round's start and its end. Initialize comes
 * first, then LogStartActivity, then the rest.
 */
#pragma once
#include <map>
#include <optional>
#include <string>

#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/ErrorReporting.h"
#include "legacy/sdk/analytics/AnalyticsEvents.h"
#include "legacy/sdk/analytics/StartInfo.h"
#include "legacy/sdk/lifecycle/GameEvents.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

namespace Ombrel {
namespace Shell {
// A forward declaration is enough for the field below; the source file includes the full interface
// in order to call it.
class IKeldraActivityAnalyticsService;
}

namespace Keldra::Reading::LearningAnalytics {

enum class GameRoundType { Gameplay, Tutorial };

// Takes all that a game reports of the child. Every event is queued with the activity service; those that the platform
// scores are also told to the shell, which is how they reach it.
class LearningAnalyticsService final : public Host::Object {
 public:
  using AnyValue = Events::AnyValue;
  using OptionalFields = std::vector<std::pair<std::string, AnyValue>>;

  static void Describe(Host::Description<LearningAnalyticsService>& d);
  static const std::map<GameRoundType, std::string>& ReadableGameRoundTypes();  // the unit names of rounds

  // Has to precede LogStartActivity, which copies the name into its event.
  void Initialize(Host::Ref<Sdk::IGame> game, std::string gameName);

  void LogStartActivity(Activities::ActivityType activityType, const OptionalFields& optionalFields = {});
  void LogPause(bool isPaused);
  void LogFocus(bool isFocused);
  void LogInactivityPrompt(std::string promptName, std::int64_t idleMilliseconds);
  // Levels are expected to start at 1, since the shell is given the level minus one as an index.
  void LogFeedback(std::string feedbackName, int feedbackLevel);
  void LogSubmit(bool isCorrect, Events::SubmitEvent::EventType submitType, AnyValue answerValue, AnyValue targetValue);
  void LogTap(Host::Vector2 position, bool isInteractable, std::string objectName);
  void LogDragBegin(Host::Vector2 position, std::string objectName, bool isInteractable);
  void LogDragEnd(Host::Vector2 position, std::string objectName);
  // Needs an earlier LogStartActivity, otherwise an error is reported and no end is queued. The
  // score may be absent.
  void LogEndActivity(Sdk::GameEndType endType, std::optional<int> score);
  // Rounds have no Log method of their own: their start and end events are passed in here.
  void AddAnalyticsEvent(Host::Shared<Events::AnalyticsEvent> analyticsEvent);

 private:
  void MirrorActivityStart();
  void MirrorRoundStart(const Events::RoundStartEvent& start);
  void MirrorRoundEnd();
  void MirrorFeedback(const Events::FeedbackEvent& feedback);
  void MirrorSubmit(const Events::SubmitEvent& submit);

  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<ILogService> _logService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  // Null before that, so each use outside MirrorActivityStart checks it first.
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _shellAnalytics;  // once the shell's activity has started

  std::string _gameName;
  // Emptied by LogEndActivity, as the drag and the pause below are by their own ends. An empty one
  // means that nothing is under way.
  StartInfo<Events::ActivityStartEvent> _activityStartInfo;
  StartInfo<Events::DragBeginInteractionEvent> _dragBeginInfo;
  StartInfo<Events::ActivityPauseEvent> _pauseInfo;
  StartInfo<Events::GoToBackgroundEvent> _backgroundInfo;

  // Counted here from 0 and not taken from the round events, whose own index the shell never sees.
  int _roundIndex = 0;
  int _hints = 0, _attempts = 0;  // of this round
  // The target of the current round as text, empty if the round start named none.
  std::string _roundContentValue;
};

using ILearningAnalyticsService = LearningAnalyticsService;

}  // namespace Keldra::Reading::LearningAnalytics

using Keldra::Reading::Activities::ActivityType;
using Keldra::Reading::LearningAnalytics::GameRoundType;
using Keldra::Reading::LearningAnalytics::ILearningAnalyticsService;

}  // namespace Ombrel
