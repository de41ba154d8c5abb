#pragma once

#include "host/Host.h"
#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using Reading::Phonemes::PhonemeData;
using TagList = std::vector<std::string>;

// As tags are compared: in small letters and without spaces.
TagList NormalizeTags(TagList tags);

// A bin. Like all keys of a lesson's sorting data, its sounds and pictures must carry the label of their round.
struct SortingDropzoneData {
  static void Describe(Host::Description<SortingDropzoneData>& d);

  TagList TrimmedTags() const { return NormalizeTags(Tags); }
  // Whether a card with these normalised tags has all the tags of this bin. A bin that lists a tag twice takes no card.
  bool Accepts(const TagList& cardTags) const;

  TagList Tags;
  std::string ImageAddressableKey, HighlightImageAddressableKey;
  std::string Label;
  std::optional<PhonemeData> Phoneme;
  std::string AudioAddressablekey;         // of its picture, and its name in the feedback
  std::string VoxlingAudioAddressableKey;  // of its Voxling
  std::string WAFB2_Audio, WAFB3_Audio;    // its own hints, for syllable patterns
};

// A card.
struct SortingDraggableData {
  static void Describe(Host::Description<SortingDraggableData>& d);

  TagList Tags;
  std::string Label;
  std::optional<PhonemeData> Phoneme;
  std::string AudioAddressableKey;
  bool IsPersist = false;  // it lies in its bin for good
};

// The bins from left to right, the cards, and the lines of the feedback; each variant has its own use for those.
struct SortingWorkspaceData {
  static void Describe(Host::Description<SortingWorkspaceData>& d);

  std::string CAFB_Audio;
  std::string WAFB1_Audio_Partial, WAFB1_Audio_Continue;
  std::string WAFB2_Audio, WAFB2_Audio_B;
  std::string WAFB3_Audio, WAFB3_Audio_B;
  std::vector<SortingDropzoneData> Dropzones;
  std::vector<SortingDraggableData> Draggables;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting

namespace Ombrel::WordLayouts::Globals {

// What is said in every sorting lesson.
struct SortingGlobalAudioAddressableKeys {
  static constexpr auto CAFB = "Sorting_CAF_Global";
  static constexpr auto WAFB_NiceTry = "Sorting_WAFB_NiceTry";
  static constexpr auto WAFB1_PartialCorrect = "Sorting_WAFB1_PartialCorrect";
  static constexpr auto WAFB1_Continue = "Sorting_WAFB1_Continue";
  static constexpr auto WAFB1_LetterPattern_NiceTry = "Sorting_LetterPattern_WAF1_Nicetry";
  static constexpr auto WAFB1_LetterPattern_PartialCorrect = "Sorting_LetterPattern_WAF1_PartialCorrect";
  static constexpr auto WAFB1_LetterPattern_Continue = "Sorting_LetterPattern_WAF1_Continue";
  static constexpr auto WAFB3_HereAreCorrectAnswers = "Sorting_WAFB3_HereAreCorrectAnswers";
  static constexpr auto WAFB3_LetsDoThisTogether = "Sorting_WAFB3_LetsDoThisTogether";
};

}  // namespace Ombrel::WordLayouts::Globals
