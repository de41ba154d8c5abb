#pragma once
#include <string>

#include "shell/kill-switch/KillSwitchUIController.h"

namespace Ombrel::KillSwitch {

// The notice that stays for the rest of the run.
class HardKillSwitchUIController final : public KillSwitchUIController {
 public:
  static void Describe(Host::Description<HardKillSwitchUIController>& d) { d.Bases<KillSwitchUIController>(); }

  void BindButtons(const std::string& webLoginButtonName) {
    BindButton(webLoginButtonName, {this, &KillSwitchUIController::OnWebLoginButtonClicked});
  }
};

}  // namespace Ombrel::KillSwitch
