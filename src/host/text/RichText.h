#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/core/Color.h"

// The tags that a label understands. Pairs may be nested; anything else in angle brackets is shown as it stands.
//
//   <b>bold</b>   <i>italic</i>   <color=#RRGGBB>or a name such as red</color>   <mark=#RRGGBBAA>highlight</mark>
//   <br> a line break   <lt> the sign "<"   <sprite="sheet" name="picture"> a built-in picture, as high as the line
//
// Each of the last three counts as one character.
namespace Host::RichText {

// One character of a text with what the tags around it say.
struct Character {
  char32_t Code = 0;
  bool IsBold = false, IsItalic = false;
  std::optional<Color> Tint, Mark;
  std::string Sheet, Picture;  // of a sprite tag
};

inline constexpr char32_t PictureCode = 0xFFFC;

std::vector<Character> Parse(std::string_view text);
std::vector<Character> WithoutTags(std::string_view text);  // every sign stands for itself

// For text from outside, such as a child's name, that goes between tags: it will be shown as it was typed.
std::string Escape(std::string_view text);

}  // namespace Host::RichText
