#pragma once
#include <signal.h>

#include <cstdio>
#include <cstdlib>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::Testing {

// An X server of the test's own, which windows open on while it lives.
class VirtualDisplay {
 public:
  VirtualDisplay() : _server(popen("echo $$; exec Xvfb -displayfd 1 -noreset -screen 0 1280x800x24", "r")) {
    int number = 0;
    if (!_server || std::fscanf(_server, "%d %d", &_process, &number) != 2) throw IOException("Xvfb does not start");
    setenv("DISPLAY", Format(":{0}", number).c_str(), true);
    setenv("SDL_VIDEODRIVER", "x11", true);
  }
  ~VirtualDisplay() {
    unsetenv("DISPLAY");
    unsetenv("SDL_VIDEODRIVER");
    kill(_process, SIGTERM);
    pclose(_server);
  }
  VirtualDisplay(const VirtualDisplay&) = delete;

 private:
  std::FILE* _server;
  int _process = 0;
};

}  // namespace Host::Testing
