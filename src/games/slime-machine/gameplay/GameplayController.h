#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/slime-machine/data/ScoreService.h"
#include "games/slime-machine/gameplay/BlobtimeInactivityService.h"
#include "games/slime-machine/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The frame of every level: its set-up, the step from round to round, the colour of its slime, and its end.
class GameplayController : public Games::Common::LevelController<BasicGameplaySettings, GameWorld::GameWorldData,
                                                                 IGameWorldController, IPlayerDataService> {
 public:
  static inline const Host::Color SlimeColorPink{0.694f, 0.396f, 0.772f, 1}, SlimeColorCyan{0.294f, 0.992f, 0.972f, 1},
      SlimeColorGreen{0.419f, 0.921f, 0.6f, 1};

  static void Describe(Host::Description<GameplayController>& d);

  IGameWorldController& World() const { return *WorldController; }
  IPinballMachineController& Machine() const { return World().PinballMachine(); }

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  using Sender = Host::Ref<Host::Object>;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  GameplayController();

  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForRound() override;
  IPromise<> TryStartNextRound() override;  // without one left, the outro
  void StartOutro();                        // of a level that is won if enough rays are lit
  virtual Host::Routine LevelOutroSequence(bool isSuccess) = 0;

  virtual void OnDoneButtonClicked(Sender sender, Click args) = 0;
  virtual void OnLeverClicked(Sender sender, Click args) = 0;
  virtual void OnLeverDragged(Sender sender, Drag args) = 0;
  virtual void OnVoxlingDragged(Sender sender, Drag args) = 0;

  Host::Shared<Host::Texture> GetLevelTexture() const;  // and gives it to the slime's materials
  Host::Shared<Host::Texture> GetLevelTextureSlimeBits() const;
  Host::Color GetLevelColor() const;

  Host::Injected<IScoreService> ScoreService;  // a new one at each level reset
  Host::Injected<IBlobtimeInactivityService> GameInactivityService;

 private:
  Steps SetupSteps() override;
  void ResetPlayerData() { PlayerDataService->ResetForLevel(); }
  IPromise<> SetupWorld() override;
  IPromise<> SetupOnsetDelay();
  void SetupHelpingHand();
  void ListenToWorld(bool toListen);
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }
  void OnHomeButtonClicked(Sender, Click) { GameEnd(GameEndType::Cancel); }

  template <class T>
  T OfThisLevel(T levelOne, T levelTwo, T boss, T otherwise) const;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
