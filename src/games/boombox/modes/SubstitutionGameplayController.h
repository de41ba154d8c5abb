#pragma once
#include "games/boombox/gameplay/ModeController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The child drags the sound that does not belong out of the box, and the spare from the cubby into its place.
class SubstitutionGameplayController final : public ModeController {
 public:
  SubstitutionGameplayController()
      : ModeController(GameplayActionType::tutorial_substitute, GameplayActionType::substitute) {}

 private:
  using Self = SubstitutionGameplayController;

  Creature Spare() const { return World().GetDefaultVoxlingsArray().at(BoxCount); }
  void OnVoxlingDropped() override;
  Host::Routine OfferSounds() override;
  Host::Routine TutorialSequence(Creature wrongVoxling) override;

  Host::Routine CorrectAnswerSequence() override;
  Host::Routine AfterCaCleanup(bool voxlingsAlreadyHidden) override;
  void LetGoOfEachOther() override;

  Host::Routine FirstHelp() override;
  Host::Routine SecondHelp() override;
  Host::Routine Disappointment() override;
  bool BracesForHomeJump(const VoxlingController& voxling) const override;
  Host::Routine LeadToAnswer(Creature wrongVoxling) override;
  Host::Routine LeadSpareTo(int correctSlot);

  Host::Routine Wa0Sequence(Host::Duration startDelay) override;
  Host::Routine Wa2SubmitSequence(Host::Duration startDelay);
  Host::Routine AddSoundSequence(Host::Duration startDelay);
  Host::Routine SubmitButtonSequence(Host::Duration startDelay) override;
  Host::Routine DelayedEnableAllSpotlights(Host::Duration timeToWait);
  void StartSecondQuestion() override { StartPrompt(&Self::Wa2SubmitSequence, {}, "WA2SubmitSequence"); }
  void SubmitButtonSequenceExecutor(bool kill) override;
  void Wa0KillMethod();
  void KillWa2SubmitSequence();
  void KillAddSoundSequence();
  void KillSubmitButtonSequence() override;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
