#include "shell/child-selection/picture-password/FailedPasswordPopupController.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup {

using namespace Host;

constexpr auto AskTeacherVoAddressableKey = "narr_AskTeacher";

void FailedPasswordPopupController::Describe(Description<FailedPasswordPopupController>& d) {
  d.Bases<PicturePasswordScreen>().Field("_view", &FailedPasswordPopupController::_view);
}

void FailedPasswordPopupController::OnStart() {
  _view->ConfirmButton->Clicked.Add({this, &FailedPasswordPopupController::OnConfirm});
  InitializeStudentController(_view->StudentProfile).Forget();
  PlayVoiceOver(AskTeacherVoAddressableKey).Forget();
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::FailedPasswordPopup
