#pragma once
#include "games/common/data/ScoreKeeper.h"
#include "games/dog/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline PlayerData {

// A point for each round that was right at once. It also counts the bones that missed the dog's mouth.
class ScoreService final : public Games::Common::ScoreKeeper<PlayerDataService, SniffletoneAttemptDataPayload,
                                                             SniffletoneEndActivityDataPayload> {
 public:
  ScoreService() : ScoreKeeper({.ToleratedWrongAttempts = 1, .PassesOnlyExactly = true}) {}

  void ResetForRound() override {
    ScoreKeeper::ResetForRound();
    _roundWrongBoneFeedsCount = 0;
  }

  int RoundWrongBoneFeedsCount() const { return _roundWrongBoneFeedsCount; }
  void AddWrongBoneFeed() { ++_roundWrongBoneFeedsCount; }
  bool AreTooManyWrongBoneFeeds() const { return _roundWrongBoneFeedsCount > 1; }

 private:
  SniffletoneEndActivityDataPayload MakeRecord(const Attempts& attempts) const override {
    SniffletoneEndActivityDataPayload record{_playerDataService->CurrentRound(), attempts};
    record.Answer = Slashed(record.Answer);
    return record;
  }

  int _roundWrongBoneFeedsCount = 0;
};

using IScoreService = ScoreService;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline PlayerData
