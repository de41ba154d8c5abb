#pragma once
#include <vector>

#include "legacy/promises/Promise.h"
#include "legacy/sdk/lifecycle/GameEvents.h"

namespace Ombrel::GameSdk::V1::inline Services {

// Keeps the state of the running game, and tells of its start and its end. No change is refused.
class GameTransitionService : public Host::Object {
 public:
  GameEvent<GameStateChangedEventArgs> StateChanged;
  GameEvent<GameStart> GameStarted;  // these two with every call, after the change of state if there is one
  GameEvent<GameEnd> GameEnded;

  GameState CurrentState() const { return _currentState; }
  GameState PreviousState() const { return _previousState; }

  void StartLaunch() { ChangeState(GameState::Launching); }
  void EndLaunch() { ChangeState(GameState::AwaitingAuthorization); }
  void StartGame(GameStart eventArgs);
  void EndGame(GameEnd eventArgs);
  void StartDestroy() { ChangeState(GameState::GettingDestroyed); }
  void EndDestroy() { ChangeState(GameState::Destroyed); }

  // At once for a game in progress. Fails if the game is destroyed first.
  IPromise<GameStart> WaitForGameStarted();

  // The older way to end, which changes no state.
  GameEvent<GameQuitEventArgs> DidQuit;
  void Quit(GameQuitEventArgs gameQuitEventArgs) { DidQuit.Raise(this, std::move(gameQuitEventArgs)); }

 private:
  class Waiter;
  void ChangeState(GameState state);

  GameState _currentState = GameState::Undefined, _previousState = GameState::Undefined;
  GameStart _gameStartedEventArgs;
  std::vector<Host::Shared<Host::Object>> _waiters;
};

using IGameTransitionService = GameTransitionService;

}  // namespace Ombrel::GameSdk::V1::inline Services
