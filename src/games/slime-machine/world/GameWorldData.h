#pragma once
#include "games/common/voxlings/VoxlingWorld.h"
#include "games/slime-machine/Names.h"
#include "games/slime-machine/machine/PinballMachineViewData.h"
#include "games/slime-machine/voxlings/VoxlingViewData.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld {

struct VoxlingsData : Games::Common::VoxlingStock {
  static void Describe(Host::Description<VoxlingsData>& d);
  VoxlingViewData DefaultVoxlingViewData;
};

struct PinballMachineData {
  static void Describe(Host::Description<PinballMachineData>& d);

  std::string ObjectTemplateKey, SpawnLocation;
  std::string RestLocation;  // part of the format only
  Blobtime::PinballMachineViewData PinballMachineViewData;
};

// All that the world is built from.
struct GameWorldData final : Games::Common::WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  std::string AmbientLightColor;
  GameWorld::VoxlingsData VoxlingsData;
  GameWorld::PinballMachineData PinballMachineData;

  // The plane and the limits of dragging.
  std::string VoxlingDragZPositionObjectPath, LeftVoxlingColliderPath, DeskColliderPath, RightVoxlingColliderPath;

  // Of the camera's animator, and of the robot's.
  std::string CameraZoomInTrigger, CameraZoomOutTrigger, CameraPanUpFlag, CameraSlimeDunkPanFlag, CameraLaunchTrigger,
      CameraToLaunchTrigger, Cameraintrotrigger, Cameraoutrotrigger, Cameraoutrofailtrigger;
  std::string Robotintrotrigger, Robotsunhittag, Robotintrofinishedtag, Robotoutrotrigger, Robotslimetag,
      Robotgiggletag, Robotoutrofinishedtag;

  // Part of the format only.
  std::string VoxlingPhonemeKey, VoxlingElongatedPhonemeKey, ScoreCardScenePath, Slimeoutroplaytrigger;
  Words ElongatedPhonemes;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld
