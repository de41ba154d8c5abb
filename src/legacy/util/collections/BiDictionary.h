/*
 * Keeps a one-to-one map as two mirrored hash maps, so that a pair is found by hash from either
 * half. BiDictionary owns both maps and is itself the side that reads from first to second; its
 * reverse is another side over the same maps in swapped order. A side holds only references, so a
 * change through one shows through the other at once. Add, Set, Remove and Clear change both maps
 * together, and reading from JSON fills one map and then rebuilds the pair of them.
 */
#pragma once
#include <algorithm>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "host/json/Values.h"

namespace Ombrel::Keldra::Reading::Utilities::Collections {

// A one-to-one map as it is seen from one of its sides.
template <class TKey, class TValue>
class BiDictionarySide {
 public:
  BiDictionarySide(std::unordered_map<TKey, TValue>& forward, std::unordered_map<TValue, TKey>& backward)
      : _forward(forward), _backward(backward) {}
  // A copied side would still refer to the maps of the one it was copied from.
  BiDictionarySide(const BiDictionarySide&) = delete;

  int Count() const { return static_cast<int>(_forward.size()); }
  bool IsReadOnly() const { return false; }
  bool ContainsKey(const TKey& key) const { return _forward.contains(key); }
  // A missing key gives an empty optional, which equals no value, so it needs no test of its own.
  bool Contains(const TKey& key, const TValue& value) const { return TryGetValue(key) == value; }

  std::optional<TValue> TryGetValue(const TKey& key) const {
    auto found = _forward.find(key);
    return found == _forward.end() ? std::nullopt : std::optional(found->second);
  }
  TValue operator[](const TKey& key) const {
    if (auto value = TryGetValue(key)) return *value;
    throw Host::KeyNotFoundException("The dictionary has no such key");
  }

  auto begin() const { return _forward.cbegin(); }
  auto end() const { return _forward.cend(); }
  std::vector<TKey> Keys() const {
    std::vector<TKey> keys;
    for (auto& pair : _forward) keys.push_back(pair.first);
    return keys;
  }
  std::vector<TValue> Values() const {
    std::vector<TValue> values;
    for (auto& pair : _forward) values.push_back(pair.second);
    return values;
  }

  void CopyTo(std::span<std::pair<TKey, TValue>> array, std::size_t startIndex) const {
    // The start is checked first so that the subtraction cannot wrap below zero. With two places
    // and a start of 1 one pair fits; a start of 2 is allowed only for an empty dictionary.
    if (startIndex > array.size() || array.size() - startIndex < _forward.size())
      throw Host::ArgumentException("The array is too short for the dictionary");
    std::ranges::copy(_forward, array.begin() + startIndex);
  }

  void Add(const TKey& key, const TValue& value) {
    // Both halves are checked before anything is written, so a refused pair leaves the maps as
    // they were.
    if (_forward.contains(key) || _backward.contains(value))
      throw Host::ArgumentException("The dictionary already has that key or that value");
    Set(key, value);
  }
  // The pairs that had this key or this value go.
  void Set(TKey key, TValue value) {
    // Up to two pairs go. With one-1 and two-2, setting one to 2 removes one-1 here and two-2 in
    // the next step, which leaves just one-2. The parameters are copies because a caller may pass
    // a key or value that lives in a pair removed here.
    Remove(key);
    if (auto other = _backward.find(value); other != _backward.end()) Remove(other->second);
    _forward.emplace(key, value);
    _backward.emplace(std::move(value), std::move(key));
  }

  bool Remove(TKey key) {
    // The extracted node keeps the value alive after the pair has left this map, and that value is
    // the key to erase in the other.
    auto pair = _forward.extract(key);
    if (pair) _backward.erase(pair.mapped());
    return !pair.empty();
  }
  bool Remove(const TKey& key, const TValue& value) { return Contains(key, value) && Remove(key); }
  void Clear() {
    _forward.clear();
    _backward.clear();
  }

 private:
  std::unordered_map<TKey, TValue>& _forward;
  std::unordered_map<TValue, TKey>& _backward;
};

// A one-to-one map that is asked by its first values, and through `Reverse` by its second ones. In JSON it is
// the map from first to second.
template <class TFirst, class TSecond>
class BiDictionary final : public BiDictionarySide<TFirst, TSecond> {
 public:
  using ReverseDictionary = BiDictionarySide<TSecond, TFirst>;

  // The base gets its references before the maps are constructed. That is allowed because its
  // constructor only binds them; reading or filling them there would not be.
  BiDictionary() : BiDictionarySide<TFirst, TSecond>(_firstToSecond, _secondToFirst) {}
  BiDictionary(const BiDictionary& other) : BiDictionary() { *this = other; }
  // Only the contents are copied. The references of both sides stay bound to this object's own
  // maps, which is also why the copy constructor starts from the default one.
  BiDictionary& operator=(const BiDictionary& other) {
    _firstToSecond = other._firstToSecond;
    _secondToFirst = other._secondToFirst;
    return *this;
  }

  ReverseDictionary& Reverse() { return _reverseDictionary; }
  const ReverseDictionary& Reverse() const { return _reverseDictionary; }

 private:
  friend struct Host::Value<BiDictionary>;

  void OnDeserialized() {
    _secondToFirst.clear();
    // The loaded pairs are moved out first, so that Add starts from two empty maps and checks each
    // pair. If two keys share a value, the second Add throws.
    for (auto& [first, second] : std::exchange(_firstToSecond, {})) this->Add(first, second);
  }

  std::unordered_map<TFirst, TSecond> _firstToSecond;
  std::unordered_map<TSecond, TFirst> _secondToFirst;
  ReverseDictionary _reverseDictionary{_secondToFirst, _firstToSecond};
};

}  // namespace Ombrel::Keldra::Reading::Utilities::Collections

template <class TFirst, class TSecond>
struct Host::Value<Ombrel::Keldra::Reading::Utilities::Collections::BiDictionary<TFirst, TSecond>> {
  using Dictionary = Ombrel::Keldra::Reading::Utilities::Collections::BiDictionary<TFirst, TSecond>;

  static void Read(Dictionary& dictionary, const Json& json, JsonReader& reader) {
    reader.Read(dictionary._firstToSecond, json);
    dictionary.OnDeserialized();
  }
  static Json Write(const Dictionary& dictionary, JsonWriter& writer) {
    // The backward map is left out because reading rebuilds it from this one.
    return writer.Write(dictionary._firstToSecond);
  }
};
