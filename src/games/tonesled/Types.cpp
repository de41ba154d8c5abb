/*
 * Adds this game's classes to the type registry, after the types that the games share. A new class
 * that a template or a game names by a string belongs in this list too.
 */
#include "games/tonesled/Types.h"

#include "games/common/Types.h"
#include "games/tonesled/TonesledGameBootstrap.h"
#include "games/tonesled/Versions.h"
#include "games/tonesled/gameplay/TonesledGameplayController.h"

using namespace Ombrel::Keldra::Reading::Tonesled;

void RegisterTonesledTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<TonesledGameBootstrap, TonesledGameplayController, TonesledGameplayControllerSettings,
                          TonesledBoard, TonesledBooster, TonesledToken, TonesledTeachingToken,
                          Ombrel::GameSdk::Metadata::TonesledVersionProvider>();
}
