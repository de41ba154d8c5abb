#include "shell/signin/LoginUIController.h"

#include "host/device/Browser.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto IncorrectEmailOrPasswordText = "Incorrect email or password";
constexpr auto RefusedLinkText = "This link no longer works.\nOpen Lumora from your class page again.";
constexpr auto ForgotPasswordPath = "/password/request";
constexpr auto PrivacyPolicyPath = "/keldra-privacy/";

void LoginUIController::Describe(Description<LoginUIController>& d) {
  using Self = LoginUIController;
  d.Field("_usernameInput", &Self::_usernameInput)
      .Field("_passwordInput", &Self::_passwordInput)
      .Field("_loginButton", &Self::_loginButton)
      .Field("_forgotPasswordButton", &Self::_forgotPasswordButton)
      .Field("_privacyPolicyButton", &Self::_privacyPolicyButton)
      .Field("_loginErrorText", &Self::_loginErrorText)
      .Field("_loginPanel", &Self::_loginPanel)
      .Field("_waitingSign", &Self::_waitingSign)
      .Field("_educatorSite", &Self::_educatorSite)
      .Field("_makerSite", &Self::_makerSite)
      .Inject(&Self::_processor, &Self::_loginService, &Self::_ssoLoginService, &Self::_addressableLoader,
              &Self::_loadingScreenActions, &Self::_wayBackEvent);
}

void LoginUIController::OnEnabled() {
  _loginButton->Clicked.Add({this, &LoginUIController::OnLoginButtonClicked});
  _forgotPasswordButton->Clicked.Add({this, &LoginUIController::OnForgotPasswordButtonClicked});
  _privacyPolicyButton->Clicked.Add({this, &LoginUIController::OnPrivacyPolicyButtonClicked});
}

// A link may come at any moment.
void LoginUIController::OnUpdate() {
  _waitingSign->SetActive(_processor->IsSigningOn());
  if (std::exchange(_ssoLoginService->HasRefusedLink, false)) _loginErrorText->SetText(RefusedLinkText);
}

void LoginUIController::OnDisabled() {
  _loginButton->Clicked.Remove({this, &LoginUIController::OnLoginButtonClicked});
  _forgotPasswordButton->Clicked.Remove({this, &LoginUIController::OnForgotPasswordButtonClicked});
  _privacyPolicyButton->Clicked.Remove({this, &LoginUIController::OnPrivacyPolicyButtonClicked});
}

void LoginUIController::OnDestroyed() {
  if (_addressableLoader) _addressableLoader->ReleaseNonPersistentAssets();
}

// Opening

// The page's links open behind the parent gate, so the loading screen stays until that is loaded.
Task<> LoginUIController::Open() {
  Error error = co_await CreateParentGate().Outcome();
  if (IsDestroyed()) co_return;
  if (error) {
    Log::Exception(error);
    co_return _wayBackEvent->RaiseEvent(ShellState::SignIn);
  }
  co_await _loadingScreenActions->DismissLoadingScreen();
}

Task<> LoginUIController::CreateParentGate() {
  auto load = _addressableLoader->LoadAssetAsync<Template>(ParentGateConstants::ParentGateAddressableKey);
  _parentGate = TemplateOf<IParentGate>(co_await WaitFor(load, _lifetime)).Copy();
}

// Signing in

Task<> LoginUIController::OnLoginButtonClicked() {
  _loginErrorText->SetText("");
  ToggleFormControls(false);

  auto login = _processor->Login(_usernameInput->Text(), _passwordInput->Text());
  Error error = co_await login.Outcome();
  if (error) Log::Exception(error);

  if (!error && login.Result().Succeeded) {
    if (_loginPanel) _loginPanel->SetActive(false);
    _loginService->TriggerLoginSuccess();
  } else if (!IsDestroyed()) {
    bool isRefused = !error && !login.Result().IsUnanswered, isOvertaken = error.Is<OperationCancelledException>();
    if (!isOvertaken) _loginErrorText->SetText(isRefused ? IncorrectEmailOrPasswordText : LoginResponse::NoAnswerText);
    if (isRefused) _passwordInput->SetText("");
    ToggleFormControls(true);
    if (!The<Keyboard>().Focus) _passwordInput->Focus();  // the parent gate may have it
  }
}

void LoginUIController::ToggleFormControls(bool isEnabled) {
  _usernameInput->SetEnabled(isEnabled);
  _passwordInput->SetEnabled(isEnabled);
  _loginButton->SetEnabled(isEnabled);
}

// Web pages

void LoginUIController::OnForgotPasswordButtonClicked() { OpenBehindParentGate(_educatorSite + ForgotPasswordPath); }

void LoginUIController::OnPrivacyPolicyButtonClicked() { OpenBehindParentGate(_makerSite + PrivacyPolicyPath); }

void LoginUIController::OpenBehindParentGate(std::string address) {
  _parentGate->Present([address = std::move(address)](bool isCorrect) {
    if (isCorrect) The<Browser>().Open(address);
  });
}

}  // namespace Ombrel::Shell
