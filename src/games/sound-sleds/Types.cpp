/*
 * Enters the shared game types and then the sound sleds' own in the host's registry, which has to
 * be done before a packet or content that names one of them is loaded.
 */
#include "games/sound-sleds/Types.h"

#include "games/common/Types.h"
#include "games/sound-sleds/TonesledGameBootstrap.h"
#include "games/sound-sleds/Versions.h"
#include "games/sound-sleds/gameplay/TonesledGameplayController.h"

using namespace Ombrel::Keldra::Reading::Tonesled;

void RegisterTonesledTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<TonesledGameBootstrap, TonesledGameplayController, TonesledGameplayControllerSettings,
                          TonesledBoard, TonesledBooster, TonesledToken, TonesledTeachingToken,
                          Ombrel::GameSdk::Metadata::TonesledVersionProvider>();
}
