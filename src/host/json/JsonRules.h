#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "host/json/Json.h"

namespace Host {

class JsonReader;
class JsonWriter;
struct FieldInfo;
struct TypeInfo;
struct ValueType;

// How a field's name becomes its JSON name, unless its description gives one.
enum class Naming {
  AsDeclared,
  SnakeCase,              // "SFXKeys" is "sfx_keys"
  SnakeCaseEveryCapital,  // "SFXKeys" is "s_f_x_keys"
};

std::string ApplyNaming(Naming naming, std::string_view name);

// Reads or writes the values of some declared types in its own way. Both default to the usual one.
class JsonConverter {
 public:
  virtual ~JsonConverter() = default;
  virtual bool Converts(const ValueType& type) const = 0;
  virtual void Read(void* value, const ValueType& type, const Json& json, JsonReader& reader) const;
  virtual Json Write(const void* value, const ValueType& type, JsonWriter& writer) const;
};

// What a call site chooses. The default reads names exactly first, then in any letter case, passes over
// unknown members, and takes a number for a text and a text for a number.
struct JsonRules {
  Host::Naming Naming = Naming::AsDeclared;
  std::vector<std::shared_ptr<const JsonConverter>> Converters;  // the first that fits
  // The class to make for a `Shared<T>`, where it is not T itself; may give none.
  std::function<const TypeInfo*(const TypeInfo& declared, const Json& json)> ClassFor;
  // For our own content: unknown members and values of another kind are errors, and a "type" member
  // names the class of a `Shared<T>`.
  bool IsAuthored = false;
  bool PassesOverUnknown = false;  // even so: a later version of the app may know those members

  std::string NameOf(const FieldInfo& field) const;
};

}  // namespace Host
