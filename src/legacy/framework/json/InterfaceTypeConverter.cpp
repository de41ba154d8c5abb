#include "legacy/framework/json/InterfaceTypeConverter.h"

using namespace Host;

namespace Ombrel::JsonServices::Utility {

void InterfaceTypeConverter::Map(const TypeInfo& abstractType, const TypeInfo& concreteType) {
  The<InterfaceTypeConverter>()._classes[abstractType.Type] = &concreteType;
}

const TypeInfo* InterfaceTypeConverter::GetMappedType(const TypeInfo& abstractType) {
  const auto& classes = The<InterfaceTypeConverter>()._classes;
  const auto found = classes.find(abstractType.Type);
  return found == classes.end() ? nullptr : found->second;
}

}  // namespace Ombrel::JsonServices::Utility
