#pragma once
#include "games/boombox/cards/CardViewData.h"
#include "games/boombox/machine/BoomboxModel.h"
#include "games/boombox/voxlings/VoxlingViewData.h"
#include "games/common/voxlings/VoxlingWorld.h"
#include "legacy/game-kit/look-at/LookAtTargetView.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld {

// Paths start at the gameplay controller's object. Template keys name entity types, other keys content items.

// A large part of the world. The boombox stands at its rest location and the sheet under its spawn location; the other
// places are part of the format only.
struct PropData {
  static void Describe(Host::Description<PropData>& d);
  std::string ObjectTemplateKey;
  std::string SpawnLocation, RestLocation, ParentTransform;
};

struct BoomboxData : PropData {
  static void Describe(Host::Description<BoomboxData>& d);
  BoomboxViewData BoomBoxViewData;
};

struct SoundSheetData : PropData {
  static void Describe(Host::Description<SoundSheetData>& d);
  float StartYRotation = 0;
  Cards::SoundSheetViewData SoundSheetViewData;
};

struct WordCardData : PropData {
  static void Describe(Host::Description<WordCardData>& d);
  Cards::WordCardViewData WordCardViewData;
};

struct VoxlingsData : Games::Common::VoxlingStock {
  static void Describe(Host::Description<VoxlingsData>& d);
  VoxlingViewData DefaultVoxlingViewData;
};

// How the world is put together, and how many creatures make a round.
struct GameWorldData : Games::Common::WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  BoomboxData BoomBoxData;
  GameWorld::VoxlingsData VoxlingsData;
  GameWorld::SoundSheetData SoundSheetData;
  GameWorld::WordCardData WordCardData;

  std::string VoxlingDragZPositionObjectPath, LeftVoxlingColliderPath, RightVoxlingColliderPath, ScoreCardScenePath;
  std::string VoxlingSpawnLocationFormat;  // of the index of a creature of the sound sheet

  std::string VoxlingPhonemeKey;               // the prefix of the creatures' sounds
  std::string VoxlingElongatedPhonemeKey;      // part of the format only
  std::vector<std::string> ElongatedPhonemes;  // those that can be held

  int ActiveVoxlingCount = 0;  // 3, or 4 with a spare in the cubby
  int VoxlingsNeededInBoxForCorrectAnswer = 0, VoxlingsNeededOnShelfForCorrectAnswer = 0;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline GameWorld
