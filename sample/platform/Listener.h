#pragma once

#include <functional>
#include <memory>
#include <string>
#include <thread>

#include "sample/platform/Reply.h"
#include "sample/platform/Request.h"

namespace httplib {
class Server;
}

namespace Sample {

// Speaks HTTP on a free port of the loopback address. The port stays its own while it is stopped.
class Listener {
 public:
  // Called on several threads at once.
  using Handler = std::function<Reply(Request)>;

  Listener();
  ~Listener();

  std::string Address() const;

  // Returns once requests are accepted. Does nothing if they are already.
  void Start(Handler handler);

  // Returns once the requests under way are answered; new connections are refused.
  void Stop();

 private:
  int _reservation;  // a socket that is bound to the port and never listens
  int _port = 0;
  std::unique_ptr<httplib::Server> _server;
  std::thread _thread;
};

}  // namespace Sample
