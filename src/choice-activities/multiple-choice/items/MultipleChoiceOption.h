#pragma once
#include <cstdint>

#include "host/Host.h"
#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::MultipleChoice {

enum class ManipulativeType : std::uint8_t { Voxling, TextTile, Image };
enum class ManipulativeSpawnOrder : std::uint8_t { Random, Specific };  // shuffled, or as the lesson lists them

// One answer, as a lesson writes it. What it leaves out is not shown or not said.
struct MultipleChoiceOption {
  using PhonemeDataType = Reading::Phonemes::PhonemeData;

  static void Describe(Host::Description<MultipleChoiceOption>& d) {
    using Self = MultipleChoiceOption;
    d.Field("DisplayImage", &Self::DisplayImage)
        .Field("AnswerValue", &Self::AnswerValue)
        .Field("VoiceOverAudio", &Self::VoiceOverAudio)
        .Field("WrongAnswerFeedbackTwoAudioAddressableKey", &Self::WrongAnswerFeedbackTwoAudioAddressableKey)
        .Field("DisplayText", &Self::DisplayText)
        .Field("PhonemeData", &Self::PhonemeData);
  }

  Reading::Phonemes::PhonemeType PhonemeType() const {
    return PhonemeData ? PhonemeData->PhonemeType() : Reading::Phonemes::PhonemeType::None;
  }

  std::optional<std::string> DisplayImage, AnswerValue;
  std::string VoiceOverAudio, WrongAnswerFeedbackTwoAudioAddressableKey, DisplayText;
  std::optional<PhonemeDataType> PhonemeData;
};

}  // namespace Ombrel::MultipleChoice
