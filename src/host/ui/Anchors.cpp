/*
 * Reads anchors and insets from the short forms that JSON allows and fills in the sides that a
 * form leaves out. Input that fits no form goes to the reader's FailKind, with the value not
 * assigned here.
 */
#include "host/ui/Anchors.h"

#include <map>

namespace Host {

static const std::map<std::string, Anchors>& NamedAnchors() {
  // y grows upwards, so the top is 1. Where the third vector is missing, the pivot keeps its
  // default, the centre.
  static const std::map<std::string, Anchors> named{
      {"top-left", Anchors::At({0, 1})},
      {"top", Anchors::At({0.5f, 1})},
      {"top-right", Anchors::At({1, 1})},
      {"left", Anchors::At({0, 0.5f})},
      {"center", Anchors::At({0.5f, 0.5f})},
      {"right", Anchors::At({1, 0.5f})},
      {"bottom-left", Anchors::At({0, 0})},
      {"bottom", Anchors::At({0.5f, 0})},
      {"bottom-right", Anchors::At({1, 0})},
      {"stretch", Anchors::Stretched()},
      {"stretch-top", {{0, 1}, {1, 1}, {0.5f, 1}}},
      {"stretch-x", {{0, 0.5f}, {1, 0.5f}}},
      {"stretch-bottom", {{0, 0}, {1, 0}, {0.5f, 0}}},
      {"stretch-left", {{0, 0}, {0, 1}, {0, 0.5f}}},
      {"stretch-y", {{0.5f, 0}, {0.5f, 1}}},
      {"stretch-right", {{1, 0}, {1, 1}, {1, 0.5f}}},
  };
  return named;
}

static std::vector<float> Numbers(const Json& json, JsonReader& reader) {
  std::vector<float> numbers;
  // Anything but an array gives no numbers and so matches neither count in the callers.
  if (json.is_array()) reader.Read(numbers, json);
  return numbers;
}

// Numbers leave the pivot at the centre, unlike most names: [0, 1] anchors where "top-left" does,
// but pivots at (0.5, 0.5) instead of (0, 1).
void Value<Anchors>::Read(Anchors& value, const Json& json, JsonReader& reader) {
  auto numbers = Numbers(json, reader);
  if (json.is_string() && NamedAnchors().contains(json.get<std::string>()))
    value = NamedAnchors().at(json.get<std::string>());
  else if (numbers.size() == 2)
    value = {{numbers[0], numbers[1]}, {numbers[0], numbers[1]}};
  else if (numbers.size() == 4)
    value = {{numbers[0], numbers[1]}, {numbers[2], numbers[3]}};
  else
    reader.FailKind("a name such as \"top-left\" or \"stretch\", or two or four numbers", json);
}

void Value<Insets>::Read(Insets& value, const Json& json, JsonReader& reader) {
  // A plain 8 becomes {8, 8} and then 8 on each side; [4, 2] gives 4 at left and right, 2 at top
  // and bottom.
  auto numbers = json.is_number() ? std::vector(2, json.get<float>()) : Numbers(json, reader);
  if (numbers.size() == 2)
    value = {numbers[0], numbers[1], numbers[0], numbers[1]};
  else if (numbers.size() == 4)
    value = {numbers[0], numbers[1], numbers[2], numbers[3]};
  else
    reader.FailKind("one, two or four numbers", json);
}

}  // namespace Host
