/*
 * Holds what the activity delivers: the level, kept by the base class, and the delays after which
 * words begin. The delays are looked up by sound, with a usual value for sounds that the table
 * lacks.
 */
#pragma once
#include "games/slime-machine/data/Payloads.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline GameData {

// Keeps the level, and the two tables of the creatures' mouths.
class GameDataService final : public Games::Common::LevelStore<GameData::LevelDataPayload> {
 public:
  // The null check comes first because the log line already reads the level, and the log comes
  // before the move that gives the pointer away.
  IPromise<> SetLevelData(Host::Shared<Level> levelData) override {
    if (!levelData) throw Host::ArgumentException("The activity has no level.");
    Host::Log::Info("LevelDataPayload.Rounds is {0}", levelData->Rounds.size());
    return LevelStore::SetLevelData(std::move(levelData));
  }

  // Replaces the whole table; entries of an earlier one aren't merged in.
  IPromise<> SetOnsetDelay(const OnsetDelayDataPayload& onsetDelayData) {
    _onsetDelayData = onsetDelayData;
    return Promise<>::Resolved();
  }
  Host::Duration GetOnsetDelay(const std::string& sound) const {
    auto found = _onsetDelayData.DelayValues.find(sound);
    return found == _onsetDelayData.DelayValues.end() ? UsualOnsetDelay : Host::Duration(found->second);
  }

 private:
  static constexpr Host::Duration UsualOnsetDelay{0.7};

  OnsetDelayDataPayload _onsetDelayData;
};

using IGameDataService = GameDataService;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline GameData
