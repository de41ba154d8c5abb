#pragma once
#include <string>
#include <vector>

#include "app/config/PlayerPrefKeys.h"

namespace Ombrel::DevTools {

// Marks in the preferences which legacy activities of the node map are to be tested, and whether a test is on. The
// legacy `GameFeatureHandler` can read the marks.
class ReadingCIDTestorToolGlobals {
  using Keys = KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

 public:
  static constexpr auto PlayerPrefPrefix = Keys::PlayerPrefPrefix;
  static constexpr auto PlayerPrefActiveName = Keys::PlayerPrefActiveName;
  static constexpr auto PlayerPrefList = Keys::PlayerPrefList;
  static const std::vector<std::string> BannedCIDs;  // those of the next list that the tool can't run
  static const std::vector<std::string> CidsFromNodeMap;

  static void SetupPlayerPrefs();
  static void ClearPlayerPrefs();
};

}  // namespace Ombrel::DevTools
