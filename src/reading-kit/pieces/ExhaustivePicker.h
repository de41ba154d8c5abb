#pragma once
#include <algorithm>
#include <vector>

#include "host/frame/Chance.h"
#include "host/types/Enums.h"

namespace Ombrel::Reading::Pieces {

// Hands out the members of an enumeration, but for the excluded ones, in a random order: none comes again
// until all have come.
template <class T, T... Excluded>
class ExhaustivePicker {
 public:
  T ResolveRandomItem() {
    if (_pool.empty()) ResetRandomlyExhaustiveList();
    T first = _pool.front();
    _pool.erase(_pool.begin());
    return first;
  }

  void ResetRandomlyExhaustiveList() {
    _pool = Host::MembersOf<T>();
    (std::erase(_pool, Excluded), ...);
    Host::The<Host::Chance>().Shuffle(_pool);
  }

 private:
  std::vector<T> _pool;
};

// The same, in the words of tiles and tokens.
template <class T, T... Excluded>
class ExhaustiveColorPicker {
 public:
  T ResolveRandomColor(T = T::Random) { return _colors.ResolveRandomItem(); }
  void ResetRandomlyExhaustiveColorList() { _colors.ResetRandomlyExhaustiveList(); }

 private:
  ExhaustivePicker<T, Excluded...> _colors;
};

}  // namespace Ombrel::Reading::Pieces
