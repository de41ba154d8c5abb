#pragma once
#include "templates/settings/TemplateRoundData.h"

// What a builder's round has besides its widgets. `DeserializeRoundData` reads it from the text of the activity's
// settings. It logs a round that they lack, and throws if they are written wrongly.
namespace Ombrel::WordLayouts::Builders {

// The keys of the narrator's reads of the word.
struct WordBuilderRoundData : Templates::TemplateRoundData {
  static void Describe(Host::Description<WordBuilderRoundData>& d);
  static std::optional<WordBuilderRoundData> DeserializeRoundData(std::string_view data, int round);

  std::string NarratorNormalRead, NarratorElongatedRead;
};

// The keys of the sentence's picture, and of the narrator's reads of it: at once, and word by word.
struct SentenceBuilderRoundData {
  static void Describe(Host::Description<SentenceBuilderRoundData>& d);
  static std::optional<SentenceBuilderRoundData> DeserializeRoundData(std::string_view data, int round);

  std::string PromptImageAddressableKey;  // without it the prompt is silent too
  std::string NarratorNormalReadAddressableKey, NarratorSegmentedReadAddressableKey;
};

}  // namespace Ombrel::WordLayouts::Builders
