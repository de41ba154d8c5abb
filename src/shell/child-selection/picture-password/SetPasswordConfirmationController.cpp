/*
 * Turns a chosen picture into a saved one. The opener writes the image and the number into the
 * view, each enabling shows that image and asks aloud, and a yes sends the number off under a
 * loading overlay. Success updates the session, hides the popup and raises the event; a failure
 * opens another popup and leaves the question open.
 */
#include "shell/child-selection/picture-password/SetPasswordConfirmationController.h"

#include <string>

#include "app/ui/KeldraUIKeys.h"
#include "host/tasks/Waits.h"
#include "shell/child-selection/picture-password/FailedAPIRequestPopupView.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation {

using namespace Host;
using FailedAPIRequestPopup::FailedAPIRequestPopupView;

constexpr auto FailedAPIRequestPopupObjectTemplateKey = "FailedAPIRequestPopup";
constexpr auto WantPictureVoAddressableKey = "narr_WantPicture";

void SetPasswordConfirmationController::Describe(Description<SetPasswordConfirmationController>& d) {
  using Self = SetPasswordConfirmationController;
  d.Bases<PicturePasswordScreen>().Field("_view", &Self::_view);
  d.Inject(&Self::_picturePasswordEvents, &Self::_picturePasswordAPIProcessor);
}

void SetPasswordConfirmationController::OnEnabled() {
  _view->PicturePassImage->SetSprite(_view->ConfirmationImage);
  AskWhetherWanted();
}

void SetPasswordConfirmationController::AskWhetherWanted() { PlayVoiceOver(WantPictureVoAddressableKey).Forget(); }

void SetPasswordConfirmationController::OnStart() {
  _view->YesButton->Clicked.Add({this, &SetPasswordConfirmationController::OnConfirm});
  _view->NoButton->Clicked.Add({this, &SetPasswordConfirmationController::OnDecline});
  InitializeStudentController(_view->StudentDock).Forget();
}

Task<> SetPasswordConfirmationController::OnConfirm() {
  StopVoiceOver();
  // Copied before the waits, so that the number sent and the number put into the session are the
  // same.
  const int picture = _view->ConfirmationPasswordID;
  auto overlay = co_await OpenPopup(Shell::KeldraUIAddressableKeys::CanvasLoadingOverlay, Owner().Parent());
  auto saving = _picturePasswordAPIProcessor->SavePicturePassword(std::to_string(picture));
  auto response = co_await WaitFor(saving, _lifetime);
  overlay->Destroy();

  if (!response.Success) {
    using Self = SetPasswordConfirmationController;
    auto popup = co_await OpenPopup(FailedAPIRequestPopupObjectTemplateKey, &_view->Owner());
    // This only asks aloud again; a new save takes another press of the yes button.
    popup->Get<FailedAPIRequestPopupView>()->ConfirmButton->Clicked.Add({this, &Self::AskWhetherWanted});
    co_return;
  }
  // The session is told of the picture before the event is raised, so that listeners can already
  // find it there.
  _userSession->UpdatePassword(_userSession->SelectedProfile()->Id(), picture);
  Owner().SetActive(false);
  _picturePasswordEvents->PicturePasswordSuccessEvent->RaiseEvent();
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation
