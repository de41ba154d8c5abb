/*
 * Gives the fields of the world's data and of an oversized word the names by which the host's
 * descriptions know them. The names are written out apart from the members, so renaming a member
 * in code leaves the described name as it is, and a new member stays undescribed until it gets a
 * line here.
 */
#include "games/word-house/world/GameWorldData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld {

void OversizedWordData::Describe(Description<OversizedWordData>& d) {
  d.Field("Word", &OversizedWordData::Word)
      .Field("FontSize", &OversizedWordData::FontSize)
      .Field("AnimalLetterScale", &OversizedWordData::AnimalLetterScale);
}

void GameWorldData::Describe(Description<GameWorldData>& d) {
  using Self = GameWorldData;
  // Brings in what `WorldData` describes, so that only the fields added by this struct are listed
  // here.
  d.Bases<WorldData>()
      .Field("CameraShakeTrigger", &Self::CameraShakeTrigger)
      .Field("CameraInFlag", &Self::CameraInFlag)
      .Field("CameraIntroTrigger", &Self::CameraIntroTrigger)
      .Field("CameraIntroToPullOutTrigger", &Self::CameraIntroToPullOutTrigger)
      .Field("Readoutloudpath", &Self::Readoutloudpath)
      .Field("BirdHouseData", &Self::BirdHouseData)
      .Field("ScoreTreeData", &Self::ScoreTreeData)
      .Field("ChickadeeData", &Self::ChickadeeData)
      .Field("WordTileData", &Self::WordTileData)
      .Field("CuckooData", &Self::CuckooData)
      .Field("ScoreCardScenePath", &Self::ScoreCardScenePath)
      .Field("HubRoomLightsPath", &Self::HubRoomLightsPath)
      .Field("ScoreCameraPath", &Self::ScoreCameraPath)
      .Field("ScoreCameraPushedInFlag", &Self::ScoreCameraPushedInFlag)
      .Field("SoftTHWords", &Self::SoftTHWords)
      .Field("LookAtViewData", &Self::LookAtViewData)
      .Field("OversizedWords", &Self::OversizedWords);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld
