#include "host/animators/Channel.h"

#include <algorithm>

#include "host/core/Text.h"
#include "host/looks/Mesh.h"

namespace Host {

// Takes what follows the last `separator` off the text: all of it, if there is none.
static std::string_view TakeLast(std::string_view& text, char separator) {
  auto at = text.rfind(separator);
  auto last = text.substr(at + 1);
  text = at == text.npos ? "" : text.substr(0, at);
  return last;
}

std::optional<MaterialPath> MaterialPath::Parse(std::string_view field) {
  constexpr std::string_view withSlot = "material[";
  auto names = Split(field, '.');
  if (names.empty() || names.size() > 3) return std::nullopt;
  names.resize(3);
  std::optional<int> slot;
  if (names[0] == "material") slot = 0;
  if (names[0].starts_with(withSlot) && names[0].substr(withSlot.size()).find(']') == 1)
    slot = ParseNumber<int>(names[0].substr(withSlot.size(), 1));
  if (!slot) return std::nullopt;
  return MaterialPath{static_cast<std::size_t>(*slot), names[1], names[2]};
}

PropertyPath PropertyPath::Parse(std::string_view text) {
  PropertyPath path;
  auto names = TakeLast(text, ':');
  path.Object = text;
  path.Field = TakeLast(names, '.');
  if (auto letter = std::string_view("xyzwrgba").find(path.Field);
      path.Field.size() == 1 && !names.empty() && letter != std::string_view::npos) {
    path.FirstNumber = static_cast<int>(letter % 4);
    path.NumberCount = 1;
    path.Field = TakeLast(names, '.');
  }
  path.Component = names;
  if (auto whole = path.Component + "." + path.Field; MaterialPath::Parse(whole)) {
    path.Field = whole;
    path.Component.clear();
  }
  return path;
}

// What a key that is no number stands for; none if it is a plain value.
static const TypeInfo* AssetTypeOf(const std::string& field) {
  if (auto path = MaterialPath::Parse(field))
    return path->Property.empty() ? &TypeInfo::Of<Material>() : &TypeInfo::Of<Texture>();
  if (field == "sprite") return &TypeInfo::Of<Sprite>();
  if (field == "texture") return &TypeInfo::Of<Texture>();
  return field == "mesh" ? &TypeInfo::Of<Mesh>() : nullptr;
}

// None if the value is of another kind.
static std::vector<float> NumbersOf(const Json& value, JsonReader& reader) {
  auto list = value.is_array() ? value : Json::array({value});
  if (list.size() <= 4 && std::all_of(list.begin(), list.end(), [](auto& each) { return each.is_number(); })) {
    std::vector<float> numbers;
    reader.Read(numbers, list);
    return numbers;
  }
  if (value.is_string())
    if (auto color = Color::Parse(value.get_ref<const std::string&>())) return {color->R, color->G, color->B, color->A};
  return {};
}

Channel Channel::Read(std::string_view property, const Json& keys, JsonReader& reader) {
  Channel channel;
  auto& path = channel._property = PropertyPath::Parse(property);
  ReadKeys(keys, reader, [&](float time, const Json& value, Ease ease) { channel.Add(time, value, ease, reader); });
  if (channel._steps.empty()) reader.Fail("there are no keys");

  bool isOneNumberForAll = channel._curves.size() == 1 && !path.NumberCount && path.Component.empty();
  if (isOneNumberForAll && path.Field == "scale") channel._curves.resize(3, Curve(channel._curves[0]));
  if (isOneNumberForAll && path.Field == "rotation") path.FirstNumber = 2;
  if (path.NumberCount && channel._curves.size() != 1) reader.Fail("these keys must be single numbers");
  path.NumberCount = static_cast<int>(channel._curves.size());
  return channel;
}

void Channel::Add(float time, const Json& value, Ease ease, JsonReader& reader) {
  auto numbers = NumbersOf(value, reader);
  if (_steps.empty()) _curves.resize(numbers.size());
  if (numbers.size() != _curves.size()) reader.Fail("this value is not of the same kind as the first");
  for (std::size_t i = 0; i < numbers.size(); ++i) _curves[i].Add({time, numbers[i], ease});
  auto assetType = numbers.empty() ? AssetTypeOf(_property.Field) : nullptr;
  _steps.push_back({time, value, assetType ? reader.ReadObject(*assetType, value) : nullptr});
}

Vector4 Channel::NumbersAt(float time) const {
  Vector4 numbers(0);
  for (int i = 0; i < _property.NumberCount; ++i) numbers[_property.FirstNumber + i] = _curves[i].At(time);
  return numbers;
}

const Channel::Step& Channel::StepAt(float time) const {
  auto next = std::find_if(_steps.begin() + 1, _steps.end(), [&](auto& step) { return step.Time > time; });
  return *std::prev(next);
}

void Value<Channels>::Read(Channels& channels, const Json& json, JsonReader& reader) {
  if (!json.is_object()) reader.FailKind("an object", json);
  channels.List.clear();
  for (auto& [property, keys] : json.items()) {
    JsonReader::Place place(reader, property);
    channels.List.push_back(Channel::Read(property, keys, reader));
  }
}

}  // namespace Host
