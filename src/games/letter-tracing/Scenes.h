#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/letter-tracing/data/GameData.h"

namespace Ombrel::Keldra::Reading::Scrivenpath::Scenes {

struct GameSceneData final : Common::EntitySceneData {};
class GameScene final : public Common::EntityScene {};
struct GameEntrySettings final : Common::EntrySettings {};

// It only logs the start answer: the level comes from the home scene's content.
class GameEntryManager final : public Common::EntryManager<GameData::IGameDataService> {
 public:
  GameEntryManager()
      : EntryManager({.SessionName = "Scrivenpaths",
                      .LogsStart = Common::EntryOptions::StartLog::BeforeStoring,
                      .LogsProgress = true}) {}

 private:
  void OnActivityStarted(const Response&) override {}
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::Scenes
