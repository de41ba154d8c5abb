/*
 * Stores a changing number as keys sorted by time, evaluates it between them and reads it from
 * JSON. Adding and evaluating share one binary search, which relies on that order. `ReadKeys`
 * checks the list and hands over key by key, and the curve's reader adds each of them.
 */
#include "host/tweens/Curve.h"

#include <algorithm>
#include <limits>

namespace Host {

// A key at exactly this time counts as before it, so of several keys at one time the last added
// applies from then on.
static auto FirstAfter(const std::vector<Curve::Key>& keys, float time) {
  return std::upper_bound(keys.begin(), keys.end(), time, [](float at, auto& key) { return at < key.Time; });
}

Curve::Curve(const std::vector<Key>& keys) {
  for (auto& key : keys) Add(key);
}

Curve Curve::Constant(float value) {
  Curve curve;
  curve.Add({0, value});
  return curve;
}

void Curve::Add(Key key) { _keys.insert(FirstAfter(_keys, key.Time), key); }

// With linear keys (0, 0) and (0.5, 1.2), time 0.25 is half of the way and gives 0.6. The divisor
// can't be 0, because `next` is later than `time` and `before` is not.
float Curve::At(float time) const {
  if (_keys.empty()) return 0;
  auto next = FirstAfter(_keys, time);
  if (next == _keys.begin()) return next->Value;
  auto& before = *std::prev(next);
  if (next == _keys.end()) return before.Value;
  return Lerp(before.Value, next->Value, Eased(next->Ease, (time - before.Time) / (next->Time - before.Time)));
}

void ReadKeys(const Json& json, JsonReader& reader, const std::function<void(float, const Json&, Ease)>& take) {
  if (!json.is_array()) reader.FailKind("a list of keys", json);
  float latest = std::numeric_limits<float>::lowest();
  for (std::size_t i = 0; i < json.size(); ++i) {
    JsonReader::Place place(reader, i);
    auto& key = json[i];
    if (!key.is_array() || key.size() < 2 || key.size() > 3)
      reader.Fail("a key is [time, value] or [time, value, ease]");
    float time = 0;
    auto ease = Ease::Linear;
    reader.Read(time, key[0]);
    if (key.size() == 3) reader.Read(ease, key[2]);
    // Stores the new time and compares it with the old one in one go. Equal times pass, which
    // allows a jump.
    if (time < std::exchange(latest, time)) reader.Fail("this key is earlier than the one before it");
    take(time, key[1], ease);
  }
}

void Value<Curve>::Read(Curve& curve, const Json& json, JsonReader& reader) {
  curve = json.is_number() ? Curve::Constant(json.get<float>()) : Curve();
  if (json.is_number() || json.is_null()) return;
  ReadKeys(json, reader, [&](float time, const Json& value, Ease ease) {
    Curve::Key key{.Time = time, .Ease = ease};
    reader.Read(key.Value, value);
    curve.Add(key);
  });
}

}  // namespace Host
