/*
 * Turns a level's start and end into checkpoint requests and passes each answer on twice, first
 * through the returned promise and then through an event. SetTrackedGame has to come before
 * StartLevel, which reads the activity id from that game. EndLevel needs only the instance id that
 * StartLevel delivered.
 */
#include "legacy/sdk/progress/GameLevelService.h"

#include "legacy/sdk/model/Game.h"
#include "legacy/web/PromiseRelay.h"
#include "legacy/web/activities/payloads/ActivityRequests.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Services {

using ActivityServices::V1::Payloads::CheckpointEndRequest;
using ActivityServices::V1::Payloads::CheckpointStartRequest;
using StartResponse = ActivityServices::V1::Payloads::ActivityStartResponse<>;

void GameLevelService::SetTrackedGame(Ref<IGame> game) { _trackedGame = std::move(game); }

IPromise<ILevelInfo> GameLevelService::StartLevel(int levelId) {
  auto started = Make<Promise<ILevelInfo>>();
  auto request = Make<CheckpointStartRequest>(std::to_string(_trackedGame->GameInfo.GameActivityId), levelId);
  auto answer = _activityService->StartCheckpoint<StartResponse>(request);
  // A refused start fails the returned promise; the callback below is then skipped, so the current
  // level stays as it was.
  PromiseRelay::PassFailure(answer, started);
  answer->Then(this, [=, this](const Shared<StartResponse>& response) {
    ILevelInfo levelInfo{response ? response->ActivityInstanceId() : ""};
    started->Resolve(levelInfo);
    // Set before the event is raised, so that its handlers already read the new level from
    // CurrentLevelId.
    _currentLevelId = levelId;
    LevelStarted.Raise(this, {levelInfo});
  });
  return started;
}

IPromise<Shared<IGameLevelEndedResponse>> GameLevelService::EndLevel(const ILevelInfo& levelInfo) {
  auto ended = Make<Promise<Shared<IGameLevelEndedResponse>>>();
  auto answer =
      _activityService->EndCheckpoint<ReadingGameLevelEndedResponse>(Make<CheckpointEndRequest>(levelInfo.InstanceId));
  PromiseRelay::PassFailure(answer, ended);
  answer->Then(this, [=, this](const Shared<ReadingGameLevelEndedResponse>& response) {
    ended->Resolve(response);
    LevelEnded.Raise(this, {response});
  });
  return ended;
}

}  // namespace Ombrel::GameSdk::V1::inline Services
