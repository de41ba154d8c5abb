#include "legacy/framework/json/DynamicObjectConverter.h"

#include "legacy/framework/json/DynamicObject.h"

using namespace Host;

namespace Ombrel::JsonServices::Default::V1::Core {

using View = Shared<JsonServices::V1::Interfaces::IDynamicObject>;

bool DynamicObjectConverter::Converts(const ValueType& type) const { return type.Type == typeid(View); }

void DynamicObjectConverter::Read(void* value, const ValueType& type, const Json& json, JsonReader& reader) const {
  if (json.is_null()) return;  // counts as absent: `Write` writes it for an empty field
  if (!json.is_object() && !json.is_array()) reader.FailKind("an object", json);
  *static_cast<View*>(value) = Make<DynamicObject>(&_jsonService, json.is_object() ? json : Json());
}

Json DynamicObjectConverter::Write(const void* value, const ValueType& type, JsonWriter& writer) const {
  const auto view = static_cast<const View*>(value)->As<DynamicObject>();
  return view ? view->Node() : Json();
}

}  // namespace Ombrel::JsonServices::Default::V1::Core
