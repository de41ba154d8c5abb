#pragma once
#include <string>

#include "host/core/Object.h"

namespace Ombrel::SessionServices {

// What the legacy API knows a session by.
struct Token {
  std::string Value;
};

// Keeps the session token from one run to the next, among the host's secrets. One that an older version left in
// the plain preferences moves there when it is first looked for.
class PreferencesTokenCache final : public Host::Object {
 public:
  void Store(const Token& token);
  Token Get();  // empty if there is none
  void Remove();
  bool HasToken();  // an empty one counts

  void SetIsAuthenticationToken(bool isAuthenticationToken);  // it is that of somebody who has signed in
  bool HasAuthenticatedToken();
};

using IToken = Token;
using ITokenCache = PreferencesTokenCache;

}  // namespace Ombrel::SessionServices
