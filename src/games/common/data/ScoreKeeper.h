#pragma once
#include <vector>

#include "games/common/data/RoundWalker.h"
#include "legacy/framework/json/IJsonService.h"

namespace Ombrel::Games::Common {

struct ScoreRules {
  int ToleratedWrongAttempts = 0;  // in a round; more are too many
  bool PassesOnlyExactly = false;  // at one point below the number of rounds, and not above that
};

// Base of a game's `ScoreService`, of which each level gets a new one. It counts the rounds that were answered without
// a wrong attempt, and keeps a record of each finished round. Both kinds of record are described.
template <class TPlayerData, class TAttempt, class TRecord>
class ScoreKeeper : public Host::Object {
 public:
  using Attempts = std::vector<TAttempt>;

  static void Describe(Host::Description<ScoreKeeper>& d) {
    d.Mark(Injects<&ScoreKeeper::_playerDataService, &ScoreKeeper::_jsonService>());
  }

  int LevelScore() const { return _levelScore; }
  int RoundWrongAttemptsCount() const { return _roundWrongAttemptsCount; }
  const std::vector<TRecord>& EndActivityData() const { return _endActivityData; }

  virtual void ResetForLevel() {  // which keeps the records
    _levelScore = 0;
    ResetForRound();
  }
  virtual void ResetForRound() {
    _roundAttempts.clear();
    _roundWrongAttemptsCount = 0;
  }

  bool HasPlayerPassedLevel() const {
    int needed = _playerDataService->RoundsCountInLevel() - 1;
    return _rules.PassesOnlyExactly ? _levelScore == needed : _levelScore >= needed;
  }
  bool AreTooManyWrongAttempts() const { return _roundWrongAttemptsCount > _rules.ToleratedWrongAttempts; }
  bool IsPerfectAnswer() const { return _roundWrongAttemptsCount == 0; }

  void AddWrongAttempt() { ++_roundWrongAttemptsCount; }
  void AddAnswered() {
    if (IsPerfectAnswer()) AddPoint();
  }
  void AddAnswered(const TAttempt& attempt) {
    AddAnswered();
    AddAttempt(attempt);
  }
  IPromise<> AddAttempt(const TAttempt& attempt) { return AddAttemptTo(_roundAttempts, attempt); }
  IPromise<> PopulateEndActivityRoundData() { return AddRecordOf(_roundAttempts); }

 protected:
  explicit ScoreKeeper(ScoreRules rules = {}) : _rules(rules) {}
  virtual TRecord MakeRecord(const Attempts& attempts) const = 0;  // of the current round

  void AddPoint() { ++_levelScore; }
  IPromise<> AddAttemptTo(Attempts& attempts, const TAttempt& attempt) {
    attempts.push_back(attempt);
    Host::Log::Info("Attempt added: {0}", _jsonService->Serialize(attempt));
    return Promise<>::Resolved();
  }
  IPromise<> AddRecordOf(const Attempts& attempts) {
    _endActivityData.push_back(MakeRecord(attempts));
    Host::Log::Info("Round data added: {0}", _jsonService->Serialize(_endActivityData.back()));
    return Promise<>::Resolved();
  }

  Host::Injected<TPlayerData> _playerDataService;

 private:
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  ScoreRules _rules;
  int _levelScore = 0, _roundWrongAttemptsCount = 0;
  Attempts _roundAttempts;
  std::vector<TRecord> _endActivityData;
};

}  // namespace Ombrel::Games::Common
