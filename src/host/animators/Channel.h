#pragma once
#include <string>
#include <vector>

#include "host/tweens/Curve.h"

namespace Host {

// What an animation moves, written "Panel/Star:Image.color.a": an object, a component, a field and one
// of its numbers. All but the field may be left out.
struct PropertyPath {
  static PropertyPath Parse(std::string_view text);

  std::string Object, Component, Field;
  int FirstNumber = 0, NumberCount = 0;  // which of the field's numbers; the others stay as they are

  bool operator==(const PropertyPath&) const = default;
};

// The keys of one property. Numbers, vectors and colours move from key to key; anything else steps.
class Channel {
 public:
  static Channel Read(std::string_view property, const Json& keys, JsonReader& reader);

  const PropertyPath& Property() const { return _property; }
  float LastTime() const { return _steps.back().Time; }
  Vector4 NumbersAt(float time) const;  // each in the place that it has in the field
  const Json& StepAt(float time) const;

 private:
  struct Step {
    float Time;
    Json Value;
  };
  void Add(float time, const Json& value, Ease ease, JsonReader& reader);

  PropertyPath _property;
  std::vector<Curve> _curves;  // one for each number
  std::vector<Step> _steps;    // at least one
};

// As a field: {"Star:scale": [[0, 0], [0.4, 1, "OutBack"]], ...}.
struct Channels {
  std::vector<Channel> List;
};

template <>
struct Value<Channels> {
  static void Read(Channels& channels, const Json& json, JsonReader& reader);
};

}  // namespace Host
