/*
 * Shows the pictures from 1 on and passes the tapped one to a confirmation popup. That popup is
 * loaded when a tap finds none, kept in `_setPasswordConfirmationView` and shown again for later
 * choices. A no there makes this menu ask aloud again.
 */
#include "shell/child-selection/picture-password/SetPasswordMenuController.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu {

using namespace Host;
using SetPasswordConfirmation::SetPasswordConfirmationView;

constexpr auto SetPasswordConfirmationSceneObjectName = "SetPasswordConfirmation";
constexpr auto SetPasswordVoAddressableKey = "narr_SetPassword";

void SetPasswordMenuController::Describe(Description<SetPasswordMenuController>& d) {
  d.Bases<PicturePasswordScreen>().Field("_view", &SetPasswordMenuController::_view);
}

void SetPasswordMenuController::OnStart() {
  using Self = SetPasswordMenuController;
  _view->CloseButton->Clicked.Add({this, &Self::OnClose});
  _grid = Make<PictureGrid>(_addressableLoader, _view->Buttons, PictureGrid::Handler{this, &Self::OnSelected});
  _grid->Show(_grid->PicturesFrom(1));
  AskForPicture();
}

void SetPasswordMenuController::AskForPicture() { PlayVoiceOver(SetPasswordVoAddressableKey).Forget(); }

Task<> SetPasswordMenuController::OnSelected(Ref<Button>, int picture) {
  StopVoiceOver();
  _selectedImage = picture;  // a second tap may change it while the confirmation loads
  if (!_setPasswordConfirmationView) {
    auto confirmation = co_await OpenPopup(SetPasswordConfirmationSceneObjectName, &_view->Owner());
    _setPasswordConfirmationView = confirmation->Get<SetPasswordConfirmationView>();
    // Added where the popup is created, so that reusing it doesn't add the handler again.
    _setPasswordConfirmationView->NoButton->Clicked.Add({this, &SetPasswordMenuController::AskForPicture});
  }
  // Image and number both come from the field, not the parameter, so they match each other. They
  // go in before the popup is enabled, since its controller reads the image then.
  _setPasswordConfirmationView->ConfirmationImage = _grid->SpriteOf(_selectedImage);
  _setPasswordConfirmationView->ConfirmationPasswordID = _selectedImage;
  _setPasswordConfirmationView->Owner().SetActive(true);
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu
