/*
 * Hands the dog game's classes to the host's type registry in one call, after the types common to
 * the games. A class that is to be registered here needs its header included above and its name in
 * one of the Add lists.
 */
#include "games/dog/Types.h"

#include "games/common/Types.h"
#include "games/dog/entry/Bootstraps.h"
#include "games/dog/entry/GameEntry.h"
#include "games/dog/entry/Versions.h"
#include "games/dog/single-guided/PracticeGameplayController.h"
#include "games/dog/word-unguided/WordUnguidedGameplayController.h"
#include "games/dog/world/CameraPositions.h"

using namespace Ombrel::Keldra::Reading::ElkoninBoxes;
using namespace Sniffletone;
using namespace SingleGuided;
using namespace WordUnguided;

void RegisterDogTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<Ombrel::GameSdk::Metadata::SniffletoneVersionProvider, SingleGuidedBootstrap,
                          WordUnguidedBootstrap, GameScene, GameSceneData, GameEntryManager, GameEntrySettings,
                          CameraPositions>();
  Host::TypeRegistry::Add<PracticeGameplayController, SingleGuidedGameplaySettings, WordUnguidedGameplayController,
                          WordUnguidedGameplaySettings>();
}
