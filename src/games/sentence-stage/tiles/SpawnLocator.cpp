#include "games/sentence-stage/tiles/SpawnLocator.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

void SpawnLocator::Describe(Host::Description<SpawnLocator>& d) {
  using Self = SpawnLocator;
  d.Field("SpawnLocationArray", &Self::SpawnLocationArray)
      .Field("DropTargets", &Self::DropTargets)
      .Field("BenchTargets", &Self::BenchTargets)
      .Field("FloorTargets", &Self::FloorTargets)
      .Field("ImgRenderer", &Self::ImgRenderer)
      .Field("LightGroup4", &Self::LightGroup4)
      .Field("LightGroup5", &Self::LightGroup5)
      .Field("LightGroup4Array", &Self::LightGroup4Array)
      .Field("LightGroup5Array", &Self::LightGroup5Array)
      .Field("StageCenterPosition", &Self::StageCenterPosition)
      .Field("StageLeftPosition", &Self::StageLeftPosition)
      .Field("StageRightPosition", &Self::StageRightPosition)
      .Field("IntroAnimators", &Self::IntroAnimators)
      .Field("MainIntroAnimator", &Self::MainIntroAnimator)
      .Field("GameCameraAnimator", &Self::GameCameraAnimator)
      .Field("MainOutroAnimator", &Self::MainOutroAnimator)
      .Field("SpecialAudienceOutroTiles", &Self::SpecialAudienceOutroTiles)
      .Field("Spotlights", &Self::Spotlights)
      .Field("AudienceAnimator", &Self::AudienceAnimator)
      .Field("TitleImage", &Self::TitleImage)
      .Field("AnswerTray", &Self::AnswerTray)
      .Field("Slider", &Self::Slider)
      .Field("TileLight", &Self::TileLight)
      .Field("HubRoomLight", &Self::HubRoomLight)
      .Field("Confetti", &Self::Confetti)
      .Field("PhrasefestImgHolder", &Self::PhrasefestImgHolder)
      .Field("PhrasefestImgHolderForOutro", &Self::PhrasefestImgHolderForOutro)
      .Field("AudienceConfetti", &Self::AudienceConfetti)
      .Field("ReadOutLoudIcon", &Self::ReadOutLoudIcon)
      .Field("MeterConfetti", &Self::MeterConfetti)
      .Field("StageTileIntroMaster", &Self::StageTileIntroMaster)
      .Field("StageTileIntroAnimators", &Self::StageTileIntroAnimators);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
