#pragma once
#include "legacy/web/activities/IReadingActivityService.h"
#include "legacy/web/api/Attempts.h"
#include "legacy/web/session/SessionServiceBase.h"

namespace Ombrel::Keldra::Reading {

// The reading app's session client, for the "member_" endpoints. It sends a failed call again and reports every
// failure but the last. Its `UserUuid` is not the member's: it is drawn anew at each login.
class ReadingSessionService final : public SessionServices::SessionServiceBase {
 public:
  using Login = Host::Shared<SessionServices::IAccountLoginResponse>;
  using Resumed = Host::Shared<SessionServices::IResumeSessionResponse>;
  static void Describe(Host::Description<ReadingSessionService>& d);

  IPromise<Login> StartSession(Host::Shared<SessionServices::IAccountLoginRequest> request) override;
  void StartWithLoginToken(const std::string& token);
  IPromise<Resumed> ResumeSession(Host::Shared<SessionServices::IResumeSessionRequest> request) override;
  IPromise<> EndSession(Host::Shared<SessionServices::IEndSessionRequest> request) override;
  IPromise<> ValidatePassword(
      Host::Shared<SessionServices::IAccountValidatePasswordRequest> request) override;  // throws

 private:
  struct Operation {
    std::string EndpointKey, RetryPrefix;
    std::vector<Host::Shared<Host::Object>> Arguments;
    bool CanBeCancelled = true;
  };

  template <class Payload, class F>
  void Send(Operation operation, IPromise<> result, F onAnswer);
  void ComplainOf(const std::string& message) override {
    Report(Activities::Payloads::ErrorSeverity::CRITICAL, message);
  }
  void Report(Activities::Payloads::ErrorSeverity severity, const std::string& message);

  Host::Injected<Activities::IReadingActivityService> _activityService;
  Host::Injected<IApiRetryRequestHelper> _apiRetryHelper;
  Host::Shared<Attempts> _attempts = Host::Make<Attempts>();  // of all three operations
};

}  // namespace Ombrel::Keldra::Reading
