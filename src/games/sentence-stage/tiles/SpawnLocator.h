#pragma once
#include "games/sentence-stage/tiles/TileDropTarget.h"
#include "host/looks/SpriteRenderer.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile {

// Where everything is in the theatre.
struct SpawnLocator final : Host::Component {
  using Places = std::vector<Place>;
  using Actor = Host::Ref<Host::Animator>;
  static void Describe(Host::Description<SpawnLocator>& d);

  Places SpawnLocationArray;  // the tiles' platforms; each name ends in its digit
  Slots DropTargets;          // on the stage, from the left
  Slots BenchTargets;         // those of them that the round's sentence fills
  Slots FloorTargets;
  Host::Ref<Host::SpriteRenderer> ImgRenderer;
  Place LightGroup4, LightGroup5;
  Places LightGroup4Array, LightGroup5Array;
  Place StageCenterPosition, StageLeftPosition, StageRightPosition;  // the last two under a mirrored parent
  std::vector<Actor> IntroAnimators;
  Actor MainIntroAnimator, GameCameraAnimator, MainOutroAnimator;
  std::vector<Actor> SpecialAudienceOutroTiles, Spotlights;
  Actor AudienceAnimator;
  Host::Shared<Host::Sprite> TitleImage;
  Place AnswerTray, Slider, TileLight, HubRoomLight, Confetti;
  Place PhrasefestImgHolder, PhrasefestImgHolderForOutro;
  Place AudienceConfetti;
  Actor ReadOutLoudIcon;
  Place MeterConfetti, StageTileIntroMaster;
  std::vector<Actor> StageTileIntroAnimators;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline WordTile
