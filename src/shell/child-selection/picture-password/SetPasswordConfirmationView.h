#pragma once
#include "host/scene/SceneObject.h"
#include "host/ui/Button.h"
#include "host/ui/Image.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation {

// The parts of the question whether a child wants that picture. Whoever opens it writes the choice into it first.
class SetPasswordConfirmationView final : public Host::Component {
 public:
  static void Describe(Host::Description<SetPasswordConfirmationView>& d) {
    d.Field("PicturePassImage", &SetPasswordConfirmationView::PicturePassImage)
        .Field("StudentDock", &SetPasswordConfirmationView::StudentDock)
        .Field("YesButton", &SetPasswordConfirmationView::YesButton)
        .Field("NoButton", &SetPasswordConfirmationView::NoButton);
  }

  int ConfirmationPasswordID = 0;
  Host::Shared<Host::Sprite> ConfirmationImage;

  Host::Ref<Host::Image> PicturePassImage;
  Host::Ref<Host::SceneObject> StudentDock;
  Host::Ref<Host::Button> YesButton, NoButton;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation
