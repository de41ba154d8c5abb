#pragma once
#include <map>
#include <random>
#include <vector>

namespace Ombrel::Reading::Pieces {

// Shuffles the list. The same seed gives the same order.
template <class T>
std::vector<T> ShuffleByKey(const std::vector<T>& list, unsigned seed) {
  std::mt19937 draw(seed);
  std::multimap<std::mt19937::result_type, const T*> byKey;
  for (auto& each : list) byKey.emplace(draw(), &each);

  std::vector<T> shuffled;
  for (auto& [key, each] : byKey) shuffled.push_back(*each);
  return shuffled;
}

}  // namespace Ombrel::Reading::Pieces
