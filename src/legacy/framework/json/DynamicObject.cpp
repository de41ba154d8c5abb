#include "legacy/framework/json/DynamicObject.h"

#include "host/core/Text.h"

using namespace Host;
using Ombrel::JsonServices::V1::Interfaces::IDynamicObject;

namespace Ombrel::JsonServices::Default::V1::Core {

DynamicObject::DynamicObject(Shared<IJsonService> jsonService, Json objectNode, Json tokenNode)
    : ObjectNode(std::move(objectNode)), TokenNode(std::move(tokenNode)), _jsonService(std::move(jsonService)) {}

Shared<Object> DynamicObject::ToObject(const TypeInfo& type) const { return _jsonService->Deserialize(Text(), type); }

void DynamicObject::Read(void* value, const ValueType& type) const {
  if (!Node().is_null()) _jsonService->ReadText(value, type, Text());
}

Json DynamicObject::Member(const std::string& propertyName) const {
  if (Node().is_null()) return nullptr;
  if (!Node().is_object())
    throw JsonError(Format("A JSON {0} has no member \"{1}\"", Node().type_name(), propertyName));
  return Node().value(propertyName, Json());
}

Shared<IDynamicObject> DynamicObject::ViewOf(const std::string& propertyName) const {
  return Make<DynamicObject>(_jsonService, Json(), Member(propertyName));
}

// Some payloads arrive encoded twice, as JSON within a text.
std::string DynamicObject::Text() const { return Node().is_string() ? Node().get<std::string>() : JsonText(Node()); }

}  // namespace Ombrel::JsonServices::Default::V1::Core
