#pragma once
#include "games/common/data/LevelStore.h"
#include "host/pointers/Pointers.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"

// The names that all parts of the game use. Its parts know each other through the world.
namespace Ombrel::Keldra::Reading::Quillfinch {

using namespace Ombrel::Games::Common;
using namespace std::chrono_literals;

inline namespace Gameplay {
class RoundTiles;
}
inline namespace GameWorld {
class GameWorldController;
using IGameWorldController = GameWorldController;
}  // namespace GameWorld
inline namespace BirdHouse {
class BirdHouseController;
using IBirdHouseController = BirdHouseController;
}  // namespace BirdHouse
inline namespace WordTile {
class QuillfinchTile;
class TileDropTarget;
}  // namespace WordTile

using Place = Host::Ref<Host::SceneObject>;
using Texts = std::vector<std::string>;
using TileList = std::vector<Host::Ref<QuillfinchTile>>;
using BoxList = std::vector<Host::Ref<TileDropTarget>>;

using Sender = Host::Ref<Host::Object>;
using ClickArgs = Host::Shared<ClickableEventArgs>;
using DragArgs = Host::Shared<DraggableEventArgs>;
using Ui::Clickables::ClickableEvent;
using Ui::Draggables::DraggableEvent;

inline bool IsSingleTouch() { return Host::The<Host::Pointers>().TouchCount() <= 1; }

// The model of a piece whose only state is what the world's data says of it.
template <class TViewData>
struct ModelOf final : Host::Object {
  explicit ModelOf(TViewData viewData) : ViewData(std::move(viewData)) {}

  const TViewData ViewData;
};

namespace RoutineTags {
constexpr auto ChickIdleBreak = "ChickIdleBreak";
constexpr auto SliderLerp = "SliderLerp";
constexpr auto WA1 = "QuillfinchWA1Sequence";
constexpr auto WA2 = "QuillfinchWA2Sequence";
constexpr auto WA2Tutorial = "QF_WA2_Tutorial";
constexpr auto TileMorph = "QF_TileMorph";
constexpr auto TileBlend = "QF_Tile_Blend";
constexpr auto TileIdleBreak = "QF_Tile_IdleBreak";
constexpr auto SpotlightLerp = "QF_spotlight_Lerp";
constexpr auto WaitForSound = "QF_WaitForSound";
constexpr auto GroupLookAt = "QF_VoxlingGroupLookAt";
constexpr auto LookAtKill = "QF_LookAtKill";
}  // namespace RoutineTags

}  // namespace Ombrel::Keldra::Reading::Quillfinch
