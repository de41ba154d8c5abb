#pragma once
#include "games/common/voxlings/VoxlingWorld.h"
#include "games/dog/bones/BonePile.h"
#include "games/dog/hound/DogModel.h"
#include "games/dog/props/GoalBoxes.h"
#include "games/dog/props/ScoreBoard.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld {

// The description of the scene. Paths start at the level controller's object; keys name entity types or content items.

struct DogData {
  static void Describe(Host::Description<DogData>& d);

  std::string ObjectTemplateKey, SpawnLocation, RestLocation;
  Dog::DogViewData DogViewData;
};

struct GoalBoxData {
  static void Describe(Host::Description<GoalBoxData>& d);

  GoalBoxViewData DefaultGoalBoxViewData;
  std::string BurstVfxKey, PulseVfxKey;
};

struct BonesData {
  static void Describe(Host::Description<BonesData>& d);

  std::string ObjectTemplateKey, PushBoneGoPath;
  std::string TreatsPileCountObjectTemplateKeyFormat;  // of the number of bones
  Bones::IntroBonesPileData IntroBonesPileData;
  Ombrel::ShadowViewData ShadowViewData;
  Host::Vector3 RotationMin{0}, RotationMax{0};  // part of the format only
};

// Its spawn regions are renderers, one for each sound of a round.
struct VoxlingsData : Games::Common::VoxlingStock {
  static void Describe(Host::Description<VoxlingsData>& d);

  VoxlingViewData DefaultVoxlingViewData;
};

struct CardsData {
  static void Describe(Host::Description<CardsData>& d);

  std::string ObjectTemplateKey;
  Cards::CardViewData CardViewData;
};

struct LevelEndAreaData {
  static void Describe(Host::Description<LevelEndAreaData>& d);

  std::string RoundEndPosition, LevelEndAreaGoPath, ScoreBoardKey, ScoreBoardSpawnLocation;
  ScoreBoard::ScoreBoardViewData ScoreBoardViewData;
  std::vector<Paths> LevelEndVoxlingPositionPathsByCount;  // the spots for one creature, those for two ...
  VoxlingCelebrationViewData DefaultCelebrationViewData;
};

struct GameWorldData : Games::Common::WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  std::string NewCameraPath, OldScoreCamera;  // the first takes over from that at `CameraPath`
  GameWorld::DogData DogData;
  GameWorld::GoalBoxData GoalBoxData;
  GameWorld::BonesData BonesData;
  GameWorld::VoxlingsData VoxlingsData;
  GameWorld::CardsData CardsData;
  GameWorld::LevelEndAreaData LevelEndAreaData;
  int ExitAnimationVersionCount = 0;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameWorld
