/*
 * Enters the types of the game in the host's type registry, after those that the games share.
 */
#include "games/jostleblocks/Types.h"

#include "games/common/Types.h"
#include "games/jostleblocks/JostleblocksGameBootstrap.h"
#include "games/jostleblocks/Versions.h"
#include "games/jostleblocks/gameplay/JostleblocksGameplayController.h"

using namespace Ombrel::Keldra::Reading::Jostleblocks;

void RegisterJostleblocksTypes() {
  RegisterGamesCommonTypes();
  // This call adds just the types listed, so a new one needs its own entry here.
  Host::TypeRegistry::Add<JostleblocksGameBootstrap, JostleblocksGameplayController,
                          JostleblocksGameplayControllerSettings, JostleblocksArena, JostleblocksCar,
                          JostleblocksCheckmark, JostleblocksCrane, JostleblocksNibbet,
                          Ombrel::GameSdk::Metadata::JostleblocksVersionProvider>();
}
