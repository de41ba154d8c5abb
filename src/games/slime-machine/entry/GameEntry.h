/*
 * Gives the shared entry code this game's own scene, settings and manager types; only the manager
 * adds anything, its session name and a logging option.
 */
#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/slime-machine/data/GameDataService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Scenes {

// Empty, but a distinct type that the type registry can list for this game.
struct GameSceneData final : Games::Common::EntitySceneData {};
class GameScene final : public Games::Common::EntityScene {};

struct GameEntrySettings final : Games::Common::EntrySettings {};

// Starts the game's session, and opens its home scene.
class GameEntryManager final : public Games::Common::EntryManager<GameDataService> {
 public:
  GameEntryManager() : EntryManager({.SessionName = "Blobbell", .LogsHomeScene = true}) {}
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Scenes
