#pragma once
#include "games/common/data/LevelStore.h"
#include "host/animators/Animator.h"
#include "legacy/game-kit/touch/Clickable.h"

// The names that all parts of the game use.
namespace Ombrel::Keldra::Reading::Phrasefest {

using namespace Ombrel::Games::Common;

inline namespace Gameplay {
struct BasicGameplaySettings;
class GuidedBuilding;
class Prompter;
class RoundTiles;
class StageControls;
class Stagecraft;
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
