#pragma once
#include "games/common/voxlings/VoxlingModel.h"
#include "host/pointers/Pointers.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"

namespace Ombrel::Keldra::Reading::Bassbangle {

// The game's classes that know each other, and the shared ones that all of it uses.

inline namespace GameWorld {
class GameWorldController;
using IGameWorldController = GameWorldController;
}  // namespace GameWorld

inline namespace Voxlings {
class VoxlingController;
using IVoxlingController = VoxlingController;
using Creature = Host::Shared<IVoxlingController>;
using Creatures = std::vector<Creature>;
using Games::Common::VoxlingExpression;
using Games::Common::VoxlingState;
}  // namespace Voxlings

using Sender = Host::Ref<Host::Object>;
using ClickArgs = Host::Shared<ClickableEventArgs>;
using DragArgs = Host::Shared<DraggableEventArgs>;

inline bool IsManyFingers() { return Host::The<Host::Pointers>().TouchCount() > 1; }

// The slots of the boombox: three answer boxes and three places on the shelf, each from the left, and the cubby.
inline constexpr int NoSlot = -1, BoxCount = 3, FirstShelfSlot = 3, MiddleShelfSlot = 4, CubbySlot = 6, SlotCount = 7;

constexpr bool IsAnswerSlot(int slot) { return slot >= 0 && slot < BoxCount; }

}  // namespace Ombrel::Keldra::Reading::Bassbangle
