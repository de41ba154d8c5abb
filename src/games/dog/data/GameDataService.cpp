/*
 * Stores the level, the word tables and the card pictures, and answers lookups in them. A setter
 * replaces the whole of what it stores and returns a promise already resolved, except that the
 * level goes on to the base class. A missing key is no error: the lookups answer it with a
 * default, an empty optional or null.
 */
#include "games/dog/data/GameDataService.h"

#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

template <class Key, class Entry>
static std::optional<Entry> EntryOf(const std::map<Key, Entry>& table, const Key& key) {
  auto found = table.find(key);
  return found == table.end() ? std::nullopt : std::optional(found->second);
}

void GameDataService::Describe(Description<GameDataService>& d) {
  d.Bases<LevelStore>().Mark(Injects<&GameDataService::_logService>());
}

IPromise<> GameDataService::SetLevelData(Shared<Level> levelData) {
  if (!levelData) throw ArgumentException("The activity has no level.");
  // The sounds are changed in place before the base stores the level, so "/sh/" becomes "sh".
  for (auto& round : levelData->Rounds)
    for (auto& sound : round.Answer) std::erase(sound, '/');
  return LevelStore::SetLevelData(std::move(levelData));
}

IPromise<> GameDataService::SetElongatedWordBlendValues(ElongatedWordBlendDataPayload table) {
  _elongatedWords = std::move(table);
  // Must follow the assignment, which would otherwise overwrite the added profiles.
  _elongatedWords.AddBuiltInProfiles();
  return Promise<>::Resolved();
}

IPromise<> GameDataService::SetCardSprites(Shared<SpriteDictionary> cardSprites) {
  _cardSprites = std::move(cardSprites);
  return Promise<>::Resolved();
}

IPromise<> GameDataService::SetFinalWordPhonemeValues(FinalWordPhonemeDataPayload table) {
  _finalWords = std::move(table);
  return Promise<>::Resolved();
}

Shared<Sprite> GameDataService::GetCardSprite(const std::string& name) const {
  // SetCardSprites must have run before this, as the dictionary is used without a null test.
  auto sprite = _cardSprites->TryGetValue(name);
  if (!sprite) _logService->Warn("Sprite with name " + name + " not found in dictionary.");
  return sprite ? *sprite : nullptr;
}

int GameDataService::GetElongatedSequenceBlendValue(const std::string& word) const {
  // A stored 0 and a missing word look the same to the caller.
  return EntryOf(_elongatedWords.WordBlendValues, word).value_or(0);
}

auto GameDataService::GetElongatedSequencePhonemeIntervals(int profile) const -> std::optional<Intervals> {
  return EntryOf(_elongatedWords.BlendPhonemeIntervals, profile);
}

std::string GameDataService::GetFinalWordPhonemeBlendValue(const std::string& word) const {
  return EntryOf(_finalWords.PhonemeValues, word).value_or("");
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
