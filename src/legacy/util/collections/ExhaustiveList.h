#pragma once
#include <memory>
#include <vector>

#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/collections/MutableTuple.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities::Collections {

// Base of the lists that use up their entries by drawing Ts from them, and then begin again.
template <class T, class Entry>
class DrawingList {
 public:
  // What the caller changes in a shared source shows at the next refill.
  explicit DrawingList(std::shared_ptr<const std::vector<Entry>> sourceList, bool isResetOnEmpty = true)
      : IsResetOnEmpty(isResetOnEmpty), _activeList(*sourceList), _sourceList(std::move(sourceList)) {}
  explicit DrawingList(std::vector<Entry> sourceList, bool isResetOnEmpty = true)
      : DrawingList(std::make_shared<const std::vector<Entry>>(std::move(sourceList)), isResetOnEmpty) {}
  virtual ~DrawingList() = default;

  bool IsResetOnEmpty;  // otherwise a list that is used up gives empty values
  void SetIsResetOnEmpty(bool truth) { IsResetOnEmpty = truth; }

  T GetRandom() {
    if (_activeList.empty()) {
      if (!IsResetOnEmpty) return T();
      ResetActiveList();
    }
    return ForceGetRandom();
  }
  virtual T ForceGetRandom() = 0;  // from what is left; an error if that is nothing
  void ResetActiveList() { _activeList = *_sourceList; }

 protected:
  std::vector<Entry> _activeList;

 private:
  std::shared_ptr<const std::vector<Entry>> _sourceList;
};

// Draws every item once before any comes again.
template <class T>
class ExhaustiveList final : public DrawingList<T, T> {
 public:
  using DrawingList<T, T>::DrawingList;

  T ForceGetRandom() override { return CollectionUtilities::PopRandomElement(this->_activeList); }
};

// Draws every item as often in a cycle as its weight says, which is at least 1.
template <class T>
class WeightedExhaustiveList final : public DrawingList<T, MutableTuple<T, int>> {
 public:
  using DrawingList<T, MutableTuple<T, int>>::DrawingList;

  T ForceGetRandom() override {
    auto& left = this->_activeList;
    int rest = MathUtilities::GetRandom(0, RecalculateSumWeights());
    for (auto pair = left.begin(); pair != left.end(); ++pair) {
      rest -= pair->Item2;
      if (rest >= 0) continue;
      T item = pair->Item1;
      if (--pair->Item2 == 0) left.erase(pair);
      return item;
    }
    throw Host::OutOfRangeException("There is no weight left to draw from");
  }

  int RecalculateSumWeights() const {
    int sumOfWeights = 0;
    for (auto& pair : this->_activeList) sumOfWeights += pair.Item2;
    return sumOfWeights;
  }
};

}  // namespace Keldra::Reading::Utilities::Collections

using Keldra::Reading::Utilities::Collections::ExhaustiveList;
using Keldra::Reading::Utilities::Collections::WeightedExhaustiveList;

}  // namespace Ombrel
