/*
 * Loads and unloads the scenes of a running game. Both LoadScene overloads choose a payload and
 * pass it to Load, which has the factory make the scene, waits for its bundles and then lets
 * OnSetupScene load it, clear the others if asked, and set it up. A scene enters ActiveScenes only
 * once its Setup has returned, so after an earlier failure the list never holds it, and the Catch
 * in Load has only its object to destroy.
 */
#include "legacy/sdk/model/Game.h"

#include <algorithm>

#include "host/assets/LoadedAssets.h"
#include "legacy/sdk/SdkExceptions.h"
#include "legacy/sdk/content/IGameAssetService.h"
#include "legacy/sdk/factories/SceneFactory.h"
#include "legacy/sdk/progress/GameLevelService.h"
#include "legacy/sdk/progress/PersistentPlayerPropertyService.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Games {

void Game<>::Describe(Description<Game>& d) {
  d.Name("Ombrel.GameSdk.V1.Games.Game")
      .Mark(Injects<&Game::PlayerProperties, &Game::_sceneFactory, &Game::_gameAssetService,
                    &Game::_persistentPlayerPropertyService, &Game::_levelService>());
}

void Game<>::Setup(Shared<IGameSettings>) {
  _levelService->SetTrackedGame(this);
  _persistentPlayerPropertyService->SetTrackedGame(this);
}

Game<>::ScenePromise Game<>::LoadScene(std::string_view sceneName, bool unloadActiveScenes) {
  auto scenePayload = GamePayload->GetScenePayload(sceneName);
  if (!scenePayload) return Promise<Ref<IScene>>::Failed(SceneNotFoundException(sceneName));
  return Load(scenePayload, unloadActiveScenes);
}

Game<>::ScenePromise Game<>::LoadScene(int sceneIndex, bool unloadActiveScenes) {
  auto& scenes = GamePayload->Scenes;
  // This check must come first: for an empty list the upper bound would be -1, below the lower
  // bound 0, and std::clamp has no defined result for that.
  if (scenes.empty()) return Promise<Ref<IScene>>::Failed(SceneNotFoundException(std::to_string(sceneIndex)));
  return Load(scenes[std::clamp(sceneIndex, 0, static_cast<int>(scenes.size()) - 1)], unloadActiveScenes);
}

Game<>::ScenePromise Game<>::Load(const Shared<IScenePayload>& scenePayload, bool unloadActiveScenes) {
  return _sceneFactory->Create(this, scenePayload)->Chain(this, [=, this](const Ref<IScene>& scene) {
    return PreloadSceneBundles(scenePayload)
        ->Chain(this, &Game::OnSetupScene, scene, unloadActiveScenes)
        ->Catch(scene, [scene](const Error&) { scene->Owner().Destroy(); });
  });
}

Game<>::ScenePromise Game<>::OnSetupScene(Ref<IScene> scene, bool unloadActiveScenes) {
  scene->SetGame(this);
  scene->Owner().SetParent(Owner(), Keep::LocalPose);

  // The last bundle's download has called this, and would tell nobody of an error.
  auto setUp = Make<Promise<Ref<IScene>>>();
  PromiseRelay::FailOnThrow(setUp, [&] {
    auto loaded = scene->Load();
    PromiseRelay::PassCancel(setUp, loaded);
    PromiseRelay::PassFailure(loaded, setUp);
    loaded->Then(this, [=, this] {
      // The callback may run after OnSetupScene has returned, so it needs a guard of its own and
      // holds copies of setUp and scene.
      PromiseRelay::FailOnThrow(setUp, [&] {
        // The new scene isn't in the list yet, so it can't be unloaded here. A failed load never
        // gets this far and leaves the old scenes alone.
        if (unloadActiveScenes) UnloadActiveScenes();
        scene->Setup();
        ActiveScenes.push_back(scene);
        setUp->Resolve(scene);
      });
    });
  });
  return setUp;
}

// The scene is taken by value because UnloadActiveScenes passes an element of the list that is
// changed here. Its loop ends only because the erase shortens the list.
void Game<>::UnloadScene(Ref<IScene> scene) {
  std::erase(ActiveScenes, scene);
  if (scene) scene->Owner().DestroyNow();
}

void Game<>::UnloadActiveScenes() {
  while (!ActiveScenes.empty()) UnloadScene(ActiveScenes.back());
  The<LoadedAssets>().LetGo();
}

IPromise<> Game<>::PreloadSceneBundles(const Shared<IScenePayload>& scenePayload) {
  if (!scenePayload) return Promise<>::Resolved();
  std::vector<IPromise<>> bundles;
  for (auto& name : scenePayload->PreloadBundles) {
    // The handler only logs. The failure still goes on to All and so fails the scene.
    auto logFailure = [manifestKey = GetBundleManifestKey(), name](const Error&) {
      Log::Error("Scene: Could not preload asset bundle: {0}:{1}", manifestKey, name);
    };
    bundles.push_back(_gameAssetService->GetAssetBundle(name)->Catch(logFailure));
  }
  return PromiseUtilities::All(bundles);
}

void Game<>::UnloadSceneBundles(const Shared<IScenePayload>& scenePayload) {
  if (!scenePayload) return;
  for (auto& name : scenePayload->PreloadBundles) _gameAssetService->UnloadBundle(name);
}

std::string Game<>::GetBundleManifestKey() const {
  return Format("{0}/{1}", GameInfo.ActivityType, GameInfo.GameActivityId);
}

}  // namespace Ombrel::GameSdk::V1::inline Games
