#include "legacy/host/Types.h"

#include "legacy/host/app/GamesContext.h"
#include "legacy/host/app/LegacySettings.h"
#include "legacy/screens/Types.h"

using namespace Ombrel::Keldra::Reading;

void RegisterLegacyHostTypes() {
  RegisterLegacyScreensTypes();
  Host::TypeRegistry::Add<LegacyPortGameContext, GamesContext, LegacySettings>();
}
