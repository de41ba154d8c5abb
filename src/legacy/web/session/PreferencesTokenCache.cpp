/*
 * Keeps the token among the secrets and the sign-in flag in the plain preferences. Each access to
 * the token first moves over one left in the preferences.
 */
#include "legacy/web/session/PreferencesTokenCache.h"

#include "app/config/PlayerPrefKeys.h"
#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"

using namespace Host;

namespace Ombrel::SessionServices {

using Keys = KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;
static constexpr auto TokenKey = Keys::PrefsKey, IsAuthKey = Keys::AuthPrefsKey;

static Secrets& SecretsWithPlainToken() {
  auto& plain = The<Preferences>();
  if (plain.Has(TokenKey)) {
    // A token already among the secrets wins over the plain one, which is deleted either way.
    if (!The<Secrets>().Has(TokenKey)) The<Secrets>().SetText(TokenKey, plain.Text(TokenKey));
    plain.Delete(TokenKey);
  }
  return The<Secrets>();
}

void PreferencesTokenCache::Store(const Token& token) { SecretsWithPlainToken().SetText(TokenKey, token.Value); }

Token PreferencesTokenCache::Get() { return {SecretsWithPlainToken().Text(TokenKey)}; }

// Moving first matters here too: a plain token left behind would return at the next look.
void PreferencesTokenCache::Remove() { SecretsWithPlainToken().Delete(TokenKey); }

bool PreferencesTokenCache::HasToken() { return SecretsWithPlainToken().Has(TokenKey); }

void PreferencesTokenCache::SetIsAuthenticationToken(bool isAuthenticationToken) {
  The<Preferences>().SetText(IsAuthKey, isAuthenticationToken ? "True" : "False");
}

bool PreferencesTokenCache::HasAuthenticatedToken() {
  // Remove leaves the flag alone, so "True" may outlast its token and both are asked for.
  return HasToken() && The<Preferences>().Text(IsAuthKey) == "True";
}

}  // namespace Ombrel::SessionServices
