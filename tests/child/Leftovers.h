#pragma once

#include "host/Host.h"
#include "tests/child/Playground.h"

namespace Journeys {

// Made at the hub, it tells at a later hub what an activity has left behind.
class Leftovers {
 public:
  Leftovers() : _before(TakeStock()) {}

  std::vector<std::string> Now() const;  // a line for each object, sound, tween, routine, asset and catalogue
  void ThrowUnlessGoneSoon(Playground& playground) const;

 private:
  static std::multiset<std::string> TakeStock();

  std::multiset<std::string> _before;
};

}  // namespace Journeys
