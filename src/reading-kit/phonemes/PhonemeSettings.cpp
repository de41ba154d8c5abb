/*
 * Finds the mouth number for a phoneme and the phoneme for a text. Neither throws on unknown
 * input: they log a warning and return 0 or `None`.
 */
#include "reading-kit/phonemes/PhonemeSettings.h"

#include "host/core/Log.h"
#include "host/types/Enums.h"

namespace Ombrel::Reading::Phonemes {

using namespace Host;

// The mouths are numbered like the sounds, from `a` on, but with `or` before `oo` and the silent one last.
int PhonemeSettings::GetAnimationBlendValue(PhonemeType phoneme) {
  // `a` has the number 2, so `ful`, 28, gives 26 and `z`, 95, gives 93, which leaves 94 to the
  // silent mouth.
  auto placeOf = [](PhonemeType each) { return static_cast<int>(each) - static_cast<int>(PhonemeType::a); };
  switch (phoneme) {
    case PhonemeType::None:
      return 0;
    case PhonemeType::Silent:
      return placeOf(PhonemeType::z) + 1;
    case PhonemeType::oo:
      return placeOf(PhonemeType::or_);
    case PhonemeType::or_:
      return placeOf(PhonemeType::oo);
    default:
      break;
  }
  // Guards against numbers cast to the enum: 96 is past `z`, so it is warned of.
  if (phoneme >= PhonemeType::a && phoneme <= PhonemeType::z) return placeOf(phoneme);
  Log::Warning("Phoneme <color=lime>{0}</color> did not have data. Returning default.", NameOf(phoneme));
  return 0;
}

PhonemeType PhonemeSettings::GetPhonemeTypeFromText(std::string_view text) {
  // Only names are compared, so the text "5" gives `None` and not the member with that number.
  for (auto& member : EnumInfo::Of<PhonemeType>().Members())
    if (EqualIgnoringCase(member.Name, text)) return static_cast<PhonemeType>(member.Number);
  Log::Warning("Text <color=lime>{0}</color> did not have an associated phoneme type. Returning default.",
               ToLower(text));
  return PhonemeType::None;
}

}  // namespace Ombrel::Reading::Phonemes
