#include "shell/child-selection/picture-password/FailedAPIRequestPopupController.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup {

using namespace Host;

constexpr auto NotSavedVoAddressableKey = "narr_NotSaved";

void FailedAPIRequestPopupController::Describe(Description<FailedAPIRequestPopupController>& d) {
  d.Bases<PicturePasswordScreen>().Field("_view", &FailedAPIRequestPopupController::_view);
}

void FailedAPIRequestPopupController::OnStart() {
  _view->ConfirmButton->Clicked.Add({this, &FailedAPIRequestPopupController::OnConfirm});
  PlayVoiceOver(NotSavedVoAddressableKey).Forget();
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedAPIRequestPopup
