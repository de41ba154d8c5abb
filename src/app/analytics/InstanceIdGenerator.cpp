/*
 * Gives out a new Guid from the host's Chance service per call.
 */
#include "app/analytics/InstanceIdGenerator.h"

#include "host/frame/Chance.h"

namespace Ombrel::Shell {

using namespace Host;

std::string InstanceIdGenerator::GenerateNewInstanceId() { return The<Chance>().Guid(); }

}  // namespace Ombrel::Shell
