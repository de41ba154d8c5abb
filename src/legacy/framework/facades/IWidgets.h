#pragma once
#include <string>

#include "host/core/Event.h"
#include "legacy/framework/EventArgs.h"
#include "legacy/framework/facades/IFacade.h"

// The controls, without the host types behind them. A change made by code is announced like a finger's.
namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI {

struct ButtonClickedEventArgs : EventArgs {};

struct InputFieldValueChangedEventArgs : EventArgs {
  std::string Value;
};

struct InputFieldInteractionEventArgs : EventArgs {
  std::string Value;
};

struct ToggleValueChangedEventArgs : EventArgs {
  bool IsOn = false;
};

// The sender is the facade.
template <class Args = EventArgs>
using FacadeEvent = Host::Event<Host::Ref<Ombrel::FacadeService::V1::Interfaces::IFacade>, Args>;

using ButtonClickedHandler = FacadeEvent<ButtonClickedEventArgs>::Handler;
using InputFieldValueChangedHandler = FacadeEvent<InputFieldValueChangedEventArgs>::Handler;
using ToggleValueChangedHandler = FacadeEvent<ToggleValueChangedEventArgs>::Handler;

// Something to click.
class IButton : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  virtual FacadeEvent<ButtonClickedEventArgs>& Clicked() = 0;
  virtual bool Interactable() const = 0;
  virtual void SetInteractable(bool interactable) = 0;
};

// A line of text to type into.
class IInputField : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  virtual FacadeEvent<InputFieldValueChangedEventArgs>& ValueChanged() = 0;
  virtual FacadeEvent<>& EditCompleted() = 0;
  virtual std::string Value() const = 0;
  virtual void SetValue(std::string value) = 0;
  virtual bool CanEdit() const = 0;
  virtual void SetEditable(bool canEdit) = 0;
};

// An input field that tells of its focus.
class ISelectableInputField : public virtual IInputField {
 public:
  virtual FacadeEvent<>& FocusGained() = 0;
  virtual FacadeEvent<>& FocusLost() = 0;
  virtual FacadeEvent<InputFieldInteractionEventArgs>& Submitted() = 0;
  virtual void SetFocus(bool focused) = 0;
};

// Something that is on or off.
class IToggle : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  virtual FacadeEvent<ToggleValueChangedEventArgs>& ValueChanged() = 0;
  virtual bool IsOn() const = 0;
  virtual void SetIsOn(bool isOn) = 0;
};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces::UI
