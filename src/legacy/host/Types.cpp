/*
 * Adds this layer's context, settings and results classes to Host::TypeRegistry, after the call
 * that does the same for the legacy screens.
 */
#include "legacy/host/Types.h"

#include "legacy/host/app/GamesContext.h"
#include "legacy/host/app/LegacySettings.h"
#include "legacy/host/results/EventTriggerTrack.h"
#include "legacy/host/results/ResultsContext.h"
#include "legacy/screens/Types.h"

using namespace Ombrel::Keldra::Reading;

void RegisterLegacyHostTypes() {
  RegisterLegacyScreensTypes();
  Host::TypeRegistry::Add<LegacyPortGameContext, GamesContext, LegacySettings>();
  Host::TypeRegistry::Add<Results::ResultsContext, Results::EventTriggerTrack, Results::EventTriggerAsset>();
}
