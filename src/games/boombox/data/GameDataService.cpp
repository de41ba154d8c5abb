/*
 * Checks and stores the level, and looks up card pictures by name. The level and the sprites
 * arrive through separate calls, and the sprites must be set before the first picture is asked
 * for.
 */
#include "games/boombox/data/GameDataService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData {

void GameDataService::Describe(Description<GameDataService>& d) {
  d.Bases<LevelStore>().Mark(Injects<&GameDataService::_logService>());
}

IPromise<> GameDataService::SetLevelData(Shared<Level> levelData) {
  if (!levelData) throw ArgumentException("The activity has no level.");
  // Rounds are normalised in place before the level is stored. If one of them throws, the store
  // call below is not reached, though the rounds before it have already been changed.
  for (auto& round : levelData->Rounds) round.Normalise();
  Log::Info("LevelDataPayload.Rounds is {0}", levelData->Rounds.size());
  return LevelStore::SetLevelData(std::move(levelData));
}

IPromise<> GameDataService::SetCardSprites(Shared<SpriteDictionary> cardSprites) {
  _cardSprites = std::move(cardSprites);
  // Nothing is left to wait for, so the promise is already resolved when it is returned.
  return Promise<>::Resolved();
}

Shared<Sprite> GameDataService::GetCardSprite(const std::string& name) const {
  if (auto sprite = _cardSprites->TryGetValue(name)) return *sprite;
  // A missing picture is logged and answered with null, so each caller must be ready for none.
  _logService->Warn("Sprite with name " + name + " not found in dictionary.");
  return nullptr;
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameData
