#include "host/json/JsonRules.h"

#include "host/core/Text.h"
#include "host/types/TypeInfo.h"
#include "host/types/ValueType.h"

namespace Host {

static bool IsCapital(char c) { return c >= 'A' && c <= 'Z'; }
static bool IsLetter(char c) { return IsCapital(c) || (c >= 'a' && c <= 'z'); }

static bool BeginsWord(std::string_view name, std::size_t at) {
  if (name[at - 1] == '_') return false;
  return !IsCapital(name[at - 1]) || (at + 1 < name.size() && !IsCapital(name[at + 1]) && name[at + 1] != '_');
}

std::string ApplyNaming(Naming naming, std::string_view name) {
  if (naming == Naming::AsDeclared) return std::string(name);
  std::string result;
  const bool dropsFirst = naming == Naming::SnakeCaseEveryCapital && !name.empty() && !IsLetter(name[0]);
  for (std::size_t i = dropsFirst; i < name.size(); ++i) {
    if (i > 0 && IsCapital(name[i]) && (naming == Naming::SnakeCaseEveryCapital || BeginsWord(name, i))) result += '_';
    result += name[i];
  }
  return ToLower(result);
}

std::string JsonRules::NameOf(const FieldInfo& field) const {
  return field.JsonName.empty() ? ApplyNaming(Naming, field.Name) : field.JsonName;
}

void JsonConverter::Read(void* value, const ValueType& type, const Json& json, JsonReader& reader) const {
  type.Read(value, json, reader);
}

Json JsonConverter::Write(const void* value, const ValueType& type, JsonWriter& writer) const {
  return type.Write(value, writer);
}

}  // namespace Host
