/*
 * Answers questions about the current round by cutting its word into box units. ResetForRound
 * works out the box of an isolate round's letter, and Letter and PrefilledLetters use it as an
 * index, so it has to run first.
 */
#include "games/word-house/data/PlayerDataService.h"

#include "games/word-house/data/WordUnits.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

void PlayerDataService::ResetForRound() {
  RoundWalker::ResetForRound();
  if (!IsIsolateGame()) return;
  int lastBox = std::max(NumOfTilesNeededThisRound() - 1, 0);
  _position = BoxOfLetter(CurrentRound().Letter.value_or(""), CurrentCorrectWord());
  // Catches a letter that the word lacks (-1) and a box that needs no tile. An absent letter
  // becomes "", which equals the empty third box of "at"; 2 is beyond lastBox 1, so the position
  // is 1.
  if (_position < 0 || _position > lastBox) _position = lastBox;
}

std::string PlayerDataService::Letter() const {
  return IsIsolateGame() ? BoxLetters()[_position] : CurrentRound().Letter.value_or("");
}

Texts PlayerDataService::CorrectLetters() const { return IsBonusRound() ? Texts() : UnitsOf(CurrentCorrectWord()); }

Texts PlayerDataService::BoxLetters() const {
  return IsBonusRound() ? Texts() : CompletedUnitsOf(CurrentCorrectWord());
}

Texts PlayerDataService::PrefilledLetters() const {
  auto letters = BoxLetters();
  if (!letters.empty()) letters[_position].clear();
  return letters;
}

bool PlayerDataService::IsAlmostRight(const Texts& boxes) const {
  if (!IsBuildGame()) return false;
  if (Distractors().empty() || std::ranges::count(boxes, Distractors().front()) == 0) return true;

  int inPlace = 0;
  for (int box = 0; auto& letter : BoxLetters()) inPlace += boxes.at(box++) == letter && !letter.empty();
  // For "cat" with the distractor "p", the boxes c, a, p have two letters in place and pass, while
  // p, a, c have one and fail.
  return inPlace > 1;
}

int PlayerDataService::NumOfTilesNeededThisRound() const {
  if (IsReadGame()) return 1;
  return std::ranges::count_if(CorrectLetters(), [](auto& unit) { return !unit.empty(); });
}

bool PlayerDataService::AreThereAnyDoubleLetters() const {
  auto hasTeam = [](const Texts& tiles) {
    return std::ranges::any_of(tiles, [](auto& text) { return text.size() >= 2; });
  };
  if (CurrentActionType() == isolate) return hasTeam({Letter()}) || hasTeam(Distractors());
  if (CurrentActionType() == build) return hasTeam(Letters()) || hasTeam(Distractors());
  return false;
}

int PlayerDataService::RoundsWithoutBonus() const {
  return RoundsCountInLevel() - std::ranges::count(Rounds(), bonus_card, &Round::Action);
}

int PlayerDataService::CurrentNonTutorialRoundIndex() const {
  // Tutorials are counted over the whole level: with two at its front, round 2 gives 0, and the
  // tutorials themselves give negative numbers.
  return CurrentRoundIndex() - std::ranges::count_if(Rounds(), IsTutorial);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
