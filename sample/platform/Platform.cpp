/*
 * Answers the requests that the listener hands to Handle: the mishaps that strike are gathered,
 * Answer chooses between web API, root document and content folders, and Record logs and stores
 * the request before any delay. One mutex guards this work, and waiting out a delay releases it,
 * so a slow reply does not block the others.
 */
#include "sample/platform/Platform.h"

#include <algorithm>
#include <iterator>

namespace Sample {

Platform::Platform(Options options)
    : _log(options.Log), _content(options.ContentFolders), _api(options, ServerUrl(), ContentRoot()) {
  Start();
}

// The members declared after _listener are destroyed before it, so serving has to end first.
Platform::~Platform() { Stop(); }

void Platform::Stop() {
  {
    std::scoped_lock lock(_mutex);
    _stopped = true;
  }
  // Delayed replies are woken before the listener stops, and the lock is already free, since each
  // needs it again to finish.
  _delaysEnded.notify_all();
  _listener.Stop();
}

void Platform::Start() {
  {
    std::scoped_lock lock(_mutex);
    _stopped = false;
  }
  _listener.Start([this](Request request) { return Handle(std::move(request)); });
}

void Platform::SetKillSwitch(std::string mode) {
  std::scoped_lock lock(_mutex);
  _api.SetKillSwitch(std::move(mode));
}

void Platform::Offer(const std::vector<std::string>& names) {
  std::scoped_lock lock(_mutex);
  _api.Offer(names);
}

void Platform::Suffer(Mishap mishap) {
  std::scoped_lock lock(_mutex);
  _mishaps.push_back(std::move(mishap));
}

void Platform::Recover() {
  std::scoped_lock lock(_mutex);
  _mishaps.clear();
  ++_recoveries;
  _delaysEnded.notify_all();
}

std::vector<Request> Platform::Requests(std::string_view pathPrefix) const {
  std::scoped_lock lock(_mutex);
  std::vector<Request> found;
  std::ranges::copy_if(_requests, std::back_inserter(found),
                       [&](const Request& request) { return request.Path.starts_with(pathPrefix); });
  return found;
}

void Platform::ForgetRequests() {
  std::scoped_lock lock(_mutex);
  _requests.clear();
}

Reply Platform::Handle(Request request) {
  std::unique_lock lock(_mutex);
  std::chrono::milliseconds delay{0};
  std::optional<Reply> substitute;
  bool isCutOff = false;
  for (Mishap& mishap : _mishaps) {
    if (!mishap.Strikes(request.Path)) continue;
    delay += mishap.Delay();
    if (mishap.Substitute()) substitute = mishap.Substitute();
    isCutOff |= mishap.CutsOff();
  }

  // With a substitute, Answer is not called, so a replaced request leaves no trace in the web API.
  Reply reply = substitute ? *substitute : Answer(request);
  reply.IsCutOff |= isCutOff;
  request.Status = reply.Status;
  Record(std::move(request));

  if (delay.count() > 0) {
    // Comparing counts instead of a flag lets a request delayed after Recover wait its full time,
    // while those from before it go.
    _delaysEnded.wait_for(lock, delay, [this, before = _recoveries] { return _stopped || _recoveries != before; });
  }
  return reply;
}

Reply Platform::Answer(const Request& request) {
  if (request.Method == "POST") return _api.Answer(request);
  if (request.Path == RootDocumentPath) return Reply::Success(_api.Resources());
  const std::string content = std::string(ContentPath) + "/";
  if (request.Path.starts_with(content)) return _content.Serve(request.Path.substr(content.size()));
  return Reply::Failure(404, "No such file");
}

void Platform::Record(Request request) {
  if (_log) {
    std::string line = request.Method + " " + request.Path + " " + std::to_string(request.Status);
    // A line break in a path becomes '?', so each request stays one line.
    std::ranges::replace_if(line, [](unsigned char letter) { return std::iscntrl(letter); }, '?');
    *_log << line + "\n" << std::flush;
  }
  _requests.push_back(std::move(request));
}

}  // namespace Sample
