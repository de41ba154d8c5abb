#pragma once
#include <string>

#include "host/core/Event.h"
#include "shell/kill-switch/KillSwitchUIController.h"

namespace Ombrel::KillSwitch::UI {

// The notice that also offers to stay in the app.
class SoftKillSwitchUIController final : public KillSwitchUIController {
 public:
  static void Describe(Host::Description<SoftKillSwitchUIController>& d) { d.Bases<KillSwitchUIController>(); }

  void BindButtons(const std::string& stayHereButtonName, const std::string& webLoginButtonName);
  void OnStayHereButtonClicked();

  Host::Event<> OnKillSwitchPassed;
};

}  // namespace Ombrel::KillSwitch::UI
