#include "host/frame/SteadyClock.h"

#include "host/frame/Frames.h"
#include "host/web/Web.h"

namespace Host {

Duration SteadyClock::Now() {
  bool isStepped = The<Web>().WaitsForTransfers;
  return isStepped ? The<Frames>().UnscaledTime() : Duration(std::chrono::steady_clock::now().time_since_epoch());
}

}  // namespace Host
