#include "dev-tools/cid-testor/ReadingCIDTestorToolGlobals.h"

#include <fmt/ranges.h>

#include "host/storage/Preferences.h"

namespace Ombrel::DevTools {

using namespace Host;

// Each run is its first and its last id.
static std::vector<std::string> IdsOf(std::initializer_list<std::pair<int, int>> runs) {
  std::vector<std::string> ids;
  for (auto [first, last] : runs)
    for (int id = first; id <= last; ++id) ids.push_back(std::to_string(id));
  return ids;
}

const std::vector<std::string> ReadingCIDTestorToolGlobals::BannedCIDs = IdsOf(
    {{51340, 51340}, {51347, 51348}, {48609, 48645}, {44622, 44622}, {44624, 44624}, {45091, 45091}, {52163, 52163}});

const std::vector<std::string> ReadingCIDTestorToolGlobals::CidsFromNodeMap = IdsOf(
    {{40974, 40980}, {41176, 41176}, {43207, 43248}, {44583, 44628}, {45062, 45125}, {46961, 46969}, {47903, 47911},
     {48601, 48645}, {48938, 48999}, {49253, 49256}, {49718, 49765}, {50139, 50162}, {51340, 51382}, {52163, 52163},
     {52561, 52563}, {53882, 53889}, {54249, 54252}, {53609, 53622}, {52869, 52877}, {53646, 53646}});

void ReadingCIDTestorToolGlobals::SetupPlayerPrefs() {
  auto& preferences = The<Preferences>();
  preferences.SetInt(PlayerPrefActiveName, 1);
  std::vector<std::string> tested;
  for (auto& id : CidsFromNodeMap) {
    if (std::ranges::count(BannedCIDs, id) > 0) {
      Log::Info("Removing - {0} because it is not compadible with CID testor.", id);
      continue;
    }
    preferences.SetInt(PlayerPrefList + id, 1);
    preferences.SetInt(PlayerPrefPrefix + id, 1);
    tested.push_back(id);
  }
  auto list = Format("{0}", fmt::join(tested, ","));
  preferences.SetText(PlayerPrefList, list);

  Log::Error("Reading CID Testor Tool setup and ready to go...");
  Log::Error("CIDs to test: [{0}]", list);
  Log::Error("Run the game in the editor, and watch until the hub reports that the test is active.");
}

void ReadingCIDTestorToolGlobals::ClearPlayerPrefs() {
  auto& preferences = The<Preferences>();
  preferences.SetInt(PlayerPrefActiveName, 0);
  for (auto& id : CidsFromNodeMap) {
    preferences.SetInt(PlayerPrefList + id, -1);
    preferences.SetInt(PlayerPrefPrefix + id, 0);
  }
  preferences.SetText(PlayerPrefList, "");
  Log::Error("CID Test Cleared.");
}

}  // namespace Ombrel::DevTools
