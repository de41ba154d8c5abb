/*
 * Adds the activity's four classes to the type registry, after the legacy screens' types. A game
 * or template that names one of them by a string relies on this.
 */
#include "games/teaching-video/Types.h"

#include "games/teaching-video/Bootstrap.h"
#include "games/teaching-video/TeachingVideoController.h"
#include "legacy/screens/Types.h"

using namespace Ombrel::Games::Keldra::Reading::TeachingVideo;

void RegisterTeachingVideoTypes() {
  RegisterLegacyScreensTypes();
  Host::TypeRegistry::Add<Bootstrap, TeachingVideoController, TeachingVideoControllerSettings,
                          TeachingVideoReferences>();
}
