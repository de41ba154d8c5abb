#pragma once

namespace Ombrel::KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data {

// The names under which the app stores values on the device.
struct PlayerPrefKeys {
  // What the developer tools have chosen.
  static constexpr auto ServerURL = "server_url";
  static constexpr auto ContentURL = "content_url";
  static constexpr auto LegacyContentURL = "legacy_content_url";

  // Fields of the client information.
  static constexpr auto Application = "application";
  static constexpr auto Version = "version";
  static constexpr auto Platform = "platform";
  static constexpr auto Locale = "locale";

  // The saved session. Its token is a secret.
  static constexpr auto USER_TOKEN_PLAYERPREF = "user_token";
  static constexpr auto USERNAME_PLAYERPREF = "username";
  static constexpr auto NAME_PLAYERPREF = "teacher_name";
  static constexpr auto USER_EMAIL_PLAYERPREF = "user_email";
  static constexpr auto PROVIDER = "provider";

  // The legacy web clients' token, a secret too, and whether it is one of authentication.
  static constexpr auto PrefsKey = "token";
  static constexpr auto AuthPrefsKey = "token_is_auth";

  // The legacy reward bar. The user's id is appended to each.
  static constexpr auto PlayerPrefNameLastRewardTime = "LUMHubProgressBarTime";
  static constexpr auto PlayerPrefNamePercent = "LUMHubProgressBarPercent";
  static constexpr auto PlayerPrefNameAddPercent = "LUMHubProgressBarAddPercent";
  static constexpr auto PlayerPrefNameGotReward = "LUMHubProgressBarGotReward";
  static constexpr auto PlayerPrefNameHasSeenTutorial = "LUMHubProgressBarHasSeenTutorial";

  // The tool that tests activities by their id.
  static constexpr auto PlayerPrefPrefix = "CIDTestingToolPlayerPref_";
  static constexpr auto PlayerPrefActiveName = "CIDTestingToolPlayerPref_Active";
  static constexpr auto PlayerPrefList = "CIDTestingToolPlayerPref_List";
};

}  // namespace Ombrel::KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data
