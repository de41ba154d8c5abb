#include "shell/kill-switch/KillSwitchUIController.h"

#include "app/config/AppSettings.h"
#include "host/assets/Resources.h"
#include "host/device/Browser.h"
#include "host/scene/Scenes.h"
#include "host/tasks/Waits.h"
#include "host/ui/Button.h"

namespace Ombrel::KillSwitch {

using namespace Host;
using KeldraClientInfoConfiguration::ClientConfiguration::Data::AppSettings;
using Shell::ParentGateConstants;

void KillSwitchUIController::BindButton(const std::string& name, Callback<> handler) {
  auto object = The<Scenes>().Find(name);
  if (!object) throw NullReferenceException(Format("The kill switch's notice has no \"{0}\"", name));
  if (auto button = object->Get<Button>()) button->Clicked.Add(std::move(handler));
}

void KillSwitchUIController::OnWebLoginButtonClicked() {
  if (!_isLoadingParentGate) ShowParentGate().Forget();
}

Task<> KillSwitchUIController::ShowParentGate() {
  if (!_parentGate) {
    _isLoadingParentGate = true;
    auto load =
        WaitFor(_addressableLoader->LoadAssetAsync<Template>(ParentGateConstants::ParentGateAddressableKey), _lifetime);
    Error error = co_await load.Outcome();
    _isLoadingParentGate = false;
    if (error) error.Throw();
    _parentGateRef = load.Result();
    _parentGate = _parentGateRef.Copy();
  }
  _parentGate->Present({this, &KillSwitchUIController::OnParentGateAnswer});
}

void KillSwitchUIController::OnParentGateAnswer(bool isCorrect) {
  if (isCorrect) The<Browser>().Open(The<Resources>().Load<AppSettings>(AppSettings::APP_SETTINGS_PATH)->WebLoginURL);
}

}  // namespace Ombrel::KillSwitch
