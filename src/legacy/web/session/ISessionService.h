#pragma once
#include <functional>
#include <optional>
#include <string>

#include "host/core/Event.h"
#include "legacy/promises/Promise.h"
#include "legacy/web/api/ApiRequest.h"
#include "legacy/web/session/AccountPayloads.h"

namespace Ombrel::SessionServices {

enum class AccountStateChangedEventType { SessionStarted, SessionEnded };

struct AccountStateChangedEventArgs {
  AccountStateChangedEventType SessionEventType;
};

using AccountStateChangedEvent = Host::Event<Host::Ref<Host::Object>, AccountStateChangedEventArgs>;
using AccountStateChangedHandler = AccountStateChangedEvent::Handler;
using LogHandler = std::function<void(std::string_view format, fmt::format_args args)>;

// No token is stored.
struct ContinueSessionException : Host::Exception {
  using Exception::Exception;
};

// A member's session with the legacy API. Its token lies in the token cache, and a middleware signs with it.
class ISessionService {
 public:
  virtual ~ISessionService() = default;

  virtual AccountStateChangedEvent& StateChanged() = 0;
  virtual std::optional<std::string> UserUuid() const = 0;  // from a login of this run until the logout

  // Kept for callers; no service reads them.
  bool ShouldLog = false;
  LogHandler Logger;

  virtual IPromise<Host::Shared<IAccountLoginResponse>> StartSession(Host::Shared<IAccountLoginRequest> request) = 0;
  virtual bool CanContinueSession() = 0;
  virtual IPromise<> ContinueSession() = 0;  // sends nothing
  // The requests of these two may be absent. The session counts as ended before anything is sent.
  virtual IPromise<Host::Shared<IResumeSessionResponse>> ResumeSession(Host::Shared<IResumeSessionRequest> request) = 0;
  virtual IPromise<> EndSession(Host::Shared<IEndSessionRequest> request) = 0;
  virtual IPromise<> ValidatePassword(Host::Shared<IAccountValidatePasswordRequest> request) = 0;

  [[deprecated("Pass a request.")]] auto ResumeSession() { return ResumeSession(nullptr); }
  [[deprecated("Pass a request.")]] auto EndSession() { return EndSession(nullptr); }
  [[deprecated("The sign middleware adds the token.")]] void SignRequest(ApiServices::IApiRequest& request) {}
};

}  // namespace Ombrel::SessionServices
