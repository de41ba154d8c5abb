#pragma once
#include "games/common/data/RoundWalker.h"
#include "games/dog/data/GameDataService.h"
#include "legacy/util/collections/CollectionUtilities.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline PlayerData {

// Walks the rounds of the level, and answers for the current one.
class PlayerDataService final : public Games::Common::RoundWalker<GameDataService> {
 public:
  const std::string& CurrentWord() const { return CurrentRound().WordId; }
  Host::Shared<Host::Sprite> CurrentSprite() const { return _gameDataService->GetCardSprite(CurrentWord()); }
  const Sounds& CurrentAnswer() const { return CurrentRound().Answer; }
  const Sounds& CurrentOptions() const { return _currentOptions; }  // the same, in another order
  TutorialStrategyType CurrentWordTutorialType() const { return CurrentRound().Action; }
  int Position() const { return CurrentRound().Position; }

  void ResetForRound() override {
    RoundWalker::ResetForRound();
    _currentOptions = CurrentAnswer();
    CollectionUtilities::ShuffleAvoidOrder(_currentOptions, CurrentAnswer());
  }

 private:
  Sounds _currentOptions;
};

using IPlayerDataService = PlayerDataService;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline PlayerData
