/*
 * Names the JSON fields of the payloads and derives the score word of a game without rounds.
 * Fields without an explicit name leave theirs to the serializer's naming rule.
 */
#include "legacy/sdk/activity/GamePayloads.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::GameActivity {

// The passing flag matters only for a completed game: Complete with false gives FAIL, and Cancel
// gives CANCEL either way.
static std::optional<std::string> ScoreOf(GameEndType gameEndType, bool isPassingScore) {
  switch (gameEndType) {
    case GameEndType::Complete:
      return isPassingScore ? "PASS" : "FAIL";
    case GameEndType::Cancel:
      return "CANCEL";
    case GameEndType::Exception:
      return "FAIL";
  }
  // A value outside the enumeration leaves the score empty.
  return {};
}

void ForcedPlayData::Describe(Description<ForcedPlayData>& d) {
  d.Field("ForcePlayCID", &ForcedPlayData::ForcePlayCID).Named("NEXT");
}

void GameDataPayload::Describe(Description<GameDataPayload>& d) {
  d.Field("ForcedPlayData", &GameDataPayload::ForcedPlayData).Named("forced_play");
}

void AdaptiveScoringDataPayload<>::Describe(Description<AdaptiveScoringDataPayload>& d) {
  d.Field("ActivityId", &AdaptiveScoringDataPayload::ActivityId)
      .Field("UserAssessmentPretestId", &AdaptiveScoringDataPayload::UserAssessmentPretestId);
}

void AdaptiveSimpleScorePayload::Describe(Description<AdaptiveSimpleScorePayload>& d) {
  // Fields are written in the order described, so the score comes before the base's ids and
  // rounds.
  d.Field("Score", &AdaptiveSimpleScorePayload::Score).Bases<AdaptiveScoringDataPayload<Json>>();
}

// The list of rounds is there but empty, and goes out as [] rather than null.
AdaptiveSimpleScorePayload::AdaptiveSimpleScorePayload(GameEndType gameEndType, bool isPassingScore)
    : AdaptiveScoringDataPayload(std::vector<Json>()), Score(ScoreOf(gameEndType, isPassingScore)) {}

}  // namespace Ombrel::Keldra::Reading::GameActivity
