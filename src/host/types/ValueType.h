#pragma once
#include <typeinfo>
#include <unordered_map>

#include "host/core/Object.h"
#include "host/json/Json.h"

namespace Host {

class JsonReader;
class JsonWriter;
struct TypeInfo;

// While a tree of objects is copied: the copy of each of its objects and components.
using Copies = std::unordered_map<const Object*, Object*>;

// How values of the C++ type V are read, written and copied. A specialisation has
//
//   static void Read(V& value, const Json& json, JsonReader& reader);
//   static Json Write(const V& value, JsonWriter& writer);                  // if it can be written
//   static void Copy(V& value, const V& original, const Copies& copies);    // if `=` is not enough
//
// Those of the common types stand in "host/json/Values.h".
template <class V>
struct Value;

enum class ValueKind { Plain, List, Map, Object };

// `Value<V>` for code that does not know V.
struct ValueType {
  template <class V>
  static const ValueType& Of();

  const std::type_info& Type;
  ValueKind Kind;  // of what an optional holds
  void (*Read)(void* value, const Json& json, JsonReader& reader);
  Json (*Write)(const void* value, JsonWriter& writer);
  void (*Copy)(void* value, const void* original, const Copies& copies);
};

[[noreturn]] void ThrowNotWritable(const std::type_info& type);

template <class V>
void CopyValue(V& value, const V& original, const Copies& copies) {
  if constexpr (requires { &Value<V>::Copy; })
    Value<V>::Copy(value, original, copies);
  else
    value = original;
}

template <class V>
constexpr ValueKind KindOfValue() {
  if constexpr (requires { Value<V>::Kind; })
    return Value<V>::Kind;
  else
    return ValueKind::Plain;
}

template <class V>
const ValueType& ValueType::Of() {
  static constexpr ValueType type{
      typeid(V), KindOfValue<V>(),
      [](void* value, const Json& json, JsonReader& reader) { Value<V>::Read(*static_cast<V*>(value), json, reader); },
      [](const void* value, JsonWriter& writer) -> Json {
        if constexpr (requires { &Value<V>::Write; })
          return Value<V>::Write(*static_cast<const V*>(value), writer);
        else
          ThrowNotWritable(typeid(V));
      },
      [](void* value, const void* original, const Copies& copies) {
        CopyValue(*static_cast<V*>(value), *static_cast<const V*>(original), copies);
      }};
  return type;
}

}  // namespace Host
