#include "games/teaching-video/Types.h"

#include "games/teaching-video/Bootstrap.h"
#include "games/teaching-video/TeachingVideoController.h"
#include "legacy/host/Types.h"

using namespace Ombrel::Games::Keldra::Reading::TeachingVideo;

void RegisterTeachingVideoTypes() {
  RegisterLegacyHostTypes();
  Host::TypeRegistry::Add<Bootstrap, TeachingVideoController, TeachingVideoControllerSettings,
                          TeachingVideoReferences>();
}
