/*
 * Registers the common game types first and then the carousel's own components, their settings and
 * the version provider with the host, so one call covers all that the game needs known by type.
 */
#include "games/carousel/Types.h"

#include "games/carousel/SpinnertextGameBootstrap.h"
#include "games/carousel/SpinnertextGameplayController.h"
#include "games/carousel/Versions.h"
#include "games/common/Types.h"

using namespace Ombrel::Keldra::Reading::Spinnertext;

void RegisterSpinnertextTypes() {
  RegisterGamesCommonTypes();
  Host::TypeRegistry::Add<SpinnertextGameBootstrap, SpinnertextGameplayController,
                          SpinnertextGameplayControllerSettings, Carousel, Mascot, ShelfAnchor, RotateButton,
                          SpinnertextPhotoController, SpinnertextRobotScoreboard,
                          Ombrel::GameSdk::Metadata::SpinnertextVersionProvider>();
}
