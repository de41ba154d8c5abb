#pragma once
#include "host/scene/SceneObject.h"
#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup {

// The parts of the popup that follows the third wrong picture.
class FailedPasswordPopupView final : public Host::Component {
 public:
  static void Describe(Host::Description<FailedPasswordPopupView>& d) {
    d.Field("StudentProfile", &FailedPasswordPopupView::StudentProfile)
        .Field("ConfirmButton", &FailedPasswordPopupView::ConfirmButton);
  }

  Host::Ref<Host::SceneObject> StudentProfile;  // takes the avatar
  Host::Ref<Host::Button> ConfirmButton;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup
