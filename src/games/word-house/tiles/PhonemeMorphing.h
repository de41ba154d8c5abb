#pragma once
#include <string>

// From the letters of a tile to the name of their recording.
namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile::PhonemeMorphing {

inline std::string MorphPhoneme(const std::string& phoneme) {
  if (phoneme == "qu" || phoneme == "qq") return "kw";
  if (phoneme == "q") return "ku";
  if (phoneme == "x" || phoneme == "xx") return "ks";
  bool isDoubled = phoneme.size() == 2 && phoneme[0] == phoneme[1] && phoneme[0] >= 'a' && phoneme[0] <= 'z';
  return isDoubled ? phoneme.substr(1) : phoneme;
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline WordTile::PhonemeMorphing
