#pragma once
#include "host/core/Geometry.h"
#include "host/json/Values.h"

namespace Host {

// Indexes a Vector2 as well: `size[Index(axis)]`.
enum class Axis { Horizontal, Vertical };
constexpr int Index(Axis axis) { return static_cast<int>(axis); }

// Where a rectangle hangs in its parent's, from (0, 0) at the lower left to (1, 1) at the upper right.
// Written as a name ("top-left", "stretch"), as a point [x, y] or as [minX, minY, maxX, maxY].
struct Anchors {
  Vector2 Min{0.5f}, Max{0.5f};
  Vector2 Pivot{0.5f};  // the one that suits it: a name's own corner or edge

  static Anchors At(Vector2 point) { return {point, point, point}; }
  static Anchors Stretched() { return {Vector2(0), Vector2(1)}; }
  bool operator==(const Anchors&) const = default;
};

// Room at the four sides. Written as one number, as [horizontal, vertical] or as [left, top, right, bottom].
struct Insets {
  float Left = 0, Top = 0, Right = 0, Bottom = 0;

  Vector2 Low() const { return {Left, Bottom}; }
  Vector2 High() const { return {Right, Top}; }
  Vector2 Total() const { return Low() + High(); }
  bool operator==(const Insets&) const = default;
};

template <>
struct Value<Anchors> {
  static void Read(Anchors& value, const Json& json, JsonReader& reader);
};

template <>
struct Value<Insets> {
  static void Read(Insets& value, const Json& json, JsonReader& reader);
};

}  // namespace Host
