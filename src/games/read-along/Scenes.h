/*
 * Supplies the types through which the read-along is entered. The scene, its data and its settings
 * add nothing to their bases and serve as distinct types to register. The entry manager hooks into
 * the shared start in two places, once to add a field to the report and once to check the
 * response.
 */
#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/read-along/data/GameData.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Scenes {

struct GameSceneData final : Common::EntitySceneData {};
class GameScene final : public Common::EntityScene {};
struct GameEntrySettings final : Common::EntrySettings {};

// Names the story in the start's report, and refuses a level that has no round for it to begin with.
class GameEntryManager final : public Common::EntryManager<GameData::IGameDataService> {
 public:
  GameEntryManager()
      : EntryManager({.SessionName = "ZUVUZ",
                      .LogsStart = Common::EntryOptions::StartLog::BeforeStoring,
                      .LogsProgress = true}) {}

 private:
  // Takes the name from the response it is handed, since the start is set to be logged before
  // storing.
  ILearningAnalyticsService::OptionalFields StartFields(const AnyResponse& response) const override {
    return {{"story_name", response.ActivityInfo()->Name()}};
  }

  void OnActivityStarted(const Response& response) override {
    // Missing data and an empty list both end here, before the base class acts on the response.
    if (!response.GameData || response.GameData->Rounds.empty())
      throw Host::InvalidOperationException("The start data has no rounds.");
    EntryManager::OnActivityStarted(response);
  }
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Scenes
