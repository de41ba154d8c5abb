#pragma once
#include "games/boombox/gameplay/Chorus.h"
#include "games/boombox/gameplay/Rewards.h"
#include "games/boombox/gameplay/Touches.h"
#include "games/boombox/gameplay/VoxlingDragging.h"
#include "games/common/gameplay/LevelController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The course of a level in both modes: the child turns the crank, creatures come down and sing a silly word, and the
// child makes the card's word of it. Right at once earns the card, and wrong answers bring three steps of help. A mode
// adds its tutorial, its praise, its help and its questions.
class ModeController : public Games::Common::LevelController<DeletionGameplaySettings, GameWorld::GameWorldData,
                                                             IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<ModeController>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;
  IGameWorldController& World() const { return *_worldController; }

 protected:
  ModeController(GameplayActionType tutorialAction, GameplayActionType playAction);

  IPlayerDataService& Round() const { return *_playerDataService; }
  IBoomboxController& Machine() const { return World().BoomBox(); }
  BoomboxSlots& Slots() const { return Machine().Slots; }
  IBoomboxView& MachineView() const { return *Machine().View(); }
  IWordCardController& Card() const { return World().WordCard(); }
  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }

  // What a mode says for itself.
  virtual Host::Routine TutorialSequence(Creature wrongVoxling) = 0;
  virtual Host::Routine CorrectAnswerSequence() = 0;  // with the card, if it was right at once
  virtual Host::Routine FirstHelp() = 0;
  virtual Host::Routine SecondHelp() = 0;
  virtual Host::Routine Disappointment() = 0;
  virtual bool BracesForHomeJump(const VoxlingController& voxling) const = 0;
  virtual Host::Routine LeadToAnswer(Creature wrongVoxling) = 0;
  virtual IdlePrompt Question() = 0;
  virtual IdlePrompt SecondQuestion() = 0;
  virtual IdlePrompt CheckMarkPrompt() = 0;
  virtual void OnVoxlingDropped() {}

  // Steps of those scripts.
  Host::Routine SayCardWord(Host::Duration atLeast = std::chrono::seconds(1));  // while the card wiggles
  Host::Routine LeadOut(Creature wrongVoxling, Host::Duration untilPrompt = std::chrono::seconds(10));
  void OfferCheckMark();
  void AskQuestion();
  Host::Routine HomeJump();

  Host::Injected<Storyteller> _stage;
  Host::Injected<IdlePromptEngine> _prompts;
  Host::Injected<VoxlingDragging> _dragging;
  Host::Injected<Chorus> _chorus;
  Host::Injected<Rewards> _rewards;
  Host::Injected<IScoreService> _score;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> SetupCardSprites();
  void ListenToWorld(bool toListen);
  IPromise<> ResetForLevel() override;
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }

  Host::Routine StartIntroSequence();
  void StartNextRound();
  Host::Routine PlayBonusRound();
  void OnCrankPulled() { _stage->Run(CommonIntro()); }
  Host::Routine CommonIntro();
  Host::Routine DealRound();
  Creature FindWrongVoxling() const;  // the one that does not belong; none if no box has it
  void LetChildAnswer();
  void OnDoneButtonSwitched(bool isOff);
  IdlePrompt CrankPrompt();
  Host::Routine AskForCrank() { return _stage->Say(Lines().PullTheCrankToPlayANewWord); }
  Host::Routine AskToDragOut();

  void Submit();
  void RecordAttempt() { _score->AddAnswered({Slots().Answer()}); }
  Host::Routine PlayRightAnswer();
  Host::Routine IncorrectAnswerSequence();
  Host::Routine ThirdHelp();
  Host::Routine EndRound();
  bool IsLevelOver() const;

  Host::Injected<Touches> _touches;
  Host::Injected<BoomboxReporter> _reporter;
  const GameplayActionType _tutorialAction, _playAction;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
