#pragma once
#include <string>
#include <vector>

#include "host/core/Event.h"
#include "host/frame/Facility.h"

namespace Host {

// The links with which web pages open the app. The system starts the program anew for each, and for each tap on its
// icon. So a program that is started first calls the one that is running, through a socket. Only over the same data
// folder and on the same display: on another one of this account plays another child.
class DeepLinks final : public Facility {
 public:
  DeepLinks();

  std::string LaunchAddress;     // the program sets it; empty after an ordinary start
  Event<> Called;                // by a second start, with or without a link
  Event<std::string> Activated;  // for links while it runs, at the beginning of a frame

  void Receive(std::string link) { _arrived.push_back(std::move(link)); }

  static bool HandOver(const std::string& link);  // or just a call; false if no program is running
  bool Listen();     // from now on this is the running program, unless another one is: then false
  void TakeCalls();  // each frame does; in the background, where there is none, the window

  void Dispose() override;

 private:
  void Deliver();

  std::vector<std::string> _arrived;
  int _socket = -1;
};

}  // namespace Host
