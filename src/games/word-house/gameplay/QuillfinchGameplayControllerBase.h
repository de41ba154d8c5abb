#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/common/tiles/FollowFinger.h"
#include "games/word-house/gameplay/Storyteller.h"
#include "legacy/util/PromiseUtilities.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The course of a round in all three levels: the pendulum brings the tiles, the child boxes and blends them and taps
// the check mark, and a word that was right at once is flown to the tree. A level adds its instructions and its help.
class QuillfinchGameplayControllerBase
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<QuillfinchGameplayControllerBase>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  using State = InactivityState;
  using TweebleMove = ChickadeeAnimationNames;

  QuillfinchGameplayControllerBase();

  IPlayerDataService& Round() const { return *_playerDataService; }
  IBirdHouseController& House() const { return *_worldController->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }
  IScoreTreeView& Tree() const { return *_worldController->ScoreTree->View(); }
  IChickadeeController& Tweeble() const { return *_worldController->Chickadee; }
  ICuckooController& Cuckoo() const { return *_worldController->Cuckoo; }
  const NarratorVoKeys& Narrator() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Sfx() const { return Settings->SfxKeys; }
  void Expect(State state) { _idle->SetState(state); }

  // What a level says for itself.
  virtual Host::Routine CommonIntro();  // after the pendulum
  virtual Host::Routine StartRoundIntro();
  virtual Host::Routine StartTutorial();
  virtual Host::Routine WA1Sequence() = 0;
  virtual void WA1Reset() = 0;  // undoes what that leaves behind when it is cut short
  virtual Host::Routine WA2Sequence(bool playThatsAlmostRight) = 0;
  virtual Host::Ref<QuillfinchTile> CreateBlendedWordTile() = 0;
  virtual BoxList RoundTileTargets() const { return House().GetCurrentRoundTileTargets(); }

  // Idle prompts.
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA1InactivitySequence() { return WA0InactivitySequence(); }
  virtual IPromise<> WA2InactivitySequence() { return Promise<>::Resolved(); }
  virtual IPromise<> DragItToTheXSpot() { return Promise<>::Resolved(); }
  virtual IPromise<> SubmitButtonSequence();
  virtual std::string GetSubmitButtonVO() const;
  IPromise<> DragPendulumSequenceInitial() { return _stage->PlayPrompt(Narrator().TapHereToGetStarted); }
  IPromise<> DragPendulumSequenceSubsequent() { return _stage->PlayPrompt(Narrator().DragHere); }
  IPromise<> TapTheCheckmarkSequence() { return _stage->PlayPrompt(Narrator().TapTheCheckmark); }
  IPromise<> DragTheSlider();
  IPromise<> BlendOutLoud() { return _stage->PlayPrompt(Narrator().Dragthesliderandblendoutloudtocheckyouranswer); }
  IPromise<> DragLetterXHere() { return AskToDrag(Round().Letter(), Narrator().Here); }
  IPromise<> DragLetterXToTheBox() { return AskToDrag(Round().Letter(), Narrator().ToTheBox); }
  IPromise<> AskToDrag(const std::string& letter, const std::string& whereTo);

  bool _doneButtonLocked = true, _pendulumLocked = true, _chickadeeLocked = true;
  void LockAllInput();
  void UnlockJustGameplayInput();  // all but the pendulum
  void OfferCheckMark(State state);

  Host::Routine TilesSlideIn();
  Host::Routine StartBonusSequence();

  // The slider, in Slider.cpp.
  void SetSliderLocked(bool isLocked);
  void SendSliderHome() { _sliderReturn = _stage->Run(ReturnSliderToStart()); }

  bool _practiceGamesTutorialSliderAction = false;  // the next touch of the slider starts its demonstration
  bool _practiceGamesTutorialSliderFinished = false;

  Host::Injected<Storyteller> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<IScoreService> _score;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  void Listen();
  void PauseWorld(bool isPaused) override;
  IPromise<> SetupInactivityService() override;
  IPromise<> LoadTileInfo();
  IPromise<> ResetForLevel() override;
  void OnChildActed();
  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> TryStartNextRound() override;
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void OnDestroyed() override;
  void SubmitButtonSequenceExecutor(bool kill);

  // In Touches.cpp.
  void OnHomeButtonClicked(Sender, ClickArgs) { GameEnd(GameEndType::Cancel); }
  void OnDoneButtonClicked(Sender, ClickArgs args);
  void OnPendulumClicked(Sender, ClickArgs args);
  void OnPendulumDragged(Sender, DragArgs args);
  void OnChickadeeClicked(Sender, ClickArgs args);
  void OnGroundClicked(Sender, ClickArgs args);
  void OnSlot1Clicked(Sender, ClickArgs args) { OnSlotClicked(0, *args); }
  void OnSlot2Clicked(Sender, ClickArgs args) { OnSlotClicked(1, *args); }
  void OnSlot3Clicked(Sender, ClickArgs args) { OnSlotClicked(2, *args); }
  void OnSlotClicked(int box, const ClickableEventArgs& args);
  void TryPendulum();
  void Submit();

  // In Slider.cpp.
  void OnSliderDragged(Sender, DragArgs args);
  void OnSliderDown(const DraggableEventArgs& args);
  void OnSliderBeginDrag(const DraggableEventArgs& args);
  void OnSliderDragging(const DraggableEventArgs& args);
  void OnSliderEndDrag(const DraggableEventArgs& args);
  void CalculateFreeDrag(Host::Vector2 screenPoint);
  bool IsBlendingDue() const;
  void TryStartBlending();
  void TryStartDemonstration();
  Host::Routine StartTileBlendingAnimations();
  Host::Routine PracticeGamesTutorialSliderSequence();
  Host::Routine ReturnSliderToStart();

  // In Intros.cpp.
  Host::Routine RoundIntroSequence();

  // In Answers.cpp.
  Host::Routine CommonWASequence();
  Host::Routine CorrectAnswerSequence();
  Host::Routine BlendingSequence(Host::Ref<QuillfinchTile> correctTile);
  Host::Routine RoundEndCardNotEarned(Host::Ref<QuillfinchTile> targetTile);

  // In Rewards.cpp.
  Host::Routine RoundEndCardEarned(Host::Ref<QuillfinchTile> targetTile);
  Host::Routine CorrectAnswerBonusSequence();
  Host::Routine CuckooTakes(Host::Ref<QuillfinchTile> card, std::string attachTag);
  Host::Routine AdmireCard(Host::Ref<QuillfinchTile> card);
  Host::Routine FlyToNest(Host::Ref<QuillfinchTile> card);
  Host::Routine EarnedWordAudioRoutine();
  void ShowTree();
  void KeepInNest(Host::Ref<QuillfinchTile> card);
  Host::Routine LevelOutroSequence(bool isSuccess);
  Host::Routine CelebrateFullTree();
  Host::Routine CountTheWords();

  Host::Injected<ICameraVectorResolver> _cameraVectorResolver;
  Host::Injected<ILookAtService> _lookAtService;
  Host::Injected<QuillfinchReporter> _reporter;
  Host::Injected<IQuillfinchInactivityService> _idle;

  Host::Shared<FollowFinger> _slider;
  Host::RoutineHandle _sliderReturn;
  bool _sliderLocked = false, _sliderGrabbed = false;
  bool _sliderPlayedPhoneme = false;  // it has passed the first box since it was last at its start
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
