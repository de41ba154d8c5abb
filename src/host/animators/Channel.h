#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/tweens/Curve.h"

namespace Host {

// "material[1]._BaseMap.offset": a renderer's slot, a property of the material there, and a member of that.
struct MaterialPath {
  static std::optional<MaterialPath> Parse(std::string_view field);  // none if it is about something else

  std::size_t Slot = 0;
  std::string Property, Member;
};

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
  struct Step {
    float Time;
    Json Value;
    Shared<Object> Asset;  // of a sprite, texture, mesh or material: found where the clip was read
  };

  static Channel Read(std::string_view property, const Json& keys, JsonReader& reader);

  const PropertyPath& Property() const { return _property; }
  float LastTime() const { return _steps.back().Time; }
  Vector4 NumbersAt(float time) const;  // each in the place that it has in the field
  const Step& StepAt(float time) const;

 private:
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
