#pragma once

#include <ostream>

#include "host/Host.h"
#include "host/core/Files.h"
#include "host/frame/Game.h"
#include "host/looks/Bitmap.h"
#include "sample/platform/Platform.h"

namespace Journeys {

struct PlaygroundOptions {
  Host::Duration Frame{1.0 / 60};
  std::ostream* Log = nullptr;  // gets the app's lines and the platform's
  bool HasWindow = false;
  Host::PixelSize ScreenSize{1280, 800};
};

// The whole app as the program starts it, with an empty data folder and a sample platform of its own. Its
// frames are stepped, and it notes what is logged and heard.
class Playground {
 public:
  static constexpr int TestFramesASecond = 10;  // few, because the sanitizers make each one slow

  explicit Playground(PlaygroundOptions options = {});
  ~Playground();

  void Start(const std::string& link = "");  // ends a running app first; its files stay
  void End();
  bool IsRunning() const;  // started, and has not quit

  void Step();
  void Pass(Host::Duration time);
  void GoToBackground(Host::Duration time);  // and come back
  void Turn();                               // from a wide screen to a high one, or back
  Host::Duration Frame() const { return _options.Frame; }
  Host::Duration Time() const { return _time; }  // of all frames so far

  Host::Files::Path DataFolder() const { return _folder / "data"; }
  Host::Files::Path OverlayFolder() const { return _folder / "content"; }  // lies over the app's content

  void ThrowIfTroubled() const;  // if there are errors or warnings

  Sample::Platform Platform;                  // offers the lessons of multiple-choice until it is told otherwise
  std::vector<std::string> LogLines, Errors;  // the second are among the first
  std::vector<std::string> Warnings;          // but for those of tests/expected-warnings.txt
  std::vector<std::string> Heard;             // the names of the clips that began
  std::function<void(const std::function<void()>& frame)> AroundFrame;
  std::function<void()> BeforeTouch;

 private:
  void NoteLogLine(Host::LogLevel level, const std::string& text);

  PlaygroundOptions _options;
  Host::Files::Path _folder;
  Host::Log::Writer _writerBefore;
  std::optional<Host::Game> _game;
  Host::Duration _time{};
  int _starts = 0;
};

}  // namespace Journeys
