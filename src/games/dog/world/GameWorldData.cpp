/*
 * Lists the fields of the world's settings by name, so that the host can reach the members by
 * strings. Each part of the scene describes its own struct, and `GameWorldData` at the end nests
 * them beside the fields of its base. Where the data uses another name than the member, `Named` or
 * the string itself says so.
 */
#include "games/dog/world/GameWorldData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

void DogData::Describe(Description<DogData>& d) {
  using Self = DogData;
  // `Named` belongs to the field right before it, so the two must stay together.
  d.Field("ObjectTemplateKey", &Self::ObjectTemplateKey).Named("prefab_key");
  d.Field("SpawnLocation", &Self::SpawnLocation)
      .Field("RestLocation", &Self::RestLocation)
      .Field("DogViewData", &Self::DogViewData);
}

void GoalBoxData::Describe(Description<GoalBoxData>& d) {
  using Self = GoalBoxData;
  d.Field("DefaultGoalBoxViewData", &Self::DefaultGoalBoxViewData)
      .Field("BurstVfxKey", &Self::BurstVfxKey)
      .Field("PulseVfxKey", &Self::PulseVfxKey);
}

void BonesData::Describe(Description<BonesData>& d) {
  using Self = BonesData;
  d.Field("ObjectTemplateKey", &Self::ObjectTemplateKey).Named("prefab_key");
  // `GenerateBones` puts the number of bones into this format to get the key of the pile.
  d.Field("TreatsPileCountObjectTemplateKeyFormat", &Self::TreatsPileCountObjectTemplateKeyFormat)
      .Named("treats_pile_count_prefab_key_format");
  d.Field("PushBoneGoPath", &Self::PushBoneGoPath)
      .Field("RotationMin", &Self::RotationMin)
      .Field("RotationMax", &Self::RotationMax)
      .Field("IntroBonesPileData", &Self::IntroBonesPileData)
      .Field("ShadowViewData", &Self::ShadowViewData);
}

void VoxlingsData::Describe(Description<VoxlingsData>& d) {
  using Self = VoxlingsData;
  d.Bases<VoxlingStock>();
  // Here the differing name is given to `Field` directly, without `Named`.
  d.Field("PrefabKeys", &Self::ObjectTemplateKeys);  // as this game's data calls them
  d.Field("DefaultVoxlingViewData", &Self::DefaultVoxlingViewData);
}

void CardsData::Describe(Description<CardsData>& d) {
  d.Field("ObjectTemplateKey", &CardsData::ObjectTemplateKey).Named("prefab_key");
  d.Field("CardViewData", &CardsData::CardViewData);
}

void LevelEndAreaData::Describe(Description<LevelEndAreaData>& d) {
  using Self = LevelEndAreaData;
  // The paths of the creatures' places are grouped by count, unlike the single location of the
  // board.
  d.Field("RoundEndPosition", &Self::RoundEndPosition)
      .Field("LevelEndAreaGoPath", &Self::LevelEndAreaGoPath)
      .Field("ScoreBoardKey", &Self::ScoreBoardKey)
      .Field("ScoreBoardViewData", &Self::ScoreBoardViewData)
      .Field("ScoreBoardSpawnLocation", &Self::ScoreBoardSpawnLocation)
      .Field("LevelEndVoxlingPositionPathsByCount", &Self::LevelEndVoxlingPositionPathsByCount)
      .Field("DefaultCelebrationViewData", &Self::DefaultCelebrationViewData);
}

void GameWorldData::Describe(Description<GameWorldData>& d) {
  using Self = GameWorldData;
  d.Bases<WorldData>();
  // `OldScoreCamera` may be empty, in which case `ShowLevelEndArea` switches no camera off. When
  // raising `ExitAnimationVersionCount`, mind that `LeaveDogsBack` has sounds only for versions 0
  // to 4.
  d.Field("NewCameraPath", &Self::NewCameraPath)
      .Field("OldScoreCamera", &Self::OldScoreCamera)
      .Field("DogData", &Self::DogData)
      .Field("GoalBoxData", &Self::GoalBoxData)
      .Field("BonesData", &Self::BonesData)
      .Field("VoxlingsData", &Self::VoxlingsData)
      .Field("CardsData", &Self::CardsData)
      .Field("LevelEndAreaData", &Self::LevelEndAreaData)
      .Field("ExitAnimationVersionCount", &Self::ExitAnimationVersionCount);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
