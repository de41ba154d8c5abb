#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/slime-machine/gameplay/Ceremonies.h"
#include "games/slime-machine/gameplay/RoundVoxlings.h"
#include "games/slime-machine/gameplay/Touches.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The course of all three levels: in each round the machine launches the creatures, the child sorts them and taps the
// check mark, and is praised or helped. What a round says and shows is the level's own.
class BlobtimeGameplayControllerBase
    : public Games::Common::LevelController<BasicGameplaySettings, GameWorld::GameWorldData, IGameWorldController,
                                            IPlayerDataService> {
 public:
  static void Describe(Host::Description<BlobtimeGameplayControllerBase>& d);

  IGameWorldController& World() const { return *_worldController; }
  IPinballMachineController& Machine() const { return World().PinballMachine(); }

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  using enum PinballMachineAnimationNames;
  using enum VoxlingAnimationNames;
  using enum LightAttracts;
  using enum LightAttractTypes;
  using ColliderTypes = VoxlingDropTarget::ColliderTypes;

  BlobtimeGameplayControllerBase();

  const SlotBoard& Board() const { return Machine().Board(); }
  AttractLights& Lights() const { return Machine().Lights(); }
  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Sfx() const { return Settings->SfxKeys; }
  const IPlayerDataService& Round() const { return *_playerDataService; }
  void Expect(InactivityState state) { _idle->SetState(state); }

  // A round. Its intro fills the tube and offers the knob; `StartRoundIntro` or `StartTutorial` follows when all have
  // landed.
  virtual Host::Routine RoundIntroSequence() = 0;
  virtual Host::Routine StartRoundIntro() = 0;
  virtual Host::Routine StartTutorial() { co_yield 0s; }
  virtual LearningEvents::AnyValue CorrectAnswer() const = 0;  // in the form of the board's `CurrentAnswer`
  virtual bool IsAnswerRight() const = 0;
  virtual Host::Routine CorrectAnswerSequence() = 0;  // ends with `GoOn`
  virtual Host::Routine CommonWASequence();
  virtual Host::Routine WA1Sequence() = 0;
  virtual Host::Routine WA2Sequence() { co_yield 0s; }

  // The prompt of each `InactivityState` that a level says in its own way.
  virtual IPromise<> SubmitButtonSequence() = 0;
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA0Immediate() { return WA0InactivitySequence(); }
  virtual IPromise<> WA1InactivitySequence() = 0;
  virtual IPromise<> WA1Immediate() { return WA1InactivitySequence(); }
  virtual IPromise<> WA2InactivitySequence() { return Promise<>::Resolved(); }
  virtual IPromise<> WA2Immediate() { return WA2InactivitySequence(); }

  // Steps that the levels share.
  void OfferKnob();
  std::string UnitName() const { return Round().IsTutorialRound() ? "tutorial_round" : "gameplay_round"; }
  void ReportRoundStart(int index, BlobtimeReporter::Fields fields = {});
  Host::RoutineHandle RunHelp();  // by the number of wrong answers
  void ReportFeedback(const std::string& line) {
    _reporter->Feedback(Host::Format("WAF_{0}", line), _score->WALevel());
  }
  void Separate(const Creatures& left, const Creature& right);
  void Wiggle(Slots slots, Host::Duration delay);
  Host::Routine CorrectAnswerBonusSequence() { co_yield 1.25s; }
  void GoOn();  // with the next round, or the outro as soon as the level is won

  Host::Injected<Storyteller> _stage;
  Host::Injected<RoundVoxlings> _voxlings;
  Host::Injected<Touches> _touches;
  Host::Injected<IScoreService> _score;
  Host::Injected<BlobtimeReporter> _reporter;

 private:
  Steps SetupSteps() override;
  void ResetPlayerData() { _playerDataService->ResetForLevel(); }
  IPromise<> SetupWorld() override;
  void SetupParts();
  IPromise<> SetupOnsetDelay();
  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForLevel() override;
  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> TryStartNextRound() override;  // without one left, the outro
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }
  void OnDestroyed() override;

  void BeginRound();
  Host::Routine StartBonusSequence();
  void Launch() { _stage->Run(LaunchSequence()); }
  Host::Routine LaunchSequence();
  void SubmitButtonSequenceExecutor(bool kill);
  void Judge();
  void StartOutro();
  void OnOutroOver() { GameEnd(GameEndType::Complete); }  // a level that is lost is complete too
  void OnHomeButtonClicked(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>) { GameEnd(GameEndType::Cancel); }

  Host::Injected<Ceremonies> _ceremonies;
  Host::Injected<IBlobtimeInactivityService> _idle;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
