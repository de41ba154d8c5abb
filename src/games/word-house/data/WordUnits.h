#pragma once
#include "games/word-house/Quillfinch.h"

// How a word is shared out among the three boxes.
namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData {

constexpr int BoxCount = 3;

bool IsDoubleLetter(std::string_view letters);  // "qu", "ch", "sh", "th", or the same letter twice

// Three units from the left, each a double letter, a single one or empty. "duck" gives d, u, c.
Texts UnitsOf(std::string_view word);
// The same, but the third takes the rest: d, u, ck. Only these spell the word.
Texts CompletedUnitsOf(std::string_view word);

// The box of the unit that equals the letter, or else of the place where the word has it; -1 if there is none.
int BoxOfLetter(const std::string& letter, const std::string& word);

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline PlayerData
