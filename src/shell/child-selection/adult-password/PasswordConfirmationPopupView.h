#pragma once
#include "host/core/Event.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/InputField.h"

namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup {

// The parts of the grown-up's password popup, and its answer.
class PasswordConfirmationPopupView final : public Host::Component {
 public:
  static void Describe(Host::Description<PasswordConfirmationPopupView>& d) {
    d.Field("FailedMessage", &PasswordConfirmationPopupView::FailedMessage)
        .Field("TextBoxDock", &PasswordConfirmationPopupView::TextBoxDock)
        .Field("PasswordTextBox", &PasswordConfirmationPopupView::PasswordTextBox)
        .Field("ConfirmButton", &PasswordConfirmationPopupView::ConfirmButton)
        .Field("CancelButton", &PasswordConfirmationPopupView::CancelButton);
  }

  Host::Ref<Host::Label> FailedMessage;
  Host::Ref<Host::Image> TextBoxDock;  // a frame around the field, after a wrong password
  Host::Ref<Host::InputField> PasswordTextBox;
  Host::Ref<Host::Button> ConfirmButton, CancelButton;
  Host::Event<bool> OnPasswordResult;  // accepted, or cancelled
};

}  // namespace Ombrel::Keldra::ChildSelection::UI::PasswordConfirmationPopup
