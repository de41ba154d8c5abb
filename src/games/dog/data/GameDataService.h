#pragma once
#include "games/dog/data/Payloads.h"
#include "legacy/game-kit/containers/AssetContainers.h"
#include "legacy/sdk/ErrorReporting.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

// Keeps the level, the tables of mouths and times, and the pictures of the cards.
class GameDataService final : public Games::Common::LevelStore<GameData::LevelDataPayload> {
 public:
  using Intervals = ElongatedWordBlendDataPayload::Intervals;

  static void Describe(Host::Description<GameDataService>& d);

  IPromise<> SetLevelData(Host::Shared<Level> levelData) override;  // takes the slashes off its sounds
  IPromise<> SetCardSprites(Host::Shared<SpriteDictionary> cardSprites);
  IPromise<> SetElongatedWordBlendValues(ElongatedWordBlendDataPayload table);
  IPromise<> SetFinalWordPhonemeValues(FinalWordPhonemeDataPayload table);

  Host::Shared<Host::Sprite> GetCardSprite(const std::string& name) const;  // warns, and gives none
  int GetElongatedSequenceBlendValue(const std::string& word) const;        // its profile, or 0
  std::optional<Intervals> GetElongatedSequencePhonemeIntervals(int profile) const;
  std::string GetFinalWordPhonemeBlendValue(const std::string& word) const;  // or the empty text

 private:
  Host::Injected<ILogService> _logService;
  Host::Shared<SpriteDictionary> _cardSprites;
  ElongatedWordBlendDataPayload _elongatedWords;
  FinalWordPhonemeDataPayload _finalWords;
};

using IGameDataService = GameDataService;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
