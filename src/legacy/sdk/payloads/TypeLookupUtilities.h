#pragma once
#include "host/core/Text.h"
#include "host/types/Description.h"

// The only way from a name in a packet to a class.
namespace Ombrel::GameSdk::V1::TypeLookupUtilities {

// The registered class of exactly that full name, or none.
inline const Host::TypeInfo* FindTypeInAssemblies(std::string_view typeName) {
  return Host::TypeRegistry::Find(typeName);
}

// The class, if its description says that it is a T. This is asked before anything of it is made.
template <class T>
const Host::TypeInfo& Require(const Host::TypeInfo& type) {
  auto& kind = Host::TypeInfo::Of<T>();
  if (!type.Is(kind)) throw Host::InvalidCastException(Host::Format("A {0} is no {1}", type.Name, kind.Name));
  return type;
}

}  // namespace Ombrel::GameSdk::V1::TypeLookupUtilities
