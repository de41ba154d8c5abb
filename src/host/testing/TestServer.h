#pragma once
#include <condition_variable>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "host/core/Files.h"
#include "host/web/WebForm.h"
#include "host/web/WebHeaders.h"

namespace httplib {
class Server;
struct Response;
}  // namespace httplib

namespace Host::Testing {

// A small real web server on the loopback address. It answers any method with what it was told to serve
// at that path, else with 404, and remembers what it was asked.
class TestServer {
 public:
  enum class Fault {
    None,
    Silence,  // no answer until `Release`
    Stall,    // half of the body, and the rest after `Release`
    CutOff,   // half of the body, then the connection closes
    Trickle,  // 50 bytes a second
  };
  struct Reply {
    std::string Body;
    int Status = 200;
    std::map<std::string, std::string> Headers;
    TestServer::Fault Fault = Fault::None;
  };
  struct Request {
    std::string Method;
    std::string Path;    // unescaped, without the query
    std::string Target;  // path and query as they were sent
    WebHeaders Headers;
    std::string Body;  // empty for a multipart form
    WebForm Form;
  };

  TestServer();
  ~TestServer();

  std::string Url(std::string_view path = "") const;  // "http://127.0.0.1:40123" and the path
  // Both give the address of what they serve. Paths begin with a slash; a folder's doesn't end with one.
  std::string Serve(const std::string& path, Reply reply);
  std::string ServeFolder(const std::string& path, Files::Path folder);

  std::vector<Request> Requests() const;
  void Release();  // ends silences and stalls, later ones too
  void Stop();     // connections are refused from now on

 private:
  void Route();
  void Answer(Request request, httplib::Response& response);
  Reply ReplyTo(const std::string& path) const;
  void AwaitRelease();

  std::unique_ptr<httplib::Server> _server;
  int _port = 0;
  std::thread _thread;

  mutable std::mutex _mutex;  // guards all that follows
  std::map<std::string, Reply> _replies;
  std::map<std::string, Files::Path> _folders;
  std::vector<Request> _requests;
  bool _isReleased = false;
  std::condition_variable _released;
};

}  // namespace Host::Testing
