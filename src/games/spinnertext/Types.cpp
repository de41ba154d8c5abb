/*
 * Adds this game's classes to the host's type registry, after the types that the games share. The
 * version provider is written out in full because it lies outside the namespace opened above.
 */
#include "games/spinnertext/Types.h"

#include "games/common/Types.h"
#include "games/spinnertext/SpinnertextGameBootstrap.h"
#include "games/spinnertext/SpinnertextGameplayController.h"
#include "games/spinnertext/Versions.h"

using namespace Ombrel::Keldra::Reading::Spinnertext;

void RegisterSpinnertextTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<SpinnertextGameBootstrap, SpinnertextGameplayController,
                          SpinnertextGameplayControllerSettings, Carousel, Mascot, ShelfAnchor, RotateButton,
                          SpinnertextPhotoController, SpinnertextRobotScoreboard,
                          Ombrel::GameSdk::Metadata::SpinnertextVersionProvider>();
}
