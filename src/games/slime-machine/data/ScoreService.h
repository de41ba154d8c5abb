#pragma once
#include "games/common/data/ScoreKeeper.h"
#include "games/slime-machine/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PlayerData {

// The score and the records of a level. The boss keeps the attempts on its right flipper apart; they earn no point.
class ScoreService final
    : public Games::Common::ScoreKeeper<PlayerDataService, BlobtimeAttemptDataPayload, BlobtimeEndActivityDataPayload> {
 public:
  void ResetForRound() override {
    ScoreKeeper::ResetForRound();
    _roundAttemptsRightPair.clear();
  }

  int WALevel() const { return std::min(RoundWrongAttemptsCount(), 2); }  // the round's wrong answers, up to 2

  void AddPartialCredit() { AddPoint(); }
  void AddAnsweredRightPair(const BlobtimeAttemptDataPayload& attempt) { AddAttemptRightPair(attempt); }
  IPromise<> AddAttemptRightPair(const BlobtimeAttemptDataPayload& attempt) {
    return AddAttemptTo(_roundAttemptsRightPair, attempt);
  }
  IPromise<> PopulateEndActivityRoundDataRightPair() { return AddRecordOf(_roundAttemptsRightPair); }

 private:
  BlobtimeEndActivityDataPayload MakeRecord(const Attempts& attempts) const override {
    return {_playerDataService->CurrentRound(), attempts};
  }

  Attempts _roundAttemptsRightPair;
};

using IScoreService = ScoreService;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PlayerData
