#pragma once
#include "games/boombox/data/ScoreService.h"
#include "games/boombox/gameplay/BoomboxReporter.h"
#include "games/boombox/gameplay/IdlePromptEngine.h"
#include "games/boombox/world/GameWorldController.h"
#include "games/common/gameplay/LevelController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// What the two modes share: a round waits for the crank, is dealt and sung, answered, and judged. The modes fill in
// their tutorial, their praise, their help and their prompts. Each section below has a source file of its own.
class ModeController : public Games::Common::LevelController<DeletionGameplaySettings, GameWorld::GameWorldData,
                                                             IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<ModeController>& d);

  bool LeverLocked = true, DoneButtonLocked = true;
  int RoundNumber = 0;  // how many have been finished
  int WaLevel = 0;      // the wrong answers of this one

  void GameEnd(GameEndType endType) override;
  void Dispose() override;
  IGameWorldController& World() const { return *_worldController; }

 protected:
  ModeController(GameplayActionType tutorialAction, GameplayActionType playAction);

  IBoomboxController& Machine() const { return World().BoomBox(); }
  BoomboxSlots& Slots() const { return Machine().Slots; }
  IBoomboxView& MachineView() const { return *Machine().View(); }
  IWordCardController& Card() const { return World().WordCard(); }
  IHelpingHandService& Hand() const { return World().HelpingHand(); }
  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Effects() const { return Settings->SfxKeys; }
  Host::Routine SayCardWord(Host::Duration atLeast = std::chrono::seconds(1));  // while the card wiggles

  // Input (ModeInput.cpp)

  virtual void OnVoxlingDropped() {}

  // Rounds and tutorials (ModeRounds.cpp)

  virtual void OnRoundStarted() {}
  virtual Host::Routine OfferSounds() { co_return; }  // between the card and the question
  virtual Host::Routine TutorialSequence(Creature wrongVoxling) = 0;

  void HandControlToChild();
  Creature FindWrongVoxling() const;  // the one that does not belong; none if no box has it
  Host::Routine SoundOut(int slot, Host::Duration time = std::chrono::seconds(1));  // under its light
  Host::Routine SoundOutBoxes(Host::Duration each = std::chrono::seconds(1));
  Host::Routine SoundOutUpTo(int lastSlot);
  Host::Routine LeadTo(Creature voxling, int slot);  // the hand shows the way; any place on the shelf will do
  Host::Routine LeadOut(Creature wrongVoxling, Host::Duration untilPrompt = std::chrono::seconds(10));
  void PointAtDoneButton();

  // The right answer (ModeAnswers.cpp)

  virtual Host::Routine CorrectAnswerSequence() = 0;
  virtual Host::Routine AfterCaCleanup(bool voxlingsAlreadyHidden);
  virtual void LetGoOfEachOther() = 0;

  void RecordAttempt();
  Host::Routine LinkAndSingWord();
  void Celebrate();
  void PlayMusicAndCardSound();
  Host::Routine EarnCard();
  Host::Routine ExplainSoundSheet();
  Host::Routine ForcedCaCleanup();

  // Wrong answers (ModeHelp.cpp)

  virtual Host::Routine FirstHelp() = 0;
  virtual Host::Routine SecondHelp() = 0;
  virtual Host::Routine Disappointment() = 0;
  virtual bool BracesForHomeJump(const VoxlingController& voxling) const = 0;
  virtual Host::Routine LeadToAnswer(Creature wrongVoxling) = 0;

  Host::Routine ExpressOneByOne(VoxlingExpression expression);
  Host::Routine HomeJump();

  // Idle prompts, each of which repeats until it is killed. It begins by naming its clean-up and waiting; unless that
  // took no time, it is reported by its first line.

  Host::Routine AwaitIdleness(Host::Duration delay, std::string firstLine, IdlePromptEngine::KillMethod killMethod);
  virtual Host::Routine Wa0Sequence(Host::Duration startDelay) = 0;  // the round's question
  virtual Host::Routine SubmitButtonSequence(Host::Duration startDelay) = 0;
  virtual void KillSubmitButtonSequence() = 0;
  virtual void StartSecondQuestion() = 0;
  virtual void SubmitButtonSequenceExecutor(bool kill);

  template <class TMode>
  void StartPrompt(Host::Routine (TMode::*prompt)(Host::Duration), Host::Duration startDelay, std::string tag) {
    _prompts->StartInactivitySequence(std::bind_front(prompt, static_cast<TMode*>(this)), startDelay, std::move(tag));
  }
  static Host::Duration GetNewStartDelay(Host::Duration delay) { return IdlePromptEngine::GetNewStartDelay(delay); }

  Host::Injected<Storyteller> _stage;
  Host::Injected<IdlePromptEngine> _prompts;

 private:
  using Sender = Host::Ref<Host::Object>;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> SetupCardSprites();
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }
  void ListenToWorld(bool toListen);
  void ReportPrompt(const std::string& firstLine);
  Host::Routine PullTheCrankPrompt(Host::Duration startDelay);
  void PullTheCrankKillMethod() { _stage->StopSounds({Lines().PullTheCrankToPlayANewWord}); }

  void OnVoxlingDragged(Sender sender, Drag args);
  void OnLeverDragged(Sender, Drag args);
  void OnSubmitButtonClicked(Sender, Click);
  void OnWordCardClicked(Sender, Click);
  void OnLeverClicked(Sender, Click);
  void OnShelfClicked(Sender, Click) { ReportIdleTap("shelf"); }
  void OnCubbyClicked(Sender, Click) { ReportIdleTap("cubby"); }
  void OnSlot1Clicked(Sender, Click) { ReportIdleTap("answer_box_left"); }
  void OnSlot2Clicked(Sender, Click) { ReportIdleTap("answer_box_center"); }
  void OnSlot3Clicked(Sender, Click) { ReportIdleTap("answer_box_right"); }
  void ReportIdleTap(const std::string& objectName);
  void Touch(const Creature& voxling, const DraggableEventArgs& args);
  void PickUp(const Creature& voxling, const DraggableEventArgs& args);
  void Carry(const Creature& voxling);
  void Drop(const Creature& voxling, const DraggableEventArgs& args);
  void VoxlingDragFunctions(const Creature& voxling);
  void TryLever();

  IPromise<> ResetForLevel() override;
  Host::Routine StartIntroSequence();
  void StartNextRound();
  Host::Routine CommonIntro();
  Host::Routine DealRound();
  Host::Routine SingNonsenseWord();
  Host::Routine BeginAnswering();
  Host::Routine TutorialDragInactivitySequence(Host::Duration startDelay);
  Host::Routine RepeatGoalsLevelBonusSequence();
  void StartQuestion() { StartPrompt(&ModeController::Wa0Sequence, {}, "WA0Sequence"); }

  void Submit();
  void MouthChorus();
  Host::Routine StopSpeakersAfterDelay(Host::Duration timeToWait);
  Host::Routine SharedCaCleanup(bool passed);
  bool IsLevelOver() const;

  Host::Routine IncorrectAnswerSequence();
  Host::Routine ThirdHelp();
  void ReportFeedback(const std::string& line);

  Host::Injected<IScoreService> _scoreService;
  Host::Injected<BoomboxReporter> _reporter;
  const GameplayActionType _tutorialAction, _playAction;
  Creature _heldVoxling;
  int _originSlot = 0;  // of that creature
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
