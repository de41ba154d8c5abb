#pragma once
#include "games/common/data/ScoreKeeper.h"
#include "games/word-house/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

// Counts the rounds whose first submission was right, and records every submission.
class ScoreService final
    : public ScoreKeeper<PlayerDataService, QuillfinchAttemptDataPayload, QuillfinchEndActivityDataPayload> {
 public:
  // The first wrong answer of a round brings help, and from the second on the child is led to the right one.
  int WALevel() const { return std::min(RoundWrongAttemptsCount(), 2); }
  bool IsChildLed() const { return WALevel() == 2; }

 private:
  QuillfinchEndActivityDataPayload MakeRecord(const Attempts& attempts) const override {
    return {_playerDataService->CurrentRound(), attempts};
  }
};

using IScoreService = ScoreService;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
