/*
 * Carries what the session services send and receive. A service passes a request object on as the
 * argument of an API call, and the answer comes back as the payload of an envelope. Requests whose
 * values must be given take them in the constructor; the two with an optional value start out
 * empty. The aliases at the end let one class serve several answers, so a field added for login
 * also appears in registration.
 */
#pragma once
#include <optional>
#include <string>

#include "host/types/Description.h"

namespace Ombrel::SessionServices {

// Signs a member in.
class AccountLoginRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<AccountLoginRequest>& d);
  AccountLoginRequest(std::string username, std::string password, std::string platform)
      : Username(std::move(username)), Password(std::move(password)), Platform(std::move(platform)) {}

  std::string Username;
  std::string Password;
  std::string Platform;
};

// Opens an account.
class AccountRegistrationRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<AccountRegistrationRequest>& d);
  AccountRegistrationRequest(std::string username, std::string password, std::string emailAddress, std::string platform)
      : Username(std::move(username)),
        Password(std::move(password)),
        EmailAddress(std::move(emailAddress)),
        Platform(std::move(platform)) {}

  std::string Username;
  std::string Password;
  std::string EmailAddress;
  std::string Platform;
};

// Asks whether this is the member's password.
class AccountValidatePasswordRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<AccountValidatePasswordRequest>& d);
  explicit AccountValidatePasswordRequest(std::string password) : Password(std::move(password)) {}

  std::string Password;
};

// Signs the member out.
class EndSessionRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<EndSessionRequest>& d);

  // Stays unset unless the caller fills it in. The whole request may also be null when a session
  // is ended.
  std::optional<std::string> Reason;
};

// Takes up the session of the stored token.
class ResumeSessionRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<ResumeSessionRequest>& d);

  std::optional<std::string> ResumeType;
};

// Who has signed in, or has registered.
class AccountLoginResponse final : public Host::Object {
 public:
  static void Describe(Host::Description<AccountLoginResponse>& d);

  // SessionService reports this as the user's id, while ReadingSessionService draws a random one
  // instead.
  std::string UserUuid;
  // ReadingSessionService stores this token and fails the login if it is empty. SessionService
  // ignores it and takes the envelope's.
  std::string Token;
  std::string UserAccountType;
};

// Whose session it is.
class AccountInfo final : public Host::Object {
 public:
  static void Describe(Host::Description<AccountInfo>& d);

  std::string UserUuid;
  std::string UserAccountType;
};

using AccountRegistrationResponse = AccountLoginResponse;
using ResumeSessionResponse = AccountInfo;

using IAccountRegistrationResponse = AccountRegistrationResponse;
using IResumeSessionResponse = ResumeSessionResponse;
using IAccountLoginRequest = AccountLoginRequest;
using IAccountRegistrationRequest = AccountRegistrationRequest;
using IAccountValidatePasswordRequest = AccountValidatePasswordRequest;
using IEndSessionRequest = EndSessionRequest;
using IResumeSessionRequest = ResumeSessionRequest;
using IAccountLoginResponse = AccountLoginResponse;
using IAccountInfo = AccountInfo;

}  // namespace Ombrel::SessionServices
