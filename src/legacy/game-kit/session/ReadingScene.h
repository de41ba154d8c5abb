#pragma once
#include <string>

#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/sdk/factories/EntityFactory.h"

namespace Ombrel::Keldra::Reading::GameSession {

struct ReadingSceneData final : Sdk::ISceneSettings {
  static void Describe(Host::Description<ReadingSceneData>& d);

  std::string GameName;         // in its reports
  std::string SceneEntityName;  // one of the scene's entity types
};

// The only scene of a game on the `GameplayController`: it begins the session, and creates the controller's entity.
class ReadingScene : public Sdk::Scene<ReadingSceneData> {
 public:
  static void Describe(Host::Description<ReadingScene>& d);
  void Setup() override;

 private:
  IPromise<> InitializeSession() { return _gameSessionService->Initialize(Game(), SceneSettings->GameName); }
  IPromise<> CreateSceneEntity();
  Sdk::IEntityFactory::EntityPromise CreateEntity(const std::string& name);

  Host::Injected<Sdk::IEntityFactory> _entityFactory;
  Host::Injected<IGameSessionService> _gameSessionService;
  Host::Injected<GameFailure> _failure;
};

}  // namespace Ombrel::Keldra::Reading::GameSession
