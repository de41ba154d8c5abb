#pragma once
#include "shell/child-selection/adult-password/PasswordConfirmationPopupView.h"
#include "shell/signin/ILoginService.h"

namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup {

// Lets the platform check the account's password, so that no child works the grown-up's menu. It stays after a
// wrong one; whoever opened it destroys it when it has answered.
class PasswordConfirmationPopupController final : public Host::Component {
 public:
  static void Describe(Host::Description<PasswordConfirmationPopupController>& d);

 private:
  void OnStart() override;
  void SetErrorState(bool isError);
  Host::Task<> OnConfirm();
  void OnCancel() { _view->OnPasswordResult.Raise(false); }
  void OnPasswordSuccess();
  void OnPasswordFail();
  void OnNoAnswer();

  Host::Ref<PasswordConfirmationPopupView> _view;
  Host::Injected<Shell::ILoginService> _loginService;
  bool _isChecking = false;
};

}  // namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup
