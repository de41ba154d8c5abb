#include "host/testing/TestServer.h"

#include <httplib.h>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Host::Testing {

static TestServer::Request HeadOf(const httplib::Request& in) {
  TestServer::Request request{in.method, in.path, in.target};
  for (auto& [name, value] : in.headers) request.Headers.Add(name, value);
  return request;
}

static WebForm ReadMultipart(const httplib::ContentReader& read) {
  std::vector<httplib::MultipartFormData> parts;
  read([&](const httplib::MultipartFormData& part) { return parts.push_back(part), true; },
       [&](const char* bytes, std::size_t size) { return parts.back().content.append(bytes, size), true; });
  WebForm form;
  for (auto& part : parts) {
    if (part.filename.empty())
      form.Add(part.name, part.content);
    else
      form.AddFile(part.name, part.content, part.filename, part.content_type);
  }
  return form;
}

TestServer::TestServer() : _server(std::make_unique<httplib::Server>()) {
  Route();
  _server->set_tcp_nodelay(true);
  _server->set_keep_alive_max_count(1);  // an idle connection would hold up Stop
  _server->set_keep_alive_timeout(5);
  int listening = -1;
  _server->set_socket_options([&listening](int socket) { listening = socket; });
  _port = _server->bind_to_any_port("127.0.0.1");
  if (_port < 0) throw IOException("No free port");
  listen(listening, SOMAXCONN);  // the library's own queue holds five
  _thread = std::thread(&httplib::Server::listen_after_bind, _server.get());
  while (!_server->is_running()) std::this_thread::yield();
}

TestServer::~TestServer() { Stop(); }

void TestServer::Route() {
  auto withBody = [this](const httplib::Request& in, httplib::Response& out, const httplib::ContentReader& read) {
    auto request = HeadOf(in);
    if (in.is_multipart_form_data()) {
      request.Form = ReadMultipart(read);
    } else {
      read([&](const char* bytes, std::size_t size) { return request.Body.append(bytes, size), true; });
      request.Form = WebForm::Decode(request.Body);
    }
    Answer(std::move(request), out);
  };
  const std::string anyPath = "[^]*";
  _server->Get(anyPath, [this](const httplib::Request& in, httplib::Response& out) { Answer(HeadOf(in), out); });
  _server->Post(anyPath, withBody).Put(anyPath, withBody).Patch(anyPath, withBody).Delete(anyPath, withBody);
}

std::string TestServer::Url(std::string_view path) const { return Format("http://127.0.0.1:{0}{1}", _port, path); }

std::string TestServer::Serve(const std::string& path, Reply reply) {
  std::lock_guard lock(_mutex);
  _replies[path] = std::move(reply);
  return Url(path);
}

std::string TestServer::ServeFolder(const std::string& path, Files::Path folder) {
  std::lock_guard lock(_mutex);
  _folders[path + "/"] = std::move(folder);
  return Url(path);
}

std::vector<TestServer::Request> TestServer::Requests() const {
  std::lock_guard lock(_mutex);
  return _requests;
}

void TestServer::Release() {
  std::lock_guard lock(_mutex);
  _isReleased = true;
  _released.notify_all();
}

void TestServer::Stop() {
  if (!_thread.joinable()) return;
  Release();
  _server->stop();
  _thread.join();
}

void TestServer::Answer(Request request, httplib::Response& response) {
  Reply reply;
  {
    std::lock_guard lock(_mutex);
    reply = ReplyTo(request.Path);
    _requests.push_back(std::move(request));
  }
  if (reply.Fault == Fault::Silence) AwaitRelease();
  if (reply.Status != 200) response.status = reply.Status;  // left alone, a range is answered with 206
  for (auto& [name, value] : reply.Headers) response.set_header(name, value);

  const std::string type = "application/octet-stream";
  if (reply.Fault == Fault::None || reply.Fault == Fault::Silence) return response.set_content(reply.Body, type);
  response.set_content_provider(reply.Body.size(), type, [this, reply](std::size_t from, std::size_t, auto& sink) {
    if (reply.Fault == Fault::Trickle) {
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
      return sink.write(reply.Body.data() + from, 1);
    }
    auto half = std::max(reply.Body.size() / 2, from);
    sink.write(reply.Body.data() + from, half - from);
    if (reply.Fault == Fault::CutOff) return false;
    AwaitRelease();
    return sink.write(reply.Body.data() + half, reply.Body.size() - half);
  });
}

TestServer::Reply TestServer::ReplyTo(const std::string& path) const {
  if (auto found = _replies.find(path); found != _replies.end()) return found->second;
  for (auto& [prefix, folder] : _folders) {
    if (!path.starts_with(prefix)) continue;
    if (auto file = folder / path.substr(prefix.size()); Files::Exists(file)) return {Files::Read(file)};
  }
  return {"Not found", 404};
}

void TestServer::AwaitRelease() {
  std::unique_lock lock(_mutex);
  _released.wait(lock, [this] { return _isReleased; });
}

}  // namespace Host::Testing
