#pragma once
#include "games/word-house/gameplay/RoundStage.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

constexpr int LastWALevel = 2;  // the child is led to the answer

// The course of a round in all three levels: the pendulum brings the tiles, the child boxes and blends them and taps
// the check mark, and a word that was right at once is flown to the tree. A level adds its instructions and its help.
class QuillfinchGameplayControllerBase : public RoundStage {
 public:
  static void Describe(Host::Description<QuillfinchGameplayControllerBase>& d);

  int GetWALevel() const { return WALevel; }
  void TryKillWA1Feedback();  // the first help gives way to a child who acts

 protected:
  // What a level says for itself.
  virtual Host::Routine CommonIntro();  // after the pendulum
  virtual Host::Routine StartRoundIntro();
  virtual Host::Routine StartTutorial();
  virtual Host::Routine WA1Sequence() = 0;
  virtual void WA1Reset() = 0;  // undoes what that leaves behind when it is cut short
  virtual Host::Routine WA2Sequence(bool playThatsAlmostRight) = 0;
  virtual Host::Ref<QuillfinchTile> CreateBlendedWordTile() = 0;

  // Idle prompts.
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA1InactivitySequence() { return WA0InactivitySequence(); }
  virtual IPromise<> WA2InactivitySequence() { return Promise<>::Resolved(); }
  virtual IPromise<> DragItToTheXSpot() { return Promise<>::Resolved(); }
  virtual IPromise<> SubmitButtonSequence();
  virtual std::string GetSubmitButtonVO() const;
  virtual IPromise<> DragPendulumSequenceInitial() { return PlayPrompt(Narrator().TapHereToGetStarted); }
  virtual IPromise<> DragPendulumSequenceSubsequent() { return PlayPrompt(Narrator().DragHere); }
  virtual IPromise<> TapTheCheckmarkSequence() { return PlayPrompt(Narrator().TapTheCheckmark); }
  IPromise<> DragTheSlider();
  IPromise<> BlendOutLoud() { return PlayPrompt(Narrator().Dragthesliderandblendoutloudtocheckyouranswer); }
  IPromise<> DragLetterXHere() { return AskToDrag(Round().Letter(), Narrator().Here); }
  IPromise<> DragLetterXToTheBox() { return AskToDrag(Round().Letter(), Narrator().ToTheBox); }
  IPromise<> AskToDrag(const std::string& letter, const std::string& whereTo);

  void IncrementWALevel() { WALevel = std::min(WALevel + 1, LastWALevel); }
  void ResetWALevel() { WALevel = 0; }

  bool DoneButtonLocked = true, PendulumLocked = true, ChickadeeLocked = true;
  void LockAllInput();
  void UnlockAllInput();
  void UnlockJustGameplayInput();  // all but the pendulum
  void OfferCheckMark(State state);

  Host::Routine TilesSlideIn();
  Host::Routine StartBonusSequence();
  Host::Routine BlendAloud();

  // The slider, in Slider.cpp.
  bool SliderLocked() const { return _sliderLocked; }
  void SetSliderLocked(bool isLocked);
  bool SliderDraggedToEnd() const { return _sliderDraggedToEnd; }
  void SendSliderHome() { _sliderReturn = Run(ReturnSliderToStart()); }
  void MoveSliderToTilePosition(int position);

  bool PracticeGamesTutorialSliderAction = false;  // the next touch of the slider starts its demonstration
  bool PracticeGamesTutorialSliderFinished = false;

 private:
  IPromise<> SetupInactivityService() override;
  IPromise<> ResetForLevel() override;
  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void OnDestroyed() override;
  void SubmitButtonSequenceExecutor(bool kill);

  // In Touches.cpp.
  void OnDoneButtonClicked(Sender, ClickArgs args) override;
  void OnPendulumClicked(Sender, ClickArgs args) override;
  void OnPendulumDragged(Sender, DragArgs args) override;
  void OnChickadeeClicked(Sender, ClickArgs args) override;
  void OnGroundClicked(Sender, ClickArgs args) override;
  void OnSlotClicked(int box, const ClickableEventArgs& args) override;
  void TryPendulum();
  void Submit();

  // In Slider.cpp.
  void OnSliderDragged(Sender, DragArgs args) override;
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
  Host::Routine GreetTweeble();

  // In Answers.cpp.
  Host::Routine CommonWASequence();
  bool IsAlmostRight() const;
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
  Host::Routine LevelOutroSequence(bool isSuccess) override;
  Host::Routine CelebrateFullTree();
  Host::Routine CountTheWords();

  Host::Injected<ICameraVectorResolver> _cameraVectorResolver;
  int WALevel = 0;  // the round's wrong answers, up to `LastWALevel`

  Host::Shared<FollowFinger> _slider;
  Host::RoutineHandle _sliderReturn;
  bool _sliderLocked = false, _sliderGrabbed = false, _sliderDraggedToEnd = false;
  bool _sliderPlayedPhoneme = false;  // it has passed the first box since it was last at its start
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
