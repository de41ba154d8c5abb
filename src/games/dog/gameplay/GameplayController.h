#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/dog/data/ScoreService.h"
#include "games/dog/data/ValidityStrategy.h"
#include "games/dog/gameplay/Narrator.h"
#include "games/dog/gameplay/SniffletoneReporter.h"
#include "games/dog/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

template <class TData = void, class TPhase = void>
class GameplayController;

// What the two levels share: the set-up, the loop of rounds and the end (`GameplayController.cpp`), the words of their
// scripts (`Playback.cpp`), and the moves of which their answers to a finger are made (`Handling.cpp`).
template <>
class GameplayController<> : public Games::Common::LevelController<IGameplaySettings, GameWorld::GameWorldData,
                                                                   IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<GameplayController>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;
  IGameWorldController& World() const { return *_worldController; }

  Host::Injected<IValidityStrategy> ValidityStrategy;
  Host::Injected<IScoreService> ScoreService;

 protected:
  using Step = Promises::V1::Core::SequenceStep;
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;
  using Boxes = std::vector<int>;
  using Change = SniffletoneReporter::Change;

  GameplayController();

  // The course of a level
  IPromise<> ResetForLevel() override;
  IPromise<> ResetForRound() override;
  IPromise<> TryStartNextRound() override;       // a level that is passed ends, whatever rounds are left
  IPromise<> BringDogAndBones(Steps meanwhile);  // as the loading screen goes
  void PrepareRound();                           // the dog, the card, the answer and the score
  void ReportRoundStart(GameRoundType type);
  void ReportRoundEnd();
  IPromise<> EndGameAfterFiveSeconds();
  IPromise<> Watched(IPromise<> script);  // which brings the error popup if it fails, unless by being cancelled

  // From the world
  virtual void OnBoneDragged(Sender sender, Drag args) = 0;
  virtual void OnVoxlingDragged(Sender sender, Drag args) = 0;
  virtual void OnSubmitButtonClicked(Sender, Click);  // has the answer judged
  void OnVoxlingStateChanged(Sender, VoxlingStateChangedArgs args);
  void OnCardClicked(Sender sender, Click);

  // A level's answers to a submit
  virtual int WrongAttemptsBeforeHint() const = 0;
  virtual IPromise<> PlayCaSequence() = 0;
  virtual IPromise<> PlayWaSequence() = 0;
  virtual IPromise<> PlayRoundOutroSequence() = 0;

  // Idleness
  virtual void ClearInactivityVO() = 0;
  virtual void EndIdlePrompt() { SetIdleInteractionsAllowed(true); }
  IPromise<> PlayIdlePrompt(std::string_view phase, Steps steps);
  void CancelIdlePrompt();
  void SetIdleInteractionsAllowed(bool areAllowed);  // taps on the card, and the creatures' idle breaks
  void SetLookAtTarget(Place target) { _lookAtService->SetTargetForAll(std::move(target)); }

  // Playback. These fail with whatever they play.
  IPromise<> PlayIndividualPhoneme(const Creature& voxling, VoxlingExpression expression);
  IPromise<> PlayIndividualPhonemesSequence(bool usePlaced);
  IPromise<> PlayElongatedWordSequence();
  IPromise<> PlayCombinedWord();
  IPromise<> PlayBaseAnswerSequence();
  IPromise<> ResetPlacedVoxlings(bool returnToDefaultPlane);  // reports each that jumps back
  IPromise<> ResetPlacedVoxlingsAtIndices(const Boxes& indices, bool returnToDefaultPlane);

  // The steps of scripts. A script goes on after what can't be played.
  static IPromise<> Script(Steps steps);
  Step Line(const std::string& key) {
    return {this, [this, key] { return _narrator->Say(key); }};
  }
  Step TheWord() { return Line(WordKey()); }
  Step Wait(Host::Duration time);
  Step Together(Steps steps);
  Step InTurn(Steps steps) {
    return {this, [steps] { return Script(steps); }};
  }
  Step Meanwhile(Step step) {
    return {this, [step] { step(); }};
  }  // nobody waits for it
  Step OnlyIf(bool condition, Step step) { return condition ? step : InTurn({}); }
  Step DogPlays(DogExpression expression);
  Step Says(const Creature& voxling, VoxlingExpression expression);
  Step EachSaysItsSound(bool usePlaced);
  Step Beckon(bool onlyUnplaced = true);
  Step Gasp();
  Step Effect(const Boxes& boxes, GoalBoxVfxType type);
  Step LetDrag(bool areDraggable);
  Step EmptyBoxes(bool returnToDefaultPlane);
  Step BlendTheWord();                                               // from the linking of hands to the dog's joy
  IPromise<> CompleteCaSequence(Step earnCard, Step afterLosingIt);  // which of them, the round's attempts say

  // Bones
  void HoldOnly(const Bone& bone);
  void PickUp(const Bone& bone, Host::Vector2 finger);
  void Carry(const Bone& bone, Host::Vector2 finger);
  void Feed(const Bone& bone);  // and then the question
  IPromise<> ThrowBack(const Bone& bone);
  void ReportDrop(const Bone& bone);
  void ReportTap(const Bone& bone, const DraggableEventArgs& release);

  // Creatures
  IPromise<> Greet(const Creature& voxling, std::function<void()> afterwards);  // it says its sound
  void LetDragOnly(const Creature& voxling);
  void LetDragThoseAtRest();
  void PickUp(const Creature& voxling);
  // Or the box that takes every drop; none if the touch was lost.
  std::optional<int> BoxUnder(const Creature& voxling, const DraggableEventArgs& drop) const;
  bool TryDrop(const Creature& voxling, int box, const std::string& boxName, Change change);
  void Seat(const Creature& voxling, int box);
  void SendHome(const Creature& voxling, const std::string& destination, const std::string& dropzone,
                std::function<void()> onArrival);
  void EndDrag();
  void ReportTap(const Creature& voxling, const DraggableEventArgs& release);
  IPromise<> PlayVoxlingHelpingHandSequence(const Creature& voxling,
                                            int box);  // or hides the hand, if it is not to show
  IPromise<> ShowTheWay(const Creature& voxling, int box);

  const std::string& Word() const { return _playerDataService->CurrentWord(); }
  const std::string& SoundOfBox(int box) const { return _playerDataService->CurrentAnswer().at(box); }
  std::string WordKey() const { return Host::Format(Settings->NarratorVoKeys.WordFormat, Word()); }
  std::string EmphasizedWordKey() const { return Host::Format(Settings->NarratorVoKeys.WordEmphasizedFormat, Word()); }
  std::string SoundKey(int box) const { return Host::Format(Settings->NarratorVoKeys.PhonemeFormat, SoundOfBox(box)); }
  IHelpingHandService& Hand() const { return *_helpingHandService; }

  Host::Injected<Gameplay::Narrator> _narrator;
  Host::Injected<SniffletoneReporter> _reporter;
  bool _usedScaffolding = false;

  bool _isVoxlingHelpingHandShowing = false;
  bool _guidedDrag = false;   // the press began while the hand was showing
  bool _isDragEvent = false;  // so the release is no tap
  Creature _removedVoxling;   // whom this drag took out of a box

 private:
  using Self = GameplayController;

  Steps SetupSteps() override;
  void SetupDeskCollider();
  IPromise<> SetupWorld() override;
  IPromise<> LoadMaterial(const std::string& name, Host::Shared<Host::Material>& material);
  void ListenToWorld(bool toListen);
  IPromise<> SetupElongatedWordBlendData();
  IPromise<> SetupFinalWordPhonemeValues();
  IPromise<> SetupCardSprites();
  void PauseWorld(bool isPaused) override;
  void OnScriptFailed(const Host::Error& error);
  IPromise<> OnBoneFedToDog();
  void Judge(SniffletoneReporter::SubmitType submitType);

  IPromise<> ResetBoxes(const Boxes& boxes, bool returnToDefaultPlane, bool isReported);
  bool TakeOutOfItsBox(const Creature& voxling);
  void WalkHome(const Creature& voxling, std::function<void()> onArrival);
  std::string ObjectNameOf(const Creature& voxling) const;
  std::string PhonemeKeyOf(const Creature& voxling) const;

  Host::Injected<ILookAtService> _lookAtService;
  Host::Injected<IWalkerUpdateService> _walkerUpdateService;
  Host::Injected<GameFailure> _gameFailure;
  IGameWorldController::Supplies _supplies;
  IPromise<> _inactivitySequence;
  int _submits = 0;  // what began before the last one has nothing more to say
};

// Base of a level's controller, with the class of its settings. Its phases say what the child is to do now; they
// have `None` and `DragBone`, choose the idle prompt, and give that its name.
template <class TData, class TPhase>
class GameplayController : public GameplayController<> {
 public:
  using GameplayPhase = TPhase;

  GameplayPhase Phase() const { return _phase; }

  void Setup(Host::Shared<Games::Common::LevelSettings> settings) override {
    if (!settings.template As<TData>()) return LogWrongSettings(settings, typeid(TData));
    GameplayController<>::Setup(settings);
  }

 protected:
  const TData& Keys() const { return static_cast<const TData&>(*Settings); }

  virtual Steps IdlePrompt() = 0;  // of the phase

  void Await(GameplayPhase phase) {
    _phase = phase;
    _inactivityService->RestartTimer();
  }

  GameplayPhase _phase = TPhase::None;

 private:
  IPromise<> OnInactiveThresholdReached() final { return PlayIdlePrompt(Host::NameOf(_phase), IdlePrompt()); }

  void OnSubmitButtonClicked(Sender sender, Click args) final {
    _phase = TPhase::None;
    GameplayController<>::OnSubmitButtonClicked(sender, args);
  }

  void OnPause() final {
    GameplayController<>::OnPause();
    _inactivityService->CancelTimer();
    if (_phase == TPhase::DragBone) World().Bones().SetAllKinematic(true);
  }

  void OnResume() final {
    GameplayController<>::OnResume();
    if (_phase != TPhase::None) _inactivityService->RestartTimer();
    if (_phase == TPhase::DragBone) World().Bones().SetAllKinematic(false);
  }
};

// The card of a round that was right at once leaves with the creatures, and flies to the board. If that is full, it
// just goes.
IPromise<> EarnCard(IGameWorldController& world, Narrator& narrator);

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
