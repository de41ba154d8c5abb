#pragma once
#include "games/common/entry/EntityScene.h"
#include "games/common/entry/EntryManager.h"
#include "games/dog/data/GameDataService.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes {

inline namespace Scenes {
struct GameSceneData final : Games::Common::EntitySceneData {};
class GameScene final : public Games::Common::EntityScene {};
}  // namespace Scenes

namespace Sniffletone {

enum class GameplayStrategy { Demo, PracticeFirst };

// Its own two fields are part of the format only.
struct GameEntrySettings final : Games::Common::EntrySettings {
  static void Describe(Host::Description<GameEntrySettings>& d) {
    d.Bases<EntrySettings>()
        .Field("GameplayStrategy", &GameEntrySettings::GameplayStrategy)
        .Field("CardImagesDictionaryKey", &GameEntrySettings::CardImagesDictionaryKey);
  }

  Sniffletone::GameplayStrategy GameplayStrategy = Sniffletone::GameplayStrategy::Demo;
  std::string CardImagesDictionaryKey;
};

// Starts the game's session, and opens its home scene.
class GameEntryManager final : public Games::Common::EntryManager<GameDataService> {
 public:
  GameEntryManager() : EntryManager({.SessionName = "Sniffletone"}) {}
};

}  // namespace Sniffletone
}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes
