#pragma once
#include <curl/curl.h>

#include <chrono>
#include <memory>
#include <optional>

#include "host/web/Address.h"
#include "host/web/Web.h"
#include "host/web/WebRequest.h"

namespace Host {

// A request from its sending to its end: libcurl's side of it. It fills in the reply as that arrives.
class Transfer {
 public:
  Transfer(WebRequest& request, const Address& address, const WebLimits& limits, HostTraffic& host);
  ~Transfer();
  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  static Transfer& Of(CURL* handle);
  bool HasBegun() const { return _connections; }
  const HostTraffic& Host() const { return _host; }
  void Begin(CURLM* connections);
  void Finish(CURLcode code);
  void EndIfSilent();  // asked at each poll

 private:
  using Clock = std::chrono::steady_clock;

  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(_handle.get(), option, value);
  }
  void SetRoute(const Address& address);
  void SetEndOfConnection();
  void SetUpload();
  void SetMultipartUpload();
  void SetHeaders();
  void SetCallbacks();

  template <void (Transfer::*Take)(std::string_view)>
  static std::size_t Receive(char* bytes, std::size_t, std::size_t size, void* self);
  void NoteTraffic(curl_off_t bytes);
  static int NoteProgress(void* self, curl_off_t announced, curl_off_t arrived, curl_off_t, curl_off_t sent);
  void TakeHeader(std::string_view line);
  void TakeBody(std::string_view bytes);
  bool IsErrorReply() const;

  WebRequest& _request;
  WebLimits _limits;
  HostTraffic& _host;
  HostTraffic::Lane& _lane;       // there, of its kind
  CURLM* _connections = nullptr;  // once it has begun
  std::optional<Files::Draft> _draft;
  std::string _statusLine;
  curl_off_t _movedBytes = 0;            // in both directions, as they travel: packed
  Duration _patience = _limits.Silence;  // used up by time, won back by traffic
  Clock::time_point _lastPoll = Clock::now();

  std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> _headers{nullptr, curl_slist_free_all};
  std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> _handle{curl_easy_init(), curl_easy_cleanup};
  std::unique_ptr<curl_mime, decltype(&curl_mime_free)> _parts{nullptr, curl_mime_free};
};

}  // namespace Host
