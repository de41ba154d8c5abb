/*
 * Binds the members of the session payloads to the names they are described by. Each name is a
 * string of its own, so renaming a member does not change it, and a member without a Field call
 * stays out of the description.
 */
#include "legacy/web/session/AccountPayloads.h"

using namespace Host;

namespace Ombrel::SessionServices {

void AccountLoginRequest::Describe(Description<AccountLoginRequest>& d) {
  d.Field("Username", &AccountLoginRequest::Username)
      .Field("Password", &AccountLoginRequest::Password)
      .Field("Platform", &AccountLoginRequest::Platform);
}

void AccountRegistrationRequest::Describe(Description<AccountRegistrationRequest>& d) {
  d.Field("Username", &AccountRegistrationRequest::Username)
      .Field("Password", &AccountRegistrationRequest::Password)
      .Field("EmailAddress", &AccountRegistrationRequest::EmailAddress)
      .Field("Platform", &AccountRegistrationRequest::Platform);
}

void AccountValidatePasswordRequest::Describe(Description<AccountValidatePasswordRequest>& d) {
  d.Field("Password", &AccountValidatePasswordRequest::Password);
}

void EndSessionRequest::Describe(Description<EndSessionRequest>& d) { d.Field("Reason", &EndSessionRequest::Reason); }

void ResumeSessionRequest::Describe(Description<ResumeSessionRequest>& d) {
  d.Field("ResumeType", &ResumeSessionRequest::ResumeType);
}

// Describes the registration response too, which is an alias of this class.
void AccountLoginResponse::Describe(Description<AccountLoginResponse>& d) {
  d.Field("UserUuid", &AccountLoginResponse::UserUuid)
      .Field("Token", &AccountLoginResponse::Token)
      .Field("UserAccountType", &AccountLoginResponse::UserAccountType);
}

// Serves as the answer to a resumed session as well. It has no token, so resuming takes none from
// the payload.
void AccountInfo::Describe(Description<AccountInfo>& d) {
  d.Field("UserUuid", &AccountInfo::UserUuid).Field("UserAccountType", &AccountInfo::UserAccountType);
}

}  // namespace Ombrel::SessionServices
