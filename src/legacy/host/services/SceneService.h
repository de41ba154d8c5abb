#pragma once
#include <optional>
#include <string>

#include "host/container/Injected.h"
#include "host/tasks/Cancel.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::Keldra::Reading::SceneServices {

// A wish for one of the app's scenes. Two are equal when their names are.
struct SceneInfo {
  std::string SceneName;
  bool PushToStack = false;

  bool operator==(const SceneInfo& other) const { return SceneName == other.SceneName; }
  std::size_t GetHashCode() const { return std::hash<std::string>()(SceneName); }
  std::string ToString() const;
};

struct SceneLoadFailedException : Host::Exception {
  using Exception::Exception;
};

// Opens a scene in place of the open one. Once it is disposed it opens none, and its promises stay pending.
class AsyncSceneLoader final : public Host::Object {
 public:
  IPromise<> Load(const std::string& sceneName);  // resolves when the new scene's components have been created
  void Dispose() override { _lifetime.Cancel(); }

 private:
  Host::Task<> Open(std::string sceneName, IPromise<> opened);

  Host::CancelSource _lifetime;
};

// Changes the scene, and remembers to which.
class SceneService final : public Host::Object {
 public:
  explicit SceneService(Host::Injected<AsyncSceneLoader> sceneLoader) : _sceneLoader(std::move(sceneLoader)) {}

  const std::string& CurrentSceneName() const { return _currentSceneName; }  // from the wish on, unless that fails
  IPromise<> ChangeScene(std::optional<SceneInfo> sceneInfo);

 private:
  std::string _currentSceneName;
  Host::Injected<AsyncSceneLoader> _sceneLoader;
};

using ISceneInfo = SceneInfo;
using ISceneLoader = AsyncSceneLoader;
using ISceneService = SceneService;

}  // namespace Ombrel::Keldra::Reading::SceneServices
