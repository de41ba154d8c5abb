#pragma once
#include <string>
#include <string_view>

#include "host/core/Event.h"
#include "host/core/Files.h"
#include "host/frame/Facility.h"

namespace Host {

// The app as the system around it sees it. The window (or a test) reports changes between frames;
// events and running components hear of real changes only.
class Application final : public Facility {
 public:
  static constexpr std::string_view HostVersion = "1.0";

  // The program sets these.
  std::string ProductName, Identifier, Version;
  std::string InstallerName;  // of the store that the app came from, if any
  Files::Path DataFolder;     // where everything that outlasts a run is kept
  Files::Path CacheFolder;    // but for downloads: the user may empty this one
  Files::Path RuntimeFolder;  // for what doesn't outlast it; the data folder if this is empty
#ifdef NDEBUG
  bool IsDevelopmentBuild = false;
#else
  bool IsDevelopmentBuild = true;
#endif
  bool IsStepped = false;  // by a test or a script: its frames wait for no clock

  bool IsPaused() const { return _isPaused; }  // in the background, where no frame runs
  bool IsPlaying() const { return !_isQuitting; }

  void SetPaused(bool isPaused);
  void SetFocus(bool hasFocus);
  void Quit();  // the program ends after this frame

  Event<bool> PauseChanged, FocusChanged;
  Event<> Quitting;

 private:
  bool _isPaused = false, _hasFocus = true, _isQuitting = false;
};

}  // namespace Host
