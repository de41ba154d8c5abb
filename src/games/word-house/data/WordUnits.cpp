/*
 * Cuts a word into three units from the left and finds the box that a letter belongs to, first by
 * comparing whole units and then by the letter's place in the word.
 */
#include "games/word-house/data/WordUnits.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

bool IsDoubleLetter(std::string_view letters) {
  if (letters.size() < 2) return false;
  return letters == "qu" || letters == "ch" || letters == "sh" || letters == "th" || letters[0] == letters[1];
}

Texts UnitsOf(std::string_view word) {
  Texts units(BoxCount);
  for (auto& unit : units) {
    // Once the word is used up, substr gives "", so "at" fills two units and leaves the third
    // empty.
    unit = word.substr(0, IsDoubleLetter(word.substr(0, 2)) ? 2 : 1);
    word.remove_prefix(unit.size());
  }
  return units;
}

Texts CompletedUnitsOf(std::string_view word) {
  auto units = UnitsOf(word);
  units[2] = word.substr(units[0].size() + units[1].size());
  return units;
}

static int MorphPosition(int index, const std::string& firstTwo) {
  if (index == 0 || index == 1) return index;
  // A double letter at the front fills one box with two places: the "e" of "sheep" is at 2 and
  // belongs into box 1.
  if (index == 2) return IsDoubleLetter(firstTwo) ? 1 : 2;
  if (index >= 3 && index <= 5) return 2;
  Log::Info("the position = {0} could not be morphed. Text used = {1}", index, firstTwo);
  return -1;
}

int BoxOfLetter(const std::string& letter, const std::string& word) {
  auto units = CompletedUnitsOf(word);
  // Whole units go first: "t" in "that" equals the third unit, though a search by place would find
  // the "t" of "th" at 0.
  for (int box = 0; box < BoxCount; ++box)
    if (EqualIgnoringCase(units[box], letter)) return box;

  auto index = ToLower(word).find(ToLower(letter));
  return MorphPosition(index == std::string::npos ? -1 : static_cast<int>(index), word.substr(0, 2));
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
