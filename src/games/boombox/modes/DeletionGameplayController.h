#pragma once
#include "games/boombox/gameplay/ModeController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The child drags the sound that does not belong out of the box, and the two that are left make the word.
class DeletionGameplayController final : public ModeController {
 public:
  DeletionGameplayController() : ModeController(GameplayActionType::tutorial_remove, GameplayActionType::remove) {}

 private:
  Host::Routine TutorialSequence(Creature wrongVoxling) override;
  Host::Routine TutorialOpening();
  void Highlight(int slot);

  Host::Routine CorrectAnswerSequence() override;
  Host::Routine CloseGap();
  void ChooseArmsOfMiddleVoxling();
  void CentreMiddleVoxling();

  Host::Routine FirstHelp() override;
  Host::Routine SecondHelp() override;
  Host::Routine Disappointment() override;
  bool BracesForHomeJump(const VoxlingController& voxling) const override;
  Host::Routine LeadToAnswer(Creature wrongVoxling) override;

  IdlePrompt Question() override;
  IdlePrompt SecondQuestion() override;
  IdlePrompt CheckMarkPrompt() override;
  Host::Routine Ask();
  Host::Routine AskAgain();
  Host::Routine AskForCheckMark();
  Host::Routine BringBackSeveral();
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
