/*
 * Lists the stored fields from which the world is built. GameWorldData nests the settings for
 * creatures and machine, and each nested type describes its own part, down to the view data.
 * GameWorldController::Setup takes the filled structure and keeps it, reading paths while building
 * and animator names later, when the camera moves.
 */
#include "games/slime-machine/world/GameWorldData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld {

void VoxlingsData::Describe(Description<VoxlingsData>& d) {
  // These view data serve both groups of creatures, gameplay and outro alike.
  d.Bases<VoxlingStock>().Field("DefaultVoxlingViewData", &VoxlingsData::DefaultVoxlingViewData);
}

void PinballMachineData::Describe(Description<PinballMachineData>& d) {
  using Self = PinballMachineData;
  // SpawnLocation is the path that the controller looks up for its PinballMachineRestLocation, so
  // changing it moves the machine.
  d.Field("ObjectTemplateKey", &Self::ObjectTemplateKey)
      .Field("SpawnLocation", &Self::SpawnLocation)
      .Field("RestLocation", &Self::RestLocation)
      .Field("PinballMachineViewData", &Self::PinballMachineViewData);
}

void GameWorldData::Describe(Description<GameWorldData>& d) {
  using Self = GameWorldData;
  // CameraPath and HomeButtonPath, which Setup needs, come in through the base. Keys must keep
  // their exact spelling, including uneven capitals such as "CameraLaunchTrigger" beside
  // "Cameraintrotrigger", or they no longer match the stored data.
  d.Bases<WorldData>()
      .Field("AmbientLightColor", &Self::AmbientLightColor)
      .Field("VoxlingsData", &Self::VoxlingsData)
      .Field("PinballMachineData", &Self::PinballMachineData)
      .Field("VoxlingDragZPositionObjectPath", &Self::VoxlingDragZPositionObjectPath)
      .Field("LeftVoxlingColliderPath", &Self::LeftVoxlingColliderPath)
      .Field("DeskColliderPath", &Self::DeskColliderPath)
      .Field("RightVoxlingColliderPath", &Self::RightVoxlingColliderPath)
      .Field("CameraZoomInTrigger", &Self::CameraZoomInTrigger)
      .Field("CameraZoomOutTrigger", &Self::CameraZoomOutTrigger)
      .Field("CameraPanUpFlag", &Self::CameraPanUpFlag)
      .Field("CameraSlimeDunkPanFlag", &Self::CameraSlimeDunkPanFlag)
      .Field("CameraLaunchTrigger", &Self::CameraLaunchTrigger)
      .Field("CameraToLaunchTrigger", &Self::CameraToLaunchTrigger)
      .Field("Cameraintrotrigger", &Self::Cameraintrotrigger)
      .Field("Cameraoutrotrigger", &Self::Cameraoutrotrigger)
      .Field("Cameraoutrofailtrigger", &Self::Cameraoutrofailtrigger)
      .Field("Robotintrotrigger", &Self::Robotintrotrigger)
      .Field("Robotsunhittag", &Self::Robotsunhittag)
      .Field("Robotintrofinishedtag", &Self::Robotintrofinishedtag)
      .Field("Robotoutrotrigger", &Self::Robotoutrotrigger)
      .Field("Robotslimetag", &Self::Robotslimetag)
      .Field("Robotgiggletag", &Self::Robotgiggletag)
      .Field("Robotoutrofinishedtag", &Self::Robotoutrofinishedtag)
      .Field("VoxlingPhonemeKey", &Self::VoxlingPhonemeKey)
      .Field("VoxlingElongatedPhonemeKey", &Self::VoxlingElongatedPhonemeKey)
      .Field("ScoreCardScenePath", &Self::ScoreCardScenePath)
      .Field("Slimeoutroplaytrigger", &Self::Slimeoutroplaytrigger)
      .Field("ElongatedPhonemes", &Self::ElongatedPhonemes);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameWorld
