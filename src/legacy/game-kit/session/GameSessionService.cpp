/*
 * Runs the start and the end of one game on behalf of the shell or the platform. `Initialize`
 * takes multi-touch away and sets up the services, and `StartGame` keeps the start response, whose
 * forced-play flag later decides how a completed game is handed back. `EndGame` records the
 * outcome, waits behind the loading screen, then stops the services and returns control to the
 * shell. `QuitAndBeginGameEnd` stops the same services but reports to the platform and the
 * transition service instead.
 */
#include "legacy/game-kit/session/GameSessionService.h"

#include "app/activity-events/ActivityEvents.h"
#include "app/states/LoadingScreenActions.h"
#include "host/pointers/Pointers.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/game-kit/session/HandBack.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/app/IBackButtonService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"
#include "legacy/sdk/app/ShellContainer.h"
#include "legacy/sdk/audio/GameAudioService.h"
#include "legacy/sdk/lifecycle/ReadingTransitionService.h"
#include "legacy/sdk/model/Game.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameSession {

using ActivityFramework::ActivityEvents;
using ApplicationStateLoader::Loading::LoadingScreenActions;

constexpr auto MissingGameMessage = "Game is null. Cannot start session. Exiting.";
constexpr Duration TimeToHideQuitModal = 2s;

void GameSessionService::Describe(Description<GameSessionService>& d) {
  using Self = GameSessionService;
  d.Mark(Injects<&Self::_logService, &Self::_transitionService, &Self::_contentFactory, &Self::_gameAudioService,
                 &Self::_learningAnalyticsService, &Self::_gameActivityService, &Self::_inactivityService,
                 &Self::_gameRoutineService, &Self::_loadingScreenService, &Self::_activityService,
                 &Self::_helpingHandService, &Self::_updateService, &Self::_jsonService, &Self::_backButton>());
}

void GameSessionService::Dispose() {
  _isDisposed = true;
  RestoreMultiTouch();
}

// The start

IPromise<> GameSessionService::Initialize(Ref<Sdk::IGame> game, std::string gameName) {
  // This comes before anything is changed, so a failed start leaves multi-touch as it was.
  if (!game) {
    LogAndReport(*_logService, *_activityService, MissingGameMessage);
    return Promise<>::Failed(Exception(MissingGameMessage));
  }
  bool wasMultiTouchEnabled = std::exchange(The<Pointers>().IsMultiTouchEnabled, false);
  // Only the first value is kept. A second `Initialize` would find multi-touch already off, and
  // storing that would lose the setting to restore.
  if (!_cachedMultiTouchState) _cachedMultiTouchState = wasMultiTouchEnabled;

  _learningAnalyticsService->Initialize(game, std::move(gameName));
  _gameActivityService->Initialize(*game);
  _gameRoutineService->Initialize(*game);
  return Promise<>::Resolved();
}

// The game's own loading screen hides the shell's by now. That one goes at once: fading, it would veil the game's
// opening.
std::string GameSessionService::TakeOverFromShell() {
  auto& shell = The<ShellContainer>();
  if (auto loadingScreen = shell.TryResolve<LoadingScreenActions>())
    loadingScreen->DismissLoadingScreen(/*force=*/true).Forget();
  return shell.StateData();
}

// The end

void GameSessionService::EndGame(const GameEndedEventArgs& gameEndedEventArgs, Scoring adaptiveScoringDataPayload,
                                 std::optional<int> finalScore, bool isPretest) {
  // The recorded outcome doubles as the mark that the game has ended, so a second call can neither
  // replace it nor start another wait.
  if (_outcome) return;
  _outcome = {gameEndedEventArgs.EndType, adaptiveScoringDataPayload, finalScore, isPretest};
  _backButton->Retire();

  if (auto loadingScreen = The<ShellContainer>().TryResolve<LoadingScreenActions>())
    loadingScreen->ShowLoadingScreen().Forget();
  // The wait runs on the host's routines, not on the game's, so a paused game still gets to its
  // end. The callback reads the end type from `_outcome`, because the caller's event arguments may
  // be gone by then.
  WaitForSeconds(TimeToHideQuitModal)->Then(this, [this] {
    // If the session was disposed during the wait, multi-touch is already restored, and neither
    // the services nor the shell are touched any more.
    if (_isDisposed) return;
    Quit();
    LegacyPortTriggerEndBehaviour(_outcome->EndType).Forget();
  });
}

IPromise<> GameSessionService::WaitForSeconds(Duration time) {
  auto promise = Make<Promise<>>();
  The<Routines>().Run(ResolveAfter(time, promise));
  return promise;
}

Routine GameSessionService::ResolveAfter(Duration time, IPromise<> promise) {
  co_yield time;
  promise->Resolve();
}

void GameSessionService::Quit() {
  // `Quit` can be called without `EndGame`, so it restores the setting itself and does not leave
  // that to `Dispose`.
  RestoreMultiTouch();
  _gameAudioService->Dispose();
  _inactivityService->Dispose();
  _gameRoutineService->Dispose();
  _contentFactory->UnloadCachedAssets();
  _helpingHandService->Dispose();
  _updateService->Dispose();
}

void GameSessionService::RestoreMultiTouch() {
  // The exchange empties the cache, so the setting is written back once. If `Quit` has restored
  // it, a later `Dispose` finds nothing and doesn't overwrite what others have set since.
  if (auto before = std::exchange(_cachedMultiTouchState, {})) The<Pointers>().IsMultiTouchEnabled = *before;
}

// This outlasts the container, and holds what it needs of it.
Task<> GameSessionService::LegacyPortTriggerEndBehaviour(GameEndType endType) {
  // This copy keeps the loading screen service alive for the last line, when the session may no
  // longer exist.
  Shared<ILoadingScreenService> loadingScreen = _loadingScreenService;
  auto& shell = The<ShellContainer>();
  HandBack::DestroyLegacyApp();

  if (endType != GameEndType::Complete) {
    // The mark has to be set before the event is raised, so that whoever handles the event already
    // finds the activity cancelled.
    HandBack::MarkUnfinished();
    shell.Resolve<ActivityEvents>()->ActivityCancelEvent->RaiseEvent();
  } else if (_startActivityShouldForcePlayNextCID) {
    // The members are read before this wait. After it only locals are used, since the legacy app
    // can be destroyed meanwhile.
    co_await shell.UnloadAndEndActivity();
  } else {
    shell.Resolve<ActivityEvents>()->ActivityEndEvent->RaiseEvent();
  }
  loadingScreen->Destroy();
}

// The end without a shell

IPromise<> GameSessionService::QuitAndBeginGameEnd(const GameEndedEventArgs& gameEndedEventArgs,
                                                   Scoring adaptiveScoringDataPayload) {
  auto endType = gameEndedEventArgs.EndType;
  Quit();
  // The transition service hears of the beginning before the platform is asked, and of the
  // completion once the answer or a failure has come.
  _transitionService->GameEndBegin(std::make_shared<GameEndedEventArgs>(gameEndedEventArgs),
                                   _startActivityShouldForcePlayNextCID);
  auto answer = endType == GameEndType::Complete ? _gameActivityService->End(adaptiveScoringDataPayload)
                                                 : _gameActivityService->Cancel(adaptiveScoringDataPayload);
  return answer->Chain(this, &GameSessionService::OnEndActivityResponseSuccess, endType)
      ->Catch(this, &GameSessionService::OnEndActivityResponseFail);
}

auto GameSessionService::OnEndActivityResponseSuccess(const EndResponse& endResponse, GameEndType endType)
    -> IPromise<EndResponse> {
  bool forcesNext = endResponse && !endResponse->ForcedPlayActivityInfo.empty();
  // Only a completed game is compared, and a mismatch is only logged: the end goes on with the
  // response as it is. For example, a start without forced play whose end response names a forced
  // activity gets the message.
  if (endType == GameEndType::Complete && forcesNext != _startActivityShouldForcePlayNextCID)
    Log::Error(
        "Start and End Activity \"forced_play\" data does not match.  \n Be sure to add \"forced_play\" to the "
        "\"start_activity_keys\" for this CID's file cache on the KeldricReadingServiceLayer.");
  _transitionService->GameEndComplete(_startActivityResponse, endResponse);
  return Promise<EndResponse>::Resolved(endResponse);
}

void GameSessionService::OnEndActivityResponseFail(const Error& exception) {
  Log::Error("Failed EndActivityResponse: {0}", exception.Message());
  // A failed request still completes the transition, with null in place of the end response, so
  // listeners must allow for null.
  _transitionService->GameEndComplete(_startActivityResponse, nullptr);
}

}  // namespace Ombrel::Keldra::Reading::GameSession
