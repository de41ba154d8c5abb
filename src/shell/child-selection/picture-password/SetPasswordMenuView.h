#pragma once
#include <vector>

#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu {

// The parts of the menu in which a new child chooses a picture.
class SetPasswordMenuView final : public Host::Component {
 public:
  static void Describe(Host::Description<SetPasswordMenuView>& d) {
    d.Field("CloseButton", &SetPasswordMenuView::CloseButton).Field("Buttons", &SetPasswordMenuView::Buttons);
  }

  Host::Ref<Host::Button> CloseButton;
  std::vector<Host::Ref<Host::Button>> Buttons;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu
