#pragma once
#include <string>
#include <vector>

#include "legacy/sdk/model/Scene.h"

namespace Ombrel::GameSdk::V1 {

inline namespace Factories {
class SceneFactory;
}
inline namespace Services {
class GameLevelService;
class IGameAssetService;
class PersistentPlayerPropertyService;
}  // namespace Services

inline namespace Games {

class PlayerProperties;

// Which activity a game is. Whoever launches the game fills it in.
struct GameInfo {
  int GameActivityId = 0;
  std::string ActivityInstanceId;
  std::string ActivityType;
  std::string ActivityLabel;
};
using IGameInfo = GameInfo;

// The root of a running game: it loads the scenes of its packet below its own object.
template <>
class Game<void> : public Host::Component {
 public:
  using ScenePromise = IPromise<Host::Ref<IScene>>;
  static void Describe(Host::Description<Game>& d);

  IGameInfo GameInfo;
  Host::Shared<IGamePayload> GamePayload;
  Host::Injected<Games::PlayerProperties> PlayerProperties;
  std::vector<Host::Ref<IScene>> ActiveScenes;  // in the order in which their set-ups ended

  virtual void Setup(Host::Shared<IGameSettings> gameSettings);
  GameEvent<GameTornDownEventArgs> TornDown;
  void TearDown() { TornDown.Raise(this, {}); }  // it destroys nothing

  // Makes the scene, gets its bundles, loads it, unloads the others if asked to, and sets it up. A scene that can't be
  // made is thrown; after any later failure it is gone again.
  ScenePromise LoadScene(std::string_view sceneName, bool unloadActiveScenes);
  ScenePromise LoadScene(int sceneIndex, bool unloadActiveScenes);  // past either end is the scene at that end
  void UnloadScene(Host::Ref<IScene> scene);                        // its objects are gone on return

  IPromise<> PreloadSceneBundles(const Host::Shared<IScenePayload>& scenePayload);
  void UnloadSceneBundles(const Host::Shared<IScenePayload>& scenePayload);
  std::string GetBundleManifestKey() const;  // "Game/77"

 protected:
  virtual ScenePromise OnSetupScene(Host::Ref<IScene> scene, bool unloadActiveScenes);

 private:
  ScenePromise Load(const Host::Shared<IScenePayload>& scenePayload, bool unloadActiveScenes);
  void UnloadActiveScenes();

  Host::Injected<SceneFactory> _sceneFactory;
  Host::Injected<IGameAssetService> _gameAssetService;
  Host::Injected<PersistentPlayerPropertyService> _persistentPlayerPropertyService;
  Host::Injected<GameLevelService> _levelService;
};

// The same with settings of the class T. Any others are an error. The services of levels and saved properties
// don't learn of such a game.
template <class T>
class Game : public Game<> {
 public:
  Host::Shared<T> Settings;

  void Setup(Host::Shared<IGameSettings> gameSettings) final { Setup(Host::Shared(Cast<T>(gameSettings.Get()))); }
  virtual void Setup(Host::Shared<T> settings) { Settings = std::move(settings); }
};

}  // namespace Games
}  // namespace Ombrel::GameSdk::V1
