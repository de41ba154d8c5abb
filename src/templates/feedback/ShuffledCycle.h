#pragma once
#include <vector>

#include "host/frame/Chance.h"

namespace Ombrel::Templates {

// Goes round its items in one random order, which it draws when it is first asked.
template <class T>
class ShuffledCycle {
 public:
  explicit ShuffledCycle(std::vector<T> items) : _items(std::move(items)) {}

  T Current() {
    if (!std::exchange(_isShuffled, true)) Host::The<Host::Chance>().Shuffle(_items);
    return _items[_count % _items.size()];
  }
  void Advance() { ++_count; }

 private:
  std::vector<T> _items;
  std::size_t _count = 0;
  bool _isShuffled = false;
};

}  // namespace Ombrel::Templates
