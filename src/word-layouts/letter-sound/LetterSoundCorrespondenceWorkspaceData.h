#pragma once
#include <optional>

#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {

// A round as its lesson writes it.
struct LetterSoundCorrespondenceWorkspaceData {
  using Self = LetterSoundCorrespondenceWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("CorrectAnswer", &Self::CorrectAnswer)
        .Field("VoxlingSound", &Self::VoxlingSound)
        .Field("Choices", &Self::Choices)
        .Field("Phoneme", &Self::Phoneme)
        .Field("Waf2DatasetVo", &Self::Waf2DatasetVo)
        .Field("Waf3DatasetVo1", &Self::Waf3DatasetVo1)
        .Field("Waf3DatasetVo2", &Self::Waf3DatasetVo2)
        .Field("Waf3DatasetVo3", &Self::Waf3DatasetVo3)
        .Field("Waf3DatasetVo4", &Self::Waf3DatasetVo4)
        .Field("MnemonicChant", &Self::MnemonicChant);
  }

  std::string CorrectAnswer;
  std::optional<std::vector<std::string>> Choices;
  std::optional<Reading::Phonemes::PhonemeData> Phoneme;

  // Keys of clips.
  std::string VoxlingSound, MnemonicChant;
  std::string Waf2DatasetVo, Waf3DatasetVo1, Waf3DatasetVo2, Waf3DatasetVo3, Waf3DatasetVo4;
};

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
