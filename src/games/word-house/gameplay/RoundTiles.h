#pragma once
#include <deque>

#include "games/word-house/tiles/QuillfinchTileFactory.h"
#include "games/word-house/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The tiles of a round: it makes them, in a colour for each round, locks them and turns their faces.
class RoundTiles final : public Host::Object {
 public:
  static void Describe(Host::Description<RoundTiles>& d);

  TileList ActiveTiles;  // those on the ground come first, in the order of their homes

  void SetupTileInfo(const Host::Shared<TileSetupInfo>& info);
  void SetCurrentRoundMaterial();
  // A colour that has not reached the tree comes again when all have had their turn.
  void AddFailedMaterial() { _failedMaterials.push_back(_currentRoundMaterial); }

  void SetupCurrentRoundTiles(const BoxList& targets);
  Host::Ref<QuillfinchTile> MakeTile(const std::string& text, TileSize size, Place home, Host::Vector3 spawnPosition,
                                     TileOptions options = {});
  Host::Ref<QuillfinchTile> MakeBoxedTile(const std::string& text, int box, Host::Vector3 spawnPosition,
                                          bool updateDoneButton);  // that can only be tapped
  void HideElkoninBoxTiles();
  void DiscardTilesInUse();

  // The first in the game with that text, or none; for dragging, the first that is in no box.
  Host::Ref<QuillfinchTile> GetQuillfinchTileByLetter(const std::string& letter, bool isForDragging = false) const;
  TileList UnusedTiles() const;  // that still stand at their homes
  Texts GetPossibleChoices() const;
  void LockAllTileInput(bool isLocked = true);

  // Looking.
  void LookAtTweeble(Host::Duration time);
  void PlayTileLookAt(Host::Ref<QuillfinchTile> tile, Host::Duration soundLength, bool fromDrag);  // as it speaks
  void ResetTilesLookAt();
  Host::Routine KillLookAtAfterDelay(Host::Duration delay);
  Host::Routine MakeTilesGasp();

 private:
  IBirdHouseController& House() const { return *_world->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }

  void AddGroundTile(const std::string& text, bool hasAnimalLetters, const BoxList& targets);
  void KeepAnswerFromItsLastSlot(const std::string& answer);
  std::string GetFailedMaterial();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<IQuillfinchTileFactory> _tileFactory;
  Host::Injected<IGameRoutineService> _routines;

  std::string _currentRoundMaterial;  // without one each tile draws its own
  Texts _tileMaterialNames;
  std::deque<std::string> _failedMaterials;
  int _lastAnswerSlot = -1;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
