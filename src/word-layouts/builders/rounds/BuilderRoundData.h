#pragma once
#include "templates/settings/TemplateRoundData.h"

// What a builder's round has beside its widgets. Whoever needs it reads a copy of their own from the activity's
// settings; a round that is not there is logged and gives none, and JSON of another kind is the reader's error.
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
