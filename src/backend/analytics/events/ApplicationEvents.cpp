/*
 * Gives the sign-in events their reported keys. The shared member name Id stands for different
 * things: it is "member_id" in the first event and "user_id" in the other two.
 */
#include "backend/analytics/events/ApplicationEvents.h"

namespace Ombrel::Core::Analytics::Events::Keldra::Application {

void MemberLoginEvent::Describe(Host::Description<MemberLoginEvent>& d) {
  d.Field("member_id", &MemberLoginEvent::Id)
      .Field("login_type", &MemberLoginEvent::LoginType)
      .Field("credential_type", &MemberLoginEvent::CredentialType)
      .Field("success", &MemberLoginEvent::LoginSuccess);
}

// The key for Index is "password_selected", so it carries the number of the choice made.
void UserAuthenticateEvent::Describe(Host::Description<UserAuthenticateEvent>& d) {
  d.Field("user_id", &UserAuthenticateEvent::Id)
      .Field("password_selected", &UserAuthenticateEvent::Index)
      .Field("success", &UserAuthenticateEvent::LoginSuccess);
}

void UserLoggedInEvent::Describe(Host::Description<UserLoggedInEvent>& d) {
  d.Field("user_id", &UserLoggedInEvent::Id).Field("source", &UserLoggedInEvent::Source);
}

}  // namespace Ombrel::Core::Analytics::Events::Keldra::Application
