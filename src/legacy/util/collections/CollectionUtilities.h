#pragma once
#include <algorithm>
#include <functional>
#include <set>
#include <utility>

#include "host/frame/Chance.h"
#include "legacy/util/math/MathUtilities.h"

namespace Ombrel {

// Picks from lists and reorders them in place. Picking from an empty list is an out-of-range error.
namespace Keldra::Reading::Utilities::CollectionUtilities {

template <class List>
int RandomIndex(const List& list) {
  if (list.empty()) throw Host::OutOfRangeException("There is nothing to draw from an empty list");
  return MathUtilities::GetRandom(0, static_cast<int>(list.size()));
}

template <class List>
typename List::value_type RandomElement(const List& sourceList) {
  return sourceList[RandomIndex(sourceList)];
}

// Tries each item at most once. If none fits, it gives the last that it tried.
template <class List, class Predicate>
typename List::value_type RandomElementWhich(const List& sourceList, Predicate predicate) {
  int index = RandomIndex(sourceList);
  std::set<int> tried;
  while (!std::invoke(predicate, sourceList[index])) {
    tried.insert(index);
    if (tried.size() == sourceList.size()) break;
    index = MathUtilities::GetRandomExcept(0, static_cast<int>(sourceList.size()), tried);
  }
  return sourceList[index];
}

template <class List>
typename List::value_type PopRandomElement(List& sourceList) {
  auto place = sourceList.begin() + RandomIndex(sourceList);
  typename List::value_type item = std::move(*place);
  sourceList.erase(place);
  return item;
}

template <class List>
void Shuffle(List& list) {
  Host::The<Host::Chance>().Shuffle(list);
}

// The result differs from that order wherever the items allow it. Lists of different lengths stay as they are.
template <class List>
void ShuffleAvoidOrder(List& list, const std::type_identity_t<List> orderToAvoid) {
  if (list.size() != orderToAvoid.size()) return;
  bool differs = false;
  for (int last = static_cast<int>(list.size()) - 1; last > 0; --last) {
    int drawn = !differs && last == 1 ? 0 : MathUtilities::GetRandom(0, last + 1);
    std::swap(list[drawn], list[last]);
    differs = differs || list[last] != orderToAvoid[last];
  }
  if (list != orderToAvoid) return;
  if (auto unequal = std::adjacent_find(list.begin(), list.end(), std::not_equal_to()); unequal != list.end())
    std::iter_swap(unequal, unequal + 1);
}

// Forward brings the last item to the front, backward the first to the end.
template <class List>
void RotateElements(List& sourceList, bool forward) {
  if (sourceList.size() < 2) return;
  std::rotate(sourceList.begin(), forward ? sourceList.end() - 1 : sourceList.begin() + 1, sourceList.end());
}

}  // namespace Keldra::Reading::Utilities::CollectionUtilities

namespace CollectionUtilities = Keldra::Reading::Utilities::CollectionUtilities;

}  // namespace Ombrel
