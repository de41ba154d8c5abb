/*
 * Ties the members of the settings types to the names they have in the data. The types nest, so a
 * path is put together from several Describe methods: GameDataContainer gives game_data, the
 * container in it forced_play, and ForcedPlay NEXT.
 */
#include "shell/activity-loading/ActivitySettings.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Data {

using namespace Host;

void ActivitySettings::Describe(Description<ActivitySettings>& d) {
  // This key and the next have no Named, unlike the two fields after them.
  d.Field("ActivityConfigurationAddressableKey", &ActivitySettings::ActivityConfigurationAddressableKey);
  d.Field("ThemeCatalogKey", &ActivitySettings::ThemeCatalogKey);
  d.Field("CatalogUrls", &ActivitySettings::CatalogUrls).Named("catalog_urls");
  d.Field("IsPretest", &ActivitySettings::IsPretest).Named("is_pretest");
}

void LegacyActivityData::Describe(Description<LegacyActivityData>& d) {
  d.Field("Type", &LegacyActivityData::Type).Named("type");
}

void LegacyActivitySettings::Describe(Description<LegacyActivitySettings>& d) {
  d.Field("ActivityData", &LegacyActivitySettings::ActivityData).Named("activity_data");
}

void ForcedPlay::Describe(Description<ForcedPlay>& d) { d.Field("NextCid", &ForcedPlay::NextCid).Named("NEXT"); }

void ForcedPlayGameDataContainer::Describe(Description<ForcedPlayGameDataContainer>& d) {
  // The member is private, but Describe belongs to the class and may name it; others read it
  // through NextCid().
  d.Field("_forcedPlay", &ForcedPlayGameDataContainer::_forcedPlay).Named("forced_play");
}

void GameDataContainer::Describe(Description<GameDataContainer>& d) {
  d.Field("ForcedPlayGameDataContainer", &GameDataContainer::ForcedPlayGameDataContainer).Named("game_data");
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Data
