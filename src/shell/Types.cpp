#include "shell/Types.h"

#include "reading-kit/Types.h"
#include "shell/child-selection/adult-password/PasswordConfirmationPopupController.h"
#include "shell/child-selection/menu/MainMenuController.h"
#include "shell/child-selection/menu/StudentListMenuController.h"
#include "shell/child-selection/picture-password/FailedAPIRequestPopupController.h"
#include "shell/child-selection/picture-password/FailedPasswordPopupController.h"
#include "shell/child-selection/picture-password/SelectPassPopupController.h"
#include "shell/child-selection/picture-password/SetPasswordConfirmationController.h"
#include "shell/child-selection/picture-password/SetPasswordMenuController.h"
#include "shell/hub/HubController.h"
#include "shell/hub/HubGreeting.h"
#include "shell/parent-gate/MultiplicationParentGate.h"
#include "shell/signin/LoginUIController.h"
#include "shell/startup/AccessibilityManager.h"
#include "shell/startup/IdlePrevention.h"
#include "shell/startup/ShellInstaller.h"
#include "shell/wrap-up/ReadingWrapUpScreenSceneInstaller.h"
#include "shell/wrap-up/WrapUpScreenController.h"

using namespace Host;
using namespace Ombrel::Shell;

static void RegisterHubTypes() {
  TypeRegistry::Add<HubController, HubBox, HubGreeting>();
  TypeRegistry::Add<DailyMeter, DailyMeterFixedAspectEndCaps, DailyMeterPanelFixedAspectEndCaps>();
  TypeRegistry::Add<WrapUpScreenController, ReadingWrapUpScreenSceneInstaller>();
}

static void RegisterStartupTypes() {
  TypeRegistry::Add<ShellInstaller, ShellStateLoader, IdlePrevention, AccessibilityManager>();
}

static void RegisterSignInTypes() { TypeRegistry::Add<LoginUIController, MultiplicationParentGate>(); }

static void RegisterChildSelectionTypes() {
  using namespace Ombrel::Keldra::ChildSelection::UI;
  using namespace Ombrel::Keldra::ChildSelection::PicturePassword;
  TypeRegistry::Add<MainMenuController, MainMenuView, DropdownSelection>();
  TypeRegistry::Add<StudentMenu::StudentListMenuController, StudentMenu::StudentListMenuView>();
  TypeRegistry::Add<PasswordConfirmationPopup::PasswordConfirmationPopupController,
                    PasswordConfirmationPopup::PasswordConfirmationPopupView>();
  TypeRegistry::Add<FailedAPIRequestPopup::FailedAPIRequestPopupController,
                    FailedAPIRequestPopup::FailedAPIRequestPopupView>();
  TypeRegistry::Add<FailedPasswordPopup::FailedPasswordPopupController, FailedPasswordPopup::FailedPasswordPopupView>();
  TypeRegistry::Add<SelectPassPopup::SelectPassPopupController, SelectPassPopup::SelectPassPopupView>();
  TypeRegistry::Add<SetPasswordConfirmation::SetPasswordConfirmationController,
                    SetPasswordConfirmation::SetPasswordConfirmationView>();
  TypeRegistry::Add<SetPasswordMenu::SetPasswordMenuController, SetPasswordMenu::SetPasswordMenuView>();
}

void RegisterShellTypes() {
  RegisterReadingKitTypes();
  RegisterHubTypes();
  RegisterStartupTypes();
  RegisterSignInTypes();
  RegisterChildSelectionTypes();
}
