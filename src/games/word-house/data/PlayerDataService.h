#pragma once
#include "games/common/data/RoundWalker.h"
#include "games/word-house/data/Payloads.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

// The round that is being played: its kind, its word, and which letters belong into which box.
class PlayerDataService final : public RoundWalker<GameDataService> {
  using enum GameplayActionType;

 public:
  void ResetForRound() override;

  const std::string& CurrentCorrectWord() const { return CurrentRound().CorrectWord; }
  const std::string& CorrectWord(int index) const { return RoundAt(index).CorrectWord; }
  const Texts& Distractors() const { return CurrentRound().Distractors; }
  const Texts& Letters() const { return CurrentRound().Letters; }
  std::string Letter() const;  // that is missing, as its box spells it: "t" for the "T" of "cat"

  GameplayActionType CurrentActionType() const { return CurrentRound().Action; }
  bool IsTutorialRound() const { return IsTutorial(CurrentRound()); }
  bool IsBonusRound() const { return CurrentActionType() == bonus_card; }
  bool IsIsolateGame() const { return CurrentActionType() == isolate || CurrentActionType() == tutorial_isolate; }
  bool IsBuildGame() const { return CurrentActionType() == build || CurrentActionType() == tutorial_build; }
  bool IsReadGame() const { return CurrentActionType() == read; }

  int Position() const { return _position; }  // the box of the last isolate round's letter

  // One text for each box, and none in a bonus round.
  Texts CorrectLetters() const;
  Texts BoxLetters() const;        // with the rest of a long word in the last: what tiles are matched with
  Texts PrefilledLetters() const;  // those, without the one at the position

  // A word that is built from its own letters, or that has the distractor and still two letters in their boxes.
  bool IsAlmostRight(const Texts& boxes) const;
  int NumOfTilesNeededThisRound() const;
  bool AreThereAnyDoubleLetters() const;
  int RoundsWithoutBonus() const;
  int CurrentNonTutorialRoundIndex() const;

 private:
  static bool IsTutorial(const Round& round) {
    return round.Action == tutorial_isolate || round.Action == tutorial_build;
  }

  int _position = 0;
};

using IPlayerDataService = PlayerDataService;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
