#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/word-house/data/Payloads.h"
#include "legacy/game-kit/session/ReadingGameBootstrap.h"

// What the game's packet names besides its level controller.
namespace Ombrel::Keldra::Reading::Quillfinch {

// Binds the word-house's services.
class QuillfinchGameBootstrap final : public ReadingGameBootstrap {
 public:
  void SetupBindings(IContainer& container) override;
};

inline namespace Scenes {

struct GameEntrySettings final : EntrySettings {};
struct GameSceneData final : EntitySceneData {};
class GameScene final : public EntityScene {};

// Starts the game's session, and opens its home scene.
class GameEntryManager final : public EntryManager<GameDataService> {
 public:
  GameEntryManager() : EntryManager({.SessionName = "Quillfinch", .LogsHomeScene = true}) {}
};

}  // namespace Scenes
}  // namespace Ombrel::Keldra::Reading::Quillfinch
