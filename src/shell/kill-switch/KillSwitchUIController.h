#pragma once
#include <string>

#include "app/asset-loader/AddressableLoader.h"
#include "host/scene/Component.h"
#include "host/scene/Template.h"
#include "shell/parent-gate/IParentGate.h"

namespace Ombrel::KillSwitch {

// What both notices have: a way, behind the parent gate, to the platform's sign-in page in the browser.
class KillSwitchUIController : public Host::Component {
 public:
  static void Describe(Host::Description<KillSwitchUIController>& d) {
    d.Inject(&KillSwitchUIController::_addressableLoader);
  }

  void OnWebLoginButtonClicked();

 protected:
  KillSwitchUIController() = default;

  // It is an error if no active object has that name; one without a button is passed over.
  static void BindButton(const std::string& name, Host::Callback<> handler);

 private:
  Host::Task<> ShowParentGate();
  void OnParentGateAnswer(bool isCorrect);

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::TemplateOf<Shell::IParentGate> _parentGateRef;
  Host::Ref<Shell::IParentGate> _parentGate;
  bool _isLoadingParentGate = false;
};

}  // namespace Ombrel::KillSwitch
