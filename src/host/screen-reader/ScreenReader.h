#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/frame/Facility.h"

namespace Host {

class SceneObject;

// While it is enabled, it says the text of the control or label that is touched; the touch still does what it does.
// Tab walks through the spoken buttons (Spoken.h), and Return presses the one that was said last.
class ScreenReader final : public Facility {
 public:
  static constexpr auto EnabledKey = "screen_reader_enabled";  // of the preference, 1 or 0

  ScreenReader();

  bool IsEnabled() const;  // until somebody has chosen, as the device says
  void SetEnabled(bool isEnabled, bool announces);

  void SetPaused(bool isPaused) { _isPaused = isPaused; }

  void Say(const std::string& text);  // unless it is off or paused

  Callback<std::string> Voice;  // the program gives it the `SystemVoice`

 private:
  void OnFrame();
  void Read(Ref<SceneObject> object);
  Ref<SceneObject> Touched() const;
  Ref<SceneObject> NextSpokenButton() const;

  Ref<SceneObject> _current;
  bool _isPaused = false;
};

}  // namespace Host
