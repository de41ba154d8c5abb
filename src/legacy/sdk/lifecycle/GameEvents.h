/*
 * Holds the vocabulary that the game's services and their listeners share: states, ways to end,
 * and the arguments of each event. Starts and ends are handed on as shared pointers to const
 * objects, so a ticket game can send its subclass through the same event and no listener can
 * change what the next one sees.
 */
#pragma once
#include <memory>

#include "host/core/Event.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::GameSdk::V1 {

inline namespace Enums {

// A game begins as `Undefined`. The names also end up in messages, such as that of a failed wait
// for a start, so a new name changes those texts.
enum class GameState { Undefined, Launching, AwaitingAuthorization, GameInProgress, GettingDestroyed, Destroyed };

enum class GameEndType { Complete, Cancel, Exception };
enum class GameQuitType { Complete, Cancel, Exception };  // the older word for it

}  // namespace Enums

inline namespace Events {

// Every event of the SDK hands on its sender and its arguments. Those that have subclasses travel as pointers.
template <class Args>
using GameEvent = Host::Event<Host::Ref<Host::Object>, Args>;
template <class Args>
using GameEventHandler = typename GameEvent<Args>::Handler;

// Filled by position as `{current, previous}`. Both fields have the same type, so swapping them
// would still compile and turn each change around.
struct GameStateChangedEventArgs {
  GameState CurrentState, PreviousState;
};

struct GameStartedEventArgs {
  explicit GameStartedEventArgs(bool isReplay) : IsReplay(isReplay) {}
  virtual ~GameStartedEventArgs() = default;

  bool IsReplay;
};

// A listener of the general `GameStart` gets this as its base and has to cast to read `NumPlays`.
struct TicketGameStartedEventArgs : GameStartedEventArgs {
  TicketGameStartedEventArgs(bool isReplay, int numPlays) : GameStartedEventArgs(isReplay), NumPlays(numPlays) {}

  int NumPlays;
};

struct GameEndedEventArgs {
  explicit GameEndedEventArgs(GameEndType endType) : EndType(endType) {}
  // Sets the end type itself, so an end made from an error is reported as `Exception`. The other
  // constructor leaves the error default-constructed, whatever type it is given.
  explicit GameEndedEventArgs(Host::Error exception)
      : EndType(GameEndType::Exception), Exception(std::move(exception)) {}
  virtual ~GameEndedEventArgs() = default;

  GameEndType EndType;
  Host::Error Exception;
};

struct TicketGameEndedEventArgs : GameEndedEventArgs {
  TicketGameEndedEventArgs(GameEndType endType, int score) : GameEndedEventArgs(endType), Score(score) {}
  TicketGameEndedEventArgs(Host::Error exception, int score) : GameEndedEventArgs(std::move(exception)), Score(score) {}

  int Score;
};

// Nothing ties the two fields together here: `{GameQuitType::Cancel}` leaves the error
// default-constructed.
struct GameQuitEventArgs {
  GameQuitType QuitType;
  Host::Error Exception;
};

struct SceneCompletedEventArgs {};
struct GameTornDownEventArgs {};

struct GameRewardPopupEvent {
  // Makes the events polymorphic, so `typeid` of one yields its real class, the kind of key that
  // listeners register with.
  virtual ~GameRewardPopupEvent() = default;
};
struct GameRewardPopupClosedEvent : GameRewardPopupEvent {};

// A popup with a reward, as a game sees it.
class IGameRewardPopupViewController {
 public:
  using Listener = Host::Callback<std::shared_ptr<const GameRewardPopupEvent>>;
  virtual ~IGameRewardPopupViewController() = default;

  virtual void AddEventListener(const std::type_info& eventClass, Listener listener) = 0;
  virtual void RemoveEventListener(const std::type_info& eventClass, const Listener& listener) = 0;
};

struct GameRewardPopupCreatedEventArgs {
  Host::Shared<IGameRewardPopupViewController> RewardPopupViewController;
};

using GameStart = std::shared_ptr<const GameStartedEventArgs>;
using GameEnd = std::shared_ptr<const GameEndedEventArgs>;

using GameStateChangedHandler = GameEventHandler<GameStateChangedEventArgs>;
using GameStartedHandler = GameEventHandler<GameStart>;
using GameEndedHandler = GameEventHandler<GameEnd>;
using TicketGameStartedHandler = GameEventHandler<std::shared_ptr<const TicketGameStartedEventArgs>>;
using TicketGameEndedHandler = GameEventHandler<std::shared_ptr<const TicketGameEndedEventArgs>>;
using GameQuitHandler = GameEventHandler<GameQuitEventArgs>;
using SceneCompletedHandler = GameEventHandler<SceneCompletedEventArgs>;
using GameTearDownHandler = GameEventHandler<GameTornDownEventArgs>;
using GameRewardPopupCreatedHandler = GameEventHandler<GameRewardPopupCreatedEventArgs>;

}  // namespace Events
}  // namespace Ombrel::GameSdk::V1
