#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "host/core/Duration.h"
#include "host/core/Files.h"
#include "host/core/Object.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"
#include "host/web/WebForm.h"
#include "host/web/WebHeaders.h"

namespace Host {

class Transfer;

enum class WebResult {
  Open,  // not sent, or under way
  Success,
  ConnectionError,      // no answer or not a whole one: refused, cut off, timed out, aborted
  ProtocolError,        // the server answered with a status of 400 or more
  DataProcessingError,  // the body is too big, can't be stored, or was refused by its receiver
};

// How `WebRequest::Fetch` fails.
struct WebException : Exception {
  WebException(const std::string& message, WebResult result, int status)
      : Exception(message), Result(result), Status(status) {}
  WebResult Result;
  int Status;
};

// One HTTP request and, once it is done, its reply. Set it up, then either send it and ask once a frame,
// or await it:
//
//   auto request = WebRequest::Get(url);
//   co_await request->Fetch(token);
//   Use(request->Body());
//
// It speaks http and https only, also where it is redirected, and goes on although nobody holds it.
class WebRequest final : public Object {
 public:
  using Receiver = std::function<void(std::string_view bytes)>;  // throws to refuse them
  static constexpr std::string_view TimeoutText = "Request timeout";

  static Shared<WebRequest> Get(std::string url);
  static Shared<WebRequest> Head(std::string url);
  static Shared<WebRequest> Post(std::string url, WebForm form);
  static Shared<WebRequest> Download(std::string url, Files::Path file);  // a GET with `SaveTo`

  WebRequest(std::string method, std::string url);
  ~WebRequest() override;

  void SetHeader(std::string name, std::string value);  // a line break in either is an ArgumentException
  void SetForm(WebForm form) { _form = std::move(form); }
  void SetUpload(std::string bytes, std::string contentType);
  void SetTimeout(Duration limit) { _timeout = limit; }           // for the whole request; 0 is none
  void SetPatience(Duration silence) { _patience = silence; }     // in place of that of `Web`
  void SetSizeLimit(std::uint64_t bytes) { _sizeLimit = bytes; }  // in place of the one of `Web`
  // The body of a successful reply goes there instead of into `Body`. The file is replaced only by a whole one.
  void SaveTo(Files::Path file) { _file = std::move(file); }
  void StreamTo(Receiver receiver) { _receiver = std::move(receiver); }
  void BeReport() { _isReport = true; }  // nobody waits for its answer: reports go one after the other

  void Send();   // once; with an unusable address or file it is done at once
  void Abort();  // ends it with a connection error, unless it is done
  // Sends it and waits for its success; anything else is a WebException. Cancelling aborts it.
  Task<> Fetch(CancelToken token = {});
  WebException Failure() const;  // names the address, without its query and whatever signs in

  const std::string& Method() const { return _method; }
  const std::string& Url() const { return _url; }
  bool IsDownload() const { return _method == "GET" || _method == "HEAD"; }  // and can be sent twice without harm
  bool IsReport() const { return _isReport; }
  const WebForm& Form() const { return _form; }

  bool IsDone() const { return _result != WebResult::Open; }
  float Progress() const;  // 0 to 1; 1 when it is done

  WebResult Result() const { return _result; }
  bool Succeeded() const { return _result == WebResult::Success; }
  bool TimedOut() const { return _errorText == TimeoutText; }
  const std::string& ErrorText() const { return _errorText; }
  int Status() const { return _status; }  // 0 without an answer
  const WebHeaders& Headers() const { return _headers; }
  const std::string& Body() const { return _body; }  // of error replies too; empty if it did not come whole

 private:
  friend class Transfer;
  friend class Web;
  void End(WebResult result, std::string errorText);

  std::string _method, _url;
  WebHeaders _requestHeaders;
  WebForm _form;
  std::string _upload;
  Duration _timeout{};
  std::optional<Duration> _patience;
  std::optional<std::uint64_t> _sizeLimit;
  Files::Path _file;
  Receiver _receiver;
  bool _isReport = false;

  std::unique_ptr<Transfer> _transfer;  // while it is under way

  WebResult _result = WebResult::Open;
  std::string _errorText;
  int _status = 0;
  WebHeaders _headers;
  std::string _body;
  std::uint64_t _receivedBytes = 0;  // of the body, unpacked
  float _progress = 0;
};

}  // namespace Host
