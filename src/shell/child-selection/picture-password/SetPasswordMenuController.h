#pragma once
#include "shell/child-selection/picture-password/PictureGrid.h"
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"
#include "shell/child-selection/picture-password/SetPasswordConfirmationView.h"
#include "shell/child-selection/picture-password/SetPasswordMenuView.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu {

// Offers all pictures, in their order, to a child who has none yet. A choice opens the confirmation.
class SetPasswordMenuController final : public PicturePasswordScreen {
 public:
  static void Describe(Host::Description<SetPasswordMenuController>& d);

 private:
  void OnStart() override;
  void AskForPicture();
  Host::Task<> OnSelected(Host::Ref<Host::Button>, int picture);
  void OnClose() { Owner().Destroy(); }

  Host::Ref<SetPasswordMenuView> _view;
  Host::Shared<PictureGrid> _grid;
  int _selectedImage = 0;
  Host::Ref<SetPasswordConfirmation::SetPasswordConfirmationView> _setPasswordConfirmationView;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SetPasswordMenu
