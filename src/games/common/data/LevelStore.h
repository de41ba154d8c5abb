#pragma once
#include <string>
#include <vector>

#include "legacy/promises/Promise.h"
#include "legacy/sdk/activity/GamePayloads.h"
#include "legacy/sdk/content/DataTables.h"

namespace Ombrel::Games::Common {

// Base of a game's `LevelDataPayload`: its rounds in the order of play. Where they are needed, start data without
// them fails the entry; an empty list is a level all the same.
template <class TRound, bool NeedsRounds = false>
struct LevelOf : GameDataPayload {
  using Round = TRound;

  static void Describe(Host::Description<LevelOf>& d) {
    d.template Bases<GameDataPayload>().Field("Rounds", &LevelOf::Rounds).Named("round_data").Formerly("rounds");
    if (NeedsRounds) d.Required();
  }

  std::vector<TRound> Rounds;
};

using PhonemeBlendDataPayload = Sdk::BlendData;

// Base of a game's `GameDataService`, a singleton that keeps what the entry and the set-up have loaded.
template <class TLevel>
class LevelStore : public Host::Object {
 public:
  using Level = TLevel;

  const Host::Shared<TLevel>& LevelDataPayload() const { return _level; }
  virtual IPromise<> SetLevelData(Host::Shared<TLevel> levelData) {
    _level = std::move(levelData);
    return Promise<>::Resolved();
  }

  IPromise<> SetPhonemeBlendValues(PhonemeBlendDataPayload phonemeBlendData) {
    _phonemeBlendData = std::move(phonemeBlendData);
    return Promise<>::Resolved();
  }
  int GetPhonemeBlendValue(const std::string& sound) const { return _phonemeBlendData.GetPhonemeBlendValue(sound); }

 private:
  Host::Shared<TLevel> _level;
  PhonemeBlendDataPayload _phonemeBlendData;
};

}  // namespace Ombrel::Games::Common
