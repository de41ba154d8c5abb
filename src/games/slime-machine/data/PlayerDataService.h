/*
 * Answers questions about the level's rounds on top of the base class, which walks through them.
 * The kind of level comes from the first round's place in the action enum, and the kind of a round
 * from words within its action's name. Both the order and the spelling of GameplayActionType
 * therefore matter here.
 */
#pragma once
#include "games/common/data/RoundWalker.h"
#include "games/slime-machine/data/GameDataService.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PlayerData {

// The rounds of the level, and the one that is being played. The first round says what kind of level it is.
class PlayerDataService final : public Games::Common::RoundWalker<GameDataService> {
 public:
  // The range takes in four actions, from rhyming to tutorial_alliteration. A new action placed
  // between them would count as level one too.
  bool IsLevelOneGame() const { return BeginsWith(rhyming, tutorial_alliteration); }
  bool IsLevelTwoGame() const { return BeginsWith(sort_rhyming, sort_alliteration); }
  bool IsBossGame() const { return BeginsWith(boss_sort_rhyming, boss_sort_alliteration); }
  // Bonus cards may stand anywhere: ten rounds with one bonus_card among them give 9.
  int RoundsWithoutBonus() const {
    return RoundsCountInLevel() - std::ranges::count(Rounds(), bonus_card, &Round::Action);
  }

  GameplayActionType CurrentActionType() const { return CurrentRound().Action; }
  bool IsTutorialRound() const { return ActionSays("tutorial"); }
  bool IsBonusRound() const { return ActionSays("bonus"); }
  // Also true for tutorial_rhyming, sort_rhyming and boss_sort_rhyming. A bonus_card round is
  // neither rhyming nor alliteration.
  bool IsRhymingRound() const { return ActionSays("rhyming"); }
  bool IsAlliterationRound() const { return ActionSays("alliteration"); }

  // What a round leaves out is empty.
  std::string AnchorWord(int index) const { return RoundAt(index).AnchorWord.value_or(""); }
  std::string TargetWord(int index) const { return RoundAt(index).TargetWord.value_or(""); }
  bool WordMatches(int index) const { return RoundAt(index).Matches; }
  std::string Distractor(int index) const { return RoundAt(index).Distractor.value_or(""); }
  std::vector<Words> RhymePairs(int index) const { return RoundAt(index).RhymePairs.value_or(std::vector<Words>()); }

  std::string CurrentAnchorWord() const { return AnchorWord(CurrentRoundIndex()); }
  std::string CurrentTargetWord() const { return TargetWord(CurrentRoundIndex()); }
  bool CurrentWordMatches() const { return WordMatches(CurrentRoundIndex()); }
  std::string CurrentDistractor() const { return Distractor(CurrentRoundIndex()); }
  std::vector<Words> CurrentRhymePairs() const { return RhymePairs(CurrentRoundIndex()); }
  // Both indices start at 0, and at() throws if the round has no such pair or word. With the pairs
  // cat, hat and dog, log, PairWord(1, 0) is dog. The word is returned by value because the list
  // it comes from is a temporary.
  std::string PairWord(int pair, int position) const { return CurrentRhymePairs().at(pair).at(position); }

 private:
  using enum GameplayActionType;

  bool BeginsWith(GameplayActionType first, GameplayActionType last) const {
    // Without rounds there is no front to read, so an empty level is of no kind.
    return !Rounds().empty() && Rounds().front().Action >= first && Rounds().front().Action <= last;
  }
  bool ActionSays(std::string_view word) const {
    return std::string(Host::NameOf(CurrentActionType())).find(word) != std::string::npos;
  }
};

using IPlayerDataService = PlayerDataService;

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PlayerData
