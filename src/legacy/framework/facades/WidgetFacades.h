#pragma once
#include "host/ui/Button.h"
#include "host/ui/InputField.h"
#include "host/ui/Toggle.h"
#include "legacy/framework/facades/Facade.h"
#include "legacy/framework/facades/IWidgets.h"

// The facades of the host's controls. A control keeps its facades alive, so their subscribers go on hearing it.
namespace Ombrel::FacadeService::Engine::V1::Core::UI {

using namespace Interfaces::UI;

// The facade of a button.
class ButtonFacade final : public Facade, public virtual IButton {
 public:
  explicit ButtonFacade(Host::Ref<Host::Button> button);

  FacadeEvent<ButtonClickedEventArgs>& Clicked() override { return _clicked; }
  bool Interactable() const override { return _button->IsInteractable(); }
  void SetInteractable(bool interactable) override { _button->SetInteractable(interactable); }

 private:
  Host::Ref<Host::Button> _button;
  FacadeEvent<ButtonClickedEventArgs> _clicked;
};

// The facade of an input field.
class InputFieldFacade final : public Facade, public virtual IInputField {
 public:
  explicit InputFieldFacade(Host::Ref<Host::InputField> inputField);

  FacadeEvent<InputFieldValueChangedEventArgs>& ValueChanged() override { return _valueChanged; }
  FacadeEvent<>& EditCompleted() override { return _editCompleted; }
  std::string Value() const override { return _inputField->Text(); }
  void SetValue(std::string value) override { _inputField->SetText(std::move(value)); }
  bool CanEdit() const override { return _inputField->IsInteractable(); }
  void SetEditable(bool canEdit) override { _inputField->SetInteractable(canEdit); }

 private:
  Host::Ref<Host::InputField> _inputField;
  FacadeEvent<InputFieldValueChangedEventArgs> _valueChanged;
  FacadeEvent<> _editCompleted;
};

// The facade of a toggle.
class ToggleFacade final : public Facade, public virtual IToggle {
 public:
  explicit ToggleFacade(Host::Ref<Host::Toggle> toggle);

  FacadeEvent<ToggleValueChangedEventArgs>& ValueChanged() override { return _valueChanged; }
  bool IsOn() const override { return _toggle->IsOn(); }
  void SetIsOn(bool isOn) override { _toggle->SetOn(isOn); }

 private:
  Host::Ref<Host::Toggle> _toggle;
  FacadeEvent<ToggleValueChangedEventArgs> _valueChanged;
};

using ButtonFacadeProvider = LiveFacadeProvider<Host::Button, ButtonFacade>;
using InputFieldFacadeProvider = LiveFacadeProvider<Host::InputField, InputFieldFacade>;
using ToggleFacadeProvider = LiveFacadeProvider<Host::Toggle, ToggleFacade>;

}  // namespace Ombrel::FacadeService::Engine::V1::Core::UI
