/*
 * Maps the structs that lay out the game's world to the fields of its data. Each `Describe` first
 * takes in the base, so every large prop also has the template key and places of `PropData`, and
 * the world's description then nests those of its parts. The strings are the link to the data: a
 * changed string no longer finds its value, while a member can be renamed freely.
 */
#include "games/boombox/world/GameWorldData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld {

void PropData::Describe(Description<PropData>& d) {
  using Self = PropData;
  d.Field("ObjectTemplateKey", &Self::ObjectTemplateKey)
      .Field("SpawnLocation", &Self::SpawnLocation)
      .Field("RestLocation", &Self::RestLocation)
      .Field("ParentTransform", &Self::ParentTransform);
}

void BoomboxData::Describe(Description<BoomboxData>& d) {
  using Self = BoomboxData;
  // `Named` applies to the field just before it and so has to follow it directly. The key writes
  // boombox as one word, where the member has two capitals.
  d.Bases<PropData>().Field("BoomBoxViewData", &Self::BoomBoxViewData).Named("boombox_view_data");
}

void SoundSheetData::Describe(Description<SoundSheetData>& d) {
  using Self = SoundSheetData;
  d.Bases<PropData>()
      .Field("StartYRotation", &Self::StartYRotation)
      .Field("SoundSheetViewData", &Self::SoundSheetViewData);
}

void WordCardData::Describe(Description<WordCardData>& d) {
  using Self = WordCardData;
  d.Bases<PropData>().Field("WordCardViewData", &Self::WordCardViewData);
}

void VoxlingsData::Describe(Description<VoxlingsData>& d) {
  // The base brings the settings of the stock; only the names of this game's animations are added.
  d.Bases<VoxlingStock>().Field("DefaultVoxlingViewData", &VoxlingsData::DefaultVoxlingViewData);
}

void GameWorldData::Describe(Description<GameWorldData>& d) {
  using Self = GameWorldData;
  // Several members have the same name as their type. Inside this struct the member hides the
  // type, so `&Self::VoxlingsData` is the member.
  d.Bases<WorldData>()
      .Field("BoomBoxData", &Self::BoomBoxData)
      .Named("boombox_data")
      .Field("VoxlingsData", &Self::VoxlingsData)
      .Field("SoundSheetData", &Self::SoundSheetData)
      .Field("WordCardData", &Self::WordCardData)
      .Field("VoxlingDragZPositionObjectPath", &Self::VoxlingDragZPositionObjectPath)
      .Field("LeftVoxlingColliderPath", &Self::LeftVoxlingColliderPath)
      .Field("RightVoxlingColliderPath", &Self::RightVoxlingColliderPath)
      .Field("ScoreCardScenePath", &Self::ScoreCardScenePath)
      .Field("VoxlingSpawnLocationFormat", &Self::VoxlingSpawnLocationFormat)
      .Field("VoxlingPhonemeKey", &Self::VoxlingPhonemeKey)
      .Field("VoxlingElongatedPhonemeKey", &Self::VoxlingElongatedPhonemeKey)
      .Field("ElongatedPhonemes", &Self::ElongatedPhonemes)
      .Field("ActiveVoxlingCount", &Self::ActiveVoxlingCount)
      .Field("VoxlingsNeededInBoxForCorrectAnswer", &Self::VoxlingsNeededInBoxForCorrectAnswer)
      .Field("VoxlingsNeededOnShelfForCorrectAnswer", &Self::VoxlingsNeededOnShelfForCorrectAnswer);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld
