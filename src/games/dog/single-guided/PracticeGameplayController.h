#pragma once
#include <set>

#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/single-guided/TutorialStrategies.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

enum class GameplayPhase { None, DragBone, TapVoxlings, DragVoxling, Submit };

// The single-sound level: the child finds the creature of a word's first, middle or last sound. The first wrong answer
// is explained, and after the second the hand shows the way. Its fingers are in `PracticeInput.cpp`, its long scripts
// in `PracticeScripts.cpp`.
class PracticeGameplayController final
    : public GameplayController<SingleGuidedGameplaySettings, SingleGuided::GameplayPhase> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);

 private:
  using Self = PracticeGameplayController;

  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  void ChooseStrategy();
  void SetupGoalIndex();
  IPromise<> PlayRoundIntroSequence() override;
  IPromise<> PlayQuestionSequence() override;
  IPromise<> OnVoxlingsComeToRestNormal();
  void AwaitDrag();
  void AwaitSubmit();
  Steps IdlePrompt() override;
  void EndIdlePrompt() override;
  void ClearInactivityVO() override;

  void OnBoneDragged(Sender sender, Drag args) override;
  void OnBonePressed(const Bone& bone);
  void OnBoneDropped(const Bone& bone, bool isLost);
  void OnBoneTapped(const Bone& bone, const DraggableEventArgs& release);
  IPromise<> OnBoneReturnedToPile(bool isLost);
  void PlayIntroHelpingHandSequence();
  void OnVoxlingDragged(Sender sender, Drag args) override;
  void OnVoxlingPressed(const Creature& voxling);
  void OnVoxlingDropped(const Creature& voxling, const DraggableEventArgs& drop);
  void OnVoxlingPlaced(const Creature& voxling);
  int WrongAttemptsBeforeHint() const override { return 2; }

  IPromise<> OnVoxlingsComeToRestTutorial();
  IPromise<> PlayTapTour();
  IPromise<> WaitUntilTutorialVoxlingIsClicked();
  IPromise<> PlayCaSequence() override;
  IPromise<> FillOtherBoxes();
  IPromise<> JumpIntoBox(const Creature& voxling, int box);
  IPromise<> PlayRoundOutroSequence() override;
  IPromise<> PlayWaSequence() override;
  Step ExplainMistake(const Creature& placed);
  Step ShowTheAnswer(const Creature& placed);
  Step Sigh(const Creature& voxling);
  IPromise<> PlayLevelOutroSequence(bool isSuccess) override;

  bool IsTutorialRound() const { return IsTutorial(_tutorialStrategy->StrategyType); }
  int Target() const { return _currentTargetGoalIndex; }
  Creature TargetVoxling() const { return World().GetVoxlingBySound(SoundOfBox(Target())); }
  std::string ForTarget(const std::vector<std::string>& keys) const { return KeyAt(keys, Target()); }
  std::string TapToFindKey() const;
  std::string SegmentedWordKey() const;
  Step OnTarget(GoalBoxVfxType type) { return Effect({Target()}, type); }

  Host::Injected<ITutorialStrategyResolver> _tutorialStrategyResolver;
  Host::Shared<ISingleGuidedTutorialStrategy> _tutorialStrategy;
  int _currentTargetGoalIndex = 0;
  std::string _currentRoundFeedDogVoKey;
  Bone _roundIntroRandomBone;  // which the hand takes to the mouth
  Creature _tourStop;          // at which it points in the tutorial
  std::set<const IVoxlingController*> _heardOnTour;
  IPromise<> _roundIntroSequenceCompleted, _submitPrompt, _tutorialVoxlingClickPromise;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
