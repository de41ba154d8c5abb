#pragma once
#include "legacy/web/session/SessionServiceBase.h"

namespace Ombrel::SessionServices {

// The plain session client: each call is sent once, to the "user_" endpoints.
class SessionService final : public SessionServiceBase {
 public:
  static void Describe(Host::Description<SessionService>& d);

  IPromise<Host::Shared<IAccountLoginResponse>> StartSession(Host::Shared<IAccountLoginRequest> request) override;
  IPromise<Host::Shared<IResumeSessionResponse>> ResumeSession(Host::Shared<IResumeSessionRequest> request) override;
  IPromise<> EndSession(Host::Shared<IEndSessionRequest> request) override;
  IPromise<> ValidatePassword(Host::Shared<IAccountValidatePasswordRequest> request) override;
};

}  // namespace Ombrel::SessionServices
