/*
 * Reads the machine's steady clock or, in a stepped run, the unscaled frame time, which stands
 * still within a frame.
 */
#include "host/frame/SteadyClock.h"

#include "host/frame/Application.h"
#include "host/frame/Frames.h"

namespace Host {

Duration SteadyClock::Now() {
  bool isStepped = The<Application>().IsStepped;
  return isStepped ? The<Frames>().UnscaledTime() : Duration(std::chrono::steady_clock::now().time_since_epoch());
}

}  // namespace Host
