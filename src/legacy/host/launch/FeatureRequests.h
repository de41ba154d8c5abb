#pragma once
#include <string>

#include "legacy/framework/features/FeatureHandler.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

namespace Ombrel::Keldra::Reading::Features {

// The wish to play a game.
struct GameFeatureRequest final : Host::Object, virtual FeatureServices::V1::Interfaces::IFeatureRequest {
  GameFeatureRequest(std::string activityId, std::string sceneName, std::string pretestSingleColorCIDOrEmpty)
      : ActivityId(activityId), SceneName(sceneName), PretestSingleColorCIDOrEmpty(pretestSingleColorCIDOrEmpty) {}

  std::string ActivityId;
  std::string SceneName;                     // of the app's scene in which it runs
  std::string PretestSingleColorCIDOrEmpty;  // chooses the look of the loading screen
};

enum class ResultSceneType { Mixed, VoxlingsOnly, TilesOnly };

// The wish to see what came of one.
struct ResultSceneFeatureRequest final : Host::Object, virtual FeatureServices::V1::Interfaces::IFeatureRequest {
  using Start = Host::Shared<Activities::Payloads::ReadingActivityStartResponse<>>;

  ResultSceneFeatureRequest(std::string sceneName, Start activityStartResponse, Features::ResultSceneType type)
      : SceneName(sceneName), ActivityStartResponse(activityStartResponse), ResultSceneType(type) {}

  std::string SceneName;
  Start ActivityStartResponse;
  Features::ResultSceneType ResultSceneType;
};

}  // namespace Ombrel::Keldra::Reading::Features
