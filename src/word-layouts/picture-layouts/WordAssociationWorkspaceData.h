#pragma once
#include <optional>

#include "host/Host.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {

// One layer of a layered picture. Its sprite's own size counts, not `Width` and `Height`.
struct PhotoshopData {
  static void Describe(Host::Description<PhotoshopData>& d);

  std::string Name;  // of its object; a highlight belongs to the item of the same name
  float X = 0, Y = 0, Width = 0, Height = 0;
  std::string ImageAddressableKey;
  std::string AudioAddressableKey;          // when it is tapped or picked up
  std::string FeedbackAudioAddressableKey;  // when the feedback talks about it
};

// The picture scene of one round.
struct ImagePropertiesData {
  using Layers = std::optional<std::vector<PhotoshopData>>;
  static void Describe(Host::Description<ImagePropertiesData>& d);

  Layers Dropzones, CorrectAnswers, Distractors;
  Layers Highlights, SelectHighlights, CAHighlights, WAHighlights;
  Layers Backgrounds;  // from front to back
};

// A round as its lesson writes it. The layout is an asset of the round, and never part of this entry.
struct WordAssociationWorkspaceData {
  static void Describe(Host::Description<WordAssociationWorkspaceData>& d);
  void DeserializeImageProperty(const std::string& text);

  ImagePropertiesData ImageProperties;
  bool TapMode = false;  // the child taps one card, and there are no drop zones
};

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
