/*
 * Registers the host's types first and then the framework's log writer, all through one call.
 */
#include "framework/Types.h"

#include "framework/logging/EngineLogWriter.h"
#include "host/Types.h"

using namespace Host;

static void RegisterLoggingTypes() { TypeRegistry::Add<Ombrel::LogServices::Engine::V1::Core::EngineLogWriter>(); }

void RegisterFrameworkTypes() {
  RegisterHostTypes();
  RegisterLoggingTypes();
}
