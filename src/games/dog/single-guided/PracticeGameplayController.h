/*
 * Runs a level in which the child fills one box of a word and the game fills the rest. The
 * overrides supply the scripts of a round, from its introduction through the question to the right
 * or wrong answer and the outro, while the press, drop and tap handlers answer the child in
 * between. Both sides meet in shared state: the target position, the tutorial strategy with its
 * flags, and the bone that the hand is to lead.
 */
#pragma once
#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/single-guided/TapTour.h"
#include "games/dog/single-guided/TutorialStrategies.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// The single-sound level: the child finds the creature of a word's first, middle or last sound. The first wrong answer
// is explained, and after the second the hand shows the way.
class PracticeGameplayController final : public GameplayController<SingleGuidedGameplaySettings> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);

 private:
  using Self = PracticeGameplayController;

  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  void ChooseStrategy();
  void SetupGoalIndex();
  void PrepareTurn();

  IPromise<> PlayRoundIntroSequence() override;
  void OnBonePressed(const Bone& bone) override;
  void OnBoneTapped(const Bone&) override;
  void OnBoneMissed(const Bone& bone, bool isLost) override;
  IPromise<> OnBoneReturnedToPile(bool isLost);
  void PlayIntroHelpingHandSequence();

  IPromise<> PlayQuestionSequence() override;
  IPromise<> OnVoxlingsComeToRestNormal();
  IPromise<> OnVoxlingsComeToRestTutorial();
  void OnVoxlingPressed(const Creature& voxling) override;
  void OnVoxlingPlaced(const Creature& voxling, int box) override;
  void AwaitDrag();
  void AwaitSubmit();
  Steps IdlePrompt() override;
  void EndIdlePrompt() override;

  int WrongAttemptsBeforeHelp() const override { return 2; }
  IPromise<> PlayCaSequence() override;
  IPromise<> FillOtherBoxes();
  IPromise<> PlayRoundOutroSequence() override;
  IPromise<> PlayWaSequence() override;
  Step ExplainMistake(const Creature& placed);
  Step ShowTheAnswer(const Creature& placed);
  Step Sigh(const Creature& voxling);
  IPromise<> PlayLevelOutroSequence(bool isSuccess) override;

  bool IsTutorialRound() const { return IsTutorial(_tutorialStrategy->StrategyType); }
  // Index of the box to fill, counted from 0. The same number picks the key from a list, so 0 asks
  // for the first sound and takes the first key.
  int Target() const { return _playerDataService->Position(); }
  // Goes from box to sound to creature, so the result does not depend on where the creature stands
  // in the row.
  Creature TargetVoxling() const { return World().GetVoxlingBySound(SoundOfBox(Target())); }
  std::string ForTarget(const std::vector<std::string>& keys) const { return KeyAt(keys, Target()); }
  std::string TapToFindKey() const;
  std::string SegmentedWordKey() const;
  Step OnTarget(GoalBoxVfxType type) { return Effect({Target()}, type); }

  Host::Injected<ITutorialStrategyResolver> _tutorialStrategyResolver;
  Host::Injected<TapTour> _tour;
  Host::Shared<ISingleGuidedTutorialStrategy> _tutorialStrategy;
  // Kept because the line is said again after a missed bone and hushed once one is fed.
  std::string _currentRoundFeedDogVoKey;
  Bone _roundIntroRandomBone;  // which the hand takes to the mouth
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
