#pragma once
#include "games/common/data/LevelStore.h"
#include "host/animators/Animator.h"
#include "legacy/game-kit/touch/Clickable.h"

// The names that all parts of the game use. Its parts know each other through the world.
namespace Ombrel::Keldra::Reading::Phrasefest {

using namespace Ombrel::Games::Common;

inline namespace Gameplay {
class PracticeGameplayController;
struct BasicGameplaySettings;
}  // namespace Gameplay
inline namespace GameWorld {
class GameWorldController;
using IGameWorldController = GameWorldController;
}  // namespace GameWorld
inline namespace WordTile {
class PhrasefestTile;
using IPhrasefestTile = PhrasefestTile;
class TileDropTarget;
}  // namespace WordTile

using Place = Host::Ref<Host::SceneObject>;
using Words = std::vector<std::string>;
using Slots = std::vector<Host::Ref<TileDropTarget>>;
using Sender = Host::Ref<Host::Object>;
using ClickArgs = Host::Shared<ClickableEventArgs>;

constexpr auto IdleBreakTag = "DSA_Tile_IdleBreak";  // of all tiles, the audience's too
constexpr auto VoiceLayer = "General";               // of the sounds that a touch cuts short

}  // namespace Ombrel::Keldra::Reading::Phrasefest
