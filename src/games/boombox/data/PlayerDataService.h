/*
 * Answers questions about the current round, so that callers need not handle the round or its
 * index. Each answer is read afresh from the walker, and so changes when the walker moves on. The
 * one piece of state kept here is the index of a round whose tutorial is to be left out.
 */
#pragma once
#include "games/boombox/data/GameDataService.h"
#include "games/common/data/RoundWalker.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline PlayerData {

// Walks the rounds of the level, and answers for the current one.
class PlayerDataService final : public Games::Common::RoundWalker<GameDataService> {
 public:
  const std::string& CurrentNonsenseWord() const { return CurrentRound().NonsenseWord; }
  const std::string& CurrentCorrectWord() const { return CurrentRound().CorrectWord; }
  // Looked up by the word to be made, not the nonsense word. It is null, with a warning in the
  // log, when there is no such picture.
  Host::Shared<Host::Sprite> CurrentSprite() const { return _gameDataService->GetCardSprite(CurrentCorrectWord()); }
  const Sounds& CurrentChoices() const { return CurrentRound().Choices; }
  const Sounds& CurrentAnswer() const { return CurrentRound().Answer; }
  // Returns a new list on each call, while CurrentChoices gives the round's own bare sounds by
  // reference.
  Sounds CurrentChoicesWithSlashes() const { return WithSlashes(CurrentChoices()); }
  Sounds CurrentAnswerWithSlashes() const { return WithSlashes(CurrentAnswer()); }
  GameplayActionType CurrentWordActionType() const { return CurrentRound().Action; }
  int Position() const { return CurrentRound().Position; }
  bool IsFirstRound() const { return CurrentRoundIndex() == 0; }

  bool IsBonusRound() const { return CurrentWordActionType() == GameplayActionType::bonus_card; }
  bool IsTutorialRound() const {
    using enum GameplayActionType;
    // An empty optional equals no index, so until PlayAsOrdinaryRound is called the action alone
    // decides.
    if (CurrentRoundIndex() == _roundWithoutItsTutorial) return false;
    return CurrentWordActionType() == tutorial_remove || CurrentWordActionType() == tutorial_substitute;
  }
  // Marks just the current round. Called in round 2, it makes IsTutorialRound false there, while
  // round 3 is judged by its action again. The action itself stays a tutorial one, so code that
  // reads CurrentWordActionType still sees that. A later call replaces the earlier index.
  void PlayAsOrdinaryRound() { _roundWithoutItsTutorial = CurrentRoundIndex(); }

  const std::string& GetCorrectWord(int index) const { return RoundAt(index).CorrectWord; }
  // Counts over the whole level, not just the rounds still to come: 10 rounds with 2 bonus cards
  // give 8.
  int RoundsWithoutBonus() const {
    return RoundsCountInLevel() - std::ranges::count(Rounds(), GameplayActionType::bonus_card, &Round::Action);
  }

 private:
  std::optional<int> _roundWithoutItsTutorial;
};

using IPlayerDataService = PlayerDataService;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline PlayerData
