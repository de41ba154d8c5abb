#include "sample/platform/Listener.h"

#include <httplib.h>

#include <system_error>

namespace Sample {
namespace {

const std::string Loopback = "127.0.0.1";

void AllowRebinding(int socket) {
  const int yes = 1;
  setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
}

void Respond(const Listener::Handler& handler, const httplib::Request& in, std::string_view form,
             httplib::Response& out) {
  Request request;
  request.Method = in.method;
  request.Path = in.path;
  for (auto [name, value] : std::vector<std::pair<std::string, std::string>>(in.headers.begin(), in.headers.end())) {
    std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
    request.Headers[name] = value;
  }
  request.ReadForm(form);
  const Reply reply = handler(std::move(request));
  // Left alone, the library chooses between 200 and, for a range of a video, 206.
  if (reply.Status != 200) out.status = reply.Status;
  if (!reply.IsCutOff) return out.set_content(reply.Body, reply.ContentType);
  out.set_content_provider(reply.Body.size(), reply.ContentType, [reply](size_t from, size_t, httplib::DataSink& sink) {
    const size_t half = std::max(reply.Body.size() / 2, from);
    sink.write(reply.Body.data() + from, half - from);
    return false;
  });
}

}  // namespace

Listener::Listener() : _reservation(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  AllowRebinding(_reservation);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof address;
  auto* generic = reinterpret_cast<sockaddr*>(&address);
  if (bind(_reservation, generic, size) != 0 || getsockname(_reservation, generic, &size) != 0) {
    const int error = errno;
    close(_reservation);
    throw std::system_error(error, std::generic_category(), "No free port");
  }
  _port = ntohs(address.sin_port);
}

Listener::~Listener() {
  Stop();
  close(_reservation);
}

std::string Listener::Address() const { return "http://" + Loopback + ":" + std::to_string(_port); }

void Listener::Start(Handler handler) {
  if (_server) return;
  auto server = std::make_unique<httplib::Server>();
  server->set_tcp_nodelay(true);        // Otherwise most requests stall for 41 ms.
  server->set_keep_alive_max_count(1);  // An idle connection would hold up Stop.
  server->set_keep_alive_timeout(30);   // On a busy machine seconds can pass between connecting and asking.
  server->Get(".*", [handler](const httplib::Request& in, httplib::Response& out) { Respond(handler, in, "", out); });
  // The library's own form reader loses the order of fields and refuses forms above 8 KiB, as end reports are.
  server->Post(".*", [handler](const httplib::Request& in, httplib::Response& out, const httplib::ContentReader& read) {
    std::string form;
    const bool complete = !in.is_multipart_form_data() && read([&](const char* bytes, size_t size) {
      form.append(bytes, size);
      return true;
    });
    if (complete) {
      Respond(handler, in, form, out);
    } else {
      out.status = 400;
    }
  });

  int listening = -1;
  server->set_socket_options([&listening](int socket) {
    AllowRebinding(socket);
    listening = socket;
  });
  if (!server->bind_to_port(Loopback, _port)) throw std::runtime_error("Cannot listen at " + Address());
  // Listening again widens the library's queue of five, beyond which a burst of events would wait for a second.
  listen(listening, SOMAXCONN);

  _server = std::move(server);
  _thread = std::thread(&httplib::Server::listen_after_bind, _server.get());
  while (!_server->is_running()) std::this_thread::yield();
}

void Listener::Stop() {
  if (!_server) return;
  _server->stop();
  _thread.join();
  _server.reset();
}

}  // namespace Sample
