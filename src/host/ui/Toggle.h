#pragma once
#include "host/scene/Responses.h"
#include "host/ui/Control.h"

namespace Host {

// A control that a click turns on and off. Its check mark is an object that is active while it is on.
class Toggle final : public Control, public virtual IClickHandler {
 public:
  static void Describe(Description<Toggle>& d);

  Event<bool> Changed;  // by a finger or by code

  bool IsOn() const { return _isOn; }
  void SetOn(bool isOn);

  void OnClick(Pointer& pointer) override;
  void OnFieldsSet() override;

 private:
  void ShowCheck();

  bool _isOn = false;
  Ref<SceneObject> _check;
  Responses _onChanged;
};

}  // namespace Host
