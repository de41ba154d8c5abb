/*
 * Registers the framework's types first and then adds the bootstrap of the engine updates.
 */
#include "legacy/util/Types.h"

#include "legacy/framework/Types.h"
#include "legacy/util/update/EngineUpdateService.h"

void RegisterLegacyUtilTypes() {
  RegisterFrameworkTypes();
  Host::TypeRegistry::Add<Ombrel::Keldra::Reading::Utilities::EngineUpdateServiceBootstrap>();
}
