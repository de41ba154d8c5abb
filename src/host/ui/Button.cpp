#include "host/ui/Button.h"

namespace Host {

void Button::Describe(Description<Button>& d) {
  d.Bases<Control>().Field("onClick", &Button::_onClick).Method("Click", &Button::Click);
}

void Button::Click() {
  if (!IsUsable()) return;
  _onClick.Invoke();
  Clicked.RaiseGuarded();
}

}  // namespace Host
