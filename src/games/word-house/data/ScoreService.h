#pragma once
#include "games/common/data/ScoreKeeper.h"
#include "games/word-house/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

// Counts the rounds whose first submission was right, and records every submission.
class ScoreService final
    : public ScoreKeeper<PlayerDataService, QuillfinchAttemptDataPayload, QuillfinchEndActivityDataPayload> {
  QuillfinchEndActivityDataPayload MakeRecord(const Attempts& attempts) const override {
    return {_playerDataService->CurrentRound(), attempts};
  }
};

using IScoreService = ScoreService;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
