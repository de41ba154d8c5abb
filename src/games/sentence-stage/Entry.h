#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/sentence-stage/data/Payloads.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

// What the game's packet names besides its level controller.
namespace Ombrel::Keldra::Reading::Phrasefest {

// Binds the stage's services.
class PhrasefestGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

inline namespace Scenes {

struct GameEntrySettings final : EntrySettings {};
struct GameSceneData final : EntitySceneData {};
class GameScene final : public EntityScene {};

// Starts the game's session, and opens its home scene.
class GameEntryManager final : public EntryManager<IGameDataService> {
 public:
  GameEntryManager();

 private:
  void OnActivityStarted(const Response& response) override;
};

}  // namespace Scenes
}  // namespace Ombrel::Keldra::Reading::Phrasefest
