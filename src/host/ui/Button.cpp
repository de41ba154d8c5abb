/*
 * Clicks a button for a pointer or by method name, ignoring a pointer's second tap if it is
 * once-only, and any click while it isn't usable.
 */
#include "host/ui/Button.h"

#include "host/pointers/Pointers.h"

namespace Host {

void Button::Describe(Description<Button>& d) {
  d.Bases<Control>()
      .Field("onClick", &Button::_onClick)
      .Field("onceOnly", &Button::_isOnceOnly)
      .Method("Click", &Button::Click);
}

void Button::OnClick(Pointer& pointer) {
  if (!_isOnceOnly || !The<Pointers>().IsSecondTap(pointer)) Click();
}

void Button::Click() {
  if (!IsUsable()) return;
  _onClick.Invoke();
  Clicked.RaiseGuarded();
}

}  // namespace Host
