#pragma once
#include <vector>

#include "host/frame/Chance.h"

namespace Ombrel::KeldraAnimationBehaviours {

// One of at least one entry, by its `Weight`. The first if nothing has weight, or if the draw is at the very end.
template <class Entry>
const Entry& PickByWeight(const std::vector<Entry>& entries) {
  float draw = Host::The<Host::Chance>().Float(0, 1), totalWeight = 0, sum = 0;
  for (auto& entry : entries) totalWeight += entry.Weight;
  if (totalWeight == 0) return entries.front();

  for (auto& entry : entries) {
    sum += entry.Weight / totalWeight;
    if (draw < sum) return entry;
  }
  return entries.front();
}

}  // namespace Ombrel::KeldraAnimationBehaviours
