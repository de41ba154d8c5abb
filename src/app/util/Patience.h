#pragma once
#include "host/core/Duration.h"
#include "host/tasks/Waits.h"

namespace Ombrel::Shell {

// When to ask an idle child again: after 20 s in which nobody has touched the screen or spoken, then after each further
// minute of that. A touch brings it back to the 20 s.
class Patience {
 public:
  Patience(Host::Duration first = AfterTouch) : _length(first) {}

  // To be called in each frame. It begins anew when it is over, and while there is nothing to ask.
  bool IsOver(bool mayAsk = true);
  Host::FrameWait End(Host::CancelToken token);  // for a script that asks

 private:
  static constexpr Host::Duration AfterTouch{20}, AfterAsking{60};

  Host::Duration _length, _idle{};
};

}  // namespace Ombrel::Shell
