#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/read-along/data/GameData.h"
#include "games/read-along/gameplay/BasicGameplaySettings.h"
#include "games/read-along/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// Sets the world and the slides up for a story, and reports its end. The story itself is the subclass's.
class GameplayController : public Common::LevelController<BasicGameplaySettings, ReadingWithPimm::GameWorldData,
                                                          IGameWorldController, PlayerData::IPlayerDataService> {
 public:
  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  GameplayController();
  virtual void SetupStory() = 0;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  void SetupHelpingHand();
  IPromise<> SetupCardSprites();
  void PauseWorld(bool isPaused) override;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
