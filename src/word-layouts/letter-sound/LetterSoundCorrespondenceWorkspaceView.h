#pragma once
#include "word-layouts/letter-sound/ShuttleLayoutView.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {

// Shows the layout for three choices or that for four, and knows its places. Each of them has a `RefCarrier`.
class LetterSoundCorrespondenceWorkspaceView final : public Host::Component {
 public:
  using Self = LetterSoundCorrespondenceWorkspaceView;
  static void Describe(Host::Description<Self>& d) {
    d.Field("ThreeTokenLayout", &Self::ThreeTokenLayout).Field("FourTokenLayout", &Self::FourTokenLayout);
  }

  Host::Ref<Host::SceneObject> ThreeTokenLayout, FourTokenLayout;
  Host::Ref<Host::SceneObject> VoxlingContainer;
  std::vector<Host::Ref<Host::SceneObject>> DropZones;

  void Init(std::size_t choiceCount) {
    bool isThree = choiceCount == 3;
    ThreeTokenLayout->SetActive(isThree);
    FourTokenLayout->SetActive(!isThree);
    auto layout = (isThree ? ThreeTokenLayout : FourTokenLayout)->Get<ShuttleLayoutView>();
    VoxlingContainer = layout->VoxlingPosition;
    DropZones = layout->TokenPositionsList;
  }

  void ToggleVisibility(bool isVisible) { Owner().SetActive(isVisible); }
  void UpdateView() {}  // it shows nothing that changes after `Init`
};

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
