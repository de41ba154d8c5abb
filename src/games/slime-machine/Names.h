#pragma once
#include "games/common/voxlings/VoxlingModel.h"

namespace Ombrel::Keldra::Reading::Blobtime {

// The game's classes that know each other, and the shared ones that all of it uses.

using namespace std::chrono_literals;

using Words = std::vector<std::string>;
using Place = Host::Ref<Host::SceneObject>;
using OptionalDelay = std::optional<Host::Duration>;

inline namespace GameWorld {
class GameWorldController;
using IGameWorldController = GameWorldController;
}  // namespace GameWorld

inline namespace Gameplay {
class RoundVoxlings;
}

inline namespace PinballMachine {
class PinballMachineController;
using IPinballMachineController = PinballMachineController;
}  // namespace PinballMachine

inline namespace Voxlings {
class VoxlingController;
class VoxlingDropTarget;
using IVoxlingController = VoxlingController;
using Creature = Host::Shared<IVoxlingController>;
using Creatures = std::vector<Creature>;
using Slot = Host::Ref<VoxlingDropTarget>;
using Slots = std::vector<Slot>;
using Games::Common::VoxlingExpression;
using Games::Common::VoxlingState;
}  // namespace Voxlings

// Places on the flippers, which are called triggers, and on the shelf. Both count from 1, and from the left.
inline constexpr int TriggerCount = 4, ShelfCount = 3;

// The groups of routines that are stopped together.
namespace Tags {
inline const std::string WA1Sequence = "BlobtimeWA1Sequence", WA2Sequence = "BlobtimeWA2Sequence", Outro = "BT_Outro";
inline const std::string StackSfx = "VoxlingStackSFX", TutorialHand = "BT_HH_Tutorial",
                         TutorialPrompt = "BT_Part1Interupt";
inline const std::string Jump = "BlobtimeVoxlingJump", AutoPlay = "BT_AutoPlay", Onset = "BT_Onset";
inline const std::string GroupLookAt = "BT_VoxlingGroupLookAt", LookAtKill = "BT_LookAtKill";
inline const std::string LightAttract = "BT_LightAttract", LightAttractFlash = "BT_LightAttractFlash",
                         DelayedFlipperAttract = "BT_DelayedFlipperAttract",
                         OutroFailedLightShow = "BT_OutroFailedLightShow";
inline const std::string DelayedVoxlingAttract = "BT_DelayedVoxlingAttract", AttractWiggle = "BT_IP_AttractWiggle";
inline const std::string DunkSplash = "BT_DunkSplash", SlimeGush = "BT_SlimeGush", SlimeSplash = "BT_SlimeSplash",
                         SlimeDetach = "BT_SlimeDetach", SlimeEffects = "BT_SlimeEffects";
}  // namespace Tags

}  // namespace Ombrel::Keldra::Reading::Blobtime
