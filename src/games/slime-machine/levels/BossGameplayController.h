#pragma once
#include "games/slime-machine/levels/SortingLevel.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// Two pairs a round. The outer place of each flipper holds one word; the child finds its partner, and the odd word. One
// right pair at the first try chimes by itself, and earns one ray of the two.
class BossGameplayController final : public SortingLevel {
 public:
  static void Describe(Host::Description<BossGameplayController>& d) { d.Bases<SortingLevel>(); }

 private:
  struct Flipper {
    int Pair;                 // of the round's two
    int First, Inner, Outer;  // numbers of triggers; the first is the left one of its two
    LightAttracts Light;
    PinballMachineAnimationNames Flip, Reset;
    bool WasFoundRight = false;  // in a wrong answer of this round
  };

  Creatures PairOn(const Flipper& side) const {
    return {Board().OnTrigger(side.First), Board().OnTrigger(side.First + 1)};
  }
  Flipper& OtherThan(const Flipper& side) { return _flippers[1 - side.Pair]; }
  std::string PartnerWord(const Flipper& side) const { return Round().PairWord(side.Pair, 1 - side.Pair); }
  bool HasChimed(const Flipper& side) const;
  bool IsRight(const Flipper& side) const;
  Creature SayerOf(const std::string& word) const;

  LearningEvents::AnyValue CorrectAnswer() const override;
  bool IsAnswerRight() const override;

  Host::Routine RoundIntroSequence() override;
  Host::Routine StartRoundIntro() override;
  Host::Routine Demonstrate();

  Host::Routine CommonWASequence() override;
  Host::Routine CorrectAnswerSequence() override;
  void RecordAttempt(const Flipper& side);

  IPromise<> PromptForThePairs();
  IPromise<> WA0InactivitySequence() override;
  IPromise<> WA1InactivitySequence() override;
  IPromise<> WA2Immediate() override { return _stage->Prompt({Lines().Dragthiswordtotheflipper}); }
  IPromise<> WA2InactivitySequence() override { return _stage->Prompt({Lines().Dragthiswordhere}); }

  // BossFeedback.cpp
  Host::Routine Recite(Creatures voxlings, bool onset);
  Host::Routine Confirm(Creatures pair, std::string line);
  Host::Routine RoundEndChimeAndSlimeSequence();
  Host::Routine LaunchVoxlingsToChimeFull();
  Host::Routine MidRoundChime(Flipper side);
  Host::Routine RoundEndNoPoints();
  Host::Routine Refute(Flipper side, std::string verdict, std::string ifRhyming);
  Host::Routine ExplainOnePair(Flipper side);
  void StepBack(const Flipper& side);
  Host::Routine WA1Sequence() override;
  Host::Routine WA2Sequence() override;
  Host::Routine GuidePartner(Flipper side, std::string line);

  std::array<Flipper, 2> _flippers{{{.Pair = 0,
                                     .First = 1,
                                     .Inner = 2,
                                     .Outer = 1,
                                     .Light = FlipperLeft,
                                     .Flip = LeftLever2Flip,
                                     .Reset = LeftLever2ResetTrigger},
                                    {.Pair = 1,
                                     .First = 3,
                                     .Inner = 3,
                                     .Outer = 4,
                                     .Light = FlipperRight,
                                     .Flip = RightLever2Flip,
                                     .Reset = RightLever2ResetTrigger}}};
  bool _gotPartialCredit = false;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
