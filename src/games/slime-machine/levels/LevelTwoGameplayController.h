/*
 * Declares the level that sorts a round's three words into a pair on triggers 1 and 2 and one odd
 * word. It fills in SortingLevel's hooks for the answer, the round's intro, its end and the
 * prompts at each wrong-answer level, and keeps the steps of those scenes as private routines.
 */
#pragma once
#include "games/slime-machine/levels/SortingLevel.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// Three words a round: the pair belongs on the flipper, and the odd one on the slime seat.
class LevelTwoGameplayController final : public SortingLevel {
 public:
  static void Describe(Host::Description<LevelTwoGameplayController>& d) { d.Bases<SortingLevel>(); }

 private:
  Creatures Pair() const { return {Board().OnTrigger(1), Board().OnTrigger(2)}; }

  LearningEvents::AnyValue CorrectAnswer() const override;
  bool IsAnswerRight() const override;

  Host::Routine RoundIntroSequence() override;
  Host::Routine StartRoundIntro() override;
  Host::Routine Demonstrate();
  Host::Routine HearTheFlipper(bool onset);

  Host::Routine CorrectAnswerSequence() override;
  Host::Routine RoundEndChimeAndSlimeSequence();
  Host::Routine LaunchVoxlingsToChime();
  Host::Routine RoundEndNoPoints();
  void FollowTheSlimedOne();

  Host::Routine WA1Sequence() override;
  Host::Routine WA2Sequence() override;

  IPromise<> PromptForThePair(OptionalDelay turnOffAfter);
  // A rhyming round passes 1.25 s as the turn-off time, any other round 3.25 s.
  IPromise<> WA0Immediate() override { return PromptForThePair(Round().IsRhymingRound() ? 1.25s : 3.25s); }
  IPromise<> WA0InactivitySequence() override;
  IPromise<> WA1Immediate() override;
  IPromise<> WA1InactivitySequence() override;
  IPromise<> WA2InactivitySequence() override { return _stage->Prompt({Lines().Dragthiswordhere}); }
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
