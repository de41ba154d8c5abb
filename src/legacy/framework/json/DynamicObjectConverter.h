#pragma once
#include "legacy/framework/json/IJsonService.h"

namespace Ombrel::JsonServices::Default::V1::Core {

// Reads and writes the fields `Shared<IDynamicObject>` for the service that owns it.
class DynamicObjectConverter final : public Host::JsonConverter {
 public:
  explicit DynamicObjectConverter(JsonServices::V1::Interfaces::IJsonService& jsonService)
      : _jsonService(jsonService) {}

  bool Converts(const Host::ValueType& type) const override;
  void Read(void* value, const Host::ValueType& type, const Host::Json& json, Host::JsonReader& reader) const override;
  Host::Json Write(const void* value, const Host::ValueType& type, Host::JsonWriter& writer) const override;

 private:
  JsonServices::V1::Interfaces::IJsonService& _jsonService;
};

}  // namespace Ombrel::JsonServices::Default::V1::Core
