#pragma once
#include <string>
#include <vector>

namespace Ombrel::Templates {

// Tells which of the playable rounds an activity's round is.
class RoundTrackerCounter {
 public:
  static constexpr int NotPlayable = -1;

  void Setup(std::vector<std::string> rounds);  // their types
  void SetRound(int round);                     // a number past the end counts as the last

  int GetPlayableRounds() const { return PlayableBefore(static_cast<int>(_rounds.size())); }
  int GetRoundFactoredByPlayableRoundCount() const;

 private:
  int PlayableBefore(int round) const;

  int _currentRound = 0;
  std::vector<std::string> _rounds;
};

}  // namespace Ombrel::Templates
