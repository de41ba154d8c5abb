#pragma once
#include "shell/child-selection/picture-password/FailedAPIRequestPopupView.h"
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup {

// Tells the child that its picture could not be saved.
class FailedAPIRequestPopupController final : public PicturePasswordScreen {
 public:
  static void Describe(Host::Description<FailedAPIRequestPopupController>& d);

 private:
  void OnStart() override;
  void OnConfirm() { Owner().Destroy(); }

  Host::Ref<FailedAPIRequestPopupView> _view;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup
