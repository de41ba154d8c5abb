#pragma once
#include <string>
#include <vector>

#include "host/types/Description.h"

// The little that the loader reads of an activity's settings. All else in them is the activity's own.
namespace Ombrel::ActivityRemoteLoader::Loader::Data {

// What a template activity needs before its scene can open.
struct ActivitySettings {
  static void Describe(Host::Description<ActivitySettings>& d);

  std::string ActivityConfigurationAddressableKey;
  std::string ThemeCatalogKey;
  std::vector<std::string> CatalogUrls;  // absolute, or relative to the content root
  bool IsPretest = false;                // it ends in the hub, without stars
};

// Which legacy game it is.
struct LegacyActivityData {
  static void Describe(Host::Description<LegacyActivityData>& d);

  std::string Type;
};

struct LegacyActivitySettings {
  static void Describe(Host::Description<LegacyActivitySettings>& d);

  LegacyActivityData ActivityData;
};

// The activity that must follow at once. Settings of either kind may name one: game_data.forced_play.NEXT.
struct ForcedPlay {
  static void Describe(Host::Description<ForcedPlay>& d);

  std::string NextCid;
};

// The part of a game's data that may name the activity to be played next.
class ForcedPlayGameDataContainer {
 public:
  static void Describe(Host::Description<ForcedPlayGameDataContainer>& d);

  const std::string& NextCid() const { return _forcedPlay.NextCid; }  // empty if there is none

 private:
  ForcedPlay _forcedPlay;
};

struct GameDataContainer {
  static void Describe(Host::Description<GameDataContainer>& d);

  Data::ForcedPlayGameDataContainer ForcedPlayGameDataContainer;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Data
