#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "legacy/game-kit/elkonin-boxes/ElkoninData.h"

namespace Ombrel::Keldra::Reading::PhonicsAssessment {

using namespace Elkonin;

enum class RoundType { TutorialIsolateTheLetter, TutorialBuildAWord, IsolateTheLetter, BuildAWord, FindTheWord };

// One round of the phonics tool. The two tutorial types can't be played.
struct PhonicsAssessmentToolRoundData {
  static void Describe(Host::Description<PhonicsAssessmentToolRoundData>& d) {
    using Self = PhonicsAssessmentToolRoundData;
    d.Field("RoundType", &Self::RoundType)
        .Field("Word", &Self::Word)
        .Field("BlendedWordSize", &Self::BlendedWordSize)
        .Field("WordBlendingSequence", &Self::WordBlendingSequence)
        .Field("Tray", &Self::Tray)
        .Field("Choices", &Self::Choices)
        .Field("CorrectAnswer", &Self::CorrectAnswer)
        .Field("TileFontSize", &Self::TileFontSize)
        .Field("AnimalLetterScale", &Self::AnimalLetterScale)
        .Field("AnimalLetterSpacing", &Self::AnimalLetterSpacing)
        .Field("AnimalLetterYOffset", &Self::AnimalLetterYOffset);
  }

  PhonicsAssessment::RoundType RoundType{};
  std::string Word;                                     // what the tray must spell, exactly
  std::vector<WordBlendingRule> WordBlendingSequence;   // how it is then sounded
  std::vector<std::optional<QuillfinchTileData>> Tray;  // a given tile for each box, or none for one to fill
  std::vector<QuillfinchTileData> Choices;
  std::vector<QuillfinchTileData> CorrectAnswer;  // one for each box; a word to find needs none

  // Carried, but not read.
  int BlendedWordSize = 0;
  float TileFontSize = 0, AnimalLetterScale = 0, AnimalLetterSpacing = 0, AnimalLetterYOffset = 0;
};

using RoundData = PhonicsAssessmentToolRoundData;
using RoundList = std::shared_ptr<std::vector<RoundData>>;  // its owner may change a round until that begins

}  // namespace Ombrel::Keldra::Reading::PhonicsAssessment
