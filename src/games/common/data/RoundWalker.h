/*
 * Steps through a level's rounds: RoundCounter holds the index, RoundWalker the level's list and a
 * copy of the round in play. Call ResetForLevel first, then for each round TryProceedToNextRound
 * and after it ResetForRound, since moving on changes only the index.
 */
#pragma once
#include <optional>
#include <vector>

#include "games/common/data/LevelStore.h"
#include "legacy/framework/ioc/Attributes.h"

namespace Ombrel::Games::Common {

// Where the child stands among the rounds of a level.
class RoundCounter : public Host::Object {
 public:
  virtual int RoundsCountInLevel() const = 0;
  int CurrentRoundIndex() const { return _currentRoundIndex; }  // -1 before the first

  virtual void ResetForLevel() { _currentRoundIndex = -1; }
  virtual void ResetForRound() = 0;

  // With 3 rounds, index 1 gives 2 < 3, so there is a next; index 2 gives 3 < 3, so there is none.
  // An empty level has none from the start, as 0 < 0 fails.
  bool DoesNextRoundExist() const { return _currentRoundIndex + 1 < RoundsCountInLevel(); }
  virtual bool TryProceedToNextRound() {
    if (!DoesNextRoundExist()) return false;
    ++_currentRoundIndex;
    return true;
  }

 private:
  int _currentRoundIndex = -1;
};

// Base of a game's `PlayerDataService`, a singleton. `TGameData` is its game data service, a `LevelStore`.
template <class TGameData>
class RoundWalker : public RoundCounter {
 public:
  using GameData = TGameData;
  using Round = typename TGameData::Level::Round;

  static void Describe(Host::Description<RoundWalker>& d) {
    d.template Bases<RoundCounter>().Mark(Injects<&RoundWalker::_gameDataService>());
  }

  int RoundsCountInLevel() const final { return static_cast<int>(_rounds.size()); }

  void ResetForLevel() override {
    RoundCounter::ResetForLevel();
    // The level data has to be stored by now, as RoundsToPlay reads it by default. The current
    // round stays as it was until ResetForRound.
    _rounds = RoundsToPlay();
  }
  // Throws while the index is still -1.
  void ResetForRound() override { _currentRound = RoundAt(CurrentRoundIndex()); }

  const std::vector<Round>& Rounds() const { return _rounds; }
  const Round& RoundAt(int index) const {
    if (index < 0 || index >= RoundsCountInLevel())
      throw Host::InvalidOperationException(Host::Format("The level has no round {0}.", index));
    return _rounds[index];
  }
  const Round& CurrentRound() const {  // that of the last round reset
    if (!_currentRound) throw Host::InvalidOperationException("No round has begun.");
    return *_currentRound;
  }

 protected:
  virtual std::vector<Round> RoundsToPlay() const { return _gameDataService->LevelDataPayload()->Rounds; }

  Host::Injected<TGameData> _gameDataService;

 private:
  std::vector<Round> _rounds;
  std::optional<Round> _currentRound;
};

}  // namespace Ombrel::Games::Common
