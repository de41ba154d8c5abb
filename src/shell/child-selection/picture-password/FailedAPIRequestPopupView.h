#pragma once
#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup {

// The one button of the popup that follows a failed save.
class FailedAPIRequestPopupView final : public Host::Component {
 public:
  static void Describe(Host::Description<FailedAPIRequestPopupView>& d) {
    d.Field("ConfirmButton", &FailedAPIRequestPopupView::ConfirmButton);
  }

  Host::Ref<Host::Button> ConfirmButton;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup
