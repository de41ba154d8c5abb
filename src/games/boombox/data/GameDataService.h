#pragma once
#include "games/boombox/data/Payloads.h"
#include "legacy/game-kit/containers/AssetContainers.h"
#include "legacy/sdk/ErrorReporting.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData {

// Keeps the level, the mouths' table and the pictures of the cards.
class GameDataService final : public Games::Common::LevelStore<GameData::LevelDataPayload> {
 public:
  static void Describe(Host::Description<GameDataService>& d);

  IPromise<> SetLevelData(Host::Shared<Level> levelData) override;  // normalises its rounds, or throws
  IPromise<> SetCardSprites(Host::Shared<SpriteDictionary> cardSprites);
  Host::Shared<Host::Sprite> GetCardSprite(const std::string& name) const;  // warns, and gives none

 private:
  Host::Injected<ILogService> _logService;
  Host::Shared<SpriteDictionary> _cardSprites;
};

using IGameDataService = GameDataService;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData
