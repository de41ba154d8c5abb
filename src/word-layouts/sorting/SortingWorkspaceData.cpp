#include "word-layouts/sorting/SortingWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using namespace Host;

TagList NormalizeTags(TagList tags) {
  for (auto& tag : tags) tag = ToLower(Replace(tag, " ", ""));
  return tags;
}

bool SortingDropzoneData::Accepts(const TagList& cardTags) const {
  std::set<std::string> shared;
  for (auto& tag : TrimmedTags())
    if (std::find(cardTags.begin(), cardTags.end(), tag) != cardTags.end()) shared.insert(tag);
  return shared.size() == Tags.size();
}

void SortingDropzoneData::Describe(Description<SortingDropzoneData>& d) {
  using Self = SortingDropzoneData;
  d.Field("Tags", &Self::Tags)
      .Field("ImageAddressableKey", &Self::ImageAddressableKey)
      .Field("HighlightImageAddressableKey", &Self::HighlightImageAddressableKey)
      .Field("Label", &Self::Label)
      .Field("Phoneme", &Self::Phoneme)
      .Field("AudioAddressablekey", &Self::AudioAddressablekey)
      .Field("VoxlingAudioAddressableKey", &Self::VoxlingAudioAddressableKey)
      .Field("WAFB2_Audio", &Self::WAFB2_Audio)
      .Field("WAFB3_Audio", &Self::WAFB3_Audio);
}

void SortingDraggableData::Describe(Description<SortingDraggableData>& d) {
  using Self = SortingDraggableData;
  d.Field("Tags", &Self::Tags)
      .Field("Label", &Self::Label)
      .Field("Phoneme", &Self::Phoneme)
      .Field("AudioAddressableKey", &Self::AudioAddressableKey)
      .Field("IsPersist", &Self::IsPersist);
}

void SortingWorkspaceData::Describe(Description<SortingWorkspaceData>& d) {
  using Self = SortingWorkspaceData;
  d.Field("CAFB_Audio", &Self::CAFB_Audio)
      .Field("WAFB1_Audio_Partial", &Self::WAFB1_Audio_Partial)
      .Field("WAFB1_Audio_Continue", &Self::WAFB1_Audio_Continue)
      .Field("WAFB2_Audio", &Self::WAFB2_Audio)
      .Field("WAFB2_Audio_B", &Self::WAFB2_Audio_B)
      .Field("WAFB3_Audio", &Self::WAFB3_Audio)
      .Field("WAFB3_Audio_B", &Self::WAFB3_Audio_B)
      .Field("Dropzones", &Self::Dropzones)
      .Field("Draggables", &Self::Draggables);
}

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
