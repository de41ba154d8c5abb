/*
 * Reads a map directly and, only when that fails, reads it a second time with its keys alone, to
 * tell a bad key from a bad value.
 */
#include "legacy/framework/json/SafeDictionaryConverter.h"

using namespace Host;

namespace Ombrel::JsonServices::Default::V1::Core {

// Null fits every value, so only a key can fail here.
static void CheckKeys(void* map, const ValueType& type, Json object) {
  // The object is a copy, so the caller's values survive this.
  for (Json& member : object) member = nullptr;
  const JsonRules plain;
  try {
    JsonReader(plain).Read(map, type, object);
  } catch (const JsonError& error) {
    throw FormatException(error.what());
  }
}

void SafeDictionaryConverter::Read(void* value, const ValueType& type, const Json& json, JsonReader& reader) const {
  if (!json.is_object()) return type.Read(value, json.is_array() ? Json() : Json::object(), reader);
  try {
    type.Read(value, json, reader);
  } catch (const JsonError&) {
    // Returns if the keys are fine, and then the value's own error goes on unchanged.
    CheckKeys(value, type, json);
    throw;
  }
}

}  // namespace Ombrel::JsonServices::Default::V1::Core
