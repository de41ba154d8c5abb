#pragma once
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "host/json/JsonReader.h"
#include "host/json/JsonWriter.h"
#include "host/json/SimpleValues.h"

// The types that a described field can have. JSON's null gives a type's empty value; where null must be
// told from that, the field is an optional.
namespace Host {

template <class T>
class Description;

template <class V>
V Read(const Json& json, const JsonRules& rules = {}) {
  V value{};
  JsonReader(rules).Read(value, json);
  return value;
}

template <class V>
Json Write(const V& value, const JsonRules& rules = {}) {
  return JsonWriter(rules).Write(value);
}

template <class V, class... List>
concept OneOf = (std::is_same_v<V, List> || ...);

// Durations are seconds. Vectors are [x, y, z] or {"x": ...}, rectangles [x, y, width, height], colours "#RRGGBBAA" or
// four numbers. A Json field keeps its fragment unread.
template <OneOf<bool, float, double, std::string, Json, Duration, Vector2, Vector3, Vector4, Rect, Color> V>
struct Value<V> {
  static void Read(V& value, const Json& json, JsonReader& reader) { ReadSimple(value, json, reader); }
  static Json Write(const V& value, JsonWriter&) { return WriteSimple(value); }
};

template <std::integral V>
  requires(!std::is_same_v<V, bool> && std::numeric_limits<V>::digits <= 63)
struct Value<V> {
  static void Read(V& value, const Json& json, JsonReader& reader) {
    value = static_cast<V>(ReadWhole(json, reader, std::numeric_limits<V>::min(), std::numeric_limits<V>::max()));
  }
  static Json Write(const V& value, JsonWriter&) { return value; }
};

// Read from a name or a number, written as a number.
template <Enumeration V>
struct Value<V> {
  static void Read(V& value, const Json& json, JsonReader& reader) {
    value = static_cast<V>(ReadEnum(json, reader, EnumInfo::Of<V>()));
  }
  static Json Write(const V& value, JsonWriter&) { return static_cast<int>(value); }
};

template <class V>
struct Value<std::optional<V>> {
  static constexpr ValueKind Kind = KindOfValue<V>();
  static void Read(std::optional<V>& value, const Json& json, JsonReader& reader) {
    if (json.is_null()) return value.reset();
    value = V{};
    reader.Read(*value, json);
  }
  static Json Write(const std::optional<V>& value, JsonWriter& writer) { return value ? writer.Write(*value) : Json(); }
  static void Copy(std::optional<V>& value, const std::optional<V>& original, const Copies& copies) {
    value = original;
    if (original) CopyValue(*value, *original, copies);
  }
};

template <class V>
struct Value<std::vector<V>> {
  static constexpr ValueKind Kind = ValueKind::List;
  static void Read(std::vector<V>& list, const Json& json, JsonReader& reader) {
    if (!json.is_array() && !json.is_null()) reader.FailKind("a list", json);
    list.clear();
    for (std::size_t i = 0; i < json.size(); ++i) {
      JsonReader::Place place(reader, i);
      V element{};
      reader.Read(element, json[i]);
      list.push_back(std::move(element));
    }
  }
  static Json Write(const std::vector<V>& list, JsonWriter& writer) {
    auto json = Json::array();
    for (const V& element : list) json.push_back(writer.Write(element));
    return json;
  }
  static void Copy(std::vector<V>& list, const std::vector<V>& original, const Copies& copies) {
    list = original;
    if constexpr (!std::is_scalar_v<V>)
      for (std::size_t i = 0; i < list.size(); ++i) CopyValue(list[i], original[i], copies);
  }
};

// OrderedMap and std::map, with texts, whole numbers or enumerations as keys. Keys are never renamed.
template <class Map>
  requires requires { typename Map::mapped_type; }
struct Value<Map> {
  using Key = typename Map::key_type;
  static constexpr ValueKind Kind = ValueKind::Map;
  static void Read(Map& map, const Json& json, JsonReader& reader) {
    if (!json.is_object() && !json.is_null()) reader.FailKind("an object", json);
    map.clear();
    for (auto entry = json.begin(); entry != json.end(); ++entry) {
      JsonReader::Place place(reader, entry.key());
      Key key{};
      Value<Key>::Read(key, entry.key(), reader);
      reader.Read(map[key], *entry);
    }
  }
  static Json Write(const Map& map, JsonWriter& writer) {
    auto json = Json::object();
    for (auto& [key, value] : map) {
      if constexpr (Enumeration<Key>)
        json[NameOf(key)] = writer.Write(value);
      else if constexpr (std::integral<Key>)
        json[std::to_string(key)] = writer.Write(value);
      else
        json[key] = writer.Write(value);
    }
    return json;
  }
  static void Copy(Map& map, const Map& original, const Copies& copies) {
    map.clear();
    for (auto& [key, value] : original) CopyValue(map[key], value, copies);
  }
};

// A plain struct with a description.
template <class V>
concept Record = !std::is_base_of_v<Object, V> && requires(Description<V>& d) { V::Describe(d); };

template <Record V>
struct Value<V> {
  static void Read(V& value, const Json& json, JsonReader& reader) {
    if (json.is_null())
      value = V{};
    else
      reader.ReadFields(&value, TypeInfo::Of<V>(), json);
  }
  static Json Write(const V& value, JsonWriter& writer) { return writer.WriteFields(&value, TypeInfo::Of<V>()); }
  static void Copy(V& value, const V& original, const Copies& copies) {
    TypeInfo::Of<V>().CopyFields(&value, &original, copies);
  }
};

// An object written in place, or in content the key of an asset. Copies of a template share it.
template <class T>
struct Value<Shared<T>> {
  static constexpr ValueKind Kind = ValueKind::Object;
  static void Read(Shared<T>& value, const Json& json, JsonReader& reader) {
    value = reader.ReadObject(TypeInfo::Of<T>(), json).template As<T>();
  }
  static Json Write(const Shared<T>& value, JsonWriter& writer) { return writer.WriteObject(ObjectOf(value.Get())); }
};

// An object or component of the same template, as a path from the object that holds the field.
template <class T>
struct Value<Ref<T>> {
  static void Read(Ref<T>& value, const Json& json, JsonReader& reader) {
    value = json.is_null() ? nullptr : dynamic_cast<T*>(&reader.ReadReference(TypeInfo::Of<T>(), json));
  }
  static void Copy(Ref<T>& value, const Ref<T>& original, const Copies& copies) {
    auto copy = copies.find(ObjectOf(original.Get()));
    value = copy == copies.end() ? original : Ref<T>(dynamic_cast<T*>(copy->second));
  }
};

}  // namespace Host
