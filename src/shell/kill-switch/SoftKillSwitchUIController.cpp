#include "shell/kill-switch/SoftKillSwitchUIController.h"

namespace Ombrel::KillSwitch::UI {

void SoftKillSwitchUIController::BindButtons(const std::string& stayHereButtonName,
                                             const std::string& webLoginButtonName) {
  BindButton(stayHereButtonName, {this, &SoftKillSwitchUIController::OnStayHereButtonClicked});
  BindButton(webLoginButtonName, {this, &KillSwitchUIController::OnWebLoginButtonClicked});
}

void SoftKillSwitchUIController::OnStayHereButtonClicked() {
  if (Owner().IsDestroyed()) return;  // a second finger in the same frame
  OnKillSwitchPassed.Raise();
  Owner().Destroy();
}

}  // namespace Ombrel::KillSwitch::UI
