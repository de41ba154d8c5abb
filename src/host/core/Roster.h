#pragma once
#include <cstddef>
#include <utility>
#include <vector>

#include "host/core/Log.h"

namespace Host {

// Where somebody stands in a roster. The member keeps it, and leaves the roster before it dies.
struct RosterPlace {
  static constexpr std::size_t None = -1;
  std::size_t Index = None;
  explicit operator bool() const { return Index != None; }
};

// Those who take part in a step of the frame, in the order in which they joined. Joining and leaving
// cost nothing and are allowed during a walk: who joins waits for the next, who leaves is passed over.
template <class T>
class Roster {
 public:
  void Join(T& member, RosterPlace& place) {
    if (place) return;
    CloseGaps();
    place.Index = _members.size();
    _members.push_back(&member);
    _places.push_back(&place);
  }
  void Leave(RosterPlace& place) {
    if (!place) return;
    _members[std::exchange(place.Index, RosterPlace::None)] = nullptr;
    ++_gaps;
  }
  std::size_t Count() const { return _members.size() - _gaps; }

  // What `each` throws is logged, and the walk goes on.
  template <class F>
  void Walk(F each) {
    CloseGaps();
    ++_walks;
    for (std::size_t i = 0, end = _members.size(); i < end; ++i)
      if (T* member = _members[i]) Guarded([&] { each(*member); });
    --_walks;
  }

 private:
  void CloseGaps() {
    if (_walks || _gaps * 4 <= _members.size()) return;
    std::size_t kept = 0;
    for (std::size_t i = 0; i < _members.size(); ++i) {
      if (!_members[i]) continue;
      _members[kept] = _members[i];
      _places[kept] = _places[i];
      _places[kept]->Index = kept;
      ++kept;
    }
    _members.resize(kept);
    _places.resize(kept);
    _gaps = 0;
  }

  std::vector<T*> _members;
  std::vector<RosterPlace*> _places;
  std::size_t _gaps = 0;
  int _walks = 0;
};

}  // namespace Host
