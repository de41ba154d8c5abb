#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/tasks/Task.h"

namespace Ombrel::Shell {

// How a sign-in request went. An answer that makes no session fails the task.
struct LoginResponse {
  static constexpr auto NoAnswerText = "Can't reach Lumora. Check the network.";

  std::string ErrorMessage;
  bool Succeeded = false;
  bool IsUnanswered = false;  // no answer came from the platform itself, so the password may be right
};

// Signs in and checks credentials, and is the one place where a sign-in and a sign-out are announced.
// Each announcement has one handler: a second replaces the first.
class ILoginService {
 public:
  virtual ~ILoginService() = default;

  virtual void OnLoginSuccess(Host::Callback<> onLoginSuccess) = 0;
  virtual void TriggerLoginSuccess() = 0;
  virtual void OnLogoutSuccess(Host::Callback<> onLogoutSuccess) = 0;
  virtual void TriggerLogoutSuccess() = 0;  // later requests no longer carry the account's token

  virtual Host::Task<LoginResponse> LoginWithCredentials(std::string username, std::string password) = 0;
  virtual Host::Task<LoginResponse> VerifyLoginWithCredentials(std::string username,
                                                               std::string password) = 0;  // changes nothing
  virtual Host::Task<LoginResponse> VerifyToken(std::string token) = 0;
  virtual Host::Task<LoginResponse> VerifyHomeschoolToken(std::string token, std::string profileName,
                                                          std::string profileId) = 0;
};

}  // namespace Ombrel::Shell
