#pragma once
#include <optional>
#include <string>

#include "host/tasks/Routine.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/activity/GameActivityService.h"
#include "legacy/web/PromiseRelay.h"

namespace Ombrel {

namespace GameSdk::V1::inline Factories {
class ContentFactory;
}

namespace Keldra::Reading {
// clang-format off
namespace BackButton { class IBackButtonService; }
namespace GameAudio { class GameAudioService; }
namespace HelpingHand { class HelpingHandService; }
namespace Inactivity { class InactivityService; }
namespace LearningAnalytics { class LearningAnalyticsService; }
namespace LoadingScreen { class ILoadingScreenService; }
namespace Timing { class GameRoutineService; }
namespace Transitions { class ReadingTransitionService; }
namespace Utilities { class IUpdateService; }
// clang-format on

namespace GameSession {

// What a game said when it ended.
struct GameOutcome {
  GameEndType EndType;
  Host::Shared<AdaptiveScoringDataPayload<>> Scoring;  // or none
  std::optional<int> FinalScore;
  bool IsPretest;
};

// Ties one running game to the activity that the shell has started: `Initialize`, `StartGame`, and at last `EndGame`.
class GameSessionService final : public Host::Object {
 public:
  template <class T>
  using Start = Host::Shared<ReadingActivityStartResponse<T>>;
  using Scoring = Host::Shared<AdaptiveScoringDataPayload<>>;

  static void Describe(Host::Description<GameSessionService>& d);
  void Dispose() override;  // an end that is under way goes no further

  IPromise<> Initialize(Host::Ref<Sdk::IGame> game, std::string gameName);  // switches multi-touch off

  // The game's data, from the shell's state or else from the platform. The shell's loading screen goes.
  template <std::derived_from<IGameDataPayload> T>
  IPromise<Start<T>> StartGame(Activities::ActivityType) {
    auto data = TakeOverFromShell();
    auto response = data.empty() ? _gameActivityService->Start<T>() : ReadStart<T>(data);
    return response->Chain(this, &GameSessionService::CacheStartActivityResponse<T>);
  }

  // Shows the shell's loading screen, quits two seconds later and hands back. The first end counts, later ones do
  // nothing. The scoring is only kept: what the platform hears has come through the learning analytics.
  void EndGame(const GameEndedEventArgs& gameEndedEventArgs, Scoring adaptiveScoringDataPayload = nullptr,
               std::optional<int> finalScore = {}, bool isPretest = false);
  const std::optional<GameOutcome>& Outcome() const { return _outcome; }  // none until then

  // The end of a game that no shell hosts: it quits and tells the platform itself, and the transition service hears of
  // both.
  IPromise<> QuitAndBeginGameEnd(const GameEndedEventArgs& gameEndedEventArgs, Scoring adaptiveScoringDataPayload);

  IPromise<> WaitForSeconds(Host::Duration time);  // which the game's pauses don't hold
  void Quit();                                     // stops the services of the whole game

 private:
  using EndResponse = Host::Shared<ReadingActivityEndResponse>;

  template <class T>
  IPromise<Start<T>> ReadStart(const std::string& data) {
    auto read = Host::Make<Promise<Start<T>>>();
    PromiseRelay::FailOnThrow(read,
                              [&] { read->Resolve(_jsonService->Deserialize<ReadingActivityStartResponse<T>>(data)); });
    return read;
  }

  template <class T>
  IPromise<Start<T>> CacheStartActivityResponse(const Start<T>& startActivityResponse) {
    if (!startActivityResponse || !startActivityResponse->GameData)
      return Promise<Start<T>>::Failed(Host::NullReferenceException("The activity's start has no game_data."));
    _startActivityResponse = startActivityResponse;
    _startActivityShouldForcePlayNextCID = startActivityResponse->GameData->ShouldForcePlay();
    return Promise<Start<T>>::Resolved(startActivityResponse);
  }

  static std::string TakeOverFromShell();
  Host::Routine ResolveAfter(Host::Duration time, IPromise<> promise);
  void RestoreMultiTouch();
  Host::Task<> LegacyPortTriggerEndBehaviour(GameEndType endType);
  IPromise<EndResponse> OnEndActivityResponseSuccess(const EndResponse& endResponse, GameEndType endType);
  void OnEndActivityResponseFail(const Host::Error& exception);

  Host::Injected<ILogService> _logService;
  Host::Injected<Transitions::ReadingTransitionService> _transitionService;
  Host::Injected<Sdk::Factories::ContentFactory> _contentFactory;
  Host::Injected<GameAudio::GameAudioService> _gameAudioService;
  Host::Injected<LearningAnalytics::LearningAnalyticsService> _learningAnalyticsService;
  Host::Injected<IGameActivityService> _gameActivityService;
  Host::Injected<Inactivity::InactivityService> _inactivityService;
  Host::Injected<Timing::GameRoutineService> _gameRoutineService;
  Host::Injected<LoadingScreen::ILoadingScreenService> _loadingScreenService;
  Host::Injected<IReadingActivityService> _activityService;
  Host::Injected<HelpingHand::HelpingHandService> _helpingHandService;
  Host::Injected<Utilities::IUpdateService> _updateService;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Host::Injected<BackButton::IBackButtonService> _backButton;

  std::optional<bool> _cachedMultiTouchState;
  Host::Shared<ReadingActivityStartResponse<>> _startActivityResponse;
  bool _startActivityShouldForcePlayNextCID = false;
  std::optional<GameOutcome> _outcome;
  bool _isDisposed = false;
};

using IGameSessionService = GameSessionService;

}  // namespace GameSession
}  // namespace Keldra::Reading

using Keldra::Reading::Activities::ActivityType;
using Keldra::Reading::GameSession::IGameSessionService;

}  // namespace Ombrel
