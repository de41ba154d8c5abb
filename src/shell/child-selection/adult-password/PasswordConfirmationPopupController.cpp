#include "shell/child-selection/adult-password/PasswordConfirmationPopupController.h"

#include "app/config/PlayerPrefKeys.h"
#include "host/scene/SceneObject.h"
#include "host/storage/Preferences.h"

namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup {

using namespace Host;
using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

constexpr auto IncorrectPasswordErrorMessage = "Incorrect password.\nPlease try again.";

void PasswordConfirmationPopupController::Describe(Description<PasswordConfirmationPopupController>& d) {
  using Self = PasswordConfirmationPopupController;
  d.Field("_view", &Self::_view).Method("OnPasswordFail", &Self::OnPasswordFail).Inject(&Self::_loginService);
}

void PasswordConfirmationPopupController::OnStart() {
  _view->ConfirmButton->Clicked.Add({this, &PasswordConfirmationPopupController::OnConfirm});
  _view->CancelButton->Clicked.Add({this, &PasswordConfirmationPopupController::OnCancel});
  SetErrorState(false);
  _view->PasswordTextBox->Focus();
}

void PasswordConfirmationPopupController::SetErrorState(bool isError) {
  _view->FailedMessage->Owner().SetActive(isError);
  _view->FailedMessage->SetText(isError ? IncorrectPasswordErrorMessage : "");
  _view->TextBoxDock->SetEnabled(isError);
}

Task<> PasswordConfirmationPopupController::OnConfirm() {
  if (_isChecking || _view->PasswordTextBox->Text().empty()) co_return;
  _isChecking = true;
  auto check = _loginService->VerifyLoginWithCredentials(The<Preferences>().Text(PlayerPrefKeys::USER_EMAIL_PLAYERPREF),
                                                         _view->PasswordTextBox->Text());
  Error error = co_await check.Outcome();
  _isChecking = false;
  if (error) Log::Exception(error);
  if (!_view) co_return;  // cancelled meanwhile

  if (!error && check.Result().Succeeded)
    OnPasswordSuccess();
  else if (error || check.Result().IsUnanswered)
    OnNoAnswer();
  else
    OnPasswordFail();
}

void PasswordConfirmationPopupController::OnPasswordFail() {
  SetErrorState(true);
  _view->PasswordTextBox->SetText("");
  _view->PasswordTextBox->Focus();
}

void PasswordConfirmationPopupController::OnNoAnswer() {
  SetErrorState(true);
  _view->FailedMessage->SetText(Shell::LoginResponse::NoAnswerText);
  _view->PasswordTextBox->Focus();
}

void PasswordConfirmationPopupController::OnPasswordSuccess() {
  SetErrorState(false);
  _view->OnPasswordResult.Raise(true);
}

}  // namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup
