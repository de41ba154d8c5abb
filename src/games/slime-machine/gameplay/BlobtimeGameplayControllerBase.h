#pragma once
#include "games/slime-machine/gameplay/Storyteller.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The main line of every level: the robot's intro; in each round the launch, the child's drags and the judging; and the
// outro. What a round says and shows in between is the level's own.
class BlobtimeGameplayControllerBase : public Storyteller {
 public:
  static constexpr float VoxlingSeparateAmount = 0.005f;

  static void Describe(Host::Description<BlobtimeGameplayControllerBase>& d) { d.Bases<Storyteller>(); }

  bool DoneButtonLocked = true, LeverLocked = true;

  int GetWALevel() const { return _waLevel; }         // the wrong answers of this round, up to 2
  int TriggerIndex() const { return _triggerIndex; }  // in level one: where a matching word belongs
  int TargetVoxlingIndex() const { return _targetVoxlingIndex; }

  LearningEvents::AnyValue CurrentAnswer() const;  // one of these two, by the level
  AnswerConfigurationNonBoss GetCurrentAnswerConfigurationNonBoss() const;
  AnswerConfigurationBoss GetCurrentAnswerConfigurationBoss() const;

  // Gives the length of the sound.
  virtual Host::Duration PlayVoxlingWord(const Creature& voxling, const std::string& word, bool onset) = 0;

 protected:
  // A round. Its intro fills the tube and unlocks the lever; the common intro follows when all have landed.
  virtual Host::Routine RoundIntroSequence() { co_yield 0s; }
  virtual Host::Routine CommonIntro();
  virtual Host::Routine StartRoundIntro() { co_yield 0s; }
  virtual Host::Routine StartTutorial() { co_yield 0s; }
  virtual Host::Routine CorrectAnswerSequence() { co_yield 0s; }  // starts the next round
  virtual Host::Routine RoundEndNoPoints() { co_yield 0s; }
  virtual Host::Routine CommonWASequence();
  virtual Host::Routine WA1Sequence() { co_yield 0s; }
  virtual Host::Routine WA2Sequence() { co_yield 0s; }
  virtual Host::Routine WrongAnswerSequence() = 0;
  virtual void WA1Reset() = 0;
  virtual IPromise<> PlayCaSequence() { return Promise<>::Resolved(); }
  virtual IPromise<> CompleteCaSequence() { return Promise<>::Resolved(); }
  virtual IPromise<> PlayWaSequence() { return Promise<>::Resolved(); }

  // Its creatures.
  virtual void MakeOtherVoxlingsStopSpeaking(const Creature& exceptThisVoxling) = 0;
  virtual void UpdateVoxlingAnimatorLinkPositions();  // the chain takes hands
  virtual Host::Routine MakeAllVoxlingsLookAtRoutine(Place toLookAt, OptionalDelay waitDelay,
                                                     OptionalDelay killLookAfterSeconds, Creature notThisVoxling) = 0;
  virtual Host::Routine ResetVoxlingsLookAtRoutine(OptionalDelay waitDelay) = 0;

  // The prompt of each `InactivityState`.
  virtual IPromise<> TapTheKnobSequence() { return Prompt({Lines().Taphere}); }
  virtual IPromise<> SubmitButtonSequence();
  virtual IPromise<> TapTheCheckmarkSequence() { return Prompt({Lines().Tapthecheckmark}); }
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA0Immediate() = 0;
  virtual IPromise<> WA1InactivitySequence() = 0;
  virtual IPromise<> WA1Immediate() = 0;
  virtual IPromise<> WA2InactivitySequence() = 0;
  virtual IPromise<> WA2Immediate() = 0;
  virtual std::string GetSubmitButtonVO() const;

  // Answers.
  AnswerConfigurationNonBoss GetCorrectAnswerConfigurationNonBoss() const;
  AnswerConfigurationBoss GetCorrectAnswerConfigurationBoss() const;
  LearningEvents::AnyValue CorrectAnswer() const;
  Words GenerateCorrectFlipperAnswerStringLevelOne() const;
  Words GetStartingAnswersLevelOne() const;
  void IncrementWALevel() { _waLevel = std::min(_waLevel + 1, 2); }
  void ResetWALevel() { _waLevel = 0; }
  Host::RoutineHandle RunHelp();  // of the present level of wrong answers
  void TryKillWA1Feedback();
  Host::Routine StartBonusSequence();
  Host::Routine CorrectAnswerBonusSequence() { co_yield 1.25s; }

  // Input.
  void LockAllInput();
  void UnlockAllInput();
  void LockJustGameplayInput() { DoneButtonLocked = LeverLocked = true; }
  void UnlockJustGameplayInput() { DoneButtonLocked = false; }

  int VoxlingGroupIndex = -1;
  Creatures _voxlingsInTube;
  std::string _lastAnchorWord;
  int _targetVoxlingIndex = 0, _triggerIndex = 2;
  Creature _targetVoxling;  // in level one

 private:
  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForLevel() override;
  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void OnDestroyed() override;

  // Shows.cpp
  Host::Routine StartLevelIntro();
  Host::Routine LeverAnimation();
  Host::Routine CloseDoor(Host::Duration delay);
  Host::Routine WaitForVoxlingToLand(Creature voxling, bool isFirst);
  Host::Routine PlaySlimeEffects();
  Host::Routine LevelOutroSequence(bool isSuccess) override;
  Host::Routine OutroVO(bool pass);
  Host::Routine SlimeTheRobot();
  Host::Routine OutroVoxlingEffects(Host::Ref<Host::Animator> animator, int position);
  void PlaceRobot(const Place& locator);

  // Input.cpp
  void OnDoneButtonClicked(Sender sender, Click args) override;
  void OnLeverClicked(Sender sender, Click args) override;
  void OnLeverDragged(Sender sender, Drag args) override;
  void OnVoxlingDragged(Sender sender, Drag args) override;
  void TryLever();
  void PressVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void PickUpVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void CarryVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void DropVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void VoxlingDragFunctions(const Creature& voxling);

  // Answers.cpp
  void Judge();
  bool IsAnswerRight() const;
  void SubmitButtonSequenceExecutor(bool kill);

  int _waLevel = 0, _voxlingsThatLanded = 0;
  Creature _heldVoxling;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
