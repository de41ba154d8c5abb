#pragma once
#include "games/dog/gameplay/GameplayController.h"
#include "games/dog/word-unguided/WordUnguidedGameplaySettings.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided {

enum class GameplayPhase { None, DragBone, DragVoxling, Submit, WA3 };

// The whole-word level: the child puts the creatures of all three sounds into the boxes, in their order. Wrong answers
// bring three steps of help (`WordHelp.cpp`), the last of which leads from box to box. Its fingers are in
// `WordInput.cpp`.
class WordUnguidedGameplayController final
    : public GameplayController<WordUnguidedGameplaySettings, WordUnguided::GameplayPhase> {
  using Self = WordUnguidedGameplayController;

  IPromise<> PlayLevelIntroSequence() override;
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  IPromise<> PlayQuestionSequence() override;
  IPromise<> OnVoxlingsComeToRestNormal();
  IPromise<> PlayCaSequence() override;
  IPromise<> PlayRoundOutroSequence() override;
  IPromise<> PlayLevelOutroSequence(bool isSuccess) override;

  void OnBoneDragged(Sender sender, Drag args) override;
  void OnBoneReleased(const Bone& bone, const DraggableEventArgs& release);
  void OnBoneReturnedToPile(bool isLost);
  void OnVoxlingDragged(Sender sender, Drag args) override;
  void OnVoxlingPressed(const Creature& voxling);
  void OnVoxlingDropped(const Creature& voxling, const DraggableEventArgs& drop);
  void OnVoxlingPlaced(int box);
  void OnVoxlingHome(const Creature& voxling);
  int WrongAttemptsBeforeHint() const override { return 3; }

  IPromise<> PlayWaSequence() override;
  IPromise<> PlayWa1Sequence();
  IPromise<> PlayWa2Sequence();
  IPromise<> PlayWa3Sequence();
  int ForceFirstEmptyBox();
  Step NameTheSound(int box);
  IPromise<> PlayScaffoldingForSound(int box);
  void Guide(const Creature& voxling);
  Steps IdlePrompt() override;
  void ClearInactivityVO() override;
  void ClearWAVO();

  Step OnAllBoxes(GoalBoxVfxType type) { return Effect({0, 1, 2}, type); }

  bool _isForcedScaffolding = false;  // from the third wrong answer to the round's end
  int _scaffoldingGoalIndex = 0;
  IPromise<> _waSequence;
  IPromise<> _scaffoldingVoxlingPhonemePlayed = Promise<>::Resolved();  // of the last touch
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::WordUnguided
