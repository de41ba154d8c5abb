/*
 * Moves the game from state to state and tells listeners, first of the change and then of the
 * start or end behind it. A caller who waits for a start gets the stored arguments if a game is in
 * progress, and otherwise the promise of a `Waiter`, which follows the same events and settles
 * once.
 */
#include "legacy/sdk/lifecycle/GameTransitionService.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Services {

using Promises::V1::Core::PromiseState;
using Promises::V1::Core::Events::PromiseCancelRequestedEventArgs;

// Listens for one caller until the game starts, is destroyed or is no longer wanted.
class GameTransitionService::Waiter final : public Object {
 public:
  explicit Waiter(GameTransitionService& service) : _service(service) {
    service.GameStarted.Add({this, &Waiter::OnGameStarted});
    service.StateChanged.Add({this, &Waiter::OnStateChanged});
    Started->CancelRequested.Add({this, &Waiter::OnCancelRequested});
    // The caller gets only the promise, so this list is what owns the waiter until `StopListening`
    // takes it out.
    service._waiters.push_back(this);
  }

  const IPromise<GameStart> Started = Make<Promise<GameStart>>();

 private:
  void OnGameStarted(Ref<Object>, GameStart args) {
    if (StopListening()) Started->Resolve(std::move(args));
  }

  void OnStateChanged(Ref<Object>, GameStateChangedEventArgs args) {
    // Other changes, such as `Launching`, leave the caller waiting.
    if (args.CurrentState != GameState::GettingDestroyed && args.CurrentState != GameState::Destroyed) return;
    auto message = Format("Game state changed: {0} => {1}", NameOf(args.PreviousState), NameOf(args.CurrentState));
    if (StopListening()) Started->Fail(Exception(message));
  }

  void OnCancelRequested(IPromise<>, PromiseCancelRequestedEventArgs) {
    if (StopListening()) Started->Fail(Exception("Promise canceled"));
  }

  // True if the caller still waits.
  bool StopListening() {
    _service->GameStarted.Remove({this, &Waiter::OnGameStarted});
    _service->StateChanged.Remove({this, &Waiter::OnStateChanged});
    Started->CancelRequested.Remove({this, &Waiter::OnCancelRequested});
    std::erase(_service->_waiters, this);
    return Started->State() == PromiseState::Pending;
  }

  Ref<GameTransitionService> _service;
};

void GameTransitionService::StartGame(GameStart eventArgs) {
  ChangeState(GameState::GameInProgress);
  // Has to come after `ChangeState`, which clears the arguments, and before the event, so that
  // listeners who ask for the start get these.
  _gameStartedEventArgs = eventArgs;
  GameStarted.Raise(this, std::move(eventArgs));
}

void GameTransitionService::EndGame(GameEnd eventArgs) {
  ChangeState(GameState::AwaitingAuthorization);
  GameEnded.Raise(this, std::move(eventArgs));
}

IPromise<GameStart> GameTransitionService::WaitForGameStarted() {
  if (_currentState == GameState::GameInProgress) return Promise<GameStart>::Resolved(_gameStartedEventArgs);
  return Make<Waiter>(*this)->Started;
}

void GameTransitionService::ChangeState(GameState state) {
  // Cleared even if the state stays the same, so arguments of an earlier start don't outlast the
  // next call.
  _gameStartedEventArgs = nullptr;
  if (state == _currentState) return;
  // Both fields are set before the event, so a listener that reads them sees the same pair as in
  // its arguments.
  _previousState = std::exchange(_currentState, state);
  StateChanged.Raise(this, {_currentState, _previousState});
}

}  // namespace Ombrel::GameSdk::V1::inline Services
