#include "word-layouts/picture-layouts/WordAssociationWorkspaceData.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {
using namespace Host;

void PhotoshopData::Describe(Description<PhotoshopData>& d) {
  d.Field("name", &PhotoshopData::Name)
      .Field("x", &PhotoshopData::X)
      .Field("y", &PhotoshopData::Y)
      .Field("width", &PhotoshopData::Width)
      .Field("height", &PhotoshopData::Height)
      .Field("ImageAddressableKey", &PhotoshopData::ImageAddressableKey)
      .Field("audio", &PhotoshopData::AudioAddressableKey)
      .Field("feedbackAudio", &PhotoshopData::FeedbackAudioAddressableKey);
}

void ImagePropertiesData::Describe(Description<ImagePropertiesData>& d) {
  d.Field("Dropzones", &ImagePropertiesData::Dropzones)
      .Field("CorrectAnswers", &ImagePropertiesData::CorrectAnswers)
      .Field("Distractors", &ImagePropertiesData::Distractors)
      .Field("Highlights", &ImagePropertiesData::Highlights)
      .Field("SelectHighlights", &ImagePropertiesData::SelectHighlights)
      .Field("CAHighlights", &ImagePropertiesData::CAHighlights)
      .Field("WAHighlights", &ImagePropertiesData::WAHighlights)
      .Field("Backgrounds", &ImagePropertiesData::Backgrounds);
}

void WordAssociationWorkspaceData::Describe(Description<WordAssociationWorkspaceData>& d) {
  d.Field("TapMode", &WordAssociationWorkspaceData::TapMode);
}

void WordAssociationWorkspaceData::DeserializeImageProperty(const std::string& text) {
  ImageProperties = Read<ImagePropertiesData>(ParseJson(text));
}

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
