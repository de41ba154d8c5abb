#pragma once
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

#include "host/json/Values.h"

namespace Host {

// What cameras and physics tell objects apart by. Content names a layer; it is 0, "Default", unless said.
struct Layer {
  static constexpr int Most = 64;

  static void Define(std::initializer_list<std::string_view> names);  // the app, with its types; known ones stay
  static std::optional<Layer> Named(std::string_view name);

  int Number = 0;

  std::string Name() const;
  bool operator==(const Layer&) const = default;
};

// A set of layers. Content writes a list of names, or "Everything".
struct LayerMask {
  static LayerMask Everything() { return {~std::uint64_t{0}}; }
  static LayerMask Of(Layer layer) { return {std::uint64_t{1} << layer.Number}; }

  std::uint64_t Bits = 0;

  bool Contains(Layer layer) const { return Bits & Of(layer).Bits; }
  LayerMask With(Layer layer) const { return {Bits | Of(layer).Bits}; }
  LayerMask Without(Layer layer) const { return {Bits & ~Of(layer).Bits}; }
  bool operator==(const LayerMask&) const = default;
};

template <>
struct Value<Layer> {
  static void Read(Layer& value, const Json& json, JsonReader& reader);
};

template <>
struct Value<LayerMask> {
  static void Read(LayerMask& value, const Json& json, JsonReader& reader);
};

}  // namespace Host
