/*
 * Registers the shared game types and then this game's own bootstrap, controller, arena parts and
 * version provider with the host's type registry. A new class that content refers to by name needs
 * a place in the list too.
 */
#include "games/bumper-cars/Types.h"

#include "games/bumper-cars/JostleblocksGameBootstrap.h"
#include "games/bumper-cars/Versions.h"
#include "games/bumper-cars/gameplay/JostleblocksGameplayController.h"
#include "games/common/Types.h"

using namespace Ombrel::Keldra::Reading::Jostleblocks;

void RegisterJostleblocksTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<JostleblocksGameBootstrap, JostleblocksGameplayController,
                          JostleblocksGameplayControllerSettings, JostleblocksArena, JostleblocksCar,
                          JostleblocksCheckmark, JostleblocksCrane, JostleblocksNibbet,
                          Ombrel::GameSdk::Metadata::JostleblocksVersionProvider>();
}
