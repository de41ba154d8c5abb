/*
 * Hands the game's classes to the host's type registry in one call, as a list of template
 * arguments. The shared game types are registered first, through their own function. A class that
 * has to be found through the registry needs both its header above and a place in the list.
 */
#include "games/slime-machine/Types.h"

#include "games/common/Types.h"
#include "games/slime-machine/entry/BlobtimeGameBootstrap.h"
#include "games/slime-machine/entry/GameEntry.h"
#include "games/slime-machine/entry/Versions.h"
#include "games/slime-machine/levels/BossGameplayController.h"
#include "games/slime-machine/levels/LevelOneGameplayController.h"
#include "games/slime-machine/levels/LevelTwoGameplayController.h"
#include "games/slime-machine/machine/MaterialChangers.h"
#include "games/slime-machine/voxlings/Travel.h"

using namespace Ombrel::Keldra::Reading::Blobtime;

void RegisterSlimeMachineTypes() {
  RegisterGamesCommonTypes();
  // BlobtimeVersionProvider is spelled out in full because it lives outside the namespace that the
  // using directive opens.
  Host::TypeRegistry::Add<Ombrel::GameSdk::Metadata::BlobtimeVersionProvider, BlobtimeGameBootstrap, GameScene,
                          GameSceneData, GameEntryManager, GameEntrySettings, BasicGameplaySettings,
                          LevelOneGameplayController, LevelTwoGameplayController, BossGameplayController,
                          VoxlingDropTarget, MainMaterialChanger, SlimeMaterialChanger, TEST_MaterialOffsetAnimator,
                          Travel>();
}
