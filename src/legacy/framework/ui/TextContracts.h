/*
 * Declares the contracts through which labels and input fields are read, changed and observed. A
 * label hands out its style as separate setting objects, asked for by contract type; an input
 * field reports through events and names the label that displays it.
 */
#pragma once
#include <cstdint>
#include <string>

#include "host/core/Event.h"
#include "host/types/Description.h"

// What a label and an input field are to the UI services. The facades have contracts of their own by these names.
namespace Ombrel::UIServices::V1 {
namespace Events {

// Carries no text; a handler can read it from the sender.
struct InputFieldEditedEventArgs {};

struct InputFieldValueChangedEventArgs {
  std::string Text;
};

struct InputFieldValueSubmittedEventArgs {
  std::string Text;
};

struct InputFieldValueCancelledEventArgs {
  std::string Text;
};

}  // namespace Events

namespace Interfaces {

enum class TextAlignment { Left, Center, Right, Justified };

// Each channel runs from 0 to 255.
struct Color32 {
  std::uint8_t R, G, B, A;
};

// The default argument makes the empty brackets mean the void version, a common base without a
// value. It has to be defined before the general template, which derives from it.
template <class T = void>
class ITextSetting;

// One side of a label's style.
template <>
class ITextSetting<> {
 public:
  virtual ~ITextSetting() = default;
};

// The same, with its value.
template <class T>
class ITextSetting : public virtual ITextSetting<> {
 public:
  virtual T Value() const = 0;
  virtual void SetValue(T value) = 0;
};

// The base is virtual, so a class that took on two of the bool contracts would have one shared
// value for both. Each setting therefore needs an object of its own.
class ITextUnderline : public virtual ITextSetting<bool> {};
class ITextItalic : public virtual ITextSetting<bool> {};
class ITextBold : public virtual ITextSetting<bool> {};
class ITextFontColor : public virtual ITextSetting<Color32> {};
class ITextFontSize : public virtual ITextSetting<float> {};
class ITextAlignment : public virtual ITextSetting<TextAlignment> {};

// A label.
class IText {
 public:
  virtual ~IText() = default;

  virtual std::string Value() const = 0;
  virtual void SetValue(std::string value) = 0;

  template <std::derived_from<ITextSetting<>> T>
  Host::Shared<T> GetTextSetting() {
    // The type travels as a runtime value because a virtual method can't be a template; the result
    // is then cast back to the contract asked for.
    return GetTextSetting(Host::TypeInfo::Of<T>()).template As<T>();
  }

 protected:
  // An override hides the public template of the same name in the implementing class, so callers
  // should go through IText.
  virtual Host::Shared<ITextSetting<>> GetTextSetting(const Host::TypeInfo& contract) = 0;
};

// A text that can be edited.
class IInputField {
 public:
  virtual ~IInputField() = default;

  // The events are plain members: implementations inherit them and must raise them themselves.
  Host::Event<Host::Ref<IInputField>, Events::InputFieldValueChangedEventArgs> ValueChanged;
  Host::Event<Host::Ref<IInputField>, Events::InputFieldEditedEventArgs> Edited;
  Host::Event<Host::Ref<IInputField>, Events::InputFieldValueSubmittedEventArgs> Submitted;
  Host::Event<Host::Ref<IInputField>, Events::InputFieldValueCancelledEventArgs> Cancelled;

  virtual std::string Text() const = 0;
  virtual void SetText(std::string text) = 0;
  virtual Host::Shared<IText> TextComponent() const = 0;  // the label that shows it
  virtual void SetTextComponent(Host::Shared<IText> textComponent) = 0;
  virtual bool Interactable() const = 0;
  virtual void SetInteractable(bool interactable) = 0;

  virtual void ActivateInputField() = 0;
  virtual void DeactivateInputField() = 0;
};

}  // namespace Interfaces

namespace Events {
using InputFieldValueChangedHandler = decltype(Interfaces::IInputField::ValueChanged)::Handler;
using InputFieldEditedHandler = decltype(Interfaces::IInputField::Edited)::Handler;
using InputFieldValueSubmittedHandler = decltype(Interfaces::IInputField::Submitted)::Handler;
using InputFieldValueCancelledHandler = decltype(Interfaces::IInputField::Cancelled)::Handler;
}  // namespace Events
}  // namespace Ombrel::UIServices::V1
