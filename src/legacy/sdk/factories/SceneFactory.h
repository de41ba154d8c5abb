#pragma once
#include "legacy/sdk/lifecycle/GameSdkSettings.h"
#include "legacy/sdk/model/Game.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Makes a scene that is injected and has its settings, for its game to place and load. Whatever goes wrong is thrown.
class SceneFactory final : public Host::Object {
 public:
  explicit SceneFactory(Host::Injected<IGameSdkSettings> gameSdkSettings)
      : _gameSdkSettings(std::move(gameSdkSettings)) {}

  bool ShouldLog = false;

  IPromise<Host::Ref<IScene>> Create(Host::Ref<IGame> game, const Host::Shared<IScenePayload>& scenePayload);

 private:
  Host::Injected<IGameSdkSettings> _gameSdkSettings;
};

using ISceneFactory = SceneFactory;

}  // namespace Ombrel::GameSdk::V1::inline Factories
