#pragma once
#include <map>
#include <typeindex>

#include "host/frame/Facility.h"
#include "host/types/Description.h"

namespace Ombrel::JsonServices::Utility {

// The class to make where a field is declared as an interface. All JSON services of a run share it, and each
// game maps the interfaces of its payloads anew.
class InterfaceTypeConverter final : public Host::Facility {
 public:
  template <class T1, std::derived_from<T1> T2>
  static void Map() {
    Map(Host::TypeInfo::Of<T1>(), Host::TypeInfo::Of<T2>());
  }
  static void Map(const Host::TypeInfo& abstractType, const Host::TypeInfo& concreteType);
  static bool HasMapping(const Host::TypeInfo& abstractType) { return GetMappedType(abstractType); }
  static const Host::TypeInfo* GetMappedType(const Host::TypeInfo& abstractType);  // or none

 private:
  std::map<std::type_index, const Host::TypeInfo*> _classes;
};

}  // namespace Ombrel::JsonServices::Utility
