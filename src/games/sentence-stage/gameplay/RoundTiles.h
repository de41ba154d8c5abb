#pragma once
#include "games/sentence-stage/gameplay/Stagecraft.h"
#include "games/sentence-stage/tiles/PhrasefestTile.h"
#include "games/sentence-stage/tiles/PhrasefestTileFactory.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// The tiles of a round and the bench that they are to fill: their making, what they spell, and where they look.
class RoundTiles final : public Host::Object {
 public:
  using Word = Host::Ref<PhrasefestTile>;
  static void Describe(Host::Description<RoundTiles>& d);

  void FindDropTargets();         // once the world has been built
  Slots AllDropTargets;           // the first that fits a drop wins
  std::vector<Word> ActiveTiles;  // in the order of their making

  std::vector<Word> BenchTiles() const;  // from the left
  Words GetCurrentAnswer() const;
  bool IsBenchFull() const { return BenchTiles().size() == Bench().size(); }
  bool CheckAnswer() const;
  bool IsAllButFirstOrLastCorrect() const;
  std::vector<Word> FreeTilesWith(const std::string& word) const;
  void ToggleTileInput(bool toggle);

  void AllTilesLookAt(Word tile);
  Host::Routine HandleLookAtBenchTiles(Word tile);
  void ResetLookAtTiles();

  const Slots& Bench() const { return _stage->SpawnLocations->BenchTargets; }
  Host::Ref<TileDropTarget> FirstFreeSlot() const;
  void RepositionColliders();  // each slot as wide as its tile, edge to edge
  std::vector<Word> TilesOffStage() const;

  void SetupBench();
  void SetupTiles();
  Words GetPossibleTargetsInOrder();  // and numbers the tiles from the left
  void SendAllIncorrectTilesHome();   // from the first wrong one on
  void DestroyStageTile() { DestroyTiles(BenchTiles()); }
  void DestroyNonActiveTiles() { DestroyTiles(TilesOffStage()); }

  void CueBench(const std::string& trigger);
  void MeterReactSmile() { CueBench("CelebrateSmile"); }
  void FinishTileMeterReact() { CueBench("CelebrateFinish"); }
  void TurnSpareTilesToStage(bool isLooking);
  Host::RoutineWait LetTileSay(Word tile, const std::string& key);
  Host::Routine ReadBenchAloud(std::function<std::string(const PhrasefestTile&)> keyOf);

 private:
  Words DealtWords() const;
  void CalculateStageWidth(const Words& sortedWords);
  void SetupBenchTargets();
  void ResetAllDropTargets();
  void DestroyAllTiles();
  void DestroyTiles(std::vector<Word> tiles);
  void SendTileToPlatform(const std::string& word, Place platform, const std::string& color);
  void TileBenchedLookAt(Word tile);

  Host::Injected<Stagecraft> _stage;
  Host::Injected<IPlayerDataService> _playerData;
  Host::Injected<IPhrasefestTileFactory> _tileFactory;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
