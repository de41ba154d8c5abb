#pragma once
#include <deque>

#include "games/common/gameplay/LevelController.h"
#include "games/word-house/data/ScoreService.h"
#include "games/word-house/gameplay/QuillfinchInactivityService.h"
#include "games/word-house/tiles/QuillfinchTileFactory.h"
#include "games/word-house/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The frame of a level: its set-up, its rounds until the tree is full or none is left, their colours, and its end.
class GameplayController
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<GameplayController>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  GameplayController();

  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForLevel() override;
  IPromise<> ResetForRound() override;
  IPromise<> TryStartNextRound() override;
  virtual Host::Routine LevelOutroSequence(bool isSuccess) = 0;  // ends the game

  virtual void OnDoneButtonClicked(Sender, ClickArgs args) = 0;
  virtual void OnPendulumClicked(Sender, ClickArgs args) = 0;
  virtual void OnPendulumDragged(Sender, DragArgs args) = 0;
  virtual void OnSliderDragged(Sender, DragArgs args) = 0;
  virtual void OnChickadeeClicked(Sender, ClickArgs args) = 0;
  virtual void OnCuckooClicked(Sender, ClickArgs) {}  // which means nothing in any level
  virtual void OnGroundClicked(Sender, ClickArgs args) = 0;
  virtual void OnSlotClicked(int box, const ClickableEventArgs& args) = 0;

  const std::string& TryToGetTileMaterial() const { return CurrentRoundMaterial; }
  // A colour that has not reached the tree comes again when all have had their turn.
  void AddFailedMaterial(const std::string& name) { FailedMaterials.push_back(name); }

  Host::Injected<IScoreService> ScoreService;
  Host::Injected<IQuillfinchTileFactory> _tileFactory;
  Host::Shared<IQuillfinchInactivityService> GameInactivityService = Host::Make<IQuillfinchInactivityService>();
  std::string CurrentRoundMaterial;  // without one each tile draws its own

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> LoadTileInfo();
  void SetupTileInfo(const Host::Shared<TileSetupInfo>& info);
  void SetListening(bool isListening);
  void PauseWorld(bool isPaused) override;
  void SetCurrentRoundMaterial();
  std::string GetFailedMaterial();

  void OnHomeButtonClicked(Sender, ClickArgs) { GameEnd(GameEndType::Cancel); }
  void OnSlot1Clicked(Sender, ClickArgs args) { OnSlotClicked(0, *args); }
  void OnSlot2Clicked(Sender, ClickArgs args) { OnSlotClicked(1, *args); }
  void OnSlot3Clicked(Sender, ClickArgs args) { OnSlotClicked(2, *args); }

  Host::Injected<ILookAtService> LookAtService;
  Texts TileMaterialNames;
  std::deque<std::string> FailedMaterials;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
