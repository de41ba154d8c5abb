#pragma once
#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

#include "host/core/Errors.h"

namespace Host {

// A small map that keeps its entries in the order in which they came. Replacing a value keeps its place.
template <class Key, class Mapped>
class OrderedMap {
 public:
  using key_type = Key;
  using mapped_type = Mapped;
  using value_type = std::pair<Key, Mapped>;

  OrderedMap() = default;
  OrderedMap(std::initializer_list<value_type> entries) {
    for (auto& [key, value] : entries) (*this)[key] = value;
  }

  Mapped& operator[](const Key& key) {
    auto found = find(key);
    return found != end() ? found->second : _entries.emplace_back(key, Mapped()).second;
  }
  const Mapped& at(const Key& key) const {
    if (auto found = find(key); found != end()) return found->second;
    throw KeyNotFoundException("The map has no such key");
  }
  auto find(const Key& key) {
    return std::find_if(begin(), end(), [&](auto& entry) { return entry.first == key; });
  }
  auto find(const Key& key) const {
    return std::find_if(begin(), end(), [&](auto& entry) { return entry.first == key; });
  }
  bool contains(const Key& key) const { return find(key) != end(); }
  bool erase(const Key& key) {
    return std::erase_if(_entries, [&](auto& entry) { return entry.first == key; });
  }
  void clear() { _entries.clear(); }

  auto begin() { return _entries.begin(); }
  auto end() { return _entries.end(); }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }
  std::size_t size() const { return _entries.size(); }
  bool empty() const { return _entries.empty(); }
  bool operator==(const OrderedMap&) const = default;

 private:
  std::vector<value_type> _entries;
};

}  // namespace Host
