#pragma once
#include <optional>

#include "reading-kit/phonemes/PhonemeData.h"
#include "reading-kit/tiles/TileData.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {

// A compound word, and what is said about it.
struct WordBreakerWorkspaceData {
  using Self = WordBreakerWorkspaceData;
  using PhonemeDataType = Reading::Phonemes::PhonemeData;

  static void Describe(Host::Description<Self>& d) {
    d.Field("CorrectAnswers", &Self::CorrectAnswers)
        .Field("TileColor", &Self::TileColor)
        .Field("TileWordAudio", &Self::TileWordAudio)
        .Field("WrongAnswerFeedbackTwoAudioAddressableKey", &Self::WrongAnswerFeedbackTwoAudioAddressableKey)
        .Field("WrongAnswerFeedbackThreeAudioAddressableKey", &Self::WrongAnswerFeedbackThreeAudioAddressableKey)
        .Field("CorrectAnswerFeedbackAudioAddressableKey", &Self::CorrectAnswerFeedbackAudioAddressableKey)
        .Field("PhonemeData", &Self::PhonemeData);
  }

  std::vector<std::string> CorrectAnswers;  // its two words
  Reading::TileService::TileMaterialColor TileColor = Reading::TileService::TileMaterialColor::Blue;
  std::string TileWordAudio;  // must carry the round's label
  std::string WrongAnswerFeedbackTwoAudioAddressableKey;
  // The left word dances through the first half of these two, the right one through the second.
  std::string WrongAnswerFeedbackThreeAudioAddressableKey, CorrectAnswerFeedbackAudioAddressableKey;
  std::optional<PhonemeDataType> PhonemeData;

  Reading::Phonemes::PhonemeType PhonemeType() const {
    return PhonemeData ? PhonemeData->PhonemeType() : Reading::Phonemes::PhonemeType::None;
  }
};

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
