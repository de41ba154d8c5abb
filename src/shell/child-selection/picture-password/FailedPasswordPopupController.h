#pragma once
#include "shell/child-selection/picture-password/FailedPasswordPopupView.h"
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup {

// Tells a child who can't find its picture to ask the teacher.
class FailedPasswordPopupController final : public PicturePasswordScreen {
 public:
  static void Describe(Host::Description<FailedPasswordPopupController>& d);

 private:
  void OnStart() override;
  void OnConfirm() { Owner().Destroy(); }

  Host::Ref<FailedPasswordPopupView> _view;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup
