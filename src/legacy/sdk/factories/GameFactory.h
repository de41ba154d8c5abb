#pragma once
#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/lifecycle/GameSdkSettings.h"
#include "legacy/sdk/model/Game.h"

namespace Ombrel::GameSdk::V1::inline Factories {

// Makes a game of a packet, at the top of the open scene and without any of its own scenes. Whatever goes wrong is
// thrown.
class GameFactory final : public Host::Object {
 public:
  using IJsonService = JsonServices::V1::Interfaces::IJsonService;
  GameFactory(Host::Injected<IGameSdkSettings> gameSdkSettings, Host::Injected<IJsonService> jsonService,
              Host::Injected<IActiveGameResolver> activeGameResolver);

  bool ShouldLog = false;

  Host::Ref<IGame> Create(std::string_view json);
  Host::Ref<IGame> Create(const Host::Shared<IGamePayload>& gamePayload);

 private:
  Host::Ref<IGame> Build(Host::SceneObject& root, const Host::TypeInfo& type,
                         const Host::Shared<IGamePayload>& gamePayload);

  Host::Injected<IGameSdkSettings> _gameSdkSettings;
  Host::Injected<IJsonService> _jsonService;
  Host::Injected<IActiveGameResolver> _activeGameResolver;
};

using IGameFactory = GameFactory;

}  // namespace Ombrel::GameSdk::V1::inline Factories
