#include "host/ui/Toggle.h"

namespace Host {

void Toggle::Describe(Description<Toggle>& d) {
  d.Bases<Control>()
      .Field("on", &Toggle::_isOn)
      .Field("check", &Toggle::_check)
      .Field("onChanged", &Toggle::_onChanged)
      .Method("SetOn", &Toggle::SetOn);
}

void Toggle::SetOn(bool isOn) {
  if (std::exchange(_isOn, isOn) == isOn) return;
  ShowCheck();
  _onChanged.Invoke(isOn);
  Changed.RaiseGuarded(isOn);
}

void Toggle::OnClick(Pointer&) {
  if (IsUsable()) SetOn(!_isOn);
}

void Toggle::OnFieldsSet() {
  Control::OnFieldsSet();
  ShowCheck();
}

void Toggle::ShowCheck() {
  if (_check) _check->SetActive(_isOn);
}

}  // namespace Host
