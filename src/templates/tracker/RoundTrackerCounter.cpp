/*
 * Numbers an activity's rounds by counting the playable ones among their types.
 */
#include "templates/tracker/RoundTrackerCounter.h"

#include <algorithm>

#include "templates/tracker/RoundUtilities.h"

namespace Ombrel::Templates {

void RoundTrackerCounter::Setup(std::vector<std::string> rounds) {
  _rounds = std::move(rounds);
  _currentRound = 0;
}

void RoundTrackerCounter::SetRound(int round) {
  // The outer `max` also covers an empty list, whose last index would be -1. Of three rounds, 7
  // gives 2 and -4 gives 0.
  _currentRound = std::max(0, std::min(round, static_cast<int>(_rounds.size()) - 1));
}

int RoundTrackerCounter::GetRoundFactoredByPlayableRoundCount() const {
  if (_rounds.empty() || !RoundUtilities::IsPlayableRound(_rounds[_currentRound])) return NotPlayable;
  // Counted from 0: if only the second of three rounds is unplayable, the third gives 1.
  return PlayableBefore(_currentRound);
}

int RoundTrackerCounter::PlayableBefore(int round) const {
  return static_cast<int>(std::count_if(_rounds.begin(), _rounds.begin() + round, RoundUtilities::IsPlayableRound));
}

}  // namespace Ombrel::Templates
