#pragma once
#include "legacy/framework/ioc/Contracts.h"
#include "legacy/promises/Promise.h"
#include "legacy/sdk/lifecycle/GameEvents.h"
#include "legacy/sdk/model/Entity.h"
#include "legacy/sdk/payloads/GamePayload.h"

namespace Ombrel::GameSdk::V1::inline Scenes {

// A part of a game, below the game's object. It gets its settings, is loaded and is set up, in this order; a subclass
// creates its entities in `Setup`.
template <>
class Scene<void> : public Host::Component {
 public:
  static void Describe(Host::Description<Scene>& d);

  GameEvent<SceneCompletedEventArgs> SceneCompleted;
  void CompleteScene() { SceneCompleted.Raise(this, {}); }

  const Host::Shared<IScenePayload>& ScenePayload() const { return _scenePayload; }
  void SetScenePayload(Host::Shared<IScenePayload> scenePayload) { _scenePayload = std::move(scenePayload); }
  const Host::Ref<IGame>& Game() const { return _game; }
  void SetGame(Host::Ref<IGame> game);

  virtual void SetSettings(Host::Shared<ISceneSettings> sceneSettings) {}
  IPromise<> Load() { return OnLoad(); }
  virtual void Setup() {}

  virtual void AttachEntity(Host::Ref<IEntity> entity);  // which keeps its local pose
  virtual void DetachEntity(Host::Ref<IEntity> entity);  // destroys it, if it stands right below the scene

  // For a game's own use: the SDK calls neither.
  virtual void SetupBindings(IContainer& container) {}
  virtual void DissolveBindings(IContainer& container) {}

 protected:
  virtual IPromise<> OnLoad() { return Promise<>::Resolved(); }  // while the scenes before it still live
  void StretchUnlessRectangle();

 private:
  Host::Shared<IScenePayload> _scenePayload;
  Host::Ref<IGame> _game;
};

// The same with settings of the class T, and always with a rectangle. Any other settings are an error.
template <class T>
class Scene : public Scene<> {
 public:
  Host::Shared<T> SceneSettings;

  void SetSettings(Host::Shared<ISceneSettings> sceneSettings) override {
    SceneSettings = Cast<T>(sceneSettings.Get());
  }
  void Setup() override { StretchUnlessRectangle(); }
};

}  // namespace Ombrel::GameSdk::V1::inline Scenes
