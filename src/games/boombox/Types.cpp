#include "games/boombox/Types.h"

#include "games/boombox/entry/BassbangleGameBootstrap.h"
#include "games/boombox/entry/GameEntry.h"
#include "games/boombox/entry/Versions.h"
#include "games/boombox/modes/DeletionGameplayController.h"
#include "games/boombox/modes/SubstitutionGameplayController.h"
#include "games/boombox/world/CameraController.h"
#include "games/common/Types.h"

using namespace Ombrel::Keldra::Reading::Bassbangle;

void RegisterBoomboxTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<Ombrel::GameSdk::Metadata::BassbangleVersionProvider, BassbangleGameBootstrap, GameScene,
                          GameSceneData, GameEntryManager, GameEntrySettings, DeletionGameplaySettings,
                          DeletionGameplayController, SubstitutionGameplayController, CameraController,
                          BoomboxMaterials>();
}
