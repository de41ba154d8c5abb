#pragma once
#include <string>

#include "legacy/game-kit/gameplay/GameFailure.h"
#include "legacy/sdk/factories/EntityFactory.h"

namespace Ombrel::Games::Common {

// Base of a game's `GameSceneData`.
struct EntitySceneData : Sdk::ISceneSettings {
  static void Describe(Host::Description<EntitySceneData>& d);

  std::string EntityTypeName;
};

// Base of a game's `GameScene`: it creates the one entity that its settings name, or else brings the error popup.
class EntityScene : public Sdk::Scene<EntitySceneData> {
 public:
  static void Describe(Host::Description<EntityScene>& d);
  void Setup() override;

 private:
  Sdk::IEntityFactory::EntityPromise CreateEntity();
  void OnEntityFailed(const Host::Error& exception);

  Host::Injected<Sdk::IEntityFactory> _entityFactory;
  Host::Injected<GameFailure> _failure;
};

}  // namespace Ombrel::Games::Common
