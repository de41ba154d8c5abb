#pragma once
#include <vector>

#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "shell/child-selection/picture-password/PictureGrid.h"
#include "shell/child-selection/picture-password/PicturePasswordEvents.h"
#include "shell/child-selection/picture-password/PicturePasswordScreen.h"
#include "shell/child-selection/picture-password/SelectPassPopupView.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup {

// Asks the selected child for its picture, anew each time that it is enabled. The third wrong try sends the child
// to the teacher. For a child without a picture it gives way to the menu that sets one, and destroys itself.
class SelectPassPopupController final : public PicturePasswordScreen {
 public:
  static void Describe(Host::Description<SelectPassPopupController>& d);

 private:
  void OnCreated() override;
  void OnEnabled() override;
  Host::Task<> GiveWayToSetPasswordMenu();
  void InitializePasswordMenuView();
  void GenerateDisplayPasswordList();
  void RandomizePasswordIndexOrder();
  void SetInfo(const char* text, Host::Color color);
  void PrepView();

  void OnPasswordButton(Host::Ref<Host::Button> button, int picture);
  void OnLoginButton();
  void LogIn();
  void TryAgain();
  Host::Task<> SendToTeacher();
  void OnCloseButton() { Owner().SetActive(false); }

  int Password() const { return _userSession->SelectedProfile()->PicturePassword(); }

  Host::Color _wrongPictureColor{206 / 255.f, 11 / 255.f, 36 / 255.f, 1};
  Host::Injected<Events::PicturePasswordEvents> _picturePasswordEvents;
  Host::Injected<Shell::IKeldraApplicationAnalyticsService> _keldraApplicationAnalyticsService;
  Host::Ref<SelectPassPopupView> _view;

  Host::Shared<PictureGrid> _grid;
  std::vector<int> _passwordIndexesToDisplay;
  int _failCount = 0, _selectedPasswordIndex = 0;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::SelectPassPopup
