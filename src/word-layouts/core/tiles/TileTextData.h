#pragma once
#include <optional>

#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::WordLayouts {

using Reading::Phonemes::PhonemeData;
using Reading::Phonemes::PhonemeType;

// A tile as lessons write it: `{"Text": "sh", "Phoneme": "sh", "AudioAddressableKey": "Phoneme_sh"}`.
struct TileTextData {
  static void Describe(Host::Description<TileTextData>& d) {
    d.Field("Text", &TileTextData::Text)
        .Field("Phoneme", &TileTextData::Phoneme)
        .Field("PhonemeData", &TileTextData::PhonemeData)
        .Field("AudioAddressableKey", &TileTextData::AudioAddressableKey);
  }

  std::string Text;
  std::string AudioAddressableKey;  // blank is silent
  std::string Phoneme;
  std::optional<WordLayouts::PhonemeData> PhonemeData;  // if it is there, `Phoneme` does not count

  PhonemeType EffectivePhoneme() const { return PhonemeData.value_or(WordLayouts::PhonemeData{Phoneme}).PhonemeType(); }
};

// The word that a builder's tiles are to spell.
struct WholeWordData {
  static void Describe(Host::Description<WholeWordData>& d) {
    d.Field("Text", &WholeWordData::Text)
        .Field("NormalAudioAddressableKey", &WholeWordData::NormalAudioAddressableKey)
        .Field("ElongatedAudioAddressableKey", &WholeWordData::ElongatedAudioAddressableKey);
  }

  std::string Text, NormalAudioAddressableKey, ElongatedAudioAddressableKey;
};

}  // namespace Ombrel::WordLayouts
