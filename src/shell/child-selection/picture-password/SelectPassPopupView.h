#pragma once
#include <vector>

#include "host/scene/SceneObject.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup {

// The parts of the popup in which a child picks its picture.
class SelectPassPopupView final : public Host::Component {
 public:
  static void Describe(Host::Description<SelectPassPopupView>& d) {
    d.Field("Card", &SelectPassPopupView::Card)
        .Field("InfoLabel", &SelectPassPopupView::InfoLabel)
        .Field("StudentDock", &SelectPassPopupView::StudentDock)
        .Field("Buttons", &SelectPassPopupView::Buttons)
        .Field("SelectionImage", &SelectPassPopupView::SelectionImage)
        .Field("LoginButton", &SelectPassPopupView::LoginButton)
        .Field("CloseButton", &SelectPassPopupView::CloseButton);
  }

  Host::Ref<Host::SceneObject> Card;  // holds all the others
  Host::Ref<Host::Label> InfoLabel;
  Host::Ref<Host::SceneObject> StudentDock;
  std::vector<Host::Ref<Host::Button>> Buttons;
  Host::Ref<Host::SceneObject> SelectionImage;  // marks the picked picture
  Host::Ref<Host::Button> LoginButton, CloseButton;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup
