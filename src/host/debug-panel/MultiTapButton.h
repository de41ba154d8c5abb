#pragma once
#include "host/Host.h"
#include "host/ui/Button.h"

namespace Host {

// Beside a button: tells of several clicks in quick succession, which nobody makes by accident.
class MultiTapButton final : public Component {
 public:
  static constexpr int Taps = 3;
  static constexpr Duration LongestPause{1};

  Event<> Tapped;

 private:
  void OnCreated() override { Owner().Get<Button>()->Clicked.Add({this, &MultiTapButton::Count}); }

  void Count() {
    Duration now = The<Frames>().UnscaledTime();
    if (now - std::exchange(_lastTap, now) > LongestPause) _count = 0;
    if (++_count < Taps) return;
    _count = 0;
    Tapped.Raise();
  }

  Duration _lastTap{};
  int _count = 0;
};

}  // namespace Host
