#pragma once
#include "games/boombox/gameplay/ModeController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The child drags the sound that does not belong out of the box, and the two that are left make the word.
class DeletionGameplayController final : public ModeController {
 public:
  DeletionGameplayController() : ModeController(GameplayActionType::tutorial_remove, GameplayActionType::remove) {}

 private:
  using Self = DeletionGameplayController;

  void OnRoundStarted() override { _prompts->KillInactivitySequence(); }
  Host::Routine TutorialSequence(Creature wrongVoxling) override;
  Host::Routine TutorialOpening();
  void Highlight(int slot);

  Host::Routine CorrectAnswerSequence() override;
  Host::Routine CloseGap();
  void ChooseArmsOfMiddleVoxling();
  void CentreMiddleVoxling();
  void LetGoOfEachOther() override;

  Host::Routine FirstHelp() override;
  Host::Routine SecondHelp() override;
  Host::Routine Disappointment() override;
  bool BracesForHomeJump(const VoxlingController& voxling) const override;
  Host::Routine LeadToAnswer(Creature wrongVoxling) override;

  Host::Routine BringBackSeveral();
  Host::Routine Wa0Sequence(Host::Duration startDelay) override;
  Host::Routine Wa2SubmitPrompt(Host::Duration startDelay);
  Host::Routine SubmitButtonSequence(Host::Duration startDelay) override;
  void StartSecondQuestion() override { StartPrompt(&Self::Wa2SubmitPrompt, {}, "WA2Prompt"); }
  void Wa0KillMethod();
  void Wa2KillMethod();
  void KillSubmitButtonSequence() override;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
