#pragma once
#include <string>
#include <vector>

#include "host/core/Event.h"
#include "host/frame/Facility.h"

namespace Host {

// The links with which web pages open the app. The system starts the program anew for each, and for each tap on its
// icon. So a program that is started first calls the one that is running, through a socket in the data folder.
class DeepLinks final : public Facility {
 public:
  DeepLinks();

  std::string LaunchAddress;     // the program sets it; empty after an ordinary start
  Event<> Called;                // by a second start, with or without a link
  Event<std::string> Activated;  // for links while it runs, at the beginning of a frame

  void Receive(std::string link) { _arrived.push_back(std::move(link)); }

  static bool HandOver(const std::string& link);  // or just a call; true if a running program has taken it
  void Listen();                                  // from now on this is the running program
  void TakeCalls();                               // each frame does; in the background, where there is none, the window

  void Dispose() override;

 private:
  void Deliver();

  std::vector<std::string> _arrived;
  int _socket = -1;
};

}  // namespace Host
