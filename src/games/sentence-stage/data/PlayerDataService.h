#pragma once
#include "games/common/data/RoundWalker.h"
#include "games/sentence-stage/data/Payloads.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData {

std::string CheckCapitalizedText(std::string text);  // with its first letter as a capital
int LetterCount(std::string_view word);

// The level as it is played, without its intro round, and the sentence of the current round.
class PlayerDataService final : public RoundWalker<IGameDataService> {
 public:
  int RoundsPassed = 0;  // the game's score

  void ResetForLevel() override;
  bool TryProceedToNextRound() override;

  std::string Module() const;                                    // of the first round as received
  const std::string& Sentence() const { return _keptSentence; }  // of the second
  int PictureOffset() const { return _pictureOffset; }

  int RoundsToPass() const { return _roundsToPass; }
  void SetRoundsToPass(bool bossLevel);  // only the first round decides
  bool HasPassedLevel() const { return RoundsPassed >= _roundsToPass; }

  const std::string& Action() const { return CurrentRound().Action; }
  bool IsTutorial() const { return Action() == "tutorial"; }
  const Words& Distractors() const { return CurrentRound().Distractors; }
  Words TileWords() const;  // with the distractors

  // Of "The cat sat."
  Words CorrectAnswer() const;                 // The, cat, sat
  Words SplitSentenceWithPunctuation() const;  // The, cat, sat.
  std::string SentenceFormat() const;          // the_cat_sat
  std::string Punctuation() const;

 private:
  const std::vector<Round>& ReceivedRounds() const;
  bool BeginsWithIntro() const;
  std::vector<Round> RoundsToPlay() const override;
  std::string BareSentence() const;

  std::string _keptSentence;
  int _pictureOffset = 0, _roundsToPass = 4;
};

using IPlayerDataService = PlayerDataService;

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline PlayerData
