#pragma once
#include "games/boombox/data/ScoreService.h"
#include "games/boombox/gameplay/BoomboxReporter.h"
#include "games/boombox/gameplay/IdlePromptEngine.h"
#include "games/boombox/world/GameWorldController.h"
#include "games/common/gameplay/LevelController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// Sets the boombox's world up, hands its input to a mode, and ends the game. It also has the words in which the modes
// write their scripts.
class GameplayController : public Games::Common::LevelController<DeletionGameplaySettings, GameWorld::GameWorldData,
                                                                 IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<GameplayController>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;
  IGameWorldController& World() const { return *WorldController; }

 protected:
  using Sender = Host::Ref<Host::Object>;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  GameplayController();

  IPromise<> ResetForLevel() override;

  virtual void OnVoxlingDragged(Sender sender, Drag args) = 0;
  virtual void OnLeverDragged(Sender, Drag args) = 0;
  virtual void OnSubmitButtonClicked(Sender, Click) = 0;
  virtual void OnWordCardClicked(Sender, Click) = 0;
  virtual void OnLeverClicked(Sender, Click) = 0;
  virtual void OnShelfClicked(Sender, Click) = 0;
  virtual void OnCubbyClicked(Sender, Click) = 0;
  virtual void OnSlot1Clicked(Sender, Click) = 0;
  virtual void OnSlot2Clicked(Sender, Click) = 0;
  virtual void OnSlot3Clicked(Sender, Click) = 0;

  // The answer in the boxes. An empty box is the empty text, or is left out.
  Sounds GetSelectedValue(bool allowEmpties = true, bool includeSlashes = false) const;
  std::string GetSelectedValue(int slot, bool includeSlashes = false) const;

  IBoomboxController& Machine() const { return World().BoomBox(); }
  IWordCardController& Card() const { return World().WordCard(); }
  IHelpingHandService& Hand() const { return World().HelpingHand(); }
  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Effects() const { return Settings->SfxKeys; }
  const std::string& Word() const { return PlayerDataService->CurrentCorrectWord(); }
  std::string CardVoice() const { return Settings->CardVoKeys.CardVoFormat + Word(); }
  std::string EmphasizedCardVoice() const { return Host::Format(Settings->CardVoKeys.CardVoFormatEmphasized, Word()); }

  void RunCore(Host::Routine routine) { GameRoutineService->Run(std::move(routine), Settings->CoreGameRoutineTag); }
  IPromise<> PlaySound(const std::string& soundToPlay) { return World().PlaySound(soundToPlay); }
  void StopSounds(std::initializer_list<std::string> keys);
  Host::Routine Say(std::string key, Host::Duration atLeast = {}) { return World().Say(std::move(key), atLeast); }
  Host::Routine SayCardWord(Host::Duration atLeast = std::chrono::seconds(1));  // while the card wiggles

  // How a prompt begins: it names its clean-up and waits. Unless that took no time, it is reported by its first line.
  Host::Routine AwaitIdleness(Host::Duration delay, std::string firstLine, IdlePromptEngine::KillMethod killMethod);
  void ReportPrompt(const std::string& firstLine);
  Host::Routine PullTheCrankPrompt(Host::Duration startDelay);

  Host::Injected<IScoreService> ScoreService;
  Host::Injected<IdlePromptEngine> Prompts;
  Host::Injected<BoomboxReporter> Reporter;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> SetupCardSprites();
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }
  void ListenToWorld(bool toListen);
  void PullTheCrankKillMethod() { StopSounds({Lines().PullTheCrankToPlayANewWord}); }
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
