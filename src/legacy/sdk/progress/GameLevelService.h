#pragma once
#include <string>

#include "legacy/framework/contracts/IActivityService.h"
#include "legacy/sdk/lifecycle/GameEvents.h"
#include "legacy/web/activities/payloads/ActivityResponses.h"

namespace Ombrel::GameSdk::V1 {

inline namespace Games {

// A level that has begun.
struct LevelInfo {
  std::string InstanceId;
};
using ILevelInfo = LevelInfo;

// What the platform says of a level that has ended.
class ReadingGameLevelEndedResponse final : public ActivityServices::V1::Payloads::ActivityEndResponse {};
using IReadingGameLevelEndedResponse = ReadingGameLevelEndedResponse;
using IGameLevelEndedResponse = ReadingGameLevelEndedResponse;

}  // namespace Games

inline namespace Events {

struct LevelStartedEventArgs {
  ILevelInfo LevelInfo;
};
struct LevelEndedEventArgs {
  Host::Shared<IGameLevelEndedResponse> GameLevelEndedResponse;
};
struct SubLevelStartedEventArgs {
  int SubLevelId;
};
struct SubLevelEndedEventArgs {
  int SubLevelId;
};

using LevelStartedHandler = GameEventHandler<LevelStartedEventArgs>;
using LevelEndedHandler = GameEventHandler<LevelEndedEventArgs>;
using SubLevelStartedHandler = GameEventHandler<SubLevelStartedEventArgs>;
using SubLevelEndedHandler = GameEventHandler<SubLevelEndedEventArgs>;

}  // namespace Events

inline namespace Services {

// Opens and closes the running game's levels, as checkpoints on the platform. Each event follows its promise.
class GameLevelService final : public Host::Object {
 public:
  using IActivityService = ActivityServices::V1::Interfaces::IActivityService;
  explicit GameLevelService(Host::Injected<IActivityService> activityService)
      : _activityService(std::move(activityService)) {}

  GameEvent<LevelStartedEventArgs> LevelStarted;
  GameEvent<LevelEndedEventArgs> LevelEnded;

  void SetTrackedGame(Host::Ref<IGame> game);
  int CurrentLevelId() const { return _currentLevelId; }  // of the last that started
  IPromise<ILevelInfo> StartLevel(int levelId);
  IPromise<Host::Shared<IGameLevelEndedResponse>> EndLevel(const ILevelInfo& levelInfo);

  // The platform knows no sub-levels.
  GameEvent<SubLevelStartedEventArgs> SubLevelStarted;
  GameEvent<SubLevelEndedEventArgs> SubLevelEnded;
  int CurrentSubLevelId() const { return 0; }
  void StartSubLevel(int subLevelId) {}
  void EndSubLevel() {}

 private:
  Host::Injected<IActivityService> _activityService;
  Host::Ref<IGame> _trackedGame;
  int _currentLevelId = 0;
};

using ILevelService = GameLevelService;

}  // namespace Services
}  // namespace Ombrel::GameSdk::V1
