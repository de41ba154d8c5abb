/*
 * Keeps one list of layer names for the whole program, in which a name's position is its number,
 * and turns names from content into layers and masks. Names are appended and not removed, so a
 * number once given out keeps its meaning.
 */
#include "host/scene/Layer.h"

#include <algorithm>
#include <vector>

namespace Host {

static std::vector<std::string>& Names() {
  static std::vector<std::string> names{"Default", "UI"};
  return names;
}

void Layer::Define(std::initializer_list<std::string_view> names) {
  for (auto name : names) {
    if (Named(name)) continue;
    // Numbers run from 0 to 63, because LayerMask::Of shifts a 64-bit one by the number.
    if (Names().size() == Most) throw InvalidOperationException("There is no room for the layer " + std::string(name));
    Names().emplace_back(name);
  }
}

std::optional<Layer> Layer::Named(std::string_view name) {
  auto found = std::find(Names().begin(), Names().end(), name);
  if (found == Names().end()) return std::nullopt;
  return Layer{static_cast<int>(found - Names().begin())};
}

std::string Layer::Name() const { return static_cast<std::size_t>(Number) < Names().size() ? Names()[Number] : ""; }

void Value<Layer>::Read(Layer& value, const Json& json, JsonReader& reader) {
  std::string name;
  reader.Read(name, json);
  auto layer = Layer::Named(name);
  if (!layer) reader.Fail("there is no layer \"" + name + "\"");
  value = *layer;
}

void Value<LayerMask>::Read(LayerMask& value, const Json& json, JsonReader& reader) {
  if (json == "Everything") return void(value = LayerMask::Everything());
  std::vector<Layer> layers;
  reader.Read(layers, json);
  // Starts from the empty mask, so an empty list gives a mask that contains no layer.
  value = {};
  for (auto layer : layers) value = value.With(layer);
}

}  // namespace Host
