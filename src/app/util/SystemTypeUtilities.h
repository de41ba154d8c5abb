#pragma once
#include <string_view>

#include "host/types/Description.h"

// Questions about types that settings and servers name.
namespace Ombrel::KeldraUtilities::SystemTypeUtilities {

// The registered type of exactly that full name, or none. Of two with one name the later registered wins.
const Host::TypeInfo* ConvertStringToType(std::string_view typeName);

// Warns and says no if there is no type, or if the interface is none.
bool TypeImplementsInterface(const Host::TypeInfo* type, const Host::TypeInfo& interface);
template <class TInterface>
bool TypeImplementsInterface(const Host::TypeInfo* type) {
  return TypeImplementsInterface(type, Host::TypeInfo::Of<TInterface>());
}

}  // namespace Ombrel::KeldraUtilities::SystemTypeUtilities
