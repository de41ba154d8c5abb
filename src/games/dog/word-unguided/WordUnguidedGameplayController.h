#pragma once
#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/word-unguided/WordUnguidedGameplaySettings.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

// The whole-word level: the child puts the creatures of all three sounds into the boxes, in their order. Wrong answers
// bring three steps of help, the last of which leads from box to box until the round's end.
class WordUnguidedGameplayController final : public GameplayController<WordUnguidedGameplaySettings> {
  using Self = WordUnguidedGameplayController;

  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  void PrepareTurn();
  IPromise<> PlayRoundIntroSequence() override;
  void OnBonePressed(const Bone&) override { _turn->Interrupt(); }
  void OnBoneTapped(const Bone& bone) override { OnBoneMissed(bone, /*isLost=*/false); }
  void OnBoneMissed(const Bone& bone, bool isLost) override;

  IPromise<> PlayQuestionSequence() override;
  IPromise<> OnVoxlingsComeToRestNormal();
  void OnVoxlingPressed(const Creature& voxling) override;
  void OnVoxlingPickedUp(const Creature&) override;
  void OnVoxlingPlaced(const Creature& voxling, int box) override;
  Steps IdlePrompt() override;

  int WrongAttemptsBeforeHelp() const override { return 3; }
  IPromise<> PlayCaSequence() override;
  IPromise<> PlayRoundOutroSequence() override;
  IPromise<> PlayWaSequence() override;
  IPromise<> PlayWa1Sequence();
  IPromise<> PlayWa2Sequence();
  IPromise<> PlayWa3Sequence();
  int ForceFirstEmptyBox();
  Step NameTheSound(int box);
  IPromise<> PlayScaffoldingForSound(int box);
  IPromise<> PlayLevelOutroSequence(bool isSuccess) override;

  Step OnAllBoxes(GoalBoxVfxType type) { return Effect({0, 1, 2}, type); }

  IPromise<> _waSequence;
  IPromise<> _scaffoldingVoxlingPhonemePlayed = Promise<>::Resolved();  // of the last touch
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
