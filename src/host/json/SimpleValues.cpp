#include "host/json/SimpleValues.h"

#include <cmath>
#include <limits>

#include "host/core/Text.h"

namespace Host {

static const std::string& TextOf(const Json& json) { return json.get_ref<const std::string&>(); }

std::int64_t ReadWhole(const Json& json, JsonReader& reader, std::int64_t min, std::int64_t max) {
  if (json.is_null()) return 0;
  std::optional<std::int64_t> number;
  if (json.is_string()) number = ParseNumber<std::int64_t>(TextOf(json));
  if (json.is_number_integer()) number = ParseNumber<std::int64_t>(json.dump());
  if (json.is_number_float())
    number = ParseNumber<std::int64_t>(fmt::format("{}", json.get<double>()));  // 3.0, not 3.5
  if (!number) reader.FailKind("a whole number", json);
  if (*number < min || *number > max) reader.Fail(Format("{0} is not within {1} to {2}", *number, min, max));
  return *number;
}

int ReadEnum(const Json& json, JsonReader& reader, const EnumInfo& info) {
  if (!json.is_string())
    return static_cast<int>(ReadWhole(json, reader, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
  if (auto number = info.Parse(TextOf(json), LetterCase::Ignored)) return *number;
  std::vector<std::string> names;
  for (auto& member : info.Members()) names.push_back(member.Name);
  reader.Fail(fmt::format("{} is none of {}", JsonText(json), fmt::join(names, ", ")));
}

static double ReadNumber(const Json& json, JsonReader& reader) {
  if (json.is_null()) return 0;
  if (json.is_number()) return json.get<double>();
  if (json.is_string() && !reader.Rules().IsAuthored)
    if (auto number = ParseNumber<double>(TextOf(json))) return *number;
  reader.FailKind("a number", json);
}

static float ReadFloat(const Json& json, JsonReader& reader) {
  double number = ReadNumber(json, reader);
  if (std::isfinite(number) && std::abs(number) > std::numeric_limits<float>::max())
    reader.Fail(Format("{0} is too large a number", number));
  return static_cast<float>(number);
}

// A list of numbers, or an object with one letter for each. `numbers` holds those that may be left out.
static Vector4 ReadNumbers(const Json& json, JsonReader& reader, std::string_view letters, std::size_t fewest,
                           Vector4 numbers = Vector4(0)) {
  if (json.is_null()) return Vector4(0);
  bool isList = json.is_array() && json.size() >= fewest && json.size() <= letters.size();
  if (!isList && !json.is_object()) reader.FailKind(Format("a list of {0} numbers", letters.size()), json);
  int index = 0;
  for (auto each = json.begin(); each != json.end(); ++each, ++index) {
    auto at = isList ? index : each.key().size() == 1 ? letters.find(ToLower(each.key())) : letters.npos;
    if (at != letters.npos)
      numbers[static_cast<int>(at)] = ReadFloat(*each, reader);
    else if (reader.Rules().IsAuthored)
      reader.Fail(Format("\"{0}\" is none of the letters {1}", each.key(), letters));
  }
  return numbers;
}

template <class Numbers>
static Json WriteNumbers(Numbers numbers, std::string_view letters) {
  auto json = Json::object();
  for (int i = 0; i < Numbers::length(); ++i) json[std::string(1, letters[i])] = WriteSimple(numbers[i]);
  return json;
}

void ReadSimple(bool& value, const Json& json, JsonReader& reader) {
  bool isLenient = !reader.Rules().IsAuthored;
  if (json.is_null() || json.is_boolean())
    value = json == true;
  else if (isLenient && json.is_number())
    value = json != 0;
  else if (isLenient && json.is_string() && EqualIgnoringCase(TextOf(json), "true"))
    value = true;
  else if (isLenient && json.is_string() && EqualIgnoringCase(TextOf(json), "false"))
    value = false;
  else
    reader.FailKind("true or false", json);
}

void ReadSimple(std::string& value, const Json& json, JsonReader& reader) {
  if (json.is_null())
    value.clear();
  else if (json.is_string())
    value = TextOf(json);
  else if (json.is_primitive() && !reader.Rules().IsAuthored)
    value = json.dump();
  else
    reader.FailKind("a text", json);
}

void ReadSimple(Color& value, const Json& json, JsonReader& reader) {
  if (!json.is_string()) {
    auto channels = ReadNumbers(json, reader, "rgba", 3, {0, 0, 0, 1});
    value = {channels.r, channels.g, channels.b, channels.a};
  } else if (auto color = Color::Parse(TextOf(json))) {
    value = *color;
  } else {
    reader.Fail(JsonText(json) + " is no colour like \"#FFCC00\"");
  }
}

void ReadSimple(Rect& value, const Json& json, JsonReader& reader) {
  auto numbers = ReadNumbers(json, reader, "xywh", 4);
  value = {{numbers.x, numbers.y}, {numbers.z, numbers.w}};
}

void ReadSimple(float& value, const Json& json, JsonReader& reader) { value = ReadFloat(json, reader); }
void ReadSimple(double& value, const Json& json, JsonReader& reader) { value = ReadNumber(json, reader); }
void ReadSimple(Json& value, const Json& json, JsonReader&) { value = json; }
void ReadSimple(Duration& value, const Json& json, JsonReader& reader) { value = Duration(ReadNumber(json, reader)); }
void ReadSimple(Vector2& value, const Json& json, JsonReader& reader) { value = ReadNumbers(json, reader, "xy", 2); }
void ReadSimple(Vector3& value, const Json& json, JsonReader& reader) { value = ReadNumbers(json, reader, "xyz", 2); }
void ReadSimple(Vector4& value, const Json& json, JsonReader& reader) { value = ReadNumbers(json, reader, "xyzw", 4); }

Json WriteSimple(bool value) { return value; }
Json WriteSimple(float value) { return *ParseNumber<double>(fmt::format("{}", value)); }  // 0.1, not 0.10000000149
Json WriteSimple(double value) { return value; }
Json WriteSimple(const std::string& value) { return value; }
Json WriteSimple(const Json& value) { return value; }
Json WriteSimple(Duration value) { return value.count(); }
Json WriteSimple(Vector2 value) { return WriteNumbers(value, "xy"); }
Json WriteSimple(Vector3 value) { return WriteNumbers(value, "xyz"); }
Json WriteSimple(Vector4 value) { return WriteNumbers(value, "xyzw"); }
Json WriteSimple(const Rect& value) { return WriteNumbers(Vector4(value.Min, value.Size), "xywh"); }
Json WriteSimple(const Color& value) { return WriteNumbers(Vector4(value.R, value.G, value.B, value.A), "rgba"); }

}  // namespace Host
