#pragma once
#include <string>

#include "host/types/Description.h"
#include "reading-kit/phonemes/PhonemeSettings.h"

namespace Ombrel::Reading::Phonemes {

// A phoneme as lessons write it: `{"phoneme": "sh"}`. Without a text it is `a`.
struct PhonemeData {
  static void Describe(Host::Description<PhonemeData>& d) {
    d.Field("PhonemeText", &PhonemeData::PhonemeText).Named("phoneme");
  }

  std::string PhonemeText;

  Phonemes::PhonemeType PhonemeType() const {
    return PhonemeText.empty() ? Phonemes::PhonemeType::a : PhonemeSettings::GetPhonemeTypeFromText(PhonemeText);
  }
};

}  // namespace Ombrel::Reading::Phonemes
