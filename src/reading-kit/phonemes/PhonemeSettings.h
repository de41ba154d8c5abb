#pragma once
#include <string_view>

#include "reading-kit/phonemes/PhonemeType.h"

namespace Ombrel::Reading::Phonemes {

// The two ways to and from a phoneme. What they don't know is warned of, and counts as `None`.
struct PhonemeSettings {
  static int GetAnimationBlendValue(PhonemeType phoneme);            // the number by which animators choose a mouth
  static PhonemeType GetPhonemeTypeFromText(std::string_view text);  // by its name, in any case
};

}  // namespace Ombrel::Reading::Phonemes
