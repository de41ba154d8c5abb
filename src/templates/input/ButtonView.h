#pragma once
#include "host/Host.h"

namespace Host {
class Animator;
class Button;
}  // namespace Host

namespace Ombrel::Templates {

// What comes with a click: nothing.
struct ButtonEventArgs {};

// The submit, back or replay button of an activity. It pops when it is clicked.
class ButtonView final : public Host::Component {
 public:
  using Sender = Host::Ref<ButtonView>;
  using Args = std::shared_ptr<const ButtonEventArgs>;

  static void Describe(Host::Description<ButtonView>& d);

  void Init();  // to be called once: from then on it hears its button
  Host::UniqueEvent<Sender, Args>& OnSubmit() { return _onClickButtonEvent; }

  void Toggle(bool active);  // when it is off, fingers reach what lies behind it
  void ToggleVisibility(bool active);
  void BlockEvent(bool block);  // for a `UIBlockEventListener`
  void Bounce();
  Host::Task<> UpdateView() { return {}; }

 private:
  void OnClick();

  Host::Ref<Host::Button> _button;
  Host::Ref<Host::Animator> _animator;
  Host::UniqueEvent<Sender, Args> _onClickButtonEvent;
  Args _cachedEventArgs = std::make_shared<ButtonEventArgs>();
};

}  // namespace Ombrel::Templates
