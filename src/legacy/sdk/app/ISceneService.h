#pragma once
#include <optional>
#include <string>

#include "host/core/Text.h"
#include "promises/IPromise.h"

namespace Ombrel {
namespace Keldra::Reading::SceneServices {

// A wish for one of the app's scenes. Two are equal when their names are.
struct SceneInfo {
  std::string SceneName;
  bool PushToStack = false;

  bool operator==(const SceneInfo& other) const { return SceneName == other.SceneName; }
  std::size_t GetHashCode() const { return std::hash<std::string>()(SceneName); }
  std::string ToString() const {
    return Host::Format("SceneInfo [PushToStack: {0}, Name: {1}]", PushToStack ? "True" : "False", SceneName);
  }
};

using ISceneInfo = SceneInfo;

// Replaces the open scene by another of the app's.
class ISceneService {
 public:
  virtual ~ISceneService() = default;

  virtual const std::string& CurrentSceneName() const = 0;  // the last that was asked for and has not failed
  virtual IPromise<> ChangeScene(std::optional<ISceneInfo> sceneInfo) = 0;
};

}  // namespace Keldra::Reading::SceneServices

using Keldra::Reading::SceneServices::ISceneService;
using Keldra::Reading::SceneServices::SceneInfo;

}  // namespace Ombrel
