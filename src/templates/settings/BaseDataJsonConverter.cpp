#include "templates/settings/BaseDataJsonConverter.h"

namespace Ombrel::Templates {
using namespace Host;

Json KindedItemConverter::Write(const void*, const ValueType&, JsonWriter&) const {
  throw NotImplementedException("Items that name their kind can only be read");
}

Shared<Object> KindedItemConverter::ReadItem(const Json& json, JsonReader& reader) const {
  return json.is_array() ? ReadJsonArray(json, reader) : ReadJsonObject(json, reader);
}

Shared<Object> KindedItemConverter::ReadJsonArray(const Json& json, JsonReader& reader) const {
  if (json.empty()) throw JsonError("Empty array");
  return ReadJsonObject(json.front(), reader);
}

Shared<Object> KindedItemConverter::ReadJsonObject(const Json& json, JsonReader& reader) const {
  if (!json.is_object()) reader.FailKind("an object", json);
  int kind = ReadKind(json);
  const TypeInfo* type = TypeOfKind(kind);
  if (!type)
    throw InvalidOperationException(
        Format("Unable to deserialize data. There is no mapping for type \"{0}\"", _kinds.NameOf(kind)));
  return reader.ReadObject(*type, json);
}

int KindedItemConverter::ReadKind(const Json& json) const {
  auto unusable = [&](std::string_view reason) {
    return JsonError(Format("Unable to deserialize data. Property \"{0}\" {1}", _propertyName, reason));
  };
  auto property = json.find(_propertyName);
  if (property == json.end()) throw unusable("is not found");
  if (!property->is_string()) throw JsonError(Format("Use a string as for the property \"{0}\"", _propertyName));

  auto text = property->get<std::string>();
  if (text.empty()) throw unusable("is null or empty");
  auto kind = _kinds.Parse(text, LetterCase::Ignored);
  if (!kind) throw unusable(Format("value is not valid: \"{0}\"", text));
  return *kind;
}

}  // namespace Ombrel::Templates
