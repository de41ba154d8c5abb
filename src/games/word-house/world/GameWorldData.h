/*
 * Holds the settings of the game world as plain values: names of animator parameters, scene paths,
 * special words, and a `PieceData` each for the house, the tree, the birds and the word tiles. The
 * pieces share one template and differ only in the type of their view data and the name of its
 * field.
 */
#pragma once
#include "games/common/tiles/WordTileView.h"
#include "games/common/world/WorldSetup.h"
#include "games/word-house/birds/BirdViewData.h"
#include "games/word-house/house/BirdHouseViewData.h"
#include "games/word-house/tree/ScoreTree.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld {

// A piece of the world: its entity type, its place, and its view data under the name of that class.
template <class TViewData>
struct PieceData {
  static void Describe(Host::Description<PieceData>& d) {
    d.Field("ObjectTemplateKey", &PieceData::ObjectTemplateKey).Named("prefab_key");
    // The view data's field is named after its type: `PieceData<CuckooViewData>` has a field
    // `CuckooViewData`. Renaming such a class therefore renames the field in the data too.
    d.Field("SpawnLocation", &PieceData::SpawnLocation)
        .Field("RestLocation", &PieceData::RestLocation)
        .Field(Host::ShortTypeName(typeid(TViewData)), &PieceData::ViewData);
  }

  std::string ObjectTemplateKey, SpawnLocation, RestLocation;
  TViewData ViewData;
};

// A word that needs smaller letters.
struct OversizedWordData {
  static void Describe(Host::Description<OversizedWordData>& d);

  std::string Word;
  float FontSize = 0, AnimalLetterScale = 0;
};

struct GameWorldData : WorldData {
  static void Describe(Host::Description<GameWorldData>& d);

  std::string CameraShakeTrigger, CameraInFlag;
  std::string CameraIntroTrigger, CameraIntroToPullOutTrigger;  // both name bools
  std::string Readoutloudpath, ScoreCardScenePath, HubRoomLightsPath, ScoreCameraPath, ScoreCameraPushedInFlag;
  PieceData<BirdHouseViewData> BirdHouseData;
  PieceData<ScoreTreeViewData> ScoreTreeData;
  PieceData<ChickadeeViewData> ChickadeeData;
  PieceData<WordTileViewData> WordTileData;
  PieceData<CuckooViewData> CuckooData;
  // `IsSoftTHWord` looks for an exact match, so upper and lower case matter.
  Texts SoftTHWords;
  // The type is qualified because the member takes over its plain name within this struct.
  Ombrel::LookAtViewData LookAtViewData;
  std::vector<OversizedWordData> OversizedWords;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline GameWorld
