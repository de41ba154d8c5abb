/*
 * Declares the events for a member's login, a user's authentication and a user's completed login,
 * as plain structs with an EventType and a Describe.
 */
#pragma once
#include "backend/analytics/IEvent.h"

// Signing in.
namespace Ombrel::Core::Analytics::Events::Keldra::Application {

struct MemberLoginEvent {
  static constexpr std::string_view EventType = "member.login";
  static void Describe(Host::Description<MemberLoginEvent>& d);

  Text Id, LoginType, CredentialType;
  // Starts as false, so a success has to be set explicitly or the event reports a failure.
  bool LoginSuccess = false;
};

struct UserAuthenticateEvent {
  static constexpr std::string_view EventType = "user.authenticate";
  static void Describe(Host::Description<UserAuthenticateEvent>& d);

  Text Id;
  int Index = 0;
  bool LoginSuccess = false;
};

// Has no success flag, unlike the two events above.
struct UserLoggedInEvent {
  static constexpr std::string_view EventType = "user.login";
  static void Describe(Host::Description<UserLoggedInEvent>& d);

  Text Id, Source;
};

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Application
