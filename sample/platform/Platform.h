#pragma once

#include <condition_variable>
#include <mutex>
#include <string>
#include <vector>

#include "sample/platform/ContentNetwork.h"
#include "sample/platform/Listener.h"
#include "sample/platform/Mishap.h"
#include "sample/platform/Options.h"
#include "sample/platform/WebApi.h"

namespace Sample {

// The learning platform and its content network on this machine, for development and tests. It serves from its
// construction on, on threads of its own. Start and Stop belong to its owner's thread, the rest to any.
class Platform {
 public:
  static constexpr std::string_view RootDocumentPath = "/root.json";
  static constexpr std::string_view ContentPath = "/content";

  explicit Platform(Options options = {});
  ~Platform();

  // The web API's base address, such as "http://127.0.0.1:40123".
  std::string ServerUrl() const { return _listener.Address(); }
  // The address of the root document, which names ContentRoot.
  std::string ContentUrl() const { return ServerUrl().append(RootDocumentPath); }
  // The address under which the content folders appear.
  std::string ContentRoot() const { return ServerUrl().append(ContentPath); }

  // Refuses connections until Start, which serves again at the same address and has forgotten nothing.
  void Stop();
  void Start();

  // "none", "soft" or "hard".
  void SetKillSwitch(std::string mode);

  // From now on the hub gets only these lessons or activities; with none, all.
  void Offer(const std::vector<std::string>& names);

  // Of several mishaps that strike one request the delays add up, and the newest reply is sent. A request whose
  // reply is replaced changes nothing on the platform.
  void Suffer(Mishap mishap);
  // Ends all mishaps, and lets delayed replies go at once.
  void Recover();

  // The requests so far whose path begins like this, in order of arrival, those with a delayed reply among them.
  std::vector<Request> Requests(std::string_view pathPrefix = "") const;
  void ForgetRequests();

 private:
  Reply Handle(Request request);
  Reply Answer(const Request& request);
  void Record(Request request);

  Listener _listener;
  std::ostream* _log;
  ContentNetwork _content;

  mutable std::mutex _mutex;  // guards all that follows
  WebApi _api;
  std::vector<Mishap> _mishaps;
  std::vector<Request> _requests;
  bool _stopped = true;
  int _recoveries = 0;
  std::condition_variable _delaysEnded;
};

}  // namespace Sample
