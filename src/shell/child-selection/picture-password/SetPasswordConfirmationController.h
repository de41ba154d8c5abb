/*
 * Connects a question's yes and no to their effects: yes saves through the processor and, if that
 * works, raises the success event; no just hides the popup.
 */
#pragma once
#include "shell/child-selection/picture-password/PicturePasswordAPIProcessor.h"
#include "shell/child-selection/picture-password/PicturePasswordEvents.h"
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"
#include "shell/child-selection/picture-password/SetPasswordConfirmationView.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation {

// Asks whether the child wants the chosen picture, and saves it. After a failed save the question stays.
class SetPasswordConfirmationController final : public PicturePasswordScreen {
 public:
  static void Describe(Host::Description<SetPasswordConfirmationController>& d);

 private:
  void OnEnabled() override;
  void OnStart() override;
  // Also answers the failure popup's button, which is why it stands apart from `OnEnabled`.
  void AskWhetherWanted();
  Host::Task<> OnConfirm();
  // Hides instead of destroying, because the menu keeps the view and shows it again for the next
  // choice.
  void OnDecline() { Owner().SetActive(false); }

  Host::Injected<Events::PicturePasswordEvents> _picturePasswordEvents;
  Host::Injected<PasswordAPI::PicturePasswordAPIProcessor> _picturePasswordAPIProcessor;
  Host::Ref<SetPasswordConfirmationView> _view;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordConfirmation
