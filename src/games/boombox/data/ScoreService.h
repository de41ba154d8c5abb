#pragma once
#include "games/boombox/data/PlayerDataService.h"
#include "games/common/data/ScoreKeeper.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline PlayerData {

// A point for each round that was right at once, and so for each bonus round.
class ScoreService final : public Games::Common::ScoreKeeper<PlayerDataService, BassbangleAttemptDataPayload,
                                                             BassbangleEndActivityDataPayload> {
 public:
  ScoreService() : ScoreKeeper({.ToleratedWrongAttempts = 1}) {}

  void ResetForLevel() override {
    Host::Log::Info("Resetting Scoring Data");
    ScoreKeeper::ResetForLevel();
  }

 private:
  BassbangleEndActivityDataPayload MakeRecord(const Attempts& attempts) const override {
    BassbangleEndActivityDataPayload record{_playerDataService->CurrentRound(), attempts};
    record.Choices = WithSlashes(record.Choices);
    record.Answer = WithSlashes(record.Answer);
    return record;
  }
};

using IScoreService = ScoreService;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline PlayerData
