#pragma once
#include <string>

#include "app/session/UserSession.h"
#include "shell/signin/LoginPayload.h"

namespace Ombrel::Shell {

// The session that a sign-in reply describes. A teacher's has the default classroom selected.
Host::Shared<UserSession> MapLoginPayloadToUserInfo(const LoginPayload& loginPayload, bool isSSOLogin);

// The session of one child of a home school, named after it and with it selected.
Host::Shared<UserSession> MapHomeschoolLoginPayloadToUserInfo(const LoginPayload& loginPayload,
                                                              const std::string& profileName,
                                                              const std::string& profileId);

}  // namespace Ombrel::Shell
