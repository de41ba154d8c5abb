#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/slime-machine/gameplay/BlobtimeInactivityService.h"
#include "games/slime-machine/gameplay/RoundVoxlings.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The main line of every level: the robot's intro; in each round the launch, the child's drags and the judging; and the
// outro. What a round says and shows in between is the level's own.
class BlobtimeGameplayControllerBase
    : public Games::Common::LevelController<BasicGameplaySettings, GameWorld::GameWorldData, IGameWorldController,
                                            IPlayerDataService> {
 public:
  static constexpr float VoxlingSeparateAmount = 0.005f;
  static inline const Host::Color SlimeColorPink{0.694f, 0.396f, 0.772f, 1}, SlimeColorCyan{0.294f, 0.992f, 0.972f, 1},
      SlimeColorGreen{0.419f, 0.921f, 0.6f, 1};

  static void Describe(Host::Description<BlobtimeGameplayControllerBase>& d);

  bool DoneButtonLocked = true, LeverLocked = true;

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
  void Expect(InactivityState state) { _gameInactivityService->SetState(state); }

  // A round. Its intro fills the tube and unlocks the lever; `StartRoundIntro` or `StartTutorial` follows when all have
  // landed.
  virtual Host::Routine RoundIntroSequence() = 0;
  virtual Host::Routine StartRoundIntro() = 0;
  virtual Host::Routine StartTutorial() { co_yield 0s; }
  virtual Host::Routine CorrectAnswerSequence() = 0;  // starts the next round
  virtual Host::Routine CommonWASequence();
  virtual Host::Routine WA1Sequence() = 0;
  virtual Host::Routine WA2Sequence() { co_yield 0s; }

  // The prompt of each `InactivityState` that a level says in its own way.
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA0Immediate() = 0;
  virtual IPromise<> WA1InactivitySequence() = 0;
  virtual IPromise<> WA1Immediate() = 0;
  virtual IPromise<> WA2InactivitySequence() = 0;
  virtual IPromise<> WA2Immediate() = 0;

  // Its beginning and its end.
  void OfferKnob();
  Host::Routine StartBonusSequence();
  std::string UnitName() const { return Round().IsTutorialRound() ? "tutorial_round" : "gameplay_round"; }
  void ReportRoundStart(int index, BlobtimeReporter::Fields fields = {});
  Host::Routine CorrectAnswerBonusSequence() { co_yield 1.25s; }
  void GoOn();  // with the next round, or the outro as soon as the level is won

  // Its answers.
  virtual LearningEvents::AnyValue CorrectAnswer() const = 0;  // in the form of the board's
  virtual bool IsAnswerRight() const = 0;
  Host::RoutineHandle RunHelp();  // of the present level of wrong answers

  // Help
  void Wiggle(Slots slots, Host::Duration delay);
  void ReportFeedback(const std::string& line) {
    _reporter->Feedback(Host::Format("WAF_{0}", line), _score->WALevel());
  }
  static void Shift(const Creature& voxling, int direction);  // a little way: -1 is to the left
  void Separate(const Creatures& left, const Creature& right);
  void ShowTheWay(const Creature& voxling, const Slot& slot);
  static std::function<bool()> UntilIn(const Creature& voxling, const Slot& slot);
  void EndGuidance();
  void OfferCheckMark();

  Host::Injected<Storyteller> _stage;
  Host::Injected<BlobtimeReporter> _reporter;
  Host::Injected<IScoreService> _score;
  Host::Injected<RoundVoxlings> _voxlings;
  Host::Injected<IBlobtimeInactivityService> _gameInactivityService;

 private:
  using Sender = Host::Ref<Host::Object>;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;

  Steps SetupSteps() override;
  void ResetPlayerData() { _playerDataService->ResetForLevel(); }
  IPromise<> SetupWorld() override;
  void ListenToWorld(bool toListen);
  void PauseWorld(bool isPaused) override { isPaused ? World().Pause() : World().Resume(); }
  IPromise<> SetupOnsetDelay();
  void SetupHelpingHand();
  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForLevel() override;
  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> TryStartNextRound() override;  // without one left, the outro
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void StartOutro();  // of a level that is won if enough rays are lit
  void OnDestroyed() override;

  // Shows.cpp
  template <class T>
  T OfThisLevel(T levelOne, T levelTwo, T boss, T otherwise) const;
  Host::Shared<Host::Texture> GetLevelTexture() const;  // and gives it to the slime's materials
  Host::Shared<Host::Texture> GetLevelTextureSlimeBits() const;
  Host::Color GetLevelColor() const;
  Host::Routine StartLevelIntro();
  Host::Routine LeverAnimation();
  Host::Routine LevelOutroSequence(bool isSuccess);
  Host::Routine OutroVO(bool pass);
  Host::Routine SlimeTheRobot();
  Host::Routine OutroVoxlingEffects(Host::Ref<Host::Animator> animator, int position);
  void PlaceRobot(const Place& locator);

  // Input.cpp
  void OnHomeButtonClicked(Sender, Click) { GameEnd(GameEndType::Cancel); }
  void OnDoneButtonClicked(Sender sender, Click args);
  void OnLeverClicked(Sender sender, Click args);
  void OnLeverDragged(Sender sender, Drag args);
  void OnVoxlingDragged(Sender sender, Drag args);
  void TryLever();
  void PressVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void PickUpVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void CarryVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void DropVoxling(const Creature& voxling, const DraggableEventArgs& args);
  void VoxlingDragFunctions(const Creature& voxling);

  // Answers.cpp
  void Judge();
  void SubmitButtonSequenceExecutor(bool kill);
  IPromise<> SubmitButtonSequence();
  IPromise<> TapTheKnobSequence() { return _stage->Prompt({Lines().Taphere}); }
  IPromise<> TapTheCheckmarkSequence() { return _stage->Prompt({Lines().Tapthecheckmark}); }
  std::string GetSubmitButtonVO() const;

  Creature _heldVoxling;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
