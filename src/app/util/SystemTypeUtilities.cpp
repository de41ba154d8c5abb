/*
 * Looks types up by name and tests them against an interface, which is checked first: if it is
 * none, a null type brings no second warning.
 */
#include "app/util/SystemTypeUtilities.h"

#include "host/core/Log.h"

namespace Ombrel::KeldraUtilities::SystemTypeUtilities {

using namespace Host;

const TypeInfo* ConvertStringToType(std::string_view typeName) { return TypeRegistry::Find(typeName); }

bool TypeImplementsInterface(const TypeInfo* type, const TypeInfo& interface) {
  if (!interface.IsInterface) {
    Log::Warning("Class type {0} is not an interface", interface.Name);
    return false;
  }
  if (!type) {
    Log::Warning("Type or interface is null on TypeImplementsInterface");
    return false;
  }
  // An interface does not count as implementing itself.
  return *type != interface && type->Is(interface);
}

}  // namespace Ombrel::KeldraUtilities::SystemTypeUtilities
