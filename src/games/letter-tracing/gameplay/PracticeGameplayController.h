#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/common/sound/GameSounds.h"
#include "games/letter-tracing/data/GameData.h"
#include "games/letter-tracing/gameplay/BasicGameplaySettings.h"
#include "games/letter-tracing/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay {

// Sets the level up and hands it to the paint canvas until that has finished. Meanwhile it reminds an idle child what
// to do.
class PracticeGameplayController final
    : public Common::LevelController<BasicGameplaySettings, Scrivenpath::GameWorldData, IGameWorldController,
                                     PlayerData::IPlayerDataService> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);
  PracticeGameplayController();

  void GameEnd(GameEndType endType) override;  // its caller tells learning analytics first
  void Dispose() override;

  // These do nothing while the world has no helping hand.
  void SetHelpingHandOnForDot();
  void TurnHelpingHandOn();  // where it was last
  void TurnHelpingHandOff();

  Host::Ref<PaintCanvas> PaintCanvasRef;

 private:
  struct Prompt {
    const char *Name, *Sound;
    bool AsksForTheAnimal = false;
  };

  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> SetupVoxlingAnimationValues();
  void SetupReferences();
  IPromise<> TryStartNextRound() override;
  IPromise<> ResetForRound() override { return Promise<>::Resolved(); }  // it has none

  void PauseWorld(bool isPaused) override;
  void OnFinished();
  void OnQuit() override;
  void OnHomeButtonClicked(Host::Ref<Host::Object> sender, Host::Shared<ClickableEventArgs> args);

  IPromise<> OnInactiveThresholdReached() override;
  Host::Routine HandleInactivity();
  Prompt ChoosePrompt() const;

  Host::Shared<IHelpingHandService> WorldsHand() const;

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<StrokeTracing> _tracing;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath::Gameplay
