#pragma once
#include "host/json/JsonReader.h"

namespace Ombrel::JsonServices::Default::V1::Core {

// The platform writes an empty map as an empty list. So a list reads as no map, and anything else that is no
// object as an empty one. A key that does not fit the map is a FormatException.
class SafeDictionaryConverter final : public Host::JsonConverter {
 public:
  bool Converts(const Host::ValueType& type) const override { return type.Kind == Host::ValueKind::Map; }
  void Read(void* value, const Host::ValueType& type, const Host::Json& json, Host::JsonReader& reader) const override;
};

}  // namespace Ombrel::JsonServices::Default::V1::Core
