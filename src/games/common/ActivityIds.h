#pragma once
#include <initializer_list>
#include <vector>

namespace Ombrel::Games::Common {

// One activity id, or all from a first to a last.
struct IdRange {
  IdRange(int id) : First(id), Last(id) {}
  IdRange(int first, int last) : First(first), Last(last) {}
  int First, Last;
};

// The ids of a row of a game's version table: `ActivityIds({{44616, 44622}, 44625})`.
inline std::vector<int> ActivityIds(std::initializer_list<IdRange> ranges) {
  std::vector<int> ids;
  for (auto& range : ranges)
    for (int id = range.First; id <= range.Last; ++id) ids.push_back(id);
  return ids;
}

}  // namespace Ombrel::Games::Common
