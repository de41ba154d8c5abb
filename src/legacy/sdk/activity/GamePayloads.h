#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"
#include "legacy/sdk/lifecycle/GameEvents.h"

// What all games share of the data that they start with and the scoring that they end with.
namespace Ombrel {
namespace Keldra::Reading::GameActivity {

// The activity that the platform wants played next.
struct ForcedPlayData {
  static void Describe(Host::Description<ForcedPlayData>& d);

  std::optional<std::string> ForcePlayCID;
};

// Base of a game's own "game_data".
class GameDataPayload : public Host::Object {
 public:
  static void Describe(Host::Description<GameDataPayload>& d);

  std::optional<GameActivity::ForcedPlayData> ForcedPlayData;
  virtual bool ShouldForcePlay() const { return ForcedPlayData && !ForcedPlayData->ForcePlayCID.value_or("").empty(); }
};

using IGameDataPayload = GameDataPayload;

template <class T = void>
class AdaptiveScoringDataPayload;

// How the child did, whatever the game.
template <>
class AdaptiveScoringDataPayload<void> : public Host::Object {
 public:
  static void Describe(Host::Description<AdaptiveScoringDataPayload>& d);

  std::optional<std::string> ActivityId, UserAssessmentPretestId;
};

// The same with a T for each round, in the order of play.
template <class T>
class AdaptiveScoringDataPayload : public AdaptiveScoringDataPayload<> {
 public:
  static void Describe(Host::Description<AdaptiveScoringDataPayload>& d) {
    d.template Bases<AdaptiveScoringDataPayload<>>();
    d.Field("Rounds", &AdaptiveScoringDataPayload::Rounds).Named("rounds");
  }
  explicit AdaptiveScoringDataPayload(std::vector<T> rounds) : Rounds(std::move(rounds)) {}

  std::vector<T> Rounds;
};

// That of a game without rounds: "PASS", "FAIL" or "CANCEL".
class AdaptiveSimpleScorePayload final : public AdaptiveScoringDataPayload<Host::Json> {
 public:
  static void Describe(Host::Description<AdaptiveSimpleScorePayload>& d);
  AdaptiveSimpleScorePayload(Sdk::GameEndType gameEndType, bool isPassingScore);

  std::optional<std::string> Score;
};

// That of a game which is part of a pretest.
template <class T>
class PretestAdaptiveScoringDataPayload final : public AdaptiveScoringDataPayload<T> {
 public:
  static void Describe(Host::Description<PretestAdaptiveScoringDataPayload>& d) {
    d.template Bases<AdaptiveScoringDataPayload<T>>()
        .Field("UserAssessmentPretestID", &PretestAdaptiveScoringDataPayload::UserAssessmentPretestID)
        .Named("user_assessment_pretest_id");
  }
  PretestAdaptiveScoringDataPayload(std::vector<T> rounds, int userAssessmentPretestID)
      : AdaptiveScoringDataPayload<T>(std::move(rounds)),
        UserAssessmentPretestID(std::to_string(userAssessmentPretestID)) {}

  std::string UserAssessmentPretestID;  // is written in place of the base's
};

}  // namespace Keldra::Reading::GameActivity

using Keldra::Reading::GameActivity::AdaptiveScoringDataPayload;
using Keldra::Reading::GameActivity::AdaptiveSimpleScorePayload;
using Keldra::Reading::GameActivity::GameDataPayload;
using Keldra::Reading::GameActivity::IGameDataPayload;
using Keldra::Reading::GameActivity::PretestAdaptiveScoringDataPayload;
using Sdk::GameEndedEventArgs;
using Sdk::GameEndType;

}  // namespace Ombrel
