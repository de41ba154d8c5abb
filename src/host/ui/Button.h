#pragma once
#include "host/scene/Responses.h"
#include "host/ui/Control.h"

namespace Host {

// A control that is clicked. Its authored responses run first, then its handlers in the order of adding.
class Button final : public Control, public virtual IClickHandler {
 public:
  static void Describe(Description<Button>& d);

  Event<> Clicked;

  void Click();  // as a finger would: nothing happens unless it is usable
  void OnClick(Pointer& pointer) override;

 private:
  Responses _onClick;
  bool _isOnceOnly = false;  // a double tap is one click, where a second would take back the first
};

}  // namespace Host
