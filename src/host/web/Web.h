#pragma once
#include <chrono>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "host/core/Duration.h"
#include "host/frame/Facility.h"
#include "host/web/Address.h"
#include "host/web/WebRequest.h"

namespace Host {

// What the transfers to one host know of each other.
struct HostTraffic {
  struct Lane {
    int UnderWay = 0;
    std::chrono::steady_clock::time_point LastSign;  // of life
  };
  Lane Downloads, Questions, Reports;
};

// What makes every request end. Times are those of the machine, not of the frames.
struct WebLimits {
  Duration Connecting = 15s;
  Duration Silence = 30s;
  double LowestSpeed = 100;  // in bytes a second; who is slower for long is taken for silent
  std::uint64_t BodyInMemory = 256ull << 20;
  std::uint64_t StreamedBody = 4ull << 30;
};

// Moves all open requests on, at the beginning of each frame. Those to one host take turns: no more than a few
// connections at once, as from a browser, and the last is kept for what somebody waits for.
class Web final : public Facility {
 public:
  Web();

  WebLimits Limits;  // for requests that are sent from now on
  // For stepped runs: each frame first waits for all open requests, so that one takes a frame on every machine.
  bool WaitsForTransfers = false;
  bool IsStill = false;  // requests stay as they are

  std::size_t OpenCount() const { return _open.size(); }
  void WaitForTransfers(Duration limit);  // holds the program up: before it ends, say

  void Dispose() override;

 private:
  friend class WebRequest;
  void Start(WebRequest& request, const Address& address);
  void OnFrame();
  void GiveTurns();
  void Poll();
  bool AwaitTraffic(std::chrono::milliseconds limit);
  void CloseEnded();

  void* _connections = nullptr;               // libcurl's multi handle, made for the first request
  std::map<std::string, HostTraffic> _hosts;  // by their origin
  std::vector<Shared<WebRequest>> _open;
  bool _isPolling = false;
};

}  // namespace Host
