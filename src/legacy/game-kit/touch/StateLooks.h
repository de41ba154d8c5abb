#pragma once
#include <string>

#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Ui {

// Where the children lie that show a touchable object's states. An empty path means that it has no such look.
struct StatePaths {
  std::string NormalStatePath = "NormalState";
  std::string PressedStatePath = "PressedState";
  std::string DisabledStatePath = "DisabledState";
};

// Shows an object as normal, pressed or disabled, as far as it has children for that.
class StateLooks {
 public:
  StateLooks() = default;
  StateLooks(const Host::Ref<Host::SceneObject>& root, const StatePaths& paths);

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);
  void SetPressed(bool isPressed);  // only while it is enabled

 private:
  bool _isEnabled = false;
  Host::Ref<Host::SceneObject> _normalState, _pressedState, _disabledState;
};

}  // namespace Ombrel::Keldra::Reading::Ui
