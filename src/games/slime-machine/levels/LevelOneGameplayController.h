#pragma once
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// One word a round: does it belong beside the anchor on the flipper, or on the slime seat? Rounds of one anchor build a
// chain, which flies to the sun after every right answer.
class LevelOneGameplayController final : public BlobtimeGameplayControllerBase {
 public:
  static void Describe(Host::Description<LevelOneGameplayController>& d) { d.Bases<BlobtimeGameplayControllerBase>(); }

 private:
  Creatures& Chain() const { return _voxlings->Chain; }
  Creature Anchor() const { return Chain().front(); }
  int NextPlace() const { return static_cast<int>(Chain().size()) + 1; }  // on the flippers, for a matching word
  Slot NextTrigger() const { return Board().GetDropTargetByTriggerNumber(NextPlace()); }
  bool Matches() const { return Round().CurrentWordMatches(); }
  Words ChainedWords() const;
  LearningEvents::AnyValue CorrectAnswer() const override;
  bool IsAnswerRight() const override;

  Host::Routine RoundIntroSequence() override;
  Host::Routine SendOldSetHome();
  void BeginNewSet();
  void SeatAndReport(int index);
  Host::Routine HearTheFlippers(bool onset);
  void AllowDrops(Slots targets);
  Host::Routine StartRoundIntro() override;
  void FlashBothChoices();

  Host::Routine CorrectAnswerSequence() override;
  Host::Routine RoundEndChimeSequence();
  Host::Routine RoundEndSlimeSequence();
  Host::Routine RoundEndSubsequentChimeSequence();
  Host::Routine RoundEndNoPoints();
  Host::Routine LaunchVoxlingsToChime();
  Host::Routine ExplainFirstSunbeam();

  // LevelOneTutorial.cpp
  Host::Routine StartTutorial() override;
  Host::Routine ExplainTheOddWord();
  Host::Routine LetBothBeTapped(Slot targetToDropTo);
  Host::Routine TutorialPart1Interupt();
  void PointAtTheUntapped();
  Host::Routine FinishLevelOneTutorialWithHelpingHandDrag(Creature voxling, Slot target);
  Host::Routine DelayedVoxlingAttract(Creature voxling, Host::Duration timeToWait);

  // LevelOneHelp.cpp
  Host::Routine WA1Sequence() override;
  Host::Routine GuideToFlipper();
  Host::Routine GuideToSlime();
  std::string DragToSlimeLine() const;
  IPromise<> SubmitButtonSequence() override;
  IPromise<> WA0InactivitySequence() override;
  IPromise<> WA1InactivitySequence() override;

  Creature _targetVoxling;
  int _set = -1, _targetsOfSet = 0;  // so far
  int _numOfTutorialRoundsDone = 0;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
