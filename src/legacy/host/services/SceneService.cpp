#include "legacy/host/services/SceneService.h"

#include "host/assets/Assets.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::SceneServices {

constexpr auto LoadFailureMessageFormat = "Failed to load scene '{0}'.";

std::string SceneInfo::ToString() const {
  return Format("SceneInfo [PushToStack: {0}, Name: {1}]", PushToStack ? "True" : "False", SceneName);
}

IPromise<> AsyncSceneLoader::Load(const std::string& sceneName) {
  if (!The<Assets>().Locate(sceneName, TypeInfo::Of<SceneTemplate>()))
    return Promise<>::Failed(SceneLoadFailedException(Format(LoadFailureMessageFormat, sceneName)));
  auto opened = Make<Promise<>>();
  Open(sceneName, opened).Forget();
  return opened;
}

Task<> AsyncSceneLoader::Open(std::string sceneName, IPromise<> opened) {
  Error error = co_await The<Assets>().OpenScene(sceneName, nullptr, _lifetime).Outcome();
  if (_lifetime.IsCancelled()) co_return;
  error ? opened->Fail(error) : opened->Resolve();
}

IPromise<> SceneService::ChangeScene(std::optional<SceneInfo> sceneInfo) {
  if (!sceneInfo) return Promise<>::Failed(ArgumentNullException("sceneInfo"));
  if (sceneInfo->SceneName == _currentSceneName)
    Log::Warning("SceneService: Reloading scene '{0}'. The scene is already open.", _currentSceneName);

  auto before = std::exchange(_currentSceneName, sceneInfo->SceneName);
  return _sceneLoader->Load(_currentSceneName)->Catch(this, [=, this](const Error&) { _currentSceneName = before; });
}

}  // namespace Ombrel::Keldra::Reading::SceneServices
