#pragma once
#include <functional>
#include <vector>

#include "host/tweens/Ease.h"
#include "host/types/Description.h"

namespace Host {

// A number that changes with time, from key to key; before the first and after the last it stays.
// As a field: a number, or keys like [[0, 0], [0.5, 1.2, "OutQuad"], [1, 1]].
class Curve {
 public:
  struct Key {
    float Time = 0, Value = 0;
    Host::Ease Ease = Ease::Linear;  // of the way to this key
    bool operator==(const Key&) const = default;
  };

  Curve() = default;  // 0 at all times
  explicit Curve(const std::vector<Key>& keys);
  static Curve Constant(float value);

  void Add(Key key);  // behind those that are not later
  bool IsEmpty() const { return _keys.empty(); }

  float At(float time) const;
  bool operator==(const Curve&) const = default;

 private:
  std::vector<Key> _keys;
};

// Reads a list of [time, value] or [time, value, ease], whatever the values are. The times must not fall.
void ReadKeys(const Json& json, JsonReader& reader, const std::function<void(float, const Json&, Ease)>& take);

template <>
struct Value<Curve> {
  static void Read(Curve& curve, const Json& json, JsonReader& reader);
};

}  // namespace Host
